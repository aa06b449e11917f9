namespace Hemline;

/// Whoever can be dressed: the player's heroines, rivals, customers.
public abstract class CharacterBase
{
    public int Id { get; init; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";

    /// Whose figure she has: the number of a heroine.
    public int LayerID { get; init; }
    public virtual int Level { get; set; }
    public int SkillLevel { get; set; }
    public List<NewSkill> Skills { get; protected set; } = [];
    public ulong Birthday { get; set; }

    /// She keeps a secret of her clothes: figures show her in what she wears below them.
    public bool NotShowRealEquip { get; init; }
    public EquipSolution? CurrentEquipSolution { get; set; }

    /// Her own hair and face and what she wears below her clothes. A figure shows these wherever nothing else is.
    public virtual EquipItem[] DefaultEquips => field ??= Array.ConvertAll(EquipItemTemplate.LookOf(LayerID), EquipItemManager.CreateEquipItem);

    public CharacterLayerData[] Layers => CharacterLayerTemplate.GetData(LayerID) ?? [];

    public void EquipOn(EquipItem equip) => CurrentEquipSolution?.AddEquip(equip);
    public void ClearAllEquip() => CurrentEquipSolution?.ClearAllEquip();
    public EquipItem? GetDefaultEquip(EquipType type) => Array.Find(DefaultEquips, equip => equip.EquipType == type);

    /// Nobody is ever seen bare: where an outfit has nothing, she wears something of her own.
    public virtual void CoverBareParts(EquipSolution outfit)
    {
        Cover(outfit, EquipPosition.TouFa, EquipType.TouFa);
        Cover(outfit, EquipPosition.MeiZhuang, EquipType.ZhuangRong);
        Cover(outfit, EquipPosition.ShangZhuang | EquipPosition.NeiYi, EquipType.NeiYi);
        Cover(outfit, EquipPosition.QunZi | EquipPosition.NeiKu, EquipType.NeiKu);
    }

    /// What she can put on of her own, best what she came in.
    protected virtual IEnumerable<EquipItem> Wardrobe => [];

    /// What she wears to show these pieces, of which the first stays on. Where they leave her in underwear, something of her own takes its place.
    public EquipItem[] DressAround(IEnumerable<EquipItem> pieces)
    {
        var (outfit, taken) = (new List<EquipItem>(), EquipPosition.None);
        foreach (var equip in pieces.Concat(Wardrobe.Where(own => own.Position.Meets(EquipPositions.Clothes))))
        {
            if (equip.Position.Meets(taken) || equip.RoleSpecific != 0 && equip.RoleSpecific != Id) continue;
            outfit.Add(equip);
            taken |= equip.Position;
        }
        return [.. outfit];
    }

    void Cover(EquipSolution outfit, EquipPosition places, EquipType with)
    {
        if (!outfit.PositionMask.Meets(places) && GetDefaultEquip(with) is { } own) outfit.AddEquip(own);
    }
}

namespace Hemline;

/// One piece of clothing: the player's own, or one that is only shown. Two items are the same only if they are one object.
public sealed class EquipItem(EquipItemTemplateData template) : ItemBase(template), IEquip
{
    const int MostShown = 9999;

    public EquipItemTemplateData Template => template;

    public override int Num
    {
        get => Math.Min(field, MostShown);
        set;
    }

    /// One copy is never a price.
    public override int CanConsumeNum => Math.Max(Num - 1, 0);

    public EquipType EquipType => template.EquipType;
    public EquipPosition Position => template.Position;
    public int RoleSpecific => template.RoleSpecific;
    public int SuitID => template.SuitID;
    public int[] Tags => template.Tags;
    public int Sellprice => template.Sellprice;
    public bool IsDefaultEquip => template.IsDefaultEquip;
    public bool AllowDyeing => template.AllowDyeing;
    public string SuitStory => template.SuitStoryIndex == "" ? "" : Localization.GetText(template.SuitStoryIndex);
    public bool IsEnable => template.IsReleasedAt((ulong)Clock.Now);

    /// Nobody could tell one from the other.
    public bool LooksLike(EquipItem other) =>
        ItemPartTemplate.PartsOf(TemplateID).Select(part => part.Picture).SequenceEqual(ItemPartTemplate.PartsOf(other.TemplateID).Select(part => part.Picture));

    /// Something is sewn from it.
    public bool IsComposeCostItem => BlueprintTemplate.IsMaterial(template.TemplateID);

    /// Neither the vat nor the sewing table has any use for another copy.
    public bool IsUseless => !AllowDyeing && !IsComposeCostItem;
    public EquipDecomposeData? DecomposeData => EquipDecomposeTemplate.GetData(template.TemplateID);

    public bool IsRare => Quality > 3;

    /// The main ones first, and the strongest of each before the others.
    public EquipAttribute[] Attributes => field ??=
    [
        .. template.Attributes.Select(pair => new EquipAttribute(pair.Key, pair.Value, template.MainAttributes.Contains(pair.Key)))
            .OrderByDescending(attribute => attribute.IsMainAttribute).ThenByDescending(attribute => attribute.Value),
    ];

    public EquipAttribute[] GetMainAttributes() => [.. Attributes.Where(attribute => attribute.IsMainAttribute)];
}

/// What a piece is good for, and how good.
public sealed record EquipAttribute(int Id, string Grade, bool IsMainAttribute)
{
    public float Value { get; } = EquipAttributeGradeTemplate.GetData(Grade)?.Value ?? default;
    public string Name => AffixTemplate.GetData(Id)?.Name ?? "";
    public string SearchIcon_Off => AffixTemplate.GetData(Id)?.SearchIcon_Off ?? "";
    public string SearchIcon_On => AffixTemplate.GetData(Id)?.SearchIcon_On ?? "";
}

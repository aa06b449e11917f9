namespace Hemline;

/// What the workshop can make for her now, and what that takes.
public abstract class Recipe(ICosts costs)
{
    public virtual ICosts Costs => costs;
    public abstract int Id { get; }
    public abstract EquipItem TargetEquip { get; }

    /// It is one of those that she has chosen in a season of sewing.
    public virtual bool IsHalf => false;

    /// She may make it, if she has what it takes.
    public abstract bool Unlock { get; }

    /// Whatever is told of it.
    public abstract string Story { get; }

    public int Owned => ItemManager.Instance.GetItemNum(TargetEquip.TemplateID);
    public long MoneyFor(int num) => Array.Find(Costs.CostMoney, cost => cost.TemplateID == ItemID.Gold) is { } brass ? (long)brass.Count * num : 0;

    /// One of each piece always stays with her.
    public static int Usable(int item) => ItemManager.Instance.GetItem(item) switch
    {
        null => 0,
        EquipItem equip => equip.CanConsumeNum,
        _ => ItemManager.Instance.GetItemNum(item),
    };

    public bool HasMaterials(int num = 1)
    {
        foreach (var cost in Costs.CostItems)
            if (Usable(cost.TemplateID) < (long)cost.Count * num) return false;
        return true;
    }

    /// She has the piece that it takes, but that one stays with her.
    public bool LacksSecond(int num = 1) =>
        Array.Exists(Costs.CostItems, cost => ItemManager.Instance.GetItem(cost.TemplateID) is EquipItem { Num: > 0 } && Usable(cost.TemplateID) < (long)cost.Count * num);

    public bool HasMoney(int num = 1)
    {
        foreach (var cost in Costs.CostMoney)
            if (Player.Me.GetMoneyValue(cost.TemplateID) < (long)cost.Count * num) return false;
        return true;
    }

    public bool CanMake => HasMaterials() && HasMoney();
    public virtual bool IsReady => Unlock && CanMake;

    /// How many her materials and her purse are good for, at least 1. A cost of none allows no second piece.
    public int Most
    {
        get
        {
            var most = int.MaxValue;
            foreach (var cost in Costs.CostItems) most = Math.Min(most, cost.Count == 0 ? 0 : Usable(cost.TemplateID) / cost.Count);
            foreach (var cost in Costs.CostMoney) most = Math.Min(most, cost.Count == 0 ? 0 : Player.Me.GetMoneyValue(cost.TemplateID) / cost.Count);
            return most == int.MaxValue ? 1 : Math.Clamp(most, 1, WorkshopRules.MostAtOnce);
        }
    }
}

/// A pattern, and the piece that is sewn from it.
public sealed class BlueprintItem(ItemTemplateData row, BlueprintData pattern) : Recipe(pattern)
{
    public int TemplateID => row.TemplateID;
    public BlueprintData TemplateData => pattern;
    public override ICosts Costs => ActivityComposeManager.Instance.CostsOf(pattern);
    public override int Id => row.TemplateID;
    public override string Story => Unlock ? Localization.GetText(row.DescriptionIndex) : GetTips;
    public override EquipItem TargetEquip { get; } = EquipItemManager.CreateEquipItem(pattern.EquipTemplateID);

    public override bool IsHalf => ActivityComposeManager.Instance.IsInActivityStatus(TemplateID);
    public bool IsDoll => TargetEquip.EquipType == EquipType.WaWa;
    public override bool Unlock => Player.Me.HaveBlueprint(row.TemplateID);

    /// There is only one of each doll.
    public override bool IsReady => base.IsReady && !(IsDoll && Owned > 0);
    public string GetTips => Localization.GetText(pattern.GetTipsIndex);
    public bool IsListed => row.IsListedAt((ulong)Clock.Now);
}

/// A colour that a piece of hers could have.
public sealed class DyeingBlueprint(DyeingData row) : Recipe(row)
{
    public override int Id => row.ID;
    public override bool Unlock => true;
    public override string Story => Localization.GetText($"Dye.{row.ID}.Story");

    /// What the dyer calls that colour.
    public string Name => Localization.GetText($"Dye.{row.ID}");
    public EquipItem SourceEquip { get; } = EquipItemManager.Instance.GetOrCreateEquipItem(row.SourceEquipTemplateID);
    public override EquipItem TargetEquip { get; } = EquipItemManager.CreateEquipItem(row.TargetEquipTemplateID);
}

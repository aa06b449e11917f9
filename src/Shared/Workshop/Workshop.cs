namespace Hemline;

/// How a piece is sewn: whoever has the pattern may sew it as often as she likes. In a season of sewing it takes half, or what ActivityCostItems says.
[Table("blueprint.txt", "blueprint_wawa.txt")]
public sealed record BlueprintData(
    [Names("item")] int BlueprintTemplateID, [Names("item")] int EquipTemplateID, [Column("CostItems"), Filled] TemplateIDCount[] NormalCostItems,
    [Since(1), Spare] TemplateIDCount[] ActivityCostItems, TemplateIDCount[] CostMoney, [Names("text")] string GetTipsIndex) : ICosts
{
    TemplateIDCount[] ICosts.CostItems => NormalCostItems;

    public ICosts AtHalf => field ??= this with
    {
        NormalCostItems = ActivityCostItems is { Length: > 0 } less ? less : Array.ConvertAll(NormalCostItems, cost => cost with { Count = (cost.Count + 1) / 2 }),
    };
}

public sealed partial class BlueprintTemplate
{
    Dictionary<int, BlueprintData>? byEquip;
    HashSet<int>? materials;

    static BlueprintTemplate Table => TableManager.Instance.GetTable<BlueprintTemplate>();

    /// How that piece is sewn, or null.
    public static BlueprintData? GetDataByEquipID(int equipTemplateID) =>
        (Table.byEquip ??= Table.Rows.DistinctBy(row => row.EquipTemplateID).ToDictionary(row => row.EquipTemplateID)).GetValueOrDefault(equipTemplateID);

    /// Whether anything is sewn from it, in whatever season.
    public static bool IsMaterial(int item) =>
        (Table.materials ??= [.. Table.Rows.SelectMany(row => row.NormalCostItems.Concat(row.ActivityCostItems ?? [])).Select(cost => cost.TemplateID)]).Contains(item);
}

/// A piece and what it becomes in the vat.
[Table("dyeing.txt")]
public sealed record DyeingData(
    int ID, [Names("item")] int SourceEquipTemplateID, [Names("item")] int TargetEquipTemplateID, TemplateIDCount[] CostItems,
    TemplateIDCount[] CostMoney, [Spare] bool IsOriginal, ulong UnlockTime) : ICosts
{
    public bool IsEnableAt(ulong now) => now >= UnlockTime;
}

public sealed partial class DyeingTemplate
{
    ILookup<int, DyeingData>? byTarget;

    /// What becomes that piece in the vat by then.
    public static IEnumerable<DyeingData> GetDatasByTarget(int equipTemplateID, ulong now)
    {
        var table = TableManager.Instance.GetTable<DyeingTemplate>();
        return (table.byTarget ??= table.Rows.ToLookup(row => row.TargetEquipTemplateID))[equipTemplateID].Where(row => row.IsEnableAt(now));
    }

    /// What the dyer knows by then.
    public static IEnumerable<DyeingData> GetDatas(ulong now) => All.Where(row => row.IsEnableAt(now));
}

/// What is left when a piece is unpicked.
[Table("decompose.txt", "decompose2.txt", "decompose3.txt")]
public sealed record EquipDecomposeData(int TemplateID, TemplateIDCount[] FixedDrop, [Column("LuckDrop")] TemplateIDRandomCount[] RandomDrop);

/// What the workshop takes for one piece.
public interface ICosts
{
    TemplateIDCount[] CostItems { get; }
    TemplateIDCount[] CostMoney { get; }
}

/// What both sides of the workshop's counter hold to.
public static class WorkshopRules
{
    public const int MostAtOnce = 999;

    /// One of each piece always stays with her, whatever she wears or has saved.
    public static int CanSpend(int item, int owned) => EquipItemTemplate.GetData(item) == null ? owned : Math.Max(owned - 1, 0);

    public static IEnumerable<TemplateIDCount> All(this ICosts costs) => costs.CostItems.Concat(costs.CostMoney);
}

public sealed record ComposeResponse_Data(TemplateIDNumber new_equip) : Reply;

public sealed record DyeResponse_Data(TemplateIDNumber new_equip) : Reply;

public sealed record DecomposeResponse_Data(TemplateIDNumber[] new_items) : Reply;

/// So many copies of an owned piece.
public sealed record GuidCount(long Guid, int Count)
{
    public override string ToString() => $"{Guid},{Count}";

    /// Null if it is anything else.
    public static GuidCount? Parse(string text) =>
        text.Split(',') is [var guid, var count] && long.TryParse(guid, out var owned) && int.TryParse(count, out var num) && num > 0 ? new(owned, num) : null;
}

[Module("work")]
public partial interface IWork
{
    /// Discount: 1 asks for what a season of sewing takes.
    ComposeResponse_Data combo(int blueprintid, int num, int discount);
    ComposeResponse_Data combo_wawa(int blueprintid, int num);
    DyeResponse_Data dye(int id, int num);
    DecomposeResponse_Data decompose(string[] items);
}

public static partial class SystemID
{
    public const string Sewing = "11", Unpicking = "12", Dyeing = "13", Dolls = "26";
}

public static partial class Goal
{
    public const int Sew = 3, Unpick = 16, Dye = 17;
}

public static partial class ErrorCode
{
    public const int NoPattern = 963801;
    public const int OneStays = 963802;
}

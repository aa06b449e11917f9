namespace Hemline;

/// Something that is still missing for what she wishes for, and where it can be had.
public sealed class Want(int templateID, int count)
{
    static readonly ItemType[] order = [ItemType.Equip, ItemType.DyeingCostItem, ItemType.Material, ItemType.BackgroundImage];
    static readonly DropWayType[] counters = [DropWayType.PVPShop, DropWayType.AppreciationShop, DropWayType.GachaShop, DropWayType.TrainingHouseShop];

    readonly DropWay[] ways = [.. DropWay.Of(templateID)];

    public int TemplateID => templateID;
    public int Count => count;

    /// It can be made now, from what she has.
    public bool IsReady { get; } = CanBeMade(templateID, isAnew: false);

    /// The one way that leads there, or that there are several.
    public ItemDropSearchData Way => field ??=
        ItemDropSearchTemplate.All.Where(Leads).ToArray() is { Length: > 0 } all ? all is [var only] ? only : Row(DropWayType.Plural) : Row(DropWayType.Other);

    public bool IsFoundBy(ItemDropSearchData way) => way.Type is DropWayType.Plural or DropWayType.Other ? way == Way : Leads(way);

    bool Leads(ItemDropSearchData way) => way.Type switch
    {
        DropWayType.Stage => ways.Any(other => other.Type == DropWayType.Stage && $"{StageTemplate.Row(other.Number).Difficulty:D}" == way.Param),
        DropWayType.PVPShop => ways.Any(other => counters.Contains(other.Type)),
        var type => ways.Any(other => other.Type == type),
    };

    static ItemDropSearchData Row(DropWayType type) => ItemDropSearchTemplate.All.First(way => way.Type == type);

    /// What she could make now comes first.
    public static Want[] InOrder(IEnumerable<KeyValuePair<int, int>> missing) =>
    [
        .. missing.Select(entry => new Want(entry.Key, entry.Value)).OrderByDescending(want => want.IsReady)
            .ThenBy(want => Array.IndexOf(order, Items.RowOf(want.TemplateID)!.Type) is >= 0 and var place ? place : order.Length).ThenBy(want => want.TemplateID),
    ];

    /// What can only be found is never made, however much of it she has.
    public static bool CanBeMade(int item, bool isAnew)
    {
        if (BlueprintTemplate.GetDataByEquipID(item) == null && !DyeingTemplate.GetDatasByTarget(item, (ulong)Clock.Now).Any()) return false;
        var (done, total, _) = isAnew ? EquipMakingProgressCalculator.GetEquipMakingProgressIgnoreAlreadyHave(item) : EquipMakingProgressCalculator.GetEquipMakingProgress(item);
        return done >= total;
    }
}

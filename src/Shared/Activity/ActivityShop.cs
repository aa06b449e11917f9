using Hemline;

[assembly: ActivityNames(ActivityType.JumpOnly, nameof(ActivityMainData.Param2), "activityshop_base")]

namespace Hemline;

/// A shop of an activity. ShopLimit is how often one player may buy there in all; 0 sets none.
[Table("activityshop_base.txt", Name = "ActivityShopBaseTemplate")]
public sealed record ActivityShopBaseTemplateData(
    int ShopID, [Names("text")] string ShopName, bool IsEnable, [Names("item")] int CostID, [Spare] string PropType, ulong StartTime, ulong EndTime, [Since(1), Filled] int ShopLimit) : IPeriod;

/// A ware: so many of an item, or a whole suit. Discount is what is paid of the price, in per cent. StoreLimit is for the whole town, BuyLimit for each player; 0 sets none.
[Table("activityshop_1.txt", Name = "ActivityShopTemplate")]
public sealed record ActivityShopTemplateData(
    [Key, Names("activityshop_base")] int ShopID, [Key] int ID, [Names] int GoodsID, [Spare] int GoodsType, [Filled] int Count, [Names("item")] int Cost, [Filled] int OriginalPrice,
    [Blank] int DiscountPrice, [Filled] int Discount, bool IsNew, bool IsEnable, [Spare] int ExChangeItemType, ulong StartTime, ulong EndTime,
    [Blank] int StoreLimit, [Blank] int BuyLimit) : IPeriod, IGives
{
    const int MostAtOnce = 999, FullPrice = 100, Suit = 4;

    public bool IsSuit => GoodsType == Suit;
    public object? With(Func<int, int> prize) => prize(GoodsID) is not 0 and var given ? this with { GoodsID = given } : null;

    /// What one gets for its price.
    public IEnumerable<TemplateIDCount> Contents => IsSuit ? SuitTemplate.Row(GoodsID).EquipTemplateIDs.Select(piece => new TemplateIDCount(piece, 1)) : [new(GoodsID, Count)];

    public bool IsOneOfAKind => IsSuit || ItemTemplate.IsOneOfAKindInEvents(GoodsID);

    /// Of one. Nothing shrinks to nothing.
    public int Price =>
        Discount is <= 0 or >= FullPrice ? OriginalPrice
        : DiscountPrice > 0 ? DiscountPrice
        : Math.Max(1, (int)((long)OriginalPrice * Discount / FullPrice));

    public ActivityShopTemplateData AtFullPrice => this with { Discount = FullPrice };

    /// How many a player may still take in one go.
    public int MostFor(ShopData? bought)
    {
        var most = IsOneOfAKind ? 1 : MostAtOnce;
        if (BuyLimit > 0) most = Math.Min(most, BuyLimit - (bought?.BuyNum ?? 0));
        if (StoreLimit > 0) most = Math.Min(most, bought?.StoreNum ?? StoreLimit);
        return Math.Max(0, most);
    }
}

public sealed partial class ActivityShopTemplate
{
    public static ActivityShopTemplateData[] GetAllDatasInTime(int shop, ulong now) =>
        [.. All.Where(ware => ware.ShopID == shop && ware.IsEnable && ware.HoldsAt(now))];

    /// The shop to which a poster leads, or 0.
    public static int ShopOf(ActivityMainData activity) =>
        activity is { Type: ActivityType.JumpOnly, LoadPrefab: "UI_ActivityShop" } ? Cells.Parse<int>(activity.Param2) : 0;

    [Sense]
    static void SellsWhatThereIs(IWritten written)
    {
        foreach (var (ware, line) in written.Rows<ActivityShopTemplateData>()) written.MustBe(ware.IsSuit ? "suit" : "item", $"{ware.GoodsID}", line, "GoodsID");
    }
}

/// What a player has had of a ware, and how many the town has left where there is a stock.
public sealed record ShopData(string ID, int BuyNum, int StoreNum);

/// What the server remembers of an activity with a shop.
public sealed record ActivityData(int activityid, ShopData[] ShopDataArray);

/// Buynum is how often she has bought in that shop.
public sealed record ActivityShopBuyItemReceiveData(TemplateIDNumber[] items, ShopData[] ShopDataArray, int buynum) : Reply;

public partial interface IShop
{
    ActivityShopBuyItemReceiveData activityexchange(int activityid, string? seasonid, int id, int num);
}

public static partial class ErrorCode
{
    public const int ActivityOver = 14021;
}

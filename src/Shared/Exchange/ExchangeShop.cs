namespace Hemline;

/// What a shop sells. Each kind lies behind a tab of its own.
public enum ExChangeItemType { Clothes = 1, Props, Blueprints }

/// A shop that takes one kind of money. PropType are the groups into which its other things are sorted.
[Table("exchangeshop_base.txt", Name = "ExChangeBaseTemplate")]
public sealed record ExChangeShopInfo(
    int ShopID, [Names("text")] string ShopName, bool IsEnable, [Names("item")] int CostID, ItemType[] PropType, [Names("picture")] string TitleImgPath,
    [Names("picture")] string BackgroundImgPath, ExChangeItemType ShopType)
{
    public const int Trunk = 2001, Contest = 2002, Arena = 2003, Gallery = 2004, Draper = 3001, Power = 5001, Tower = 8001;

    /// It opens with the part of the game in which its money is earned. The others are open from the start.
    public string System => ShopID switch
    {
        Contest => SystemID.Appreciation,
        Arena => SystemID.Arena,
        Gallery => SystemID.Gallery,
        Tower => SystemID.Training,
        _ => "",
    };
}

/// A group of things that aren't clothes.
[Table("exchangeshop_proptype.txt", Name = "ExChangePropTypeTemplate")]
public sealed record ExChangePropTypeInfo([Column("Type")] ItemType TypeID, [Names("text")] string NameIndex, [Column("Icon"), Names("icon")] string IconPath);

/// A ware. Sale is what is paid of the price, in per cent; 0 is all of it. Every says after how many seconds it is there again for as long;
/// what comes and goes is new on its first day.
[Table("exchangeshop_2001.txt", "exchangeshop_2002.txt", "exchangeshop_2003.txt", "exchangeshop_2004.txt", "exchangeshop_3001.txt", "exchangeshop_5001.txt",
    "exchangeshop_8001.txt", Name = "ExChangeItemsTemplate")]
public sealed record ExChangeItemTemplateInfo(
    [Key] int ShopID, [Key] int ID, [Names("item")] int TemplateID, [Filled] int Price, [Filled] int Sale, bool IsNew, bool IsEnable,
    ExChangeItemType ExChangeItemType, ulong StartTime, ulong EndTime, ulong Every) : IPeriod, IRecurring
{
    public const int MostAtOnce = 999;

    public bool ComesRound => Every > 0;

    /// By so many seconds from where the table has it.
    public long Moved { get; private init; }

    public bool IsOneOfAKind => ItemTemplate.IsOneOfAKind(TemplateID);

    /// What so many cost; a card leaves that part of it, in per cent. Each step is rounded as a float is, fractions are dropped, and nothing shrinks to nothing.
    public long Total(int num, int card = StoreVIPCardTemplate.FullPrice)
    {
        if (Price == 0 || Sale == 0 && card == StoreVIPCardTemplate.FullPrice) return (long)Price * num;
        float share = Sale == 0 ? 1 : Sale / 100f, left = share * Price, all = left * num;
        return Math.Max(1, (long)(all * (card / 100f)));
    }

    /// When it comes the next time, or null.
    public ulong? NextStart(ulong now) => At(now).StartTime is var start && now < start ? start : Every > 0 ? start + Every : null;

    /// As it stands at that time: in its last round, or its first if that is still to come.
    public ExChangeItemTemplateInfo At(ulong now)
    {
        if (Every == 0) return this;
        var shift = Calendar.Shift(StartTime, Every, now, Moved);
        var start = (ulong)((long)StartTime + shift);
        return this with { StartTime = start, EndTime = (ulong)((long)EndTime + shift), Moved = Moved + shift, IsNew = IsNew && now < start + Calendar.DaySeconds };
    }
}

public sealed partial class ExChangeItemsTemplate
{
    public const int PowerADay = 5;

    /// What that shop has now, in the order of its file.
    public static ExChangeItemTemplateInfo[] GetAllDatasInTime(int shop, ulong now) =>
        [.. All.Where(ware => ware.ShopID == shop && ware.IsEnable).Select(ware => ware.At(now)).Where(ware => ware.HoldsAt(now))];

    /// When the draper has it again, or null if she never does.
    public static ulong? NextAtDraper(int item, ulong now) =>
        All.Where(ware => ware.TemplateID == item && ware is { ShopID: ExChangeShopInfo.Draper, IsEnable: true }).Select(ware => ware.NextStart(now)).Min();

    /// What brings back pep now, or null.
    public static ExChangeItemTemplateInfo? PowerOffer(ulong now) => GetAllDatasInTime(ExChangeShopInfo.Power, now).FirstOrDefault();
}

public sealed record ExChangeItemList(TemplateIDNumber items) : Reply, IPurchase;

public static partial class SystemID
{
    public const string Draper = "16";
}

public static partial class Goal
{
    public const int BuyClothes = 25;
}

public partial interface IShop
{
    ExChangeItemList exchange(int shopid, int id, int num);
}

public sealed partial record LoginResponseData_Player
{
    /// How often she has bought pep today, and how often she may.
    public int powerbuycount { get; set; }
    public int powerbuylimit { get; set; }
}

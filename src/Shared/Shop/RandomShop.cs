namespace Hemline;

/// A time in which a shop sells single wares. There are several shops, each with a number of its own.
[Table("randomshop_base.txt", Name = "RandomShopBaseTemplate")]
public sealed record RandomShopInfo(
    int ID, [Names] int ShopID, [Names("text")] string ShopName, int IsEnable, ulong StartTime, ulong EndTime, [Names("picture")] string BannerPath);

public sealed partial class RandomShopBaseTemplate
{
    public const int TollBox = 4001, Backgrounds = 6001, HeadFrames = 7001;

    /// The one that is open now, or null. Its first second doesn't count yet.
    public static RandomShopInfo? GetEnableShopData(int shopID, ulong now) =>
        All.FirstOrDefault(shop => shop.ShopID == shopID && shop.StartTime < now && now < shop.EndTime);
}

/// A ware at a fixed price. StoreLimit is what is left of it, -1 if that never ends; a BuyLimit of 0 is none.
[Table("randomshop_6001.txt", Name = "BackgroundShopItemTemplate")]
public sealed record RandomItemTemplateInfo(int ID, [Names("item")] int TemplateID, [Column("Cost"), Names("item")] int CostID, [Filled] int Price)
{
    const int Unlimited = -1, Numbers = 7;

    public int StoreLimit { get; init; }
    public int BuyLimit { get; init; }
    public int BuyedNum { get; init; }

    /// As the server tells it: "template,cost,price,stock,sold,bought,limit". Null if something is missing.
    public static RandomItemTemplateInfo? Read(int id, string sale)
    {
        int[] numbers = [.. sale.Split(',').Select(number => int.TryParse(number, out var value) ? value : 0)];
        return numbers.Length < Numbers ? null : new(id, numbers[0], numbers[1], numbers[2])
        {
            StoreLimit = numbers[3] == 0 ? Unlimited : numbers[3] - numbers[4],
            BuyedNum = numbers[5],
            BuyLimit = numbers[6],
        };
    }
}

public sealed partial class BackgroundShopItemTemplate
{
    public static RandomItemTemplateInfo? GetDataID(int templateID) => All.FirstOrDefault(ware => ware.TemplateID == templateID);
}

/// A frame for her portrait.
[Table("randomshop_7001.txt", Name = "HeadFrameShopItemTemplate")]
public sealed record HeadFrameWareData(int ID, [Names("item")] int TemplateID, [Column("Cost"), Names("item")] int CostID, [Filled] int Price);

/// What can lie in the toll box. Each day some of each page do. Stock is for all players together, Limit for each; 0 sets none.
[Table("randomshop_stock.txt")]
public sealed record TollBoxWareData(
    int ID, ShopStatus Page, [Names("item")] int TemplateID, [Names("item")] int CostID, [Filled] int Price, [Filled] int Stock, [Filled] int Limit);

public sealed partial class TollBoxWareTemplate
{
    const int WaresAPage = 6;

    /// The list goes round: tomorrow it begins where today's ends, and something is always left for that.
    public static IEnumerable<TollBoxWareData> LyingThere(ShopStatus page, ulong now)
    {
        TollBoxWareData[] all = [.. All.Where(ware => ware.Page == page)];
        var number = Math.Min(WaresAPage, (all.Length + 1) / 2);
        return Enumerable.Range(0, number).Select(place => all[(Calendar.Today(now) * number + place) % all.Length]);
    }

    /// Paint and stickers. Nobody needs them twice.
    public static bool IsFace(int item) => EquipItemTemplate.GetData(item)?.EquipType is EquipType.ZhuangRong or EquipType.TieHua;
}

/// The pages of the toll box.
public enum ShopStatus { None, GiftStatus, FaceStatus, EquipStatis }

/// Saleinfo is the page as it is now, in the form of getsaleinfo.
public sealed record RandomShopBuyItemReceiveData(TemplateIDNumber[] new_equip, Dictionary<int, string>? saleinfo = null) : Reply;

public partial interface IShop
{
    /// By the number of each ware "template,cost,price,stock,sold,bought,limit".
    [Reads] Dictionary<int, string> getsaleinfo(int id, ShopStatus shopstatus);

    /// Id names the time in which the shop is open, itemid the ware. Shops with a single page have no shopstatus.
    RandomShopBuyItemReceiveData buyrandom(int id, int itemid, ShopStatus? shopstatus);
}

public static partial class ErrorCode
{
    public const int OwnedAlready = 91402;
}

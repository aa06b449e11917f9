namespace Hemline;

/// A time in which a shop sells single wares. There are several shops, each with a number of its own.
[Table("randomshop_base.txt", Name = "RandomShopBaseTemplate")]
public sealed record RandomShopInfo(int ID, int ShopID, string ShopName, int IsEnable, ulong StartTime, ulong EndTime, string BannerPath);

public sealed partial class RandomShopBaseTemplate
{
    public const int Backgrounds = 6001;

    /// The one that is open now, or null.
    public static RandomShopInfo? GetEnableShopData(int shopID, ulong now) =>
        All.FirstOrDefault(shop => shop.ShopID == shopID && shop.StartTime < now && now < shop.EndTime);
}

/// A background for sale.
[Table("randomshop_6001.txt", Name = "BackgroundShopItemTemplate")]
public sealed record RandomItemTemplateInfo(int ID, [Names("item")] int TemplateID, [Column("Cost"), Names("item")] int CostID, [Filled] int Price);

public sealed partial class BackgroundShopItemTemplate
{
    public static RandomItemTemplateInfo? GetDataID(int templateID) => All.FirstOrDefault(ware => ware.TemplateID == templateID);
}

public sealed record RandomShopBuyItemReceiveData(TemplateIDNumber[] new_equip) : Reply;

public partial interface IShop
{
    /// Id names the time in which the shop is open, itemid the ware.
    RandomShopBuyItemReceiveData buyrandom(int id, int itemid);
}

public static partial class ErrorCode
{
    public const int OwnedAlready = 91402;
}

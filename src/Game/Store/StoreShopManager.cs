namespace Hemline;

/// What is for sale for money, and what is bought with diamonds wherever it is needed.
public sealed class StoreShopManager : Manager<StoreShopManager>, ILogin
{
    public StoreShopManager() => Listen(SyncManager.On(SyncFlag.DailyReset), () => PowerShopBuyCount = 0);

    public int PowerShopBuyCount { get; private set; }
    public int PowerShopBuyCountMax { get; private set; }

    /// The packs, each in the edition that she would get.
    public StoreTemplateData[] DiamandStoreShopList { get; private set; } = [];

    /// First editions that she has had.
    public string[] Purchase
    {
        get;
        set
        {
            field = value;
            LoadData();
        }
    } = [];

    public void LogIn(LoginResponseData_Player login) => (PowerShopBuyCount, PowerShopBuyCountMax) = (login.powerbuycount, login.powerbuylimit);

    void LoadData()
    {
        var first = StoreTemplate.All.Where(row => row.IsDouble).ToDictionary(row => row.Later);
        DiamandStoreShopList =
        [
            .. from row in StoreTemplate.All
               where row.IsNormal && ItemTemplate.GetData(row.TemplateID)?.Type == ItemType.PayDiamond
               select first.GetValueOrDefault(row) is { } edition && !Purchase.Contains(edition.GoogleProductID) ? edition : row,
        ];
    }

    public static string NameOf(StoreTemplateData product) => string.Format(Localization.GetText(product.TitleNameIndex), product.Total);

    public async Task<TemplateIDNumber> BuyPower(ExChangeItemTemplateInfo ware)
    {
        var bought = await Server.Shop.exchange(ExChangeShopInfo.Power, ware.ID, num: 1);
        PowerShopBuyCount++;
        return bought.items;
    }
}

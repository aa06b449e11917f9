namespace Hemline;

/// What is bought with diamonds wherever it is needed, and how often a day.
public sealed class StoreShopManager : Manager<StoreShopManager>
{
    public StoreShopManager() => Listen(SyncManager.Sync_DailyReset_Event, () => PowerShopBuyCount = 0);

    public int PowerShopBuyCount { get; private set; }
    public int PowerShopBuyCountMax { get; private set; }

    public void SetPowerBuyData(int count, int most) => (PowerShopBuyCount, PowerShopBuyCountMax) = (count, most);

    public async Task<TemplateIDNumber> BuyPower(ExChangeItemTemplateInfo ware)
    {
        var bought = await Server.Shop.exchange(ExChangeItemsTemplate.PowerShop, ware.ID, num: 1);
        PowerShopBuyCount++;
        return bought.items;
    }
}

namespace Hemline;

/// What is bought with diamonds wherever it is needed, and how often a day.
public sealed class StoreShopManager : Manager<StoreShopManager>, ILogin
{
    public StoreShopManager() => Listen(SyncManager.On(SyncFlag.DailyReset), () => PowerShopBuyCount = 0);

    public int PowerShopBuyCount { get; private set; }
    public int PowerShopBuyCountMax { get; private set; }

    public void LogIn(LoginResponseData_Player login) => (PowerShopBuyCount, PowerShopBuyCountMax) = (login.powerbuycount, login.powerbuylimit);

    public async Task<TemplateIDNumber> BuyPower(ExChangeItemTemplateInfo ware)
    {
        var bought = await Server.Shop.exchange(ExChangeShopInfo.Power, ware.ID, num: 1);
        PowerShopBuyCount++;
        return bought.items;
    }
}

namespace Hemline;

/// What is left for her in the shops of activities. Their kinds hand over what the server told of them.
public sealed class ActivityShopManager : Manager<ActivityShopManager>
{
    readonly Dictionary<int, ShopData[]> bought = [];

    public void Take(ActivityData activity) => bought[activity.activityid] = activity.ShopDataArray;

    public ShopData? BoughtOf(int activity, ActivityShopTemplateData ware) =>
        Array.Find(bought.GetValueOrDefault(activity) ?? [], one => one.ID == $"{ware.ID}");

    /// What such a shop has for her now, or will have when it opens.
    public static ActivityShopTemplateData[] WaresIn(int shop, ulong from = 0) =>
        [.. ActivityShopTemplate.GetAllDatasInTime(shop, Math.Max((ulong)Clock.Now, from)).Where(ware => ware.Contents.All(item => SystemUnlockManager.Instance.CanUse(item.TemplateID)))];

    /// Shows what has come.
    public async Task Exchange(int activity, string? season, ActivityShopTemplateData ware, int num)
    {
        var reply = await Server.Shop.activityexchange(activity, season, ware.ID, num);
        Take(new(activity, reply.ShopDataArray));
        UI_ExChangeBuy.BuySuccessEvent.Fire();
        UI_ItemGet.Open(reply.items);
    }
}

/*
 * Lets her choose how many of an activity's ware to buy, and asks whether she can pay before
 * anything is exchanged.
 */
namespace Hemline;

public partial class UI_ActivityExChangeBuy
{
    int num;

    /// <summary>
    /// At least 1, because Clamp in OnOpening throws if its upper bound is below 1.
    /// </summary>
    int Most => Math.Max(1, ItemInfo.MostFor(ActivityShopManager.Instance.BoughtOf(activityid, ItemInfo)));
    /// <summary>
    /// Widened before multiplying, so that a high price times num can't overflow an int.
    /// </summary>
    long Total => (long)ItemInfo.Price * num;

    protected override void OnOpening() => num = Math.Clamp(TargetCount, 1, Most);

    async void Buy()
    {
        if (!await Call(Utility.CanPay(ItemInfo.Cost, Total))) return;
        var reply = await Call(ActivityShopManager.Instance.Exchange(activityid, seasonid, ItemInfo, num));
        UI_ExChangeBuy.BuySuccessEvent.Fire();
        UI_ItemGet.Open(reply.items);
        closingCallback?.Invoke(reply);
        Close();
    }
}

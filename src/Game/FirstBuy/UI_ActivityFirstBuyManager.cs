/*
 * Runs the first-payment gift as an activity, from the purchase to the claim. A finished purchase
 * leads to the gift window once the thanks are closed, and GetAward then fetches the items and
 * ends the activity.
 */
namespace Hemline;

/// Whoever pays for something for the first time finds a present with it. It waits for as long as she likes.
public sealed class UI_ActivityFirstBuyManager : Manager<UI_ActivityFirstBuyManager>, IActivityKind
{
    public UI_ActivityFirstBuyManager() => Listen(IAPManager.BuyOverEvent, ShowAfterThanks);

    /// <summary>
    /// Before any payment this holds too; only Getted or a closed PaySwitch ends it.
    /// </summary>
    public static bool IsThere => UpdateManager.Instance.ServerMapping!.PaySwitch && Player.Me.FirstPay != FirstPayStatus.Getted;

    [News(nameof(UI_ActivityFirstBuy))]
    public bool HasNews => IsThere && Player.Me.FirstPay == FirstPayStatus.Charged;

    public bool Is(ActivityType type) => type == ActivityType.FirstBuy;

    bool IActivityKind.IsThere(ActivityMainData activity) => IsThere;

    bool IActivityKind.HasNews(ActivityMainData activity) => HasNews;

    public void Open(ActivityMainData activity) => UI_ActivityFirstBuy.Open();

    async void ShowAfterThanks()
    {
        if (UIManager.GetUI<UI_StoreThanks>() == null) return;
        await UIManager.Closed(nameof(UI_StoreThanks));
        // Asked after the wait, because the status may have changed meanwhile.
        if (HasNews) UI_ActivityFirstBuy.Open();
    }

    public async void GetAward()
    {
        UIManager.Close(nameof(UI_ActivityFirstBuy));
        var award = await Server.Payment.firstreward();
        // Set before the event fires, so that listeners asking IsThere already get false.
        Player.Me.FirstPay = FirstPayStatus.Getted;
        ActivityManager.UIActivityRemoveEvent.Fire();
        Gifts.Show(award.items);
        await UIManager.Closed(nameof(UI_GiftItemShow));
        PlayerManager.CheckSuitComplete.Fire();
    }
}

/*
 * Turns milestones and purchases into events for a service that needs no tokens. Plain milestones
 * go through Count, which drops null names and sends the name as its own key with the value 1.
 * Registration and purchases carry other values and call Send themselves. Init passes no listener,
 * so nothing is heard here of what became of a report.
 */
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Hemline;

/// The attribution service that knows events by name.
public sealed class AppsFlyerSDKManager(IAttribution service) : IStatisticsManager
{
    public void Init(bool isProduction) => service.Start(Services.Settings.AttributionDeveloperKey, isProduction);

    public void FirstLoginEvent()
    {
        Send("af_complete_registration", ("af_registration_method", "GooglePlay"));
        Count("first_login");
    }

    public void WatchCGEvent() => Count("watch_cg");
    public void GuideGachaEvent() => Count("guide_gacha");
    public void StartStageEvent(int stageID) => Count(CountedEvents.Stage(stageID, "begin"));
    public void FinishStageEvent(int stageID) => Count(CountedEvents.Stage(stageID, "finish"));
    /// <summary>
    /// Only the index decides: 7 gives EventA_Stage_7_Finish_Event, while 2 gives null, which Count
    /// drops.
    /// </summary>
    public void FinishActivityStageEvent(int stageID, int index) => Count(index is 1 or 7 ? $"EventA_Stage_{index}_Finish_Event" : null);
    public void StartDanceStoryEvent() => Count("StartDanceStory_Event");

    // These go by the names of their methods.
    public void BtnCollectClickedEvent() => CountThis();
    public void BoxGachaOneEvent() => CountThis();
    public void BoxGachaTenEvent() => CountThis();
    public void DiamondGachaOneEvent() => CountThis();
    public void DiamondGachaTenEvent() => CountThis();
    public void GetMoneyGachaOneEvent() => CountThis();
    public void GetMoneyGachaTenEvent() => CountThis();
    public void PrayGachaGachaOneEvent() => CountThis();
    public void PrayGachaGachaTenEvent() => CountThis();
    public void OptionalGachaOneEvent() => CountThis();
    public void OptionalGachaThreeEvent() => CountThis();
    public void DanceCollectExceed1100Event() => CountThis();

    public void InAppPurchaseEvent(string productID, double amount, string transactionID)
    {
        // Goes out before the product is looked up, so a purchase that CountedEvents doesn't know
        // is still reported with its revenue.
        Send("af_purchase", ("af_revenue", amount.ToString(CultureInfo.InvariantCulture)), ("af_currency", "JPY"), ("af_quantity", "1"),
            ("af_content_id", productID), ("af_order_id", transactionID), ("af_receipt_id", transactionID));
        if (CountedEvents.Product(productID) is not { } product) return;
        // For normal_480 the name and the key are both in_app_purchase_480, and the value is the
        // product's own id.
        Send(product, (product, productID));
        Send("in_app_purchase", ("in_app_purchase", productID));
    }

    /// <summary>
    /// The compiler fills in the name of the calling method. Renaming one of those methods
    /// therefore renames its event, and a call by way of a helper would send the helper's name.
    /// </summary>
    void CountThis([CallerMemberName] string name = "") => Count(name);

    void Count(string? name)
    {
        if (name != null) Send(name, (name, "1"));
    }

    /// <summary>
    /// Keys must differ within one call, since ToDictionary throws on a duplicate.
    /// </summary>
    void Send(string name, params (string Key, string Value)[] values) =>
        service.Track(name, values.ToDictionary(value => value.Key, value => value.Value));
}

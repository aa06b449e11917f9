using System.Globalization;

namespace Hemline;

/// The attribution service that knows events by the tokens it has issued.
public sealed class AdjustSDKManager(IAttribution service) : IStatisticsManager
{
    public void Init(bool isProduction) => service.Start(Services.Settings.AttributionAppToken, isProduction);

    public void FirstLoginEvent() => Track("first_login");
    public void WatchCGEvent() => Track("watch_cg");
    public void GuideGachaEvent() => Track("guide_gacha");
    public void StartStageEvent(int stageID) => Track(CountedEvents.Stage(stageID, "begin"));
    public void FinishStageEvent(int stageID) => Track(CountedEvents.Stage(stageID, "finish"));

    public void InAppPurchaseEvent(string productID, double amount, string transactionID)
    {
        if (CountedEvents.Product(productID) is not { } product) return;
        Track(product, new() { ["revenue"] = amount.ToString(CultureInfo.InvariantCulture), ["currency"] = "JPY", ["transaction"] = transactionID });
        Track("in_app_purchase");
    }

    void Track(string? name, Dictionary<string, string>? values = null)
    {
        if (name != null) service.Track(Services.Settings.EventTokens.GetValueOrDefault(name, name), values ?? []);
    }
}

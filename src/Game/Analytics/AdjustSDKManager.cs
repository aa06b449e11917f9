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

    // What the service calls when it has something to say.
    public static void EventSuccessCallback(AttributionReport report) => Tell("Event tracked successfully!", report);
    public static void EventFailureCallback(AttributionReport report) => Tell("Event tracking failed!", report, $"WillRetry: {report.WillRetry}");
    public static void SessionSuccessCallback(AttributionReport report) => Tell("Session tracked successfully!", report);
    public static void SessionFailureCallback(AttributionReport report) => Tell("Session tracking failed!", report, $"WillRetry: {report.WillRetry}");
    public static void DeferredDeeplinkCallback(string? deeplinkURL) => Tell("Deferred deeplink reported!", new(), deeplinkURL == null ? "Deeplink URL is null!" : $"Deeplink URL: {deeplinkURL}");
    public static void AttributionChangedCallback() => Tell("Attribution Changed!", new());

    static void Tell(string what, AttributionReport report, string? more = null)
    {
        string?[] lines = [what, report.Message is { } message ? $"Message: {message}" : null, report.Timestamp is { } time ? $"Timestamp: {time}" : null, more];
        foreach (var line in lines.OfType<string>()) Log.Info(line);
    }
}

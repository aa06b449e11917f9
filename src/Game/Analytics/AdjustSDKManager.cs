/*
 * Turns the game's milestones and purchases into named events, and logs what the service answers.
 * Init starts the service and hands this object over as its listener. Each event then goes through
 * Track, which drops null names and swaps a name for its token. Answers come back through the
 * callbacks, which only write to the log. Milestones that have no method here fall to the empty
 * defaults of IStatisticsManager.
 */
using System.Globalization;

namespace Hemline;

/// The attribution service that knows events by the tokens it has issued. What it answers stands in the log.
public sealed class AdjustSDKManager(IAttribution service) : IStatisticsManager, IAttributionListener
{
    public void Init(bool isProduction) => service.Start(Services.Settings.AttributionAppToken, isProduction, this);

    public void FirstLoginEvent() => Track("first_login");
    public void WatchCGEvent() => Track("watch_cg");
    public void GuideGachaEvent() => Track("guide_gacha");
    /// <summary>
    /// Stage 1010101 lies 101 past the first campaign stage, so it is chapter 1, number 1, and goes
    /// out as stage_1_1_begin; 1010202 gives null and is dropped.
    /// </summary>
    public void StartStageEvent(int stageID) => Track(CountedEvents.Stage(stageID, "begin"));
    public void FinishStageEvent(int stageID) => Track(CountedEvents.Stage(stageID, "finish"));

    public void InAppPurchaseEvent(string productID, double amount, string transactionID)
    {
        // A product without a counted name ends here, so it doesn't enter the general
        // in_app_purchase count either.
        if (CountedEvents.Product(productID) is not { } product) return;
        // Invariant, so that 480.5 keeps its point where the device's language writes a comma.
        Track(product, new() { ["revenue"] = amount.ToString(CultureInfo.InvariantCulture), ["currency"] = "JPY", ["transaction"] = transactionID });
        Track("in_app_purchase");
    }

    void Track(string? name, Dictionary<string, string>? values = null)
    {
        // A name for which no token is set goes out as it is.
        if (name != null) service.Track(Services.Settings.EventTokens.GetValueOrDefault(name, name), values ?? []);
    }

    public void EventSuccessCallback(AttributionAnswer data) => Tell("Event tracked successfully!", data);
    public void EventFailureCallback(AttributionAnswer data) => TellFailure("Event tracking failed!", data);
    public void SessionSuccessCallback(AttributionAnswer data) => Tell("Session tracked successfully!", data);
    public void SessionFailureCallback(AttributionAnswer data) => TellFailure("Session tracking failed!", data);

    public void DeferredDeeplinkCallback(string? deeplinkURL)
    {
        Log.Info("Deferred deeplink reported!");
        Log.Info(deeplinkURL == null ? "Deeplink URL is null!" : $"Deeplink URL: {deeplinkURL}");
    }

    public void AttributionChangedCallback() => Log.Info("Attribution Changed!");

    static void TellFailure(string what, AttributionAnswer data)
    {
        Tell(what, data);
        Log.Info($"WillRetry: {data.WillRetry}");
    }

    static void Tell(string what, AttributionAnswer data)
    {
        Log.Info(what);
        TellValue("Message", data.Message);
        TellValue("Timestamp", data.Timestamp);
        TellValue("Adid", data.Adid);
        TellValue("EventToken", data.EventToken);
        TellValue("CallbackId", data.CallbackId);
        TellValue("JsonResponse", data.JsonResponse);
    }

    static void TellValue(string name, string? value)
    {
        if (value != null) Log.Info($"{name}: {value}");
    }
}

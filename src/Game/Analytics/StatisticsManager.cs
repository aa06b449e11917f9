/*
 * Hands each event of the game to Adjust, Kelbra and AppsFlyer through the interface they share.
 * An event method wraps its call in a lambda, Tell runs that for one service after the other, and
 * Try catches and logs what a service throws, so it doesn't reach the caller. StartAttribution
 * runs Init for Adjust and AppsFlyer; Kelbra gets none here. Events aren't held back until then,
 * but go to all three from the beginning.
 */
namespace Hemline;

/// Passes everything on to the three services, always in the same order.
public sealed class StatisticsManager : IStatisticsManager
{
    readonly IStatisticsManager[] all;

    /// <summary>
    /// The assignments inside the list give the properties and the array the same objects, so the
    /// Adjust that Init starts is also the one that gets the events. Kelbra's initializer has
    /// already run by then.
    /// </summary>
    internal StatisticsManager(IAttribution byToken, IAttribution byName) => all = [Adjust = new(byToken), Kelbra, AppsFlyer = new(byName)];

    public static StatisticsManager Instance { get; } = new(new LocalAttribution("token attribution"), new LocalAttribution("named attribution"));

    public AdjustSDKManager Adjust { get; }
    public KelbraStatisticsSDKManager Kelbra { get; } = new();
    public AppsFlyerSDKManager AppsFlyer { get; }

    /// Those of others start when the mapping has said for which world they count.
    public void StartAttribution(bool isProduction)
    {
        // Each Init has a Try of its own, or a failure of the first would keep the second from
        // starting.
        Try(Adjust, () => Adjust.Init(isProduction));
        Try(AppsFlyer, () => AppsFlyer.Init(isProduction));
    }

    public void FirstLoginEvent() => Tell(one => one.FirstLoginEvent());
    public void WatchCGEvent() => Tell(one => one.WatchCGEvent());
    public void GuideGachaEvent() => Tell(one => one.GuideGachaEvent());
    public void StartStageEvent(int stageID) => Tell(one => one.StartStageEvent(stageID));
    public void FinishStageEvent(int stageID) => Tell(one => one.FinishStageEvent(stageID));
    public void FinishActivityStageEvent(int stageID, int index) => Tell(one => one.FinishActivityStageEvent(stageID, index));
    public void StartDanceStoryEvent() => Tell(one => one.StartDanceStoryEvent());
    public void BtnCollectClickedEvent() => Tell(one => one.BtnCollectClickedEvent());
    public void BoxGachaOneEvent() => Tell(one => one.BoxGachaOneEvent());
    public void BoxGachaTenEvent() => Tell(one => one.BoxGachaTenEvent());
    public void DiamondGachaOneEvent() => Tell(one => one.DiamondGachaOneEvent());
    public void DiamondGachaTenEvent() => Tell(one => one.DiamondGachaTenEvent());
    public void GetMoneyGachaOneEvent() => Tell(one => one.GetMoneyGachaOneEvent());
    public void GetMoneyGachaTenEvent() => Tell(one => one.GetMoneyGachaTenEvent());
    public void PrayGachaGachaOneEvent() => Tell(one => one.PrayGachaGachaOneEvent());
    public void PrayGachaGachaTenEvent() => Tell(one => one.PrayGachaGachaTenEvent());
    public void OptionalGachaOneEvent() => Tell(one => one.OptionalGachaOneEvent());
    public void OptionalGachaThreeEvent() => Tell(one => one.OptionalGachaThreeEvent());
    public void DanceCollectExceed1100Event() => Tell(one => one.DanceCollectExceed1100Event());

    public void InAppPurchaseEvent(string productID, double amount, string transactionID) =>
        Tell(one => one.InAppPurchaseEvent(productID, amount, transactionID));

    void Tell(Action<IStatisticsManager> what)
    {
        // The lambda runs once for each service, so it must do nothing but call the one it is
        // given.
        foreach (var one in all) Try(one, () => what(one));
    }

    /// Somebody may have just paid. What becomes of a count mustn't stand in her way, nor in that of the next service.
    static void Try(IStatisticsManager one, Action what)
    {
        try
        {
            what();
        }
        catch (Exception error)
        {
            // The concrete class is named, as the interface alone wouldn't tell which of the three
            // has failed.
            Log.Error($"{one.GetType().Name}: {error.Message}");
        }
    }
}

using System.Runtime.CompilerServices;

namespace Hemline;

/// Our own analytics: who plays, how far she is, and where diamonds come from and go. Whatever goes wrong here, the game never notices.
public sealed class KelbraStatisticsSDKManager : IStatisticsManager
{
    readonly HashSet<string> failures = [];
    KelbraData? data;

    KelbraData Data => data ?? throw new InvalidOperationException("please call init method at first");

    /// With each start of the game. What wasn't sent before its last end comes along.
    public void Init() => Try(() => data = new(Services.Settings.AnalyticsAppKey, Services.Settings.AnalyticsAppSecret, "googlePlay", "Android"));

    /// The game closes. What hasn't been sent is kept for the next time.
    public void End() => data?.End();

    public void Device() => Try(() => Data.Device());
    public void StartUp(string key) => Try(() => Data.StartUp(key));
    public void Login(string openID, int playerLevel) => Try(() => Data.Login(openID, "anonymous", "1", playerLevel));
    public void SetLevel(int level) => Try(() => Data.SetLevel(level));
    public void Charge(string orderID, string productID, double price) => Try(() => Data.Charge(orderID, productID, price, "JPY", "google"));

    public void GetDiamond(long count, string itemName, long itemCount, bool isFree) =>
        Try(() => Data.Token(count, isIncrease: true, itemName, itemCount, isFree));

    public void CostDiamond(long count, string itemName, long itemCount) =>
        Try(() => Data.Token(count, isIncrease: false, itemName, itemCount, isFree: false));

    /// By so many a call has changed both purses, and so many things came for them. A price is taken from the first and then from the second, and counts as one.
    public void ChangeDiamonds(int free, int bought, Request call, int things)
    {
        if (free + bought < 0) CostDiamond(-(free + bought), NameOf(call), things);
        else
        {
            if (free > 0) GetDiamond(free, NameOf(call), 1, isFree: true);
            if (bought > 0) GetDiamond(bought, NameOf(call, isBought: true), 1, isFree: false);
        }
    }

    static string NameOf(Request call, bool isBought = false)
    {
        var own = $"{call.Module}/{call.Method}";
        var name = DiamondSourceTemplate.GetData(own) switch
        {
            { Bought: not "" } source when isBought => source.Bought,
            var source => source?.Name ?? own,
        };
        foreach (var (field, value) in call.Form) name = name.Replace($"{{{field}}}", value, StringComparison.Ordinal);
        // Its end says more than its beginning.
        return name.Length > KelbraData.LongestKey ? name[^KelbraData.LongestKey..] : name;
    }

    public void InAppPurchaseEvent(string productID, double amount, string transactionID) => Charge(transactionID, productID, amount);

    /// Of what was reported only the kind is logged: the rest may name a player or her order. And each failure only once: where nothing can be
    /// told, every report would say so again.
    void Try(Action report, [CallerMemberName] string what = "")
    {
        try
        {
            report();
        }
        catch (Exception error)
        {
            if (!failures.Add(error.Message)) return;
            Log.Error($"Kelbra.{what}() Error: {error.Message}");
            Log.Error(error.StackTrace ?? "");
        }
    }
}

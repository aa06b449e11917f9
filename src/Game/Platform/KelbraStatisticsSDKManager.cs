/*
 * Turns what happens in the game into named rows of the event log, all under one service name. The
 * public methods choose the fields, and Record writes them as one row. ChangeDiamonds comes before
 * GetDiamond and CostDiamond: it decides from the change of both purses which of them to call.
 * Nothing is remembered between calls.
 */
using System.Globalization;

namespace Hemline;

/// Our own analytics: who plays, how far she is, and where diamonds come from and go.
public sealed class KelbraStatisticsSDKManager : IStatisticsManager
{
    const string Service = "analytics";

    public void Init() => Record(nameof(Init), ("channel", "googlePlay"), ("platform", "Android"));
    public void Device() => Record(nameof(Device), ("os", Environment.OSVersion.ToString()), ("version", ServerInfo.AppVersion));
    public void StartUp(string key) => Record(nameof(StartUp), ("key", key));
    public void Login(string openID, int playerLevel) => Record(nameof(Login), ("account", openID), ("account_type", "anonymous"), ("gameserver", "1"), ("level", Text(playerLevel)));
    public void SetLevel(int level) => Record(nameof(SetLevel), ("level", Text(level)));

    public void Charge(string orderID, string productID, double price) =>
        Record(nameof(Charge), ("orderid", orderID), ("iapid", productID), ("amount", Text(price)), ("currency_type", "JPY"), ("payment_type", "google"));

    public void GetDiamond(long count, string itemName, long itemCount, bool isFree) =>
        Record(nameof(GetDiamond), ("quantity", Text(count)), ("alter_key", itemName), ("alter_quantity", Text(itemCount)), ("free", isFree ? "1" : "0"));

    public void CostDiamond(long count, string itemName, long itemCount) =>
        Record(nameof(CostDiamond), ("quantity", Text(count)), ("alter_key", itemName), ("alter_quantity", Text(itemCount)));

    /// By so many a call has changed both purses. A price is taken from the first and then from the second, and counts as one.
    public void ChangeDiamonds(int free, int bought, string call)
    {
        // The sum decides: -30 free and -20 bought are one cost of 50, and the row doesn't say
        // which purse paid.
        if (free + bought < 0) CostDiamond(-(free + bought), call, 1);
        else
        {
            // The free flag belongs to a whole row, so a gift to both purses makes two rows, and
            // an unchanged purse makes none.
            if (free > 0) GetDiamond(free, call, 1, isFree: true);
            if (bought > 0) GetDiamond(bought, call, 1, isFree: false);
        }
    }

    public void InAppPurchaseEvent(string productID, double amount, string transactionID) => Charge(transactionID, productID, amount);

    /// <summary>
    /// The invariant culture keeps the decimal point, whatever language the machine speaks: 1.5
    /// never becomes 1,5.
    /// </summary>
    static string Text(double number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// A key may stand only once among the values, since ToDictionary throws on a second one.
    /// </summary>
    static void Record(string name, params (string Key, string Value)[] values) =>
        EventLog.Write(Service, name, values.ToDictionary(value => value.Key, value => value.Value));
}

using System.Text.Json;

namespace Hemline;

/// How far an order has come.
public enum OrderState { StartPay = 1, Paying, WaitDelivery, ConsumeGood, ConsumeGoodSuccess }

public sealed record SaveOrderData(string orderNum, OrderState state, string originalJson, string productId, string transactionId);

/// A store that forgets no order between the payment and the moment when the player has her things, even if the game ends in between.
public abstract class KelbraPay(string uid, string platformName) : IStoreBilling
{
    const string SaveOrderKey = "OrderKey";

    OrderedDictionary<string, SaveOrderData> orders = [];

    string Key => $"{uid}_{platformName}_{SaveOrderKey}";

    /// Called with each order that has been paid.
    protected Action<StorePurchase> Paid { get; set; } = _ => { };

    public abstract Task<InitializationFailureReason?> Open(StoreProduct[] products, Action<StorePurchase> paid);
    public abstract Task<PurchaseFailureReason?> Buy(string productId);

    public virtual void Confirm(StorePurchase purchase)
    {
        if (orders.Values.FirstOrDefault(order => order.transactionId == purchase.TransactionId) is { } order) RemoveOrderInfo(order.orderNum);
    }

    public SaveOrderData? GetOrderData(string orderId) => orders.GetValueOrDefault(orderId);
    public string? GetOrderIDByProductID(string productId) => orders.Values.FirstOrDefault(order => order.productId == productId)?.orderNum;

    protected void LoadSaveOrder()
    {
        try
        {
            var saved = PlayerPrefsEX.GetString(Key, isGlobal: true);
            orders = saved == "" ? [] : JsonSerializer.Deserialize<OrderedDictionary<string, SaveOrderData>>(saved) ?? [];
        }
        catch (JsonException)
        {
            // What stands in it is between the player and the store.
            Log.Error("The saved orders can't be read");
        }
    }

    /// Nothing is saved yet: nobody has paid.
    public void AddOrderInfo(string orderId, string productId) => orders.TryAdd(orderId, new(orderId, OrderState.StartPay, "", productId, ""));

    public void UpdateOrderState(string orderId, string originalJson, OrderState state, string transactionId)
    {
        if (GetOrderData(orderId) is not { } order) return;
        orders[orderId] = order with { originalJson = originalJson, state = state, transactionId = transactionId };
        SaveOrderInfo();
    }

    public void RemoveOrderInfo(string orderId)
    {
        if (orders.Remove(orderId)) SaveOrderInfo();
    }

    /// Whatever was paid is delivered now. The others were given up before anybody paid.
    public void CheckOrder()
    {
        foreach (var order in orders.Values.ToArray())
        {
            if (order.state == OrderState.WaitDelivery) Deliver(order.orderNum);
            else orders.Remove(order.orderNum);
        }
    }

    /// Once more does no harm, until it has been confirmed.
    protected void Deliver(string orderId)
    {
        if (GetOrderData(orderId) is { } order) Paid(new(order.productId, order.transactionId, order.originalJson));
    }

    void SaveOrderInfo() => PlayerPrefsEX.SetString(Key, JsonSerializer.Serialize(orders), isGlobal: true);
}

using System.Text.Json;

namespace Hemline;

/// How far an order has come.
public enum OrderState { StartPay = 1, Paying, WaitDelivery, ConsumeGood, ConsumeGoodSuccess }

public sealed record SaveOrderData(string orderNum, OrderState state, string originalJson, string productId, string transactionId)
{
    /// Others would stop the store with each start.
    internal bool IsWhole => orderNum != null && originalJson != null && productId != null && transactionId != null;
}

/// A store that forgets no order between the payment and the moment when the player has her things, even if the game ends in between.
public abstract class KelbraPay(string uid, SDKConfigData platform) : IStoreBilling
{
    const string SaveOrderKey = "OrderKey";

    OrderedDictionary<string, SaveOrderData> orders = [];

    string Key => $"{uid}_{platform.PlatformName}_{SaveOrderKey}";

    /// Called with each order that has been paid.
    protected Action<StorePurchase> Paid { get; set; } = _ => { };

    /// Called with an ErrorData in JSON, if a payment fails after the store's sheet was closed.
    public Action<string> Failed { get; set; } = _ => { };

    protected void ProcessFailCallBack(int code, string message) => Failed(new ErrorData(code, message).ToJson());

    /// Each platform has a book of its own.
    public void ChangePlatform(SDKConfigData data)
    {
        platform = data;
        if (orders.Count > 0) LoadSaveOrder();
    }

    public abstract Task<InitializationFailureReason?> Open(StoreProduct[] products, Action<StorePurchase> paid);
    public abstract Task<PurchaseFailureReason?> Buy(string productId);

    public virtual void Confirm(StorePurchase purchase)
    {
        if (orders.Values.FirstOrDefault(order => order.transactionId == purchase.TransactionId) is { } order) RemoveOrderInfo(order.orderNum);
    }

    public SaveOrderData? GetOrderData(string orderId) => orders.GetValueOrDefault(orderId);
    public string? GetOrderInfoJson(string orderId) => GetOrderData(orderId) is { } order ? JsonSerializer.Serialize(order) : null;
    public string? GetOrderIDByProductID(string productId) => orders.Values.FirstOrDefault(order => order.productId == productId)?.orderNum;

    protected void LoadSaveOrder()
    {
        try
        {
            orders = new(PlayerPrefsEX.GetObject<OrderedDictionary<string, SaveOrderData>>(Key, isGlobal: true)?.Where(order => order.Value is { IsWhole: true }) ?? []);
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

    public void ClearAllOrderInfo()
    {
        orders.Clear();
        PlayerPrefsEX.DeleteKey(Key, isGlobal: true);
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

    void SaveOrderInfo() => PlayerPrefsEX.SetObject(Key, orders, isGlobal: true);
}

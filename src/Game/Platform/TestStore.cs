namespace Hemline;

/// How the test store treats somebody who pays. Real stores do all of this, too, but nobody can ask them for it.
public enum TestCard { Good, Slow, Twice, Declined }

/// The stand-in: nobody pays anything. Its orders belong to whoever holds the device, and not to the player.
public sealed class TestStore() : KelbraPay("device", Services.Settings.Platforms.Of(PayTypeDefine.Sandbox))
{
    const double SecondsToCheck = 20;

    /// Whoever makes the game says with each purchase how the store shall behave. A player has nothing to choose.
    public static bool IsRehearsal { get; set; }

    StoreProduct[] products = [];

    public override async Task<InitializationFailureReason?> Open(StoreProduct[] products, Action<StorePurchase> paid)
    {
        (this.products, Paid) = (products, paid);
        LoadSaveOrder();
        await Loop.Seconds(0.1);
        CheckOrder();
        return products is [] ? InitializationFailureReason.NoProductsAvailable : null;
    }

    public override async Task<PurchaseFailureReason?> Buy(string productId)
    {
        if (!products.Any(product => product.Id == productId)) return PurchaseFailureReason.ProductUnavailable;
        if (GetOrderIDByProductID(productId) != null) return PurchaseFailureReason.ExistingPurchasePending;
        if (await Ask(productId) is not { } card) return PurchaseFailureReason.UserCancelled;
        if (card == TestCard.Declined) return PurchaseFailureReason.PaymentDeclined;

        var payment = await Server.TestStore.pay(productId);
        AddOrderInfo(payment.transactionid, productId);
        UpdateOrderState(payment.transactionid, payment.receipt, OrderState.WaitDelivery, payment.transactionid);
        Loop.After(card == TestCard.Slow ? SecondsToCheck : 0, () => Deliver(payment.transactionid));
        if (card == TestCard.Twice) Loop.After(0, () => Deliver(payment.transactionid));
        return null;
    }

    /// Null if the player has thought better of it.
    internal static async Task<TestCard?> Ask(string productId)
    {
        TestCard? card = null;
        UI_TestStore.Open(productId, chosen => card = chosen, IsRehearsal);
        await UIManager.Closed(nameof(UI_TestStore));
        return card;
    }
}

namespace Hemline.Tests;

public class SavedOrdersTests
{
    readonly string file = Path.Combine(Scratch.Folder(), "settings.json");

    sealed class Till() : KelbraPay("mabel", "SANDBOX")
    {
        public List<string> Delivered { get; } = [];

        public override Task<InitializationFailureReason?> Open(StoreProduct[] products, Action<StorePurchase> paid)
        {
            Paid = purchase => Delivered.Add($"{purchase.ProductId} {purchase.TransactionId} {purchase.Receipt}");
            LoadSaveOrder();
            CheckOrder();
            return Task.FromResult<InitializationFailureReason?>(null);
        }

        public override Task<PurchaseFailureReason?> Buy(string productId) => Task.FromResult<PurchaseFailureReason?>(null);
    }

    Till OpenTill()
    {
        PlayerPrefsEX.Open(file);
        var till = new Till();
        _ = till.Open([], _ => { });
        return till;
    }

    [Fact]
    public void What_was_paid_comes_with_every_start_until_it_is_confirmed()
    {
        var till = OpenTill();
        till.AddOrderInfo("1", "double_480");
        till.AddOrderInfo("1", "normal_120");
        till.AddOrderInfo("2", "vipcard_week");
        till.UpdateOrderState("1", "receipt", OrderState.WaitDelivery, "a");
        till.UpdateOrderState("3", "receipt", OrderState.WaitDelivery, "b");
        Assert.Equal(("1", null), (till.GetOrderIDByProductID("double_480"), till.GetOrderIDByProductID("normal_120")));

        for (var start = 0; start < 2; start++)
        {
            till = OpenTill();
            Assert.Equal(["double_480 a receipt"], till.Delivered);
            Assert.Null(till.GetOrderData("2"));
        }
        till.Confirm(new("double_480", "a", "receipt"));
        Assert.Empty(OpenTill().Delivered);
    }
}

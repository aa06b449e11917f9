/*
 * Checks that orders which KelbraPay saves outlive a restart and are delivered until they are
 * confirmed. OpenTill stands for a restart: it opens the same settings file again and builds a new
 * Till, which reads the saved orders and notes each delivery as text. An order has to be added and
 * then brought to WaitDelivery before it can be delivered.
 */
namespace Hemline.Tests;

public class SavedOrdersTests
{
    readonly string file = Path.Combine(Scratch.Folder(), "settings.json");

    sealed class Till() : KelbraPay("mabel", new() { PlatformName = "SANDBOX" })
    {
        public List<string> Delivered { get; } = [];

        public override Task<InitializationFailureReason?> Open(StoreProduct[] products, Action<StorePurchase> paid)
        {
            // Paid is set before CheckOrder, which delivers through it, and LoadSaveOrder comes
            // first because CheckOrder looks at the loaded orders. The caller's own callback isn't
            // used.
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
        // Order 1 keeps its first product, since the second AddOrderInfo with that number changes
        // nothing. Order 3 was never added, so its update must leave no trace.
        till.UpdateOrderState("1", "receipt", OrderState.WaitDelivery, "a");
        till.UpdateOrderState("3", "receipt", OrderState.WaitDelivery, "b");
        Assert.Equal(("1", null), (till.GetOrderIDByProductID("double_480"), till.GetOrderIDByProductID("normal_120")));

        // The second start shows that delivering alone doesn't strike an order out. Order 2 never
        // reached WaitDelivery and is gone after a restart.
        for (var start = 0; start < 2; start++)
        {
            till = OpenTill();
            Assert.Equal(["double_480 a receipt"], till.Delivered);
            Assert.Null(till.GetOrderData("2"));
        }
        till.Confirm(new("double_480", "a", "receipt"));
        Assert.Empty(OpenTill().Delivered);
    }

    [Fact]
    public void Each_platform_has_a_book_of_its_own()
    {
        var till = OpenTill();
        Order("1");
        till.ChangePlatform(new() { PlatformName = "GAME_CENTER" });
        Assert.Null(till.GetOrderInfoJson("1"));
        Order("2");
        // Clears only the book of GAME_CENTER, which is the current platform here. Order 1 is
        // still found after the restart, because a new Till begins with SANDBOX.
        till.ClearAllOrderInfo();
        till = OpenTill();
        Assert.Contains("\"originalJson\":\"receipt\"", till.GetOrderInfoJson("1"));
        till.ChangePlatform(new() { PlatformName = "GAME_CENTER" });
        Assert.Null(till.GetOrderData("2"));

        void Order(string number)
        {
            till.AddOrderInfo(number, "double_480");
            till.UpdateOrderState(number, "receipt", OrderState.WaitDelivery, number);
        }
    }

    [Theory]
    [InlineData("what")]
    [InlineData("""{"1": null, "2": {"state": 3}}""")]
    public void What_cannot_be_read_stops_no_later_order(string saved)
    {
        PlayerPrefsEX.Open(file);
        // The text must be in place before the Till opens, so OpenTill can't be used here. The key
        // is made of the Till's name and its platform.
        PlayerPrefsEX.SetString("mabel_SANDBOX_OrderKey", saved, isGlobal: true);
        var till = new Till();
        _ = till.Open([], _ => { });
        till.AddOrderInfo("1", "double_480");
        till.UpdateOrderState("1", "receipt", OrderState.WaitDelivery, "a");
        till.CheckOrder();
        Assert.Equal(["double_480 a receipt"], till.Delivered);
    }

    /// <summary>
    /// Names are compared with regard to case, and an unknown name or null falls back to SANDBOX.
    /// </summary>
    [Theory]
    [InlineData("GAME_CENTER", "APP_STORE")]
    [InlineData("NUQ_WEB", "NUQ_WEB")]
    [InlineData("game_center", "SANDBOX")]
    [InlineData(null, "SANDBOX")]
    public void A_platform_says_how_one_pays(string? platform, string payType) => Assert.Equal(payType, PayTypeDefine.GetPayTypeByPlatformName(platform));
}

using System.Text.Json;
using Nuq;

namespace Hemline;

/// Sells on the publisher's pages. What was paid there comes from the game server, with a heartbeat.
public sealed class PublisherStore : IStoreBilling
{
    public Task<InitializationFailureReason?> Open(StoreProduct[] products, Action<StorePurchase> paid) =>
        Task.FromResult<InitializationFailureReason?>(SdkPlugin.IsThere && Callback != null ? null : InitializationFailureReason.PurchasingUnavailable);

    static string? Callback => UpdateManager.Instance.ServerMapping?.NuqPayCallbackURL;

    public async Task<PurchaseFailureReason?> Buy(string productId)
    {
        var product = StoreTemplate.Row(productId);
        var name = StoreShopManager.NameOf(product);
        var order = new Payment
        {
            message = name,
            callbackUrl = PublisherCallback.For(Callback!, Player.Me.AccountId),
            paymentItems = [new(product.NuqProductID, name, product.Money, quantity: 1, product.ItemIconUrl, name)],
        };
        try
        {
            if ((await SdkPlugin.Ask(api => api.PostPayment(order))).GetFirstEntry() is not { } created) return PurchaseFailureReason.Unknown;
            return (await SdkPlugin.OpenPaymentView(created)).kind switch
            {
                WebViewEventKind.Succeeded => null,
                WebViewEventKind.Cancelled => PurchaseFailureReason.UserCancelled,
                _ => PurchaseFailureReason.PaymentDeclined,
            };
        }
        catch (Exception error) when (error is HttpRequestException or TimeoutException or JsonException or ArgumentException)
        {
            Log.Warn($"The publisher sells nothing now: {error.Message}");
            return PurchaseFailureReason.PurchasingUnavailable;
        }
    }

    /// The publisher and the game server settle that between them.
    public void Confirm(StorePurchase purchase) { }
}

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
        var order = OrderOf(StoreTemplate.Row(productId));
        Payment? created;
        try
        {
            created = (await SdkPlugin.Ask(api => api.PostPayment(order))).GetFirstEntry();
        }
        catch (MethodNotAllowedException)
        {
            // She is a guest there, and reads now how to become a member.
            return PurchaseFailureReason.UserCancelled;
        }
        catch (Exception error) when (CoreApi.IsFailure(error))
        {
            Log.Warn($"The publisher sells nothing now: {error.Message}");
            return PurchaseFailureReason.PurchasingUnavailable;
        }
        return created?.transactionUrl is null or "" ? PurchaseFailureReason.Unknown : await Pay(created);
    }

    internal static Payment OrderOf(StoreTemplateData product)
    {
        var name = StoreShopManager.NameOf(product);
        var icon = UpdateManager.Instance.ServerMapping!.ProductIconURL + product.ItemIconUrl;
        return new()
        {
            message = name,
            callbackUrl = PublisherCallback.For(Callback!, Player.Me.AccountId),
            finishPageUrl = UpdateManager.Instance.PaidPage,
            paymentItems = [new(product.NuqProductID, name, product.Money, quantity: 1, icon, name)],
        };
    }

    static async Task<PurchaseFailureReason?> Pay(Payment order)
    {
        try
        {
            return (await SdkPlugin.OpenPaymentView(order)).kind switch
            {
                WebViewEventKind.Succeeded => null,
                WebViewEventKind.Cancelled => PurchaseFailureReason.UserCancelled,
                _ => PurchaseFailureReason.PaymentDeclined,
            };
        }
        catch (Exception error) when (CoreApi.IsFailure(error))
        {
            // Whether she has paid, only the publisher knows. If so, it comes by itself.
            Log.Warn($"The publisher's page has gone: {error.Message}");
            return null;
        }
    }

    /// The publisher and the game server settle that between them.
    public void Confirm(StorePurchase purchase) { }
}

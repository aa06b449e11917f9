using Hemline;

namespace Nuq;

/// The game's way to the publisher's platform. Most builds have none, and miss nothing.
public static class SdkPlugin
{
    const string UserId = "NUQ_ID";

    static INativePlugin? bridge;

    public static INativePlugin nativeBridge => bridge ?? throw new InvalidOperationException("SdkPlugin is not initialized");

    /// Somebody is signed in there.
    public static bool IsThere => bridge?.Access.Login.userId is not (null or "");

    public static void Initialize(INativePlugin native)
    {
        bridge = native;
        // An empty id would be everybody's.
        if (IsThere) PlayerPrefsEX.SetString(UserId, native.Access.Login.userId, isGlobal: true);
    }

    /// In the player's name. What guests may not do leads them to the page on which they become members.
    public static async Task<T> Ask<T>(Func<RequestApi, Task<T>> question)
    {
        using var wait = UI_APILoading.Wait();
        try
        {
            return await Loop.Outside(question(new(nativeBridge.Access)));
        }
        catch (MethodNotAllowedException)
        {
            nativeBridge.OpenUpgradeDialogForGuest();
            throw;
        }
    }

    public static Task<WebViewEvent> OpenPaymentView(Payment payment) =>
        payment.transactionUrl is not (null or "") ? nativeBridge.OpenWebView(WebViewPageKind.Payment, payment.transactionUrl)
        : throw new ArgumentException("payment.transactionUrl must not be Null or Empty");
}

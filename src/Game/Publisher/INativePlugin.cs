using Hemline;

namespace Nuq;

public enum WebViewPageKind { Profile = 1, Support, Inquiry, Settings, Invite, Payment, Point }

public enum WebViewEventKind { Succeeded = 1, Failed, Cancelled }

/// How the player has left a page.
public sealed record WebViewEvent(WebViewEventKind kind, string? value = null, string? message = null);

/// The publisher's own part on a device: it has signed the player in, and shows the platform's pages. A build for such a device brings its own.
public interface INativePlugin
{
    PlatformAccess Access { get; }
    CommunityInfo CommunityInfo { get; }

    /// Ends when she has left the page.
    Task<WebViewEvent> OpenWebView(WebViewPageKind kind, string? url = null);

    Task<RecommendedGame[]> GetRecommendedGames();
    void OpenRecommendedGame(string appId);

    void OpenGameStore();
    void OpenMyGames();
    void OpenInformation();
    void OpenTermsOfServiceView();
    void OpenCommunity();

    /// Guests can become members there.
    void OpenUpgradeDialogForGuest();
}

/// The game's way to the publisher's platform. Most builds have none, and miss nothing.
public static class SdkPlugin
{
    const string UserId = "NUQ_ID";

    static INativePlugin? bridge;

    public static INativePlugin nativeBridge => bridge ?? throw new InvalidOperationException("AndroidNativePlugin is not initialized");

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

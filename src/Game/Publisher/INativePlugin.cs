namespace Nuq;

public enum WebViewPageKind { Profile = 1, Support, Inquiry, Settings, Invite, Payment, Point }

public enum WebViewEventKind { Succeeded = 1, Failed, Cancelled }

/// From which edge the drawer comes, and whether it is pulled out or has a button.
public enum AnimationType { SlideInLeft, SlideInRight }

public enum LaunchType { Swipe, MenuButton }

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

    /// Points for whoever tries out what others sell.
    void OpenOfferWallAsDialog();
    void OpenOfferWallAsFullScreen();

    /// Where one of the platform's banners leads.
    void OpenBannerItem(string redirectUrl);

    /// A line in passing, in the platform's own look. Ends when it has gone.
    Task ShowToast(string message);

    void ShowNetworkErrorDialog(string title, string message);

    /// So that the platform knows which of its advertisements were worth their money.
    void Spend(double amount);
}

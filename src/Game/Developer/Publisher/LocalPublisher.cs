/*
 * Plays the publisher's plugin with the game's own pages and with requests to the platform on this
 * machine. Switch stops that platform or starts it; starting signs the local account in, hands
 * SdkPlugin a new LocalPublisher with that login, and only then announces the network. Pages
 * report their opening and closing through Nuq.ReceiveTaskEvent, the entry that takes JSON from
 * the device. Payments are fetched from the platform, decided on the test store's sheet and posted
 * back.
 */
using Nuq;

namespace Hemline;

/// Stands in for the publisher's part on a device. Behind it is the platform on this machine, and whoever builds the game can pay there with nothing.
public sealed class LocalPublisher(PlatformAccess access) : INativePlugin
{
    /// <summary>
    /// Cancelled ends the address that Pay posts to when no card was chosen; otherwise the card's
    /// name stands there.
    /// </summary>
    const string Account = "nuq_", Cancelled = "Cancel";
    const double ToastSeconds = 2.2;

    /// Once the game has forgotten the platform, nobody is signed in there.
    public PlatformAccess Access => LocalPlatform.Address == null ? access with { Login = new() } : access;
    public CommunityInfo CommunityInfo => new(available: true, Texts.UI_NavigationDrawer.Community);

    public static void Switch()
    {
        if (LocalPlatform.IsRunning)
        {
            // Stopping keeps the platform's Address, so Access keeps its login; only
            // LocalPlatform.Forget empties it.
            LocalPlatform.Stop();
            TellNetwork(isConnected: false);
        }
        else Start();
    }

    /// Whoever sits here is a player there, too.
    static async void Start()
    {
        LocalPlatform.Start();
        var access = PlatformAccess.Read(Path.Combine(Device.Folder, PublisherCallback.Papers))!;
        var profile = LocalAccount.Of(Account).UserId;
        UserCheckResult.Result user;
        try
        {
            user = (await Loop.Outside(new CoreApi(access.Platform, access.Settings).CheckUser(profile))).result;
        }
        catch (Exception error) when (CoreApi.IsFailure(error))
        {
            // The platform keeps running after a failed sign-in, so the next Switch stops it.
            MessageBox.ShowRoll(Texts.UI_NavigationDrawer.Nobody);
            return;
        }
        // Must come before TellNetwork, whose listeners may turn to SdkPlugin at once and need the
        // new login there.
        SdkPlugin.Initialize(new LocalPublisher(access with
        {
            Login = new(user.user_id, profile, new(user.oauth_token, user.oauth_token_secret), new(user.st, DateTime.UtcNow)),
        }));
        TellNetwork(isConnected: true);
        if (!UIManager.IsOpen(nameof(UI_Login2))) PublisherManager.Begin();
        MessageBox.ShowRoll(Texts.PlatformSwitch.Started, "link");
    }

    /// <summary>
    /// The name connected must stay as it is, because ReceiveNetwork looks it up by that text.
    /// Inside Hemline a lone Nuq means the namespace, hence Nuq.Nuq.
    /// </summary>
    static void TellNetwork(bool isConnected) => Nuq.Nuq.ReceiveNetwork(NuqJson.Write(new { connected = isConnected }));

    public async Task<WebViewEvent> OpenWebView(WebViewPageKind kind, string? url)
    {
        Tell(kind, TaskEventType.Open);
        // The url decides, not the kind: with one, the page is handled as a payment.
        var left = url == null ? await ShowPage($"{kind}") : await Pay(url);
        // A declined card counts as Close, like a paid one; only Cancelled gives Cancel.
        Tell(kind, left.kind == WebViewEventKind.Cancelled ? TaskEventType.Cancel : TaskEventType.Close);
        return left;
    }

    static void Tell(WebViewPageKind page, TaskEventType what)
    {
        var place = page switch
        {
            WebViewPageKind.Profile => TaskEventClassType.ProfileDialog,
            WebViewPageKind.Support => TaskEventClassType.SupportDialog,
            WebViewPageKind.Inquiry => TaskEventClassType.InquiryDialog,
            WebViewPageKind.Settings => TaskEventClassType.SettingDialog,
            WebViewPageKind.Invite => TaskEventClassType.InviteDialog,
            WebViewPageKind.Payment => TaskEventClassType.PaymentDialog,
            _ => TaskEventClassType.PointDialog,
        };
        Nuq.Nuq.ReceiveTaskEvent(NuqJson.Write(new { classType = place, eventType = what }));
    }

    static async Task<WebViewEvent> ShowPage(string name)
    {
        UI_PublisherPage.Open(name);
        await UIManager.Closed(nameof(UI_PublisherPage));
        // These pages yield no result, so closing one counts as Cancelled.
        return new(WebViewEventKind.Cancelled);
    }

    /// On the sheet of the test store, which behaves as the player says.
    static async Task<WebViewEvent> Pay(string url)
    {
        var payment = NuqJson.Read<Payment>(await Ask(HttpMethod.Get, url));
        // Only the first item picks the product. First throws if no row has its itemId.
        var card = await TestStore.Ask(StoreTemplate.All.First(row => row.NuqProductID == payment.paymentItems[0].itemId).ProductID);
        // The platform hears the outcome before the caller does, so whoever asks it after Pay
        // returns finds the payment decided. Declined, for example, is posted to the url followed
        // by /Declined.
        await Ask(HttpMethod.Post, $"{url}/{card?.ToString() ?? Cancelled}");
        return new(card switch { null => WebViewEventKind.Cancelled, TestCard.Declined => WebViewEventKind.Failed, _ => WebViewEventKind.Succeeded });
    }

    static async Task<string> Ask(HttpMethod method, string url) => (await Loop.Outside(CoreApi.RawRequest(method, url, null, null, OAuthKind.None, new("", "")))).Text;

    /// <summary>
    /// Platform has to end in a slash, since games/ follows it directly, as upgrade/ does below.
    /// </summary>
    public async Task<RecommendedGame[]> GetRecommendedGames() =>
        NuqJson.Read<RecommendedGame[]>(await Ask(HttpMethod.Get, $"{access.Platform}games/{UpdateManager.Instance.ClientVersion.Language}"));

    /// <summary>
    /// The task is dropped, so the caller doesn't wait for the page to close. Unlike OpenWebView,
    /// this and the next ones fire no TaskEvent.
    /// </summary>
    public void OpenRecommendedGame(string appId) => _ = ShowPage("GameStore");
    public void OpenGameStore() => _ = ShowPage("GameStore");
    public void OpenMyGames() => _ = ShowPage("MyGames");
    public void OpenInformation() => _ = ShowPage("Information");
    public void OpenTermsOfServiceView() => _ = ShowPage("Terms");
    public void OpenCommunity() => _ = ShowPage("Community");
    public void OpenOfferWallAsDialog() => _ = ShowPage("OfferWall");
    public void OpenOfferWallAsFullScreen() => _ = ShowPage("OfferWall");
    public void OpenBannerItem(string redirectUrl) => _ = ShowPage("Banner");

    public Task ShowToast(string message)
    {
        MessageBox.ShowRoll(message, "link");
        // The task ends after 2.2 seconds by the clock, not when the message has gone.
        return Loop.Seconds(ToastSeconds);
    }

    public void ShowNetworkErrorDialog(string title, string message) => MessageBox.Show(title, message);
    public void Spend(double amount) => Log.Info($"The publisher hears that {amount:0} yen were spent");

    /// <summary>
    /// NuqRequest.Heard gets here when an answer has status 405, so a request can bring up this
    /// question unasked.
    /// </summary>
    public async void OpenUpgradeDialogForGuest()
    {
        if (!await MessageBox.Ask(Texts.UI_PublisherPage.Upgrade, Texts.UI_PublisherPage.UpgradeText, Texts.UI_PublisherPage.Join, Texts.UI_PublisherPage.Later)) return;
        try
        {
            await Ask(HttpMethod.Post, $"{access.Platform}upgrade/{access.Login.userId}");
        }
        catch (Exception error) when (CoreApi.IsFailure(error))
        {
            MessageBox.ShowRoll(Texts.UI_NavigationDrawer.Nobody);
        }
    }
}

using System.Text.Json;
using Hemline;
using Nuq.Api;
using SkiaSharp;

namespace Nuq;

/// From which edge the quick menu comes.
public enum FlickPosition { Left = 1, Right }

public enum DevelopmentMode { Sandbox = 1, Release, GuestSandbox, GuestRelease }

public sealed record NuqSdkSettings(string AppId, string GameName, DevelopmentMode DevelopmentMode, bool IsRated, string UserId, string ProfileId);

/// The platform by the names that it had at first. What has a newer one leads there.
public static class Nuq
{
    /// Whether the platform can be reached, as it has said last.
    public static readonly Event<bool> NetworkConnectionChanged = new("Nuq.NetworkConnectionChanged");

    /// Something has happened on one of its pages.
    public static readonly Event<TaskEventArgs> TaskEvent = new("Nuq.TaskEvent");

    static INativePlugin Plugin => SdkPlugin.nativeBridge;

    public static NuqSdkSettings Settings
    {
        get
        {
            var (settings, login) = (Plugin.Access.Settings, Plugin.Access.Login);
            return new(settings.appId, settings.gameName, Mode(settings.developmentMode), Plugin.Access.Api.rated, login.userId, login.profileId);
        }
    }

    static DevelopmentMode Mode(string name) => name.ToLowerInvariant() switch
    {
        "release" => DevelopmentMode.Release,
        "guest_sandbox" => DevelopmentMode.GuestSandbox,
        "guest_release" => DevelopmentMode.GuestRelease,
        _ => DevelopmentMode.Sandbox,
    };

    public static NuqRequestApi RequestApi { get; } = new();
    public static NuqBatchApi BatchApi { get; } = new();

    public static bool IsNetworkAvailable { get; private set; }

    /// Where the platform's own menu lies.
    public static SKRect WidgetRect { get; private set; }

    public static Task<WebViewEvent> OpenWebView(WebViewPageKind page, string? url = null) => Plugin.OpenWebView(page, url);
    public static Task<WebViewEvent> OpenInviteDialog() => OpenWebView(WebViewPageKind.Invite);
    public static void OpenUpgradeDialogForGuest() => Plugin.OpenUpgradeDialogForGuest();
    public static void ShowNetworkErrorDialog(string title, string message) => Plugin.ShowNetworkErrorDialog(title, message);

    public static void ShowMenuButton(bool isShow) => UI_FlickMenu.Current.hasMenuButton = isShow;
    public static void SetFlickPosition(FlickPosition position) => UI_FlickMenu.Current.flickPosition = position;
    public static void OnClickMenuButton() => UI_FlickMenu.Current.Turn();

    // What the platform's part on the device says, each as a JSON object. One that can't be read changes nothing.

    public static void ReceiveNetwork(string json)
    {
        IsNetworkAvailable = Read(json).GetProperty("connected").GetBoolean();
        NetworkConnectionChanged.Fire(IsNetworkAvailable);
    }

    public static void ReceiveWidgetLayout(string json)
    {
        var said = Read(json);
        float Side(string name) => said.GetProperty(name).GetInt32();
        WidgetRect = new(Side("left"), Side("top"), Side("right"), Side("bottom"));
    }

    public static void ReceiveTaskEvent(string json) => TaskEvent.Fire(TaskEventArgs.Read(Read(json)));

    static JsonElement Read(string json) => NuqJson.Read<JsonElement>(json);
}

/// Tells the platform which of its advertisements were worth their money.
public static class ADM
{
    public static void Spend(double amount) => SdkPlugin.nativeBridge.Spend(amount);
}

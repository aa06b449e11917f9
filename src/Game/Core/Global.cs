using System.Diagnostics;

namespace Hemline;

/// What the game asks of the machine around it.
public static class Global
{
    /// The player has left. Whoever shows the game ends with its next frame.
    public static bool IsOver { get; internal set; }

    public static async void ExitGame()
    {
        if (await MessageBox.Ask(Texts.Common.ExitGame.Title, Texts.Common.ExitGame.Content)) ExitGameWithoutWarning();
    }

    public static void ExitGameWithoutWarning() => IsOver = true;

    /// Shows a page in the player's browser. Addresses come from tables and servers, and anything but a page could start a program.
    public static void OpenPage(string? url)
    {
        if (PageAt(url) is { } page && !Loop.IsStepped) Process.Start(new ProcessStartInfo(page) { UseShellExecute = true })?.Dispose();
    }

    /// In whatever shows files on this machine.
    public static void OpenFolder(string folder)
    {
        if (!Loop.IsStepped) Process.Start(new ProcessStartInfo(folder) { UseShellExecute = true })?.Dispose();
    }

    /// Where players write to us. Whoever answers needs to know whose question it is.
    public static async void OpenInquiry()
    {
        var player = Player.LastLoginOpenID;
        if (player == "" || await MessageBox.Ask(Texts.Common.SystemPrompt, Texts.UI_Common.ConsultTips(player))) OpenPage(UpdateManager.Instance.InquiryPage);
    }

    internal static string? PageAt(string? url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var page) && (page.Scheme == Uri.UriSchemeHttps || page.Scheme == Uri.UriSchemeHttp) ? page.AbsoluteUri : null;
}

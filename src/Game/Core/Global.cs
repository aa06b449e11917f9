using System.ComponentModel;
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
    public static async Task OpenPage(string? url)
    {
        if (PageAt(url) is { } page && !await Opens(page)) await MessageBox.Show2(Texts.Common.Attention, Texts.Common.NoBrowser(page));
    }

    /// In whatever shows files on this machine.
    public static async void OpenFolder(string folder)
    {
        if (!await Opens(folder)) MessageBox.Show(Texts.Common.Attention, Texts.Common.NoFolder(folder));
    }

    /// The machine may have nobody to ask, or he gives up, on a slow one after ten seconds. If he stays, he is showing it; and on Windows his last word means nothing.
    static async Task<bool> Opens(string what)
    {
        const int MillisecondsToGiveUp = 30_000;
        if (Loop.IsStepped) return true;
        try
        {
            using var opener = Process.Start(new ProcessStartInfo(what) { UseShellExecute = true });
            return opener == null || OperatingSystem.IsWindows() || !await Task.Run(() => opener.WaitForExit(MillisecondsToGiveUp)) || opener.ExitCode == 0;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }

    /// Where players write to us. Whoever answers needs to know whose question it is.
    public static async void OpenInquiry()
    {
        var player = Player.LastLoginOpenID;
        if (player == "" || await MessageBox.Ask(Texts.Common.SystemPrompt, Texts.UI_Common.ConsultTips(player))) await OpenPage(UpdateManager.Instance.InquiryPage);
    }

    internal static string? PageAt(string? url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var page) && (page.Scheme == Uri.UriSchemeHttps || page.Scheme == Uri.UriSchemeHttp) ? page.AbsoluteUri : null;
}

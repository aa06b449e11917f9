/*
 * Runs the title: the opening plays in timed steps with input blocked, then the platform's login
 * or the notices follow. The way back peels off one layer at a time, first a notice, then a
 * transfer page, then the game itself.
 */
namespace Hemline;

public partial class UI_Login2
{
    static readonly string[] heroines = ["odette", "marisol", "linnea", "imani"];

    /// Another one waits each day.
    readonly FigureLayer[] heroine = [$"portraits/whole/{heroines[Calendar.Today((ulong)Clock.Now) % heroines.Length]}"];
    /// <summary>
    /// OnOpen flips these in turn, after 0.5, 1.9 and 2.6 seconds.
    /// </summary>
    bool isCovered = true, hasName, isOpenEnd;

    /// A finger would reach it now.
    public static bool CanStart => !Pointer.IsBlocked && WidgetPath.Find($"{nameof(UI_Login2)}/StartButton", out _) is { IsSeen: true } start
        && !WidgetPath.IsMoving(start) && !WidgetPath.IsCovered(start, out _);

    static bool IsTestServer =>
        Services.Settings.ProductionServer != "" && !UpdateManager.Instance.ClientVersion.MappingURL.StartsWith(Services.Settings.ProductionServer, StringComparison.Ordinal);

    protected override async void OnOpen()
    {
        StatisticsManager.Instance.Kelbra.StartUp("StartUpKeys.Login");
        using (Block())
        {
            await Seconds(0.5);
            isCovered = false;
            await Seconds(1.4);
            hasName = true;
            await Seconds(0.7);
            isOpenEnd = true;
        }
        // With a platform, the notices wait for LoginSuccessEvent, whose listener shows them.
        if (NeedsPlatform) platform.Login();
        else ShowNotices();
    }

    async void OnClearCacheBtnClick()
    {
        if (!await Call(MessageBox.Ask(Texts.UI_Login.ClearCacheConfirmTitle, Texts.UI_Login.ClearCacheConfirmContent))) return;
        UpdateManager.Instance.ClearCache();
        await Call(MessageBox.Show2(Texts.Common.Attention, Texts.UI_Login.ClearCacheSuccess));
        GameManager.RestartGame();
    }

    void Leave()
    {
        // A blocking notice swallows the step back: CloseNotice ignores it, and neither page nor
        // exit is reached.
        if (notice != null) CloseNotice();
        else if (page != Page.None) LeavePage();
        else Global.ExitGame();
    }
}

namespace Hemline;

/// The bars as a window over the screen wants them. When it closes, they are as before.
public sealed class BorrowedBars : Scope
{
    public BorrowedBars(bool showReturnButton = false, bool showMoneyInfo = false)
    {
        var (style, isBottomShown) = (UIManager.GetUI<UI_TopBar>()?.GetStyle(), UIManager.GetUI<UI_BottomBar>()?.IsVisible == true);
        UI_BottomBar.SetVisibleEvent.Fire(false);
        UI_TopBar.ChangeStyleEvent.Fire(new(showReturnButton, ShowPlayerHead: false, showMoneyInfo));
        AtTheEnd(() =>
        {
            UI_BottomBar.SetVisibleEvent.Fire(isBottomShown);
            if (style != null) UI_TopBar.ChangeStyleEvent.Fire(style);
        });
    }
}

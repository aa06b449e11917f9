namespace Hemline;

/// The two ways back to the beginning.
public static class GameManager
{
    static bool isAsking;

    /// Another player may sign in. What the game has read stays.
    public static void GotoLogin()
    {
        if (UIManager.IsOpen("UI_Login2")) return;
        foreach (var window in (string[])["UI_Debug", nameof(UI_TopBar), nameof(UI_BottomBar)]) UIManager.Close(window);
        Session.End();
        UIManager.Open("UI_Login2");
    }

    /// Everything from the first step on.
    public static void RestartGame() => GameStart.Restart();

    /// The server has something that this game must fetch before it goes on.
    public static async void ForceUpdate()
    {
        if (isAsking) return;
        isAsking = true;
        try
        {
            await MessageBox.Ask(Texts.Common.ForceUpdateTitle, Texts.Common.ForceUpdateContent);
        }
        finally
        {
            isAsking = false;
        }
        RestartGame();
    }
}

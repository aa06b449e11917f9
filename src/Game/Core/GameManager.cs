namespace Hemline;

/// The two ways back to the beginning.
public static class GameManager
{
    static bool isAsking;

    /// Another player may sign in. What the game has read stays.
    public static void GotoLogin()
    {
        if (UIManager.IsOpen(nameof(UI_Login2))) return;
        foreach (var window in (string[])["UI_Debug", nameof(UI_TopBar), nameof(UI_BottomBar)]) UIManager.Close(window);
        // Before the managers go, so that nothing of this player is asked for again.
        UIManager.CloseAll();
        UIManager.ClearCacheStack();
        KelbraService.Instance.SignOut();
        Session.End();
        UI_Login2.Open();
    }

    /// Everything from the first step on.
    public static void RestartGame() => GameStart.Restart();

    /// What the server says about itself at the login and with each heartbeat. False if the game can't go on like this.
    internal static bool CheckVersion(uint number)
    {
        // A server that developers have chosen counts for itself, and doesn't deliver.
        var isGood = !UpdateManager.Instance.EnableUpdate || UpdateManager.ChosenServer != null || number <= UpdateManager.Instance.ServerMapping!.ForceUpdateVersion;
        if (!isGood) ForceUpdate();
        return isGood;
    }

    /// The server has something that this game must fetch before it goes on.
    public static async void ForceUpdate()
    {
        if (isAsking) return;
        isAsking = true;
        try
        {
            await MessageBox.Show2(Texts.Common.ForceUpdateTitle, Texts.Common.ForceUpdateContent);
        }
        finally
        {
            isAsking = false;
        }
        RestartGame();
    }
}

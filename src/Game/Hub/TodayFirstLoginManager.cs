namespace Hemline;

/// Brings back, once a day, what the player has asked not to see again today.
public sealed class TodayFirstLoginManager : Manager<TodayFirstLoginManager>, ILogin
{
    static readonly string[] hints = [MyShopManager.MyshopGiveUpShowFlag, MyShopManager.MyshopOfflineInfoShowFlag];

    public TodayFirstLoginManager() => Listen(SyncManager.On(SyncFlag.DailyReset), BringBack);

    public void LogIn(LoginResponseData_Player login)
    {
        if (Player.Me.IsFirstLogin) BringBack();
    }

    static void BringBack()
    {
        foreach (var hint in hints) PlayerPrefsEX.SetBool(hint, false, isGlobal: false);
    }
}

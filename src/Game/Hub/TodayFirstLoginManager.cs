namespace Hemline;

/// Brings back, once a day, what the player has asked not to see again today.
public static class TodayFirstLoginManager
{
    static readonly string[] hints = ["UI_MyshopGiveUpHint.MyshopGiveUpShowFlag", "UI_Myshop_TopicInfo.MyshopOfflineInfoShowFlag"];

    public static void InitAllData()
    {
        if (!Player.Me.IsFirstLogin) return;
        foreach (var hint in hints) PlayerPrefsEX.SetBool(hint, false, isGlobal: false);
    }
}

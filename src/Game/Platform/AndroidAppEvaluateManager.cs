namespace Hemline;

/// Asks the player, once after a stage of the table, for a word about the game.
public static class AndroidAppEvaluateManager
{
    const string ShowEvaluate = "ShowEvaluate";

    /// That stage has just been won for the first time.
    public static void PreOpenAppEvaluate(int stageID)
    {
        if (AppEvaluateTemplete.GetData(stageID) != null) PlayerPrefsEX.SetInt(ShowEvaluate, 1, isGlobal: true);
    }

    /// Back on the map there is time for it, unless a lesson has begun there.
    public static void OpenAppEvaluate()
    {
        if (GuideManager.IsGuideing || PlayerPrefsEX.GetInt(ShowEvaluate, isGlobal: true) != 1) return;
        UI_AppEvaluateTips.Open();
        PlayerPrefsEX.SetInt(ShowEvaluate, 0, isGlobal: true);
    }
}

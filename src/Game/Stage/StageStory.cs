namespace Hemline;

/// The stories around a contest.
public static class StageStory
{
    const string Skip = "StorySkipFlag";

    /// The player's wish for all stages that she has won.
    public static bool AreSkipped
    {
        get => PlayerPrefsEX.GetBool(Skip, isGlobal: false);
        set
        {
            PlayerPrefsEX.SetBool(Skip, value, isGlobal: false);
            PlayerPrefsEX.Save();
        }
    }

    /// The story, if there is one, leads on to the dressing room by itself.
    public static void TellBefore(Stage stage, bool isSkipped, ItemTarget? target) => UI_StageChangeEquip.Open(stage.ID, checkTarget: target);

    public static void TellAfter(Stage stage) => UIManager.Return(2);
}

namespace Hemline;

/// The stories around a contest.
public static class StageStory
{
    const string Skip = "StorySkipFlag", Told = "StoryTold";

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
    public static void TellBefore(Stage stage, bool isSkipped, ItemTarget? target)
    {
        // Whoever starts a stop that is nothing but a story wants to hear it.
        if (stage.StageInfo.StageType != StageType.Story && (stage.StageInfo.StoryID < 1 || isSkipped))
        {
            UI_StageChangeEquip.Open(stage.ID, checkTarget: target);
            return;
        }
        var story = new Parameters { ["StoryType"] = StoryType.StageFront, ["stageID"] = stage.ID };
        if (target != null) story["checkTarget"] = target;
        UIManager.Open(nameof(UI_Story), story);
    }

    /// What follows a win, and has never been told. Nobody loses that, whatever she has switched off.
    public static bool IsNews(Stage stage) => stage.StageInfo.NextStoryID > 0 && !WasTold(stage.ID);

    public static bool IsDueAfter(Stage stage) => IsNews(stage) || stage.StageInfo.NextStoryID > 0 && !AreSkipped;

    /// The story leads on to the map, or back to the dressing room if she wants to walk again.
    public static void TellAfter(Stage stage, bool isAgain = false) =>
        UI_Story.Open(StoryType.StageBack, StoryID: stage.StageInfo.NextStoryID, stageID: stage.ID, isAgain: isAgain);

    public static bool WasTold(int stageID) => PlayerPrefsEX.GetBool(Told + Edition.First(stageID), isGlobal: false);
    public static void RememberTold(int stageID) => PlayerPrefsEX.SetBool(Told + Edition.First(stageID), true, isGlobal: false);

    /// She has won it, perhaps in an earlier year.
    public static bool IsKnown(Stage stage) => stage.IsCompleted
        || stage.ID > Edition.Size && StageTemplate.All.Any(other => Edition.First(other.StageID) == Edition.First(stage.ID) && StageManager.Instance.IsStageCompleted(other.StageID));
}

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

    public static void TellAfter(Stage stage) => UI_Story.Open(StoryType.StageBack, StoryID: stage.StageInfo.NextStoryID, stageID: stage.ID);
}

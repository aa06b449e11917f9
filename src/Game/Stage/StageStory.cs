namespace Hemline;

/// The stories around a contest.
public static class StageStory
{
    const string Skip = "StorySkipFlag";

    /// Whoever knows the story of a stage wants to play its contest, unless she says otherwise.
    public static bool AreSkipped
    {
        get => !PlayerPrefsEX.HasKey(Skip, isGlobal: false) || PlayerPrefsEX.GetBool(Skip, isGlobal: false);
        set
        {
            PlayerPrefsEX.SetBool(Skip, value, isGlobal: false);
            PlayerPrefsEX.Save();
        }
    }

    /// The story, if there is one, leads on to the dressing room by itself.
    public static void TellBefore(Stage stage, bool isSkipped, ItemTarget? target)
    {
        if (Missed(stage) is { } last)
        {
            TellAfter(last);
            return;
        }
        // Whoever starts a stop that is nothing but a story wants to hear it.
        if (stage.StageInfo.StageType != StageType.Story && (stage.StoryBefore < 1 || isSkipped))
        {
            UI_StageChangeEquip.Open(stage.ID, checkTarget: target);
            return;
        }
        var story = new Parameters { ["StoryType"] = StoryType.StageFront, ["stageID"] = stage.ID };
        if (target != null) story["checkTarget"] = target;
        UIManager.Open(nameof(UI_Story), story);
    }

    /// What follows a win, and has never been told. Nobody loses that, whatever she has switched off.
    public static bool IsNews(Stage stage) => stage.StoryAfter > 0 && (!WasTold(stage.ID) || GuideManager.Instance.ActAfter(stage.StoryAfter) != null);

    /// She has left after the last win before she could hear what followed.
    static Stage? Missed(Stage next) =>
        next.IsCompleted || !next.StageInfo.IsFight ? null : next.StageInfo.UnlockCondition.Where(id => id != 0).Select(id => new Stage(id)).FirstOrDefault(last => last.IsCompleted && IsNews(last));

    public static bool IsDueAfter(Stage stage) => IsNews(stage) || stage.StoryAfter > 0 && !AreSkipped;

    /// The story leads on to the map, or back to the dressing room if she wants to walk again.
    public static void TellAfter(Stage stage, bool isAgain = false) =>
        UI_Story.Open(StoryType.StageBack, StoryID: stage.StoryAfter, stageID: stage.ID, isAgain: isAgain);

    public static bool WasTold(int stageID) => ToldStories.Instance.Knows(Edition.First(stageID));
    public static void RememberTold(int stageID) => ToldStories.Instance.Remember(Edition.First(stageID));

    /// She has heard what comes before it, or has won it, perhaps in an earlier year.
    public static bool IsKnown(Stage stage) => stage.IsCompleted || ToldStories.Instance.Knows(stage.StoryBefore)
        || stage.ID > Edition.Size && StageTemplate.All.Any(other => Edition.First(other.StageID) == Edition.First(stage.ID) && StageManager.Instance.IsStageCompleted(other.StageID));
}

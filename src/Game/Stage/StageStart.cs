namespace Hemline;

/// What stands between the player and a contest, and how she gets out of it again.
public static class StageStart
{
    /// If she hasn't the pep for it, she is shown where to get some.
    static bool HasPep(Stage stage)
    {
        if (Player.Me.Power >= stage.StageInfo.Power) return true;
        MessageBox.Show(Texts.Common.SystemPrompt, Texts.UI_Stage.PowerIsNullText, UI_MessageBox.Buttons.OKCancel,
            okHandler: () => UI_PowerBuy.Open(stage.StageInfo.Power));
        return false;
    }

    /// Contests of an event end with it.
    public static bool IsOver(Stage stage) =>
        stage.StageInfo.StageType == StageType.Activity && (ulong)Clock.Now >= ActivityMainTemplate.Row(stage.StageInfo.ChapterID).EndTime;

    public static bool IsOn(Stage stage)
    {
        if (!IsOver(stage)) return true;
        MessageBox.ShowRoll(Texts.UI_ActivityStage.Over, "clock");
        return false;
    }

    /// The day allows another contest, and there is pep for it. In this order, or she would buy tea for nothing.
    public static bool IsPossible(Stage stage)
    {
        if (!IsOn(stage)) return false;
        if (stage.TriesLeft > 0) return HasPep(stage);
        MessageBox.Show(Texts.Common.SystemPrompt, Texts.Callback.STAGE_OVER_LIMIT);
        return false;
    }

    /// To wherever she came from: the map, or the dressing room whose advice has sent her to this contest. On her first morning she has never seen either.
    public static void Leave(int stageID)
    {
        if (GuideManager.Instance.IsFirstMorning)
        {
            GuideManager.Instance.LeaveFirstContest();
            return;
        }
        var way = UIManager.WayBack;
        var own = way.TakeWhile(screen => screen.UIName is nameof(UI_StageInfo) or nameof(UI_StageChangeEquip) && screen.Param.Get(nameof(stageID), 0) == stageID).Count();
        // The map shall not open the stage again.
        StageManager.Instance.ShowStageInfoFlag = way.ElementAtOrDefault(own)?.UIName is not (nameof(UI_Stage) or nameof(UI_ActivityStage));
        UIManager.Return(own);
    }
}

namespace Hemline;

/// What stands between the player and a contest.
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

    /// There is pep for another contest, and the day allows one.
    public static bool IsPossible(Stage stage)
    {
        if (!HasPep(stage)) return false;
        if (stage.TriesLeft > 0) return true;
        MessageBox.Show(Texts.Common.SystemPrompt, Texts.Callback.STAGE_OVER_LIMIT);
        return false;
    }
}

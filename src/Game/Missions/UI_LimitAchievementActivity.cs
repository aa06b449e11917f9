namespace Hemline;

public partial class UI_LimitAchievementActivity
{
    ActivityMainData Activity => ActivityMainTemplate.Row(ActivityID);
    LimitAchievementData[] Goals => LimitAchievementManager.Instance.GetActivityData(ActivityID);
    int[] Claimable => LimitAchievementManager.Instance.Claimable(ActivityID);
    string Period => Texts.UI_LimitAchievementActivity.Period(Utility.SecondsToDay(Activity.StartTime), Utility.SecondsToDay(Activity.EndTime - 1));

    /// Whoever has gone to a goal finds the list again where she left it.
    protected override bool ComesBack => true;

    protected override async void OnOpening()
    {
        if (!await Call(LimitAchievementManager.Instance.GetLimitAchievementServerData(ActivityID))) SayItIsOver();
    }

    public void Claim(params int[] goals)
    {
        if (IsOn) LimitAchievementManager.Instance.GetLimitAchievementReward(ActivityID, goals);
        else SayItIsOver();
    }

    public void Go(LimitAchievementActivityTemplateData goal)
    {
        if (IsOn) MissionGoal.Go(goal);
        else SayItIsOver();
    }

    bool IsOn => Activity.IsOpenAt((ulong)Clock.Now);

    void SayItIsOver()
    {
        MessageBox.ShowRoll(Texts.LimitAchievementActivity.SeasonEnd, "clock");
        Close();
    }
}

public partial class UI_LimitAchievementActivity_ContentList_Item
{
    bool IsDone => goal.Progress.Status == MissionStatus.Complete;
    bool IsPaid => goal.Progress.Status == MissionStatus.GotAward;
    bool HasWay => goal.Progress.Status == MissionStatus.InProgress && goal.Row.TargetUIName != "";
    bool IsToClaim => !HasWay && !IsPaid;
}

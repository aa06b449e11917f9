/*
 * Shows the goals of one activity, and claims them through LimitAchievementManager. Without goals
 * of its own it fetches them on opening, and Goals reads the manager anew at each use.
 */
namespace Hemline;

public partial class UI_LimitAchievementActivity
{
    ActivityMainData Activity => ActivityMainTemplate.Row(ActivityID);
    LimitAchievementData[] Goals => goals ?? LimitAchievementManager.Instance.GetActivityData(ActivityID);
    int[] Claimable => LimitAchievementManager.Instance.Claimable(ActivityID);
    /// <summary>
    /// One second less, so that an end at exactly midnight shows the day before.
    /// </summary>
    string Period => Texts.UI_LimitAchievementActivity.Period(Utility.SecondsToDay(Activity.StartTime), Utility.SecondsToDay(Activity.EndTime - 1));

    protected override string? WhyOver => ActivityManager.WhyOver(ActivityID);

    /// Whoever has gone to a goal finds the list again where she left it.
    protected override bool ComesBack => true;

    protected override async void OnOpening()
    {
        if (goals == null) await Call(LimitAchievementManager.Instance.GetLimitAchievementServerData(ActivityID));
    }

    public void Claim(params int[] goals) => LimitAchievementManager.Instance.GetLimitAchievementReward(ActivityID, goals);
}

public partial class UI_LimitAchievementActivity_ContentList_Item
{
    /// <summary>
    /// With an empty TargetUIName the goal has no way, so IsToClaim holds even while it is in
    /// progress.
    /// </summary>
    GoalState State => new(goal.Progress.Status, goal.Progress.count, goal.Progress.target, goal.Row.TargetUIName != "");
}

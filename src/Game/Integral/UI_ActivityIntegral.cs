/*
 * Shows one activity's ladder of points and its missions, and claims a reward when it is touched.
 * Nothing is kept here: the window asks the manager for the ladder each time, and the manager puts
 * a new one in its place when the server's state arrives or a claim goes through.
 */
namespace Hemline;

public partial class UI_ActivityIntegral
{
    static ActivityIntegralManager Manager => ActivityIntegralManager.Instance;

    ActivityMainData Activity => ActivityMainTemplate.Row(ActivityID);
    ActivityIntegralTemplateData Row => ActivityIntegralTemplate.Row(ActivityID);
    IntegralLadder Ladder => Manager.LadderOf(ActivityID);
    public bool ShowsPoints => Row.Type == 1;

    protected override string? WhyOver => ActivityManager.WhyOver(ActivityID);

    /// Whoever has gone to an errand finds the list again.
    protected override bool ComesBack => true;

    /// She may have done something since the last heartbeat.
    protected override void OnOpen()
    {
        ActivityManager.Instance.GetAllActivityInfo();
        // FindIndex gives -1 once all are claimed, and Max makes that 0, the top of the list. With
        // the first two of five claimed it goes to index 2.
        controls.AwardList.ScrollTo(Math.Max(0, Array.FindIndex(Ladder.Rewards, reward => reward.State != RungState.Claimed)), Sight.Middle, isSmooth: true);
    }

    /// What isn't hers yet can be looked at.
    public async void Touch(IntegralRewardInfo reward)
    {
        if (reward.State == RungState.Reached) await Call(Manager.GetAward(ActivityID, reward));
        else Gifts.LookInto(reward.TemplateID);
    }
}

public partial class UI_ActivityIntegral_AwardList_Item
{
    bool IsReached => reward.State == RungState.Reached;
    bool IsClaimed => reward.State == RungState.Claimed;
}

public partial class UI_ActivityIntegral_MissionList_Item
{
    ActivityMissionTemplateData Row => ActivityMissionTemplate.Row(mission.id);
    GoalState State => new(mission.status, mission.value, Row.Count, MissionGoal.LeadsSomewhere(Row.Type));
}

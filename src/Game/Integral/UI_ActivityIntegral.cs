namespace Hemline;

public partial class UI_ActivityIntegral
{
    IntegralRewardInfo[] rewards = [];
    DailyMissionInfo[] missions = [];

    static ActivityIntegralManager Manager => ActivityIntegralManager.Instance;

    ActivityMainData Activity => ActivityMainTemplate.Row(ActivityID);
    ActivityIntegralTemplateData Ladder => ActivityIntegralTemplate.Row(ActivityID);
    public bool ShowsPoints => Ladder.Type == 1;

    /// Whoever has gone to an errand finds the list again.
    protected override bool ComesBack => true;

    protected override void RegisterEvents() => Listen(ActivityManager.GetAllActivityInfoFinishEvent, Show);

    /// She may have done something since the last heartbeat.
    protected override void OnOpening()
    {
        Show();
        ActivityManager.Instance.GetAllActivityInfo();
    }

    protected override void OnOpen() =>
        controls.AwardList.ScrollTo(Math.Max(0, Array.FindIndex(rewards, reward => reward.State != RungState.Claimed)), Sight.Middle, isSmooth: true);

    void Show() => (rewards, missions) = (Manager.RewardsOf(ActivityID), Manager.MissionsOf(ActivityID));

    /// What isn't hers yet can be looked at.
    public async void Touch(IntegralRewardInfo reward)
    {
        if (reward.State != RungState.Reached) Gifts.LookInto(reward.TemplateID);
        else if (!ActivityManager.IsActivityOpen(ActivityID)) MessageBox.ShowRoll(Texts.UI_ActivityTimeOver, "clock");
        else
        {
            await Call(Manager.GetAward(reward));
            Show();
        }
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
    string Title => Localization.GetText(Row.TitleIndex);
    int Value => Math.Clamp(mission.value, 0, Row.Count);
    bool IsDone => mission.status != MissionStatus.InProgress;
    bool HasWay => !IsDone && MissionTypeTemplate.Row(Row.Type).TargetUIName != "";
}

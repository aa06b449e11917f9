namespace Hemline.GameServer;

/// The goals of an activity: what is asked while it runs.
public sealed class LimitAchievements(Account player, World world) : IActivityState, IHeartbeat
{
    readonly PaidInActivities paid = player.Get<PaidInActivities>();

    public IEnumerable<ActivityMainData> Running => ActivityMainTemplate.OpenAt(world.Now).Where(activity => activity.Type == ActivityType.LimitAchievementActivity);

    public object? StateOf(ActivityMainData activity) => activity.Type == ActivityType.LimitAchievementActivity ? GoalsOf(activity) : null;

    public LimitAchievementServerData[] GoalsOf(ActivityMainData activity) =>
    [
        .. from goal in Cells.Parse<TemplateIDCount[]>(activity.Param1)
           let row = LimitAchievementActivityTemplate.GetData(goal.TemplateID)
           where row != null
           let done = Goals.DoneSince(player, new Asked(row.MissionType, goal.Count), activity.StartTime, activity.EndTime)
           select new LimitAchievementServerData(goal.TemplateID, done, goal.Count, paid.Of(activity.ID).Contains(goal.TemplateID) ? 1 : 0),
    ];

    public LimitAchievementServerData[] Claim(ActivityMainData activity, int[] goals)
    {
        int[] done = [.. GoalsOf(activity).Where(goal => goals.Contains(goal.id) && goal.Status == MissionStatus.Complete).Select(goal => goal.id)];
        paid.Add(activity.ID, done);
        return [.. GoalsOf(activity).Where(goal => done.Contains(goal.id))];
    }

    public void Beat() =>
        paid.Tell(player, Running.Sum(activity => GoalsOf(activity).Count(goal => goal.Status == MissionStatus.Complete)), SyncFlag.LimitData);

    sealed record Asked(int Type, int Count) : IGoal
    {
        public string Param1 => "";
        public string Param2 => "";
        public string Param3 => "";
    }
}

public sealed class PaidInActivities : ActivityPayments;

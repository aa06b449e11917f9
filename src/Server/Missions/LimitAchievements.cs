namespace Hemline.GameServer;

/// The goals of an activity: what is asked while it runs.
public sealed class LimitAchievements(Account player, World world) : IActivityState, IHeartbeat
{
    readonly PaidInActivities paid = player.Get<PaidInActivities>();

    public IEnumerable<ActivityMainData> Running => ActivityMainTemplate.All.Where(activity => activity.Type == ActivityType.LimitAchievementActivity && activity.IsOpenAt(world.Now));

    public object? StateOf(ActivityMainData activity) => activity.Type == ActivityType.LimitAchievementActivity ? GoalsOf(activity) : null;

    public LimitAchievementServerData[] GoalsOf(ActivityMainData activity) =>
    [
        .. from goal in Cells.Parse<TemplateIDCount[]>(activity.Param1)
           let row = LimitAchievementActivityTemplate.Row(goal.TemplateID)
           let done = Goals.DoneSince(player, new Asked(row.MissionType, goal.Count), activity.StartTime, activity.EndTime)
           select new LimitAchievementServerData(goal.TemplateID, done, goal.Count, paid.Of(activity.ID).Contains(goal.TemplateID) ? 1 : 0),
    ];

    public LimitAchievementServerData[] Claim(ActivityMainData activity, int[] goals)
    {
        int[] done = [.. GoalsOf(activity).Where(goal => goals.Contains(goal.id) && goal.Status == MissionStatus.Complete).Select(goal => goal.id)];
        if (done.Length == 0) throw new Refused(ErrorCode.NothingToClaim);
        paid.All[activity.ID] = [.. paid.Of(activity.ID), .. done];
        return [.. GoalsOf(activity).Where(goal => done.Contains(goal.id))];
    }

    public void Beat()
    {
        var waiting = Running.Sum(activity => GoalsOf(activity).Count(goal => goal.Status == MissionStatus.Complete));
        if (waiting == paid.Told) return;
        paid.Told = waiting;
        player.Notify(SyncFlag.LimitData);
    }

    sealed record Asked(int Type, int Count) : IGoal
    {
        public string Param1 => "";
        public string Param2 => "";
        public string Param3 => "";
    }
}

public sealed class PaidInActivities
{
    /// The goals that have been paid, by their activity.
    public Dictionary<int, int[]> All { get; set; } = [];

    /// How many the client knows to be claimable.
    public int Told { get; set; }

    public int[] Of(int activity) => All.GetValueOrDefault(activity, []);
}

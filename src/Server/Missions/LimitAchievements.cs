/*
 * Works out how far a player is with the goals of running activities and which of them are still
 * to be paid. GoalsOf counts progress afresh on each call; only the IDs of paid goals are kept, in
 * PaidInActivities. Claim marks goals as paid but hands out nothing, so its caller gives the
 * items, while Beat lets Settle see what is still unclaimed.
 */
namespace Hemline.GameServer;

/// The goals of an activity: what is asked while it runs.
public sealed class LimitAchievements(Account player, World world) : IActivityState, IHeartbeat
{
    readonly PaidInActivities paid = player.Get<PaidInActivities>();

    public IEnumerable<ActivityMainData> Running => ActivityMainTemplate.OpenAt(world.Now).Where(activity => activity.Type == ActivityType.LimitAchievementActivity && player.HasHeardOf(activity));

    public object? StateOf(ActivityMainData activity) => activity.Type == ActivityType.LimitAchievementActivity ? GoalsOf(activity) : null;

    /// <summary>
    /// Param1 lists goal IDs with their counts, and an ID without a table row is left out. Only
    /// what was done between the activity's start and end counts.
    /// </summary>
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
        // Intersect drops goals that aren't waiting, and repeated IDs: with only 5 waiting, a
        // request for 5, 5 and 9 pays 5 once.
        int[] done = [.. Waiting(activity).Select(goal => goal.id).Intersect(goals)];
        paid.Add(activity.ID, done);
        return [.. GoalsOf(activity).Where(goal => done.Contains(goal.id))];
    }

    LimitAchievementServerData[] Waiting(ActivityMainData activity) => Array.FindAll(GoalsOf(activity), goal => goal.Status == MissionStatus.Complete);

    public void Beat()
    {
        paid.Settle(player, world, ActivityType.LimitAchievementActivity, "LimitAchievement.Over",
            activity => [.. Waiting(activity).Select(goal => (goal.id, new[] { LimitAchievementActivityTemplate.Row(goal.id).Item }))]);
        paid.Tell(player, Running.Sum(activity => Waiting(activity).Length), SyncFlag.LimitData);
    }

    sealed record Asked(int Type, int Count) : IGoal
    {
        public string Param1 => "";
        public string Param2 => "";
        public string Param3 => "";
    }
}

public sealed class PaidInActivities : ActivityPayments;

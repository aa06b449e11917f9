/*
 * Turns finished goals of an ActivityIntegral activity into points, and points into gifts on a
 * ladder of rungs. The points aren't stored: Tell counts them anew from the goals, and Waiting
 * compares them with the rungs. What is kept is which rungs were paid, in PaidRungs. Claim pays
 * one rung on request, while Beat hands the waiting ones to Settle.
 */
namespace Hemline.GameServer;

/// Missions of an activity that earn points, and what so many points bring.
public sealed class PointsLadders(Account player, World world) : IActivityState, IHeartbeat
{
    readonly PaidRungs paid = player.Get<PaidRungs>();

    static bool IsLadder(ActivityMainData activity) => activity.Type == ActivityType.ActivityIntegral && ActivityIntegralTemplate.GetData(activity.ID) != null;

    public object? StateOf(ActivityMainData activity) => IsLadder(activity) ? Tell(activity) : null;

    public ActivityIntegralData Tell(ActivityMainData activity)
    {
        var goals = ActivityIntegralTemplate.Row(activity.ID).Goals.Where(goal => Errands.MayBeGiven(player, goal))
            .Select(goal => (Goal: goal, Done: Goals.DoneSince(player, goal, activity.StartTime, activity.EndTime))).ToArray();
        // A goal gives its points whole or not at all: 4 done of 5 adds nothing.
        return new(
            new(goals.Where(one => one.Done >= one.Goal.Count).Sum(one => one.Goal.Points), paid.Of(activity.ID)),
            [.. goals.Select(one => new DailyMissionInfo(one.Goal.Mission.ID, one.Done, one.Done < one.Goal.Count ? MissionStatus.InProgress : MissionStatus.Complete))]);
    }

    int[] Waiting(ActivityMainData activity)
    {
        var (points, had) = Tell(activity).gotinfo;
        var rungs = ActivityIntegralTemplate.Row(activity.ID).GiftArray;
        // Rungs count from 0. With keys 10, 20 and 30, 20 points and rung 0 paid, only rung 1
        // waits.
        return [.. Enumerable.Range(0, rungs.Length).Where(rung => rungs[rung].Key <= points && !had.Contains(rung))];
    }

    public TemplateIDNumber[] Claim(ActivityMainData activity, int rung)
    {
        // Waiting yields only indexes within GiftArray, so a negative or too large rung is refused
        // before GiftOf reads the array.
        if (!Waiting(activity).Contains(rung)) throw new Refused(ErrorCode.NothingToClaim);
        paid.Add(activity.ID, [rung]);
        return [.. player.Give(new(GiftOf(activity, rung), 1))];
    }

    static int GiftOf(ActivityMainData activity, int rung) => ActivityIntegralTemplate.Row(activity.ID).GiftArray[rung].Value;

    public void Beat()
    {
        // IsLadder is asked first because Waiting needs the template row; any other activity owes
        // nothing.
        paid.Settle(player, world, ActivityType.ActivityIntegral, "Integral.Over",
            activity => IsLadder(activity) ? [.. Waiting(activity).Select(rung => (rung, new TemplateIDCount[] { new(GiftOf(activity, rung), 1) }))] : []);
        paid.Tell(player, ActivityMainTemplate.OpenAt(world.Now).Where(IsLadder).Sum(activity => Waiting(activity).Length), SyncFlag.Activity);
    }
}

public sealed class PaidRungs : ActivityPayments;

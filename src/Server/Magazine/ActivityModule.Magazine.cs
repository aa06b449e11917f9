/*
 * Pays a magazine's reward once per player and activity: magazinereward notes the activity's
 * number in MagazinesRead, and MagazineReader looks there to tell the client whether it has paid.
 */
namespace Hemline.GameServer;

public sealed partial class ActivityModule
{
    public GetMagazineRewardData magazinereward(int activityid)
    {
        if (world.Now >= Enter(activityid, ActivityType.ActivityMagazine, ErrorCode.ActivityOver).EndTime) throw new Refused(ErrorCode.ActivityOver);
        var issue = ActivityMagazineTemplate.GetDataByActivityID(activityid) ?? throw new Refused(ErrorCode.NotOpen);
        // Add is false if the number was there already, so one step both checks and marks. It
        // follows the other refusals, which therefore leave the reward unclaimed.
        if (!player.Get<MagazinesRead>().Paid.Add(activityid)) throw new Refused(ErrorCode.MagazineHasPaid);
        return new(activityid, hasgotreward: 1, [.. issue.Reward.Select(player.Grant)]);
    }
}

public sealed class MagazineReader(Account player) : IActivityState
{
    public object? StateOf(ActivityMainData activity) =>
        activity.Type == ActivityType.ActivityMagazine ? new MagazineData(activity.ID, player.Get<MagazinesRead>().Paid.Contains(activity.ID) ? 1 : 0) : null;
}

/// The issues that a player has read to the end.
public sealed class MagazinesRead
{
    /// The numbers of the activities that have paid her.
    public HashSet<int> Paid { get; set; } = [];
}

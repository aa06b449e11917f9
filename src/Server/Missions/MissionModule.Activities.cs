/*
 * Lets a client list the goals of running activities and claim them. LimitAchievements decides
 * what is done and unpaid, and the items are given here.
 */
namespace Hemline.GameServer;

public sealed partial class MissionModule
{
    LimitAchievements Limited => new(player, world);

    public Dictionary<string, LimitAchievementServerData[]> get_activity(int? id) =>
        Limited.Running.Where(activity => id == null || activity.ID == id).ToDictionary(activity => $"{activity.ID}", Limited.GoalsOf);

    public LimitAchievementGetRewardData get_activity_award(int activityid, int[] missionid)
    {
        var activity = Limited.Running.FirstOrDefault(activity => activity.ID == activityid) ?? throw new Refused(ErrorCode.NotOpen);
        // Goals are marked as paid before the items are given; if none qualifies, both lists come
        // back empty.
        var claimed = Limited.Claim(activity, missionid);
        return new([.. claimed.SelectMany(goal => player.Give(LimitAchievementActivityTemplate.Row(goal.id).Item))], claimed);
    }
}

/*
 * Passes the activity and the rung's index to PointsLadders.Claim and wraps what comes back.
 */
namespace Hemline.GameServer;

public sealed partial class ActivityModule
{
    public CommonGetAwardInfo getmissionactivityreward(int activityid, int index) =>
        new(new PointsLadders(player, world).Claim(Enter(activityid, ActivityType.ActivityIntegral, ErrorCode.ActivityOver), index));
}

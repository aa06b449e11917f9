namespace Hemline.GameServer;

public sealed partial class ActivityModule
{
    public CommonGetAwardInfo getmissionactivityreward(int activityid, int index)
    {
        var activity = ActivityMainTemplate.Row(activityid);
        if (activity.Type != ActivityType.ActivityIntegral || !activity.IsOpenAt(world.Now)) throw new Refused(ErrorCode.ActivityOver);
        return new([new PointsLadders(player, world).Claim(activity, index)]);
    }
}

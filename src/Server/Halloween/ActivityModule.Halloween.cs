/*
 * Hands the activity that Enter returns to LanternRoad, which decides and pays.
 */
namespace Hemline.GameServer;

public sealed partial class ActivityModule
{
    public HalloweenReceiveData receive_halloween(int activityid, int id) =>
        new LanternRoad(player, world).Take(Enter(activityid, ActivityType.Halloween, ErrorCode.LanternsAreOut), id);
}

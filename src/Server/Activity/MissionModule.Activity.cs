/*
 * Passes claims on to ActivityMissions, which takes the group name before the id.
 */
namespace Hemline.GameServer;

public sealed partial class MissionModule
{
    public GetActivityMissionRewardData get_activitymission_reward(int id, string groupName, int? index) => new ActivityMissions(player, world).Claim(groupName, id, index);
}

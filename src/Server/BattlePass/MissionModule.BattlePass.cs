/*
 * Claims and finishes missions of an open pass season, whose activity number comes in as
 * groupName.
 */
namespace Hemline.GameServer;

public sealed partial class MissionModule
{
    public BattlePassReply get_battlepassmission_reward(int groupName, int[] ids)
    {
        var passes = new BattlePasses(player, world);
        return new(passes.ClaimMissions(passes.MustBeOpen(groupName).ID, ids));
    }

    public BattlePassReply finish_battlepassmission(int groupName, int id)
    {
        var passes = new BattlePasses(player, world);
        passes.Finish(passes.MustBeOpen(groupName).ID, id);
        // Nothing to hand over yet: Finish only marks the mission complete, and claiming pays it.
        return new([]);
    }
}

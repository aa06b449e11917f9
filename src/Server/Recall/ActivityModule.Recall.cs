/*
 * Hands out the homecoming gift through Homecomings, which refuses it twice or outside her days.
 */
namespace Hemline.GameServer;

public sealed partial class ActivityModule
{
    public GetBaseRewardData getBaseReward(int id)
    {
        new Homecomings(player, world).TakeGift(ActivityMainTemplate.GetData(id) ?? throw new Refused(ErrorCode.ActivityOver));
        return new(GiftRewardStatus: 1);
    }
}

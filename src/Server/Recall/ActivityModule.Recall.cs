namespace Hemline.GameServer;

public sealed partial class ActivityModule
{
    public GetBaseRewardData getBaseReward(int id)
    {
        new Homecomings(player, world).TakeGift(ActivityMainTemplate.Row(id));
        return new(GiftRewardStatus: 1);
    }
}

/*
 * Passes a client's raffle calls on to a Lottery built anew for each; setlotteryreward alone is
 * given an activity and has to look up its season first.
 */
namespace Hemline.GameServer;

public sealed partial class ActivityModule
{
    Lottery Lottery => new(player, world);

    public FreeLotteryData getfreelottery(int seasonid) => new(Lottery.TakeFree(seasonid));
    public RewardListData[] getlotteryrewardlist(int seasonid) => Lottery.WinnersOf(seasonid);
    public void setlotteryredpoint(int seasonid) => Lottery.HasLooked(seasonid);

    public void setlotteryreward(int activityid) => Lottery.HasBeenTold(ActivityLotteryTemplate.SeasonOf(Enter(activityid, ActivityType.ActivityLottery, ErrorCode.LotteryOver)));
}

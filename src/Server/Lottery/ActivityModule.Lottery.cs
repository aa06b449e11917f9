namespace Hemline.GameServer;

public sealed partial class ActivityModule
{
    readonly Lottery lottery = new(player, world);

    public FreeLotteryData getfreelottery(int seasonid) => new(lottery.TakeFree(lottery.Enter(seasonid)));
    public RewardListData[] getlotteryrewardlist(int seasonid) => lottery.WinnersOf(lottery.Enter(seasonid));
    public void setlotteryredpoint(int seasonid) => lottery.HasLooked(lottery.Enter(seasonid));

    public void setlotteryreward(int activityid)
    {
        if (lottery.Current is not var (activity, season) || activity.ID != activityid) throw new Refused(ErrorCode.LotteryOver);
        lottery.HasBeenTold(season);
    }
}

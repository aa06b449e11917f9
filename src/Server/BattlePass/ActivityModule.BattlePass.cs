/*
 * Sells and pays out the season pass: each call here asks MustBeOpen first, which refuses a closed
 * season or an activity of another type, and BattlePasses keeps the score and the prizes.
 */
namespace Hemline.GameServer;

public sealed partial class ActivityModule
{
    readonly BattlePasses passes = new(player, world);

    public BattlePassActivityInfo getactivityinfo(int id) => passes.Tell(passes.MustBeOpen(id).ID);

    public BattlePassReply get_battlepass_reward(int activityid, int level, BattlePassRewardType index) =>
        new(passes.Claim(passes.MustBeOpen(activityid).ID, level, index));

    public BattlePassReply buy_battlepass_ticket(int activityid, int num)
    {
        passes.MustBeOpen(activityid);
        if (num is < 1 or > BattlePassItem.MostTickets) throw new Refused(ErrorCode.LimitReached);
        player.Pay(ItemID.Ruby, BattlePassItem.PriceOf(BattlePassItem.Ticket, num));
        return new([player.Grant(BattlePassItem.Ticket, num)]);
    }

    /// Up to the last level, and no further.
    public BattlePassReply buy_battlepass_exp(int activityid, int num)
    {
        var season = passes.MustBeOpen(activityid);
        if (!BattlePassItem.IsScoreSold(season, world.Now)) throw new Refused(ErrorCode.NotOpen);
        // The last reward row has to be the highest level for this to be the cap: with 1000 there
        // and 940 earned she can buy 60, and at the top every num is refused.
        var missing = BattlePassRewardTemplate.GetAllLevelRewards(activityid)[^1].Score - passes.Tell(activityid).battlepass.exp;
        if (num < 1 || num > missing) throw new Refused(ErrorCode.LimitReached);
        player.Pay(ItemID.Ruby, BattlePassItem.PriceOf(BattlePassItem.Score, num));
        return new([passes.Sew(activityid, num)]);
    }
}

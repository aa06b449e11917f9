/*
 * Answers the client's calls about the pay activity that is in shop time now, leaving sums and
 * claims to Receipts.
 */
namespace Hemline.GameServer;

public sealed partial class PaymentModule
{
    ActivityMainData Receipt => ActivityMainTemplate.GetInShopTimeData(ActivityType.TotalPay, world.Now) ?? throw new Refused(ErrorCode.ActivityOver);

    public GetPayData getactivitypay() => new Receipts(player, world).Tell(Receipt);

    public GetRewardData activityreward(int itemid)
    {
        var (receipts, receipt) = (new Receipts(player, world), Receipt);
        if (!player.HasHeardOf(receipt)) throw new Refused(ErrorCode.NothingToClaim);
        var items = receipts.Claim(receipt, itemid);
        // Told after the claim, so that the reply counts this reward among the paid ones.
        var told = receipts.Tell(receipt);
        return new(items, told.num, told.gifts);
    }
}

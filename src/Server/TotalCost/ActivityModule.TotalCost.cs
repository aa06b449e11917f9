/*
 * Claims one target of a total-cost activity for the player through her stamp card.
 */
namespace Hemline.GameServer;

public sealed partial class ActivityModule
{
    public GetTotalCostRewardData gettotalcostreward(int activityid, int targetid)
    {
        var (cards, card) = (new StampCards(player, world), Enter(activityid, ActivityType.ActivityTotalCost, ErrorCode.CardIsOver));
        var items = cards.Claim(card, targetid);
        // Asked for only after Claim, so the answer describes the card as the claim left it.
        var told = cards.Tell(card);
        return new(activityid, items, told.totalcost, told.allreceiveidarray);
    }
}

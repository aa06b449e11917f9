namespace Hemline.GameServer;

public sealed partial class ActivityModule
{
    public GetTotalCostRewardData gettotalcostreward(int activityid, int targetid)
    {
        var (cards, card) = (new StampCards(player, world), ActivityMainTemplate.GetData(activityid) ?? throw new Refused(ErrorCode.CardIsOver));
        var items = cards.Claim(card, targetid);
        var told = cards.Tell(card);
        return new(activityid, items, told.totalcost, told.allreceiveidarray);
    }
}

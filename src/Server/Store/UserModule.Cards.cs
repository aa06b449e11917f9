/*
 * Shows a player's cards and pays out a card's daily reward, once per calendar day and only before
 * its end.
 */
namespace Hemline.GameServer;

public sealed partial class UserModule
{
    public UpdateVIPCardTmplateData getvipcard() => new(player.PowerLimit, player.Get<Cards>().Tell(world.Now));

    public GetVIPCardDiamondResponseData getvipreward(int cardid)
    {
        var cards = player.Get<Cards>();
        // At goes first: it yields only ids that are in All, so the lookup behind it can't fail.
        if (!cards.At(world.Now).Contains(cardid) || Cards.HasPaidToday(cards.All[cardid], world.Now)) throw new Refused(ErrorCode.NothingOnTheCard);
        cards.All[cardid] = cards.All[cardid] with { Collected = world.Now };
        player.Tell<CardWatch>();
        Goals.Count(player, Goal.CollectFromCard);
        return new([.. ItemTemplate.ContentsOf(StoreVIPCardTemplate.Row(cardid).DailyReward).Select(item => player.Grant(item.templateid, item.num))]);
    }
}

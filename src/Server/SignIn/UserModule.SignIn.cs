/*
 * Hands out check-in gifts, by the day and by activity. Each call checks the state, records the
 * new count, has GiftWatch report it and gives the gift that the old count points to.
 */
namespace Hemline.GameServer;

public sealed partial class UserModule
{
    public UpdateSignin_Data dailycheckin(int? useruby)
    {
        var gifts = player.Get<DailyGifts>();
        var now = gifts.Tell(player, world.Now);
        if (useruby == 1)
        {
            if (!now.CanReSign) throw new Refused(ErrorCode.NothingMissed);
            player.Pay(ItemID.Ruby, now.cost);
            gifts.Bought++;
        }
        else
        {
            if (!now.CanSign) throw new Refused(ErrorCode.GiftTaken);
            // A paid gift leaves LastDay alone, so buying a missed one doesn't use up today's.
            gifts.LastDay = Calendar.Today(world.Now);
        }

        // Count is the number of gifts she has had, and so the zero-based place of the next: if a
        // page had 30 days, a Count of 31 would take index 1.
        var gift = SignInTemplate.PageAfter(gifts.Count).SignDayDatas[gifts.Count % SignInTemplateData.Days];
        gifts.Count++;
        if (gifts.Count % SignInTemplateData.Days == 0) gifts.Bought = 0;
        player.Tell<GiftWatch>();
        return new([.. player.Give(gift)]);
    }

    public UpdateSignin_Data activitycheckin(int id)
    {
        var gifts = ActivitySignInTemplete.Row(id).SignDayDatas;
        var visits = player.Get<ActivityVisits>();
        var now = visits.Of(id, world.Now);
        if (!now.IsOpen(world.Now)) throw new Refused(ErrorCode.NotOpen);
        if (!now.CanSign(world.Now)) throw new Refused(ErrorCode.GiftTaken);

        visits.All[id] = new(now.count + 1, Calendar.Today(world.Now));
        player.Tell<GiftWatch>();
        // The state was read before the visit was stored, so its count is still the index of the
        // gift due.
        return new([.. player.Give(gifts[now.count])]);
    }
}

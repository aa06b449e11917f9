/*
 * Lets a player spend an event's own currency on its wares and keeps count of what she took.
 * StageModule offers the calls and reports the counters, and ExchangeCounter does the work for
 * whichever activity type it is given. Exchange makes its own checks first, then takes the
 * payment, writes the count and grants the ware.
 */
namespace Hemline.GameServer;

/// What a player has exchanged in each event, by the number of the ware.
public sealed class Exchanges
{
    public Dictionary<int, Dictionary<string, int>> Bought { get; set; } = [];
}

public sealed partial class StageModule : IActivityState
{
    public object? StateOf(ActivityMainData activity) => activity.Type is ActivityType.StageExchange or ActivityType.Stage ? player.BoughtIn(activity.ID) : null;

    public GetStageActivityGiftsData activity_exchange_info(int activityid) => new(player.BoughtIn(activityid));

    public BuyStageActivityGiftData activity_exchange(int activityid, int itemid, int num)
    {
        var (item, bought) = player.Exchange(ActivityType.StageExchange, activityid, itemid, num);
        return new([item], bought);
    }
}

/// The counters of all events that have a currency of their own.
static class ExchangeCounter
{
    public static Dictionary<string, int> BoughtIn(this Account player, int activity) => player.Get<Exchanges>().Bought.GetValueOrDefault(activity) ?? [];

    public static (TemplateIDNumber Item, Dictionary<string, int> Bought) Exchange(this Account player, ActivityType type, int activityid, int itemid, int num)
    {
        // The type must be the caller's, so an event of another kind can't be bought from through
        // this call.
        if (ActivityMainTemplate.GetData(activityid) is not { } activity || activity.Type != type || !activity.IsOpenAt(player.Now)) throw new Refused(ErrorCode.NotOpen);
        var ware = Array.Find(ActivityRewardTemplate.Of(activity), ware => ware.ItemID == itemid) ?? throw new Refused(ErrorCode.NotOpen);
        if (!player.CanUse(ware.Reward.TemplateID)) throw new Refused(ErrorCode.NotOpen);
        var bought = player.BoughtIn(activityid);
        var before = bought.GetValueOrDefault($"{itemid}");
        // A BuyLimit of 0 means none beyond MostAtOnce. With a limit of 5 and 3 bought before, num
        // may be 2 at most.
        if (num is < 1 or > ActivityRewardData.MostAtOnce || ware.BuyLimit > 0 && num > ware.BuyLimit - before) throw new Refused(ErrorCode.LimitReached);
        if (ware.IsOneOfAKind && (num > 1 || player.Count(ware.Reward.TemplateID) > 0)) throw new Refused(ErrorCode.OwnedAlready);

        player.Pay(activity.CollectTemplateID, (long)ware.CostInfo * num);
        bought[$"{itemid}"] = before + num;
        // On the first purchase in an event the dictionary is a new one from BoughtIn that nothing
        // holds yet; without this line the count would be lost.
        player.Get<Exchanges>().Bought[activityid] = bought;
        return (player.Grant(ware.Reward.TemplateID, ware.Reward.Count * num), bought);
    }
}

namespace Hemline.GameServer;

/// What a player has exchanged in each event, by the number of the ware.
public sealed class Exchanges
{
    public Dictionary<int, Dictionary<string, int>> Bought { get; set; } = [];
}

public sealed partial class StageModule : IActivityState
{
    readonly Exchanges exchanges = player.Get<Exchanges>();

    Dictionary<string, int> BoughtIn(int activity) => exchanges.Bought.GetValueOrDefault(activity) ?? [];

    public object? StateOf(ActivityMainData activity) => activity.Type == ActivityType.StageExchange ? BoughtIn(activity.ID) : null;

    public GetStageActivityGiftsData activity_exchange_info(int activityid) => new(BoughtIn(activityid));

    public BuyStageActivityGiftData activity_exchange(int activityid, int itemid, int num)
    {
        var activity = ActivityMainTemplate.Row(activityid);
        if (activity.Type != ActivityType.StageExchange || !activity.IsOpenAt(world.Now)) throw new Refused(ErrorCode.NotOpen);
        var ware = Array.Find(ActivityRewardTemplate.Of(activity), ware => ware.ItemID == itemid) ?? throw new Refused(ErrorCode.NotOpen);
        var bought = BoughtIn(activityid);
        var before = bought.GetValueOrDefault($"{itemid}");
        if (num is < 1 or > ActivityRewardData.MostAtOnce || ware.BuyLimit > 0 && num > ware.BuyLimit - before) throw new Refused(ErrorCode.LimitReached);

        player.Pay(activity.CollectTemplateID, (long)ware.CostInfo * num);
        bought[$"{itemid}"] = before + num;
        exchanges.Bought[activityid] = bought;
        return new([player.Grant(ware.Reward.TemplateID, ware.Reward.Count * num)], bought);
    }
}

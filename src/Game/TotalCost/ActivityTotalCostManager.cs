using System.Text.Json;

namespace Hemline;

/// A card as the server last told of it. What can be claimed comes first, then what is still to come.
public sealed record StampCard(int Activity, int Spent, int[] Paid)
{
    public ActivityTotalCostTemplateData[] Rewards { get; } =
    [
        .. from row in ActivityTotalCostTemplate.All
           where row.ActivityID == Activity
           orderby Paid.Contains(row.ID), Spent < row.TargetNum
           select row,
    ];

    public bool IsPaid(ActivityTotalCostTemplateData row) => Paid.Contains(row.ID);
    public bool CanClaim(ActivityTotalCostTemplateData row) => !IsPaid(row) && Spent >= row.TargetNum;
}

/// Holds the cards on which the shops stamp what she spends, and claims what they bring.
public sealed class ActivityTotalCostManager : Manager<ActivityTotalCostManager>, IActivityKind
{
    readonly Dictionary<int, StampCard> all = [];

    public bool Is(ActivityType type) => type == ActivityType.ActivityTotalCost;

    public void Take(ActivityMainData activity, string state)
    {
        var told = JsonSerializer.Deserialize<TotalCostData>(state)!;
        Keep(told.activityid, told.totalcost, told.allreceiveidarray);
    }

    public bool HasNews(ActivityMainData activity) => CardOf(activity.ID) is { } card && Array.Exists(card.Rewards, card.CanClaim);

    public bool Awards(ActivityMainData activity, int item) =>
        CardOf(activity.ID) is { } card && card.Rewards.Any(row => !card.IsPaid(row) && row.Reward.Any(prize => prize.TemplateID == item));

    /// What is left on a card that has been put away comes by mail.
    public string Farewell => Localization.GetText($"ErrorCode.{ErrorCode.CardIsOver}");

    public StampCard? CardOf(int activity) => all.GetValueOrDefault(activity);

    public async Task GetCostRewardData(ActivityTotalCostTemplateData row)
    {
        var reply = await Server.Activity.gettotalcostreward(row.ActivityID, row.ID);
        Keep(reply.activityid, reply.totalcost, reply.allreceiveidarray);
        Gifts.Show(reply.items);
    }

    void Keep(int activity, int spent, int[] paid) => all[activity] = new(activity, spent, paid);
}

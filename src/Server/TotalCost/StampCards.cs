/*
 * Rewards rubies spent while an activity runs, by stages with a target sum. What was spent is
 * summed anew from the money books each time, while PaidStamps keeps which stages have been paid.
 * Claim pays one stage on request; Beat settles what is left over and tells the player how many
 * stages wait.
 */
namespace Hemline.GameServer;

/// Cards on which the shops stamp the diamonds that a player spends while an activity runs.
public sealed class StampCards(Account player, World world) : IActivityState, IHeartbeat
{
    readonly PaidStamps paid = player.Get<PaidStamps>();

    static bool IsCard(ActivityMainData activity) => activity.Type == ActivityType.ActivityTotalCost;

    public object? StateOf(ActivityMainData activity) => IsCard(activity) ? Tell(activity) : null;

    public TotalCostData Tell(ActivityMainData card) => new(card.ID, paid.Of(card.ID), SpentDuring(card));

    /// The books know it, whatever she has bought.
    int SpentDuring(ActivityMainData card) => (int)-world.Rows<MoneyChange>().Sum(nameof(MoneyChange.Num),
        $"Player = {player.Id} AND Item IN ({ItemID.FreeRuby}, {ItemID.BoughtRuby}) AND Num < 0 AND Call <> {MoneyChange.HasEnded} AND Time >= {card.StartTime} AND Time < {card.EndTime}");

    public TemplateIDNumber[] Claim(ActivityMainData card, int target)
    {
        if (ActivityTotalCostTemplate.GetData(target) is not { } row || row.ActivityID != card.ID) throw new Refused(ErrorCode.NothingToClaim);
        if (paid.Of(card.ID).Contains(target)) throw new Refused(ErrorCode.StampsPaid);
        // Rows of spending are negative in the books and the sum is turned round, so -30 and -50
        // count as 80 against the target.
        if (SpentDuring(card) < row.TargetNum) throw new Refused(ErrorCode.StampsMissing);
        // Noted before the gifts are given, so a second claim of this stage stops at StampsPaid.
        paid.Add(card.ID, [target]);
        return [.. row.Reward.SelectMany(player.Give)];
    }

    public void Beat()
    {
        paid.Settle(player, world, ActivityType.ActivityTotalCost, "TotalCost.Over", card => [.. Waiting(card).Select(row => (row.ID, row.Reward))]);
        paid.Tell(player, ActivityMainTemplate.OpenAt(world.Now).Where(card => IsCard(card) && player.HasHeardOf(card)).Sum(card => Waiting(card).Length), SyncFlag.Activity);
    }

    ActivityTotalCostTemplateData[] Waiting(ActivityMainData card)
    {
        var (spent, had) = (SpentDuring(card), paid.Of(card.ID));
        // With targets 100, 300 and 500, 320 spent and the first one paid, just the 300 stage
        // waits.
        return [.. ActivityTotalCostTemplate.All.Where(row => row.ActivityID == card.ID && row.TargetNum <= spent && !had.Contains(row.ID))];
    }
}

public sealed class PaidStamps : ActivityPayments;

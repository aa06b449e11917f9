namespace Hemline.GameServer;

/// What comes with whatever a player pays while an activity runs.
public sealed class Receipts(Account player, World world) : IHeartbeat
{
    readonly PaidReceipts paid = player.Get<PaidReceipts>();

    public GetPayData Tell(ActivityMainData activity) => new(PaidDuring(activity), paid.Of(activity.ID));

    /// In yen, as the books have it.
    int PaidDuring(ActivityMainData activity) => (int)world.Rows<Payment>().Sum(nameof(Payment.Yen),
        $"Player = {player.Id} AND Time >= {activity.StartTime} AND Time < {activity.LastEnd}");

    ActivityTotalPayRewardData[] Waiting(ActivityMainData activity)
    {
        var (sum, had) = (PaidDuring(activity), paid.Of(activity.ID));
        return [.. ActivityTotalPayTemplate.GetActivityTotalPayRewardList(activity.ID).Where(row => row.TargetPay <= sum && !had.Contains(row.RewardID))];
    }

    /// One after the other, from the smallest amount on.
    public TemplateIDNumber[] Claim(ActivityMainData activity, int reward)
    {
        if (Waiting(activity) is not [var next, ..] || next.RewardID != reward) throw new Refused(ErrorCode.NothingToClaim);
        paid.Add(activity.ID, [reward]);
        return [.. next.RewardItems.SelectMany(player.Give)];
    }

    public void Beat() => paid.Settle(player, world, ActivityType.TotalPay, "TotalPay.Over", activity => [.. Waiting(activity).Select(row => (row.RewardID, row.RewardItems))]);
}

public sealed class PaidReceipts : ActivityPayments;

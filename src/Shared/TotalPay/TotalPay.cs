namespace Hemline;

/// What hangs on a long receipt: TargetPay is what she has paid by then, in yen, and PayTemplateID the thing that marks it.
[Table("activity_totalpay_reward.txt", Name = "ActivityTotalPayTemplate")]
public sealed record ActivityTotalPayRewardData(
    [Column("ID")] int RewardID, [Filled] int TargetPay, TemplateIDCount[] RewardItems, [Column("PayTemplate"), Names("item")] int PayTemplateID,
    [Names("activity.main")] int MainActivityID);

public sealed partial class ActivityTotalPayTemplate
{
    /// From the smallest amount to the largest.
    public static ActivityTotalPayRewardData[] GetActivityTotalPayRewardList(int activity) =>
        [.. All.Where(row => row.MainActivityID == activity).OrderBy(row => row.TargetPay)];

    [Sense]
    static void AsksForSomething(IWritten written)
    {
        ActivityMainTemplate.HaveTheirOwn<ActivityTotalPayRewardData>(written, "MainActivityID", ActivityType.TotalPay);
        foreach (var (reward, line) in written.Rows<ActivityTotalPayRewardData>())
            if (reward.TargetPay == 0) line.Blame("TargetPay", "everybody would have this at once: say for how many yen");
    }
}

/// Num: what she has paid while the activity runs. Gifts: the rewards that she has had.
public sealed record GetPayData(int num, int[] gifts);

public sealed record GetRewardData(TemplateIDNumber[] items, int num, int[] gifts) : Reply;

public partial interface IPayment
{
    [Reads] GetPayData getactivitypay();
    GetRewardData activityreward(int itemid);
}

namespace Hemline;

/// What a card of stamps brings, once so many diamonds have been spent while its activity runs. SealNum: so many stamps are on it by then.
[Table("totalcost.txt", Name = "ActivityTotalCostTemplate")]
public sealed record ActivityTotalCostTemplateData(
    int ID, [Names("activity.main")] int ActivityID, [Filled] int TargetNum, TemplateIDCount[] Reward, int SealNum);

public sealed partial class ActivityTotalCostTemplate
{
    [Sense]
    static void AsksForSomething(IWritten written)
    {
        ActivityMainTemplate.HaveTheirOwn<ActivityTotalCostTemplateData>(written, "ActivityID", ActivityType.ActivityTotalCost);
        foreach (var (reward, line) in written.Rows<ActivityTotalCostTemplateData>())
            if (reward.TargetNum == 0) line.Blame("TargetNum", "everybody would have this at once: say for how many diamonds");
    }
}

/// A place on such a card: the sign of a shop, and its stamp.
[Table("totalcostseal.txt", Name = "ActivityTotalCostSealTemplate")]
public sealed record ActivityTotalCostSealTemplateData(
    int ID, [Names("activity.main")] int ActivityID, [Filled] int TargetNum, [Names("picture")] string ShowImg, [Names("picture")] string SealImg);

public sealed partial class ActivityTotalCostSealTemplate
{
    [Sense]
    static void Rises(IWritten written)
    {
        ActivityMainTemplate.HaveTheirOwn<ActivityTotalCostSealTemplateData>(written, "ActivityID", ActivityType.ActivityTotalCost);
        foreach (var card in written.Rows<ActivityTotalCostSealTemplateData>().GroupBy(read => read.Row.ActivityID))
            foreach (var ((before, _), (seal, line)) in card.Zip(card.Skip(1)))
                if (seal.TargetNum <= before.TargetNum) line.Blame("TargetNum", $"stamp {seal.ID} takes no more than stamp {before.ID}");
    }
}

/// Allreceiveidarray: the rewards that she has had.
public sealed record TotalCostData(int activityid, int[] allreceiveidarray, int totalcost);

public sealed record GetTotalCostRewardData(int activityid, TemplateIDNumber[] items, int totalcost, int[] allreceiveidarray) : Reply;

public partial interface IActivity
{
    GetTotalCostRewardData gettotalcostreward(int activityid, int targetid);
}

public static partial class ErrorCode
{
    public const int CardIsOver = 14016, StampsMissing = 14017, StampsPaid = 14019;
}

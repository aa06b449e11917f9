namespace Hemline;

/// The present for a first purchase: a whole suit.
public static class FirstBuy
{
    /// Its number among the activities.
    public const int Activity = 4;

    public static SuitData Suit => SuitTemplate.Row(ActivityMainTemplate.Row(Activity).SuitID);

    [Sense]
    static void BringsASuit(IWritten written)
    {
        foreach (var (activity, line) in written.Rows<ActivityMainData>().Where(read => read.Row.Type == ActivityType.FirstBuy)) written.MustBe("suit", $"{activity.SuitID}", line, "SuitID");
    }
}

public sealed record FirstBuyAward(TemplateIDNumber[] items) : Reply;

public partial interface IPayment
{
    FirstBuyAward firstreward();
}

namespace Hemline;

/// The present for a first purchase: a whole suit.
public static class FirstBuy
{
    /// Its number among the activities.
    public const int Activity = 4;

    public static SuitData Suit => SuitTemplate.Row(ActivityMainTemplate.Row(Activity).SuitID);
}

public sealed record FirstBuyAward(TemplateIDNumber[] items) : Reply;

public partial interface IPayment
{
    FirstBuyAward firstreward();
}

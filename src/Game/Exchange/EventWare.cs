namespace Hemline;

/// What an event gives for money of its own, or sells while it lasts.
public abstract class EventWare : Offer
{
    public abstract int Item { get; }

    /// How many she may take in one go.
    public abstract int Most { get; }

    /// Of some things there are always more, so whoever has taken one may go on.
    public abstract bool RunsOut { get; }

    /// Why its counter sells nothing any more, as soon as that is so.
    public abstract string? WhyOver { get; }

    /// Ends when the server has handed them over.
    public abstract Task Exchange(int num);

    public override void Buy() => UI_CommonExchangeBuy.Open(this);

    public override void LookInto() => Gifts.LookInto(Item);
}

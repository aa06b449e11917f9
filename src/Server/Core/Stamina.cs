namespace Hemline.GameServer;

/// A player's pep. It comes back by itself up to the limit of her level; what she is given may go beyond.
public sealed class Stamina
{
    public const int SecondsAPoint = 300;

    /// As it stood at that second. Only a gift or a price writes it, so that time passes without a trace in the database.
    public int Value { get; set; } = 46;
    public ulong Time { get; set; }

    public int At(ulong now, int limit) => Value >= limit ? Value : (int)Math.Min(limit, Value + Points(now));

    public void Set(int value, ulong now, int limit)
    {
        // What has passed of the next point isn't lost.
        Time = At(now, limit) >= limit ? now : LastPoint(now);
        Value = value;
    }

    /// A clock that was ahead mustn't keep it from coming back.
    public void Notice(ulong now) => Time = Math.Min(Time, now);

    public ulong LastPoint(ulong now) => Time + (ulong)Points(now) * SecondsAPoint;

    long Points(ulong now) => now > Time ? (long)(now - Time) / SecondsAPoint : 0;
}

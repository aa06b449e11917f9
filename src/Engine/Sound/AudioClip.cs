namespace Hemline;

/// A sound as it was delivered. Loops go on from the first to the second sample.
/// What is heard again and again varies: each time a little higher or lower, louder or softer.
public sealed record AudioClip(string Path, string File, float Seconds, int LoopStart, int LoopEnd, bool Varies)
{
    /// Where it begins.
    public double From { get; init; }
}

namespace Hemline;

/// The luck of one game: the same seed gives the same draws.
public sealed class Match3Random(int seed)
{
    ulong state = (uint)seed;

    /// The end is never drawn.
    public int RandomRange(int start, int end) => end <= start ? start : start + (int)((UInt128)Next() * (ulong)(end - start) >> 64);

    public double RandomRange(double start, double end) => start + (end - start) * (Next() >> 11) / (1L << 53);

    public T Pick<T>(List<T> from) => from[RandomRange(0, from.Count)];

    ulong Next()
    {
        var mixed = state += 0x9E3779B97F4A7C15;
        mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
        return mixed ^ mixed >> 31;
    }
}

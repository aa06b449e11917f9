using System.Numerics;

namespace Hemline;

/// A road with its bends, as somebody walks it.
sealed class Road(Vector2[] bends)
{
    public float Length { get; } = bends.Zip(bends.Skip(1), Vector2.Distance).Sum();
    public bool LeadsLeft => bends[^1].X < bends[0].X;

    /// After that share of it.
    public Vector2 At(float share)
    {
        var left = Length * share;
        foreach (var (from, to) in bends.Zip(bends.Skip(1)))
        {
            var length = Vector2.Distance(from, to);
            if (left < length) return Vector2.Lerp(from, to, left / length);
            left -= length;
        }
        return bends[^1];
    }
}

using SkiaSharp;

namespace Hemline;

/// A wide place on which the player turns pages with a finger.
public sealed class Swipe : Widget, IHeld
{
    const float Least = 150, Slant = 0.3f;

    SKPoint start, last;

    /// Where the last one led: 1 to the next page, -1 to the one before.
    public int Way { get; private set; }

    public void Take(SKPoint finger) => start = last = finger;
    public void Follow(SKPoint finger) => last = finger;

    public void LetGo()
    {
        var way = last - start;
        if (way.Length < Least || Math.Abs(way.X) < Slant * way.Length) return;
        Way = way.X > 0 ? -1 : 1;
        Change?.Invoke();
    }
}

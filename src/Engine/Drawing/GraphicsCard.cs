using SkiaSharp;

namespace Hemline;

/// Gets large pictures a few in each frame, before they are seen. All that a page shows would otherwise hold up its first frame.
public static class GraphicsCard
{
    /// A little more than one picture of the whole window at 720 × 1280.
    const long MostInFrame = 4_500_000;

    static readonly HashSet<uint> given = [], made = [];
    static (double Time, long Bytes) latest;

    /// Whether it takes another one in this frame. The first may be as large as it likes.
    internal static bool Takes(long bytes)
    {
        if (latest.Time != Clock.Time) latest = (Clock.Time, 0);
        if (latest.Bytes > 0 && latest.Bytes + bytes > MostInFrame) return false;
        latest.Bytes += bytes;
        return true;
    }

    /// Whether it has all of them. Otherwise there is another frame, in which to ask again.
    internal static bool Has(SKCanvas canvas, IEnumerable<SKImage> pictures)
    {
        // Nobody waits for the frames of a clock that is stepped by hand.
        if (Loop.IsStepped) return true;
        foreach (var picture in pictures)
        {
            if (given.Contains(picture.UniqueId)) continue;
            if (!Takes(picture.Info.BytesSize))
            {
                Screen.IsOld = true;
                return false;
            }
            given.Add(picture.UniqueId);
            Painter.DrawSpeck(canvas, picture);
        }
        return true;
    }

    /// The same for pictures that are drawn smaller than they are, which it has to make for itself.
    public static bool HasSmall(SKCanvas canvas, IEnumerable<SKImage> pictures)
    {
        if (Loop.IsStepped || pictures.FirstOrDefault(picture => !made.Contains(picture.UniqueId)) is not { } next) return true;
        Screen.IsOld = true;
        if (!Takes(next.Info.BytesSize)) return false;
        made.Add(next.UniqueId);
        Painter.DrawSmallSpeck(canvas, next);
        return false;
    }
}

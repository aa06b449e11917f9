using SkiaSharp;

namespace Hemline;

/// Gets large pictures a few in each frame, before they are seen. All that a page shows would otherwise hold up its first frame.
public static class GraphicsCard
{
    /// A little less than one picture of the whole window at 720 × 1280, which comes alone.
    const long MostInFrame = 3_000_000;

    /// After so much else a picture may have made room.
    const long Keeps = 64 << 20;

    /// An icon never waits.
    const long Small = 200_000;

    /// How much the card had been given when a picture was last asked for.
    static readonly Dictionary<uint, long> given = [];
    static readonly HashSet<uint> made = [], taken = [];
    static (double Time, long Bytes) frame;
    static long total;

    /// Whether it takes a picture in this frame, however often that is asked. The first may be as large as it likes.
    internal static bool GetsRoom(SKImage picture)
    {
        if (frame.Time != Clock.Time)
        {
            frame = (Clock.Time, 0);
            taken.Clear();
        }
        if (taken.Contains(picture.UniqueId)) return true;
        if (frame.Bytes > 0 && frame.Bytes + picture.Info.BytesSize > MostInFrame) return false;
        frame.Bytes += picture.Info.BytesSize;
        total += picture.Info.BytesSize;
        foreach (var (old, before) in given)
            if (total > before + Keeps) given.Remove(old);
        made.IntersectWith(given.Keys);
        return taken.Add(picture.UniqueId);
    }

    /// Whether a picture can be drawn now. Otherwise there is another frame, in which to ask again.
    internal static bool Takes(SKImage picture) => Loop.IsStepped || picture.Info.BytesSize < Small || IsGiven(picture) || Gets(picture);

    /// Whether it has all of them.
    internal static bool Has(SKCanvas canvas, IEnumerable<SKImage> pictures)
    {
        // Nobody waits for the frames of a clock that is stepped by hand.
        if (Loop.IsStepped) return true;
        foreach (var picture in pictures)
        {
            if (IsGiven(picture)) continue;
            if (!Gets(picture)) return false;
            Painter.DrawSpeck(canvas, picture);
        }
        return true;
    }

    /// The same for pictures that are drawn smaller than they are, which it has to make for itself.
    public static bool HasSmall(SKCanvas canvas, IEnumerable<SKImage> pictures)
    {
        if (Loop.IsStepped || pictures.FirstOrDefault(picture => !made.Contains(picture.UniqueId) || !IsGiven(picture)) is not { } next) return true;
        Screen.IsOld = true;
        if (!GetsRoom(next)) return false;
        made.Add(next.UniqueId);
        given[next.UniqueId] = total;
        Painter.DrawSmallSpeck(canvas, next);
        return false;
    }

    static bool IsGiven(SKImage picture)
    {
        if (!given.ContainsKey(picture.UniqueId)) return false;
        given[picture.UniqueId] = total;
        return true;
    }

    static bool Gets(SKImage picture)
    {
        if (!GetsRoom(picture))
        {
            Screen.IsOld = true;
            return false;
        }
        given[picture.UniqueId] = total;
        return true;
    }
}

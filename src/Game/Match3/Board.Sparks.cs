/*
 * Keeps a list of short effects, each with a start, a length and a cell, and draws those whose
 * time has come. Spark adds one, often ahead of its time, and DrawSparks removes it once it is
 * done. DrawSpark hands each kind to its own method with done running from 0 to 1, from which
 * place, size and opacity follow. Shake works the same way for the whole board, but there is only
 * one shake at a time.
 */
using SkiaSharp;

namespace Hemline;

// What flashes, bursts and flies, and is gone a moment later.
public sealed partial class Board
{
    enum SparkKind : byte { Burst, Ring, Beam, Lightning, Shards, Trail, Goal, Thrown }

    /// <summary>
    /// Value depends on the kind: 1 makes a Beam run along the column and a Burst throw sparkles,
    /// and for a Goal it is the TargetType. To matters only for Lightning, and Path only for
    /// Shards, Goal and Thrown.
    /// </summary>
    record struct OneSpark(SparkKind Kind, double Start, double Seconds, int Cell, int Color, int Value, int To, string Path);

    const int Scraps = 7;
    /// <summary>
    /// Multiples of this, taken modulo 1, spread evenly without repeating soon. That looks random,
    /// yet is the same in every frame.
    /// </summary>
    const float Golden = 0.618034f;

    static readonly SKColor[] colours =
        [SKColor.Parse("#E0446E"), SKColor.Parse("#F29A3E"), SKColor.Parse("#8F63C9"), SKColor.Parse("#5A8FDB"), SKColor.Parse("#2FA57A"), SKColor.Parse("#F2C33E")];
    /// <summary>
    /// One paint for each colour, and white as the last. DrawTinted finds white at
    /// PieceColor.Count, so colours must have just that many entries.
    /// </summary>
    static readonly SKPaint[] tints = [.. colours.Append(SKColors.White).Select(colour =>
        new SKPaint { IsAntialias = true, ColorFilter = SKColorFilter.CreateBlendMode(colour, SKBlendMode.Modulate) })];

    static readonly SKColor thread = Look.Colour("straw").WithAlpha(170);
    readonly List<OneSpark> sparks = new(256);
    double shaken;
    float strength;

    void Spark(SparkKind kind, double at, double seconds, int cell, int color = 0, int value = 0, int to = Grid.None, string path = "")
    {
        sparks.Add(new(kind, at, seconds, cell, color, value, to, path));
        Lasts(at + seconds);
    }

    void Shake(double at, float by)
    {
        // A weaker shake doesn't cut short a stronger one in its first 0.25 seconds; later, or if
        // it is as strong, it takes over.
        if (Clock.Time < shaken + 0.25 && by < strength) return;
        (shaken, strength) = (at, by);
        Lasts(at + 0.4);
    }

    SKPoint Shaken(SKPoint place)
    {
        var time = (float)(Clock.Time - shaken);
        if (strength == 0 || time is < 0 or > 0.4f) return place;
        // Fades quickly: 0.1 seconds in, about 41 percent of the strength is left, and at 0.4
        // under 3. The two speeds differ, so the board doesn't just slide along one line.
        var by = strength * MathF.Exp(-9 * time);
        return new(place.X + by * MathF.Sin(time * 70), place.Y + by * MathF.Cos(time * 55));
    }

    /// <summary>
    /// The plain colours come last: a TargetType of 1 is the first of kinds, hence the - 1. A new
    /// target that isn't a colour needs its own case, or it would be taken for an index.
    /// </summary>
    public static string PictureOf(TargetType type, bool hasCages) => type switch
    {
        TargetType.Ice => "icons/items/goal-ice",
        TargetType.Jelly => "icons/items/goal-jelly",
        TargetType.BigItem => "icons/items/goal-find",
        TargetType.Chocolate => "icons/items/block-chocolate",
        // Webs count as cages, too.
        TargetType.Cage => hasCages ? "icons/items/block-cage" : "icons/items/block-web",
        TargetType.Block => "icons/items/block-box-2",
        TargetType.SpiralItem => "icons/items/match-snail",
        TargetType.Ingredient1 => "icons/items/match-cat",
        TargetType.Ingredient2 => "icons/items/match-soup",
        _ => pictures[(int)type - 1][0],
    };

    void Collect(in Cue cue, double at)
    {
        var type = (TargetType)cue.Value;
        // The target goes along as value, so that DrawSpark can look up its counter again in each
        // frame.
        Spark(SparkKind.Goal, at, cue.Seconds, cue.Cell, value: cue.Value, path: PictureOf(type, Layout.Has(Layers.Cage)));
    }

    void DrawSparks(SKCanvas canvas)
    {
        var now = Clock.Time;
        // Backwards, so that removing one doesn't skip the next. It also puts older sparks above
        // newer ones.
        for (var i = sparks.Count - 1; i >= 0; i--)
        {
            var spark = sparks[i];
            var done = (float)((now - spark.Start) / spark.Seconds);
            if (done >= 1) sparks.RemoveAt(i);
            else if (done >= 0) DrawSpark(canvas, spark, done);
        }
    }

    void DrawSpark(SKCanvas canvas, in OneSpark spark, float done)
    {
        var (x, y) = ((float)Grid.X(spark.Cell), (float)Grid.Y(spark.Cell));
        // Full until done is 0.6, then down to 0 at the end.
        var fades = Math.Min(1, 2.5f * (1 - done));
        switch (spark.Kind)
        {
            case SparkKind.Burst: DrawBurst(canvas, x, y, spark, done); break;
            case SparkKind.Ring:
                DrawTinted(canvas, "banners/effects/glow", x, y, 3.4f * Out(done), spark.Color, 0.8f * (1 - done));
                DrawTinted(canvas, "banners/effects/ring", x, y, 3.6f * Out(done), spark.Color, fades);
                break;
            case SparkKind.Beam: DrawBeam(canvas, x, y, isColumn: spark.Value == 1, done, fades); break;
            case SparkKind.Lightning: DrawLightning(canvas, x, y, Grid.X(spark.To), Grid.Y(spark.To), done); break;
            case SparkKind.Shards: DrawShards(canvas, x, y, spark.Path, done); break;
            case SparkKind.Trail:
                var from = InCells(CounterOf(null));
                DrawFlying(canvas, "banners/effects/sparkle", from, new(x, y), done, 0.7f);
                break;
            // Comes from below the lower edge of the board.
            case SparkKind.Thrown: DrawFlying(canvas, spark.Path, new(Layout.Width / 2f, Layout.Height + 1), new(x, y), done, 1.3f); break;
            case SparkKind.Goal: DrawFlying(canvas, spark.Path, new(x, y), InCells(CounterOf((TargetType)spark.Value)), done, PieceSize); break;
        }
    }

    /// <summary>
    /// Fast at first, then slower: half the time covers 0.875 of the way.
    /// </summary>
    static float Out(float done) => 1 - (1 - done) * (1 - done) * (1 - done);

    SKPoint InCells(SKPoint onScreen)
    {
        var place = PlaceOnScreen;
        // Measures from the middle of the board's place, where the middle of the cells lies: with
        // 9 columns that point gives 4.5 - 0.5 = 4, the fifth column.
        return new((onScreen.X - place.MidX) / unit + Layout.Width / 2f - 0.5f, (onScreen.Y - place.MidY) / unit + Layout.Height / 2f - 0.5f);
    }

    void DrawTinted(SKCanvas canvas, string path, float x, float y, float size, int color, float opacity)
    {
        if (opacity <= 0 || size <= 0 || Pictures.Get(path) is not { } picture) return;
        // Colours out of range, such as PieceColor.None, take the white paint.
        var tint = tints[color is >= 0 and < PieceColor.Count ? color : PieceColor.Count];
        tint.Color = SKColors.White.WithAlpha((byte)(255 * Math.Min(1, opacity)));
        Put(canvas, picture.Image, SKRect.Create((x + 0.5f - size / 2) * unit, (y + 0.5f - size / 2) * unit, size * unit, size * unit), tint);
    }

    void DrawBurst(SKCanvas canvas, float x, float y, in OneSpark spark, float done)
    {
        // The glow is gone at 0.4, after which DrawTinted gets an opacity below 0 and draws
        // nothing.
        DrawTinted(canvas, "banners/effects/glow", x, y, 1.5f, spark.Color, 0.7f * (1 - 2.5f * done));
        for (var i = 0; i < Scraps; i++)
        {
            // The cell turns the ring of scraps a little, so neighbouring bursts don't look alike.
            var (sin, cos) = MathF.SinCos((i + spark.Cell * Golden) / Scraps * MathF.Tau);
            // Scraps fly between 0.45 and 0.95 cells far.
            var far = (0.45f + 0.5f * (i * Golden % 1)) * Out(done);
            DrawTinted(canvas, spark.Value == 1 ? "banners/effects/sparkle" : "banners/effects/star-1",
                x + cos * far, y + sin * far + 0.5f * done * done, 0.3f * (1 - done), spark.Color, 1);
        }
    }

    void DrawBeam(SKCanvas canvas, float x, float y, bool isColumn, float done, float fades)
    {
        // It has reached both ends when what it hits goes.
        var reach = Math.Min(1, done / 0.45f);
        // From the middle of the cell to both ends: in row 2 of 9, a column beam reaches 2.5 cells
        // up and 6.5 down. The turn by 90 degrees below makes right into down, so before still
        // points up.
        var (before, behind) = isColumn ? (y + 0.5f, Layout.Height - y - 0.5f) : (x + 0.5f, Layout.Width - x - 0.5f);
        if (Pictures.Get("banners/effects/beam") is not { } picture) return;
        paint.Color = SKColors.White.WithAlpha((byte)(255 * fades));
        canvas.Save();
        canvas.Translate((x + 0.5f) * unit, (y + 0.5f) * unit);
        if (isColumn) canvas.RotateDegrees(90);
        var high = 0.9f * (0.5f + 0.5f * fades);
        Put(canvas, picture.Image, new SKRect(-before * reach * unit, -high * unit / 2, behind * reach * unit, high * unit / 2), paint);
        canvas.Restore();
    }

    void DrawLightning(SKCanvas canvas, float x, float y, float toX, float toY, float done)
    {
        const int Bends = 7;
        for (var pass = 0; pass < 2; pass++)
        {
            // First a broad thread, then a thin white core on the same bends.
            paint.Color = pass == 0 ? thread : SKColors.White;
            paint.StrokeWidth = unit * (pass == 0 ? 0.12f : 0.045f);
            var (lastX, lastY) = (x, y);
            for (var i = 1; i <= Bends; i++)
            {
                var part = (float)i / Bends;
                // The last bend has no offset, so the line ends exactly on its target. The whole
                // number in the sine changes six times over the spark's life, which makes the
                // lightning jump instead of glide.
                var aside = i == Bends ? 0 : 0.22f * MathF.Sin(i * 12.9f + (int)(done * 6) * 7.3f + toX * 3 + toY);
                var (nextX, nextY) = (x + (toX - x) * part + aside, y + (toY - y) * part - aside);
                canvas.DrawLine((lastX + 0.5f) * unit, (lastY + 0.5f) * unit, (nextX + 0.5f) * unit, (nextY + 0.5f) * unit, paint);
                (lastX, lastY) = (nextX, nextY);
            }
        }
        DrawTinted(canvas, "banners/effects/glow", toX, toY, 1.2f, PieceColor.None, 0.9f);
    }

    /// The picture of what broke falls apart into its four quarters.
    void DrawShards(SKCanvas canvas, float x, float y, string path, float done)
    {
        if (Pictures.Get(path) is not { } picture) return;
        var (width, height) = (picture.Image.Width / 2f, picture.Image.Height / 2f);
        paint.Color = SKColors.White.WithAlpha((byte)(255 * Math.Min(1, 2 * (1 - done))));
        for (var i = 0; i < 4; i++)
        {
            // 0 to 3 are upper left, upper right, lower left and lower right.
            var (right, down) = (i % 2, i / 2);
            var (aside, size) = (right * 2 - 1, 0.48f * (1 - 0.4f * done));
            canvas.Save();
            // The pieces drift apart, rise a little and then drop: the height is back where it
            // began at done = 0.35 / 1.5, about 0.23.
            canvas.Translate((x + 0.5f + aside * (0.24f + 0.5f * Out(done))) * unit, (y + 0.5f + (down * 2 - 1) * 0.24f - 0.35f * done + 1.5f * done * done) * unit);
            canvas.RotateDegrees(aside * 80 * done);
            canvas.DrawImage(picture.Image, SKRect.Create(right * width, down * height, width, height), SKRect.Create(-size * unit / 2, -size * unit / 2, size * unit, size * unit),
                smooth, paint);
            canvas.Restore();
        }
    }

    /// It dips, as one does before a leap, and goes to its counter in a curve.
    void DrawFlying(SKCanvas canvas, string path, SKPoint from, SKPoint to, float done, float size)
    {
        var (rest, way) = (1 - done, done * done * (3 - 2 * done));
        // Even columns swing out to the left and odd ones to the right, so things that start side
        // by side don't fly on top of each other.
        var aside = (from.X % 2 < 1 ? -1 : 1) * 1.1f;
        // A cubic Bézier curve: the second point lies aside and 0.8 below the start, and the last
        // two are both the goal, so it slows down on arrival.
        var (x, y) = (from.X + (to.X - from.X) * way + 3 * rest * rest * done * aside, from.Y + (to.Y - from.Y) * way + 3 * rest * rest * done * 0.8f);
        // Largest near a quarter of the way through, and 0.65 of its size on arrival.
        var large = size * (1 + 0.25f * MathF.Sin(Math.Min(1, 2 * done) * MathF.PI)) * (1 - 0.35f * done);
        DrawPicture(canvas, path, x, y, large, large);
    }
}

using SkiaSharp;

namespace Hemline;

/// A glass ball that fills with what has been reached: once for each band, in another colour each time.
public sealed class Orb : Widget, IMoving
{
    const float WaveHeight = 0.025f, Rim = 0.07f;
    const double WaveSeconds = 1.6;
    const int Columns = 60;

    /// Light from the upper left on a ball one unit wide.
    static readonly SKPaint glass = new()
    {
        IsAntialias = true,
        Shader = SKShader.CreateRadialGradient(new(0.36f, 0.3f), 0.72f,
            [SKColors.White.WithAlpha(130), SKColors.White.WithAlpha(0), SKColor.Parse("#4A2238").WithAlpha(90)], [0, 0.5f, 1], SKShaderTileMode.Clamp),
    };

    readonly SKPaint paint = new() { IsAntialias = true };
    readonly SKRoundRect ball = new();
    float? level;
    bool isMoving;

    /// Where the bands begin, and where the last one ends.
    public float[] Bands { get; set; } = [0, 1];

    /// From the first band to the last.
    public SKColor[] Colours { get; set; } = [SKColors.White];

    /// How many bands it fills in a second.
    public float Speed { get; set; } = 1;

    /// What it fills to. The first score stands there at once.
    public float Score
    {
        get;
        set
        {
            if (field == value && level != null) return;
            field = value;
            if (level == null) level = Goal;
            else Go();
        }
    }

    /// How many bands are full by now.
    public int Reached => Bands.Skip(1).Count(end => level >= end);

    float Goal => Math.Clamp(Score, Bands[0], Bands[^1]);

    /// The band that fills now.
    int Band
    {
        get
        {
            var band = 0;
            while (band < Bands.Length - 2 && level >= Bands[band + 1]) band++;
            return band;
        }
    }

    void Go()
    {
        if (isMoving) return;
        isMoving = true;
        Motions.Add(this);
    }

    bool IMoving.Move(double seconds)
    {
        var now = level!.Value;
        var band = Band;
        // On its way down a full band is the one that drains; one without any room is passed over.
        while (Goal < now && band > 0 && now <= Bands[band]) band--;
        var step = (Bands[band + 1] - Bands[band]) * Speed * (float)seconds;
        level = now < Goal ? Math.Min(Goal, now + step) : Math.Max(Goal, now - step);
        return isMoving = level != Goal;
    }

    public override void Draw(SKCanvas canvas, SKRect place)
    {
        var size = Math.Min(place.Width, place.Height);
        place = SKRect.Create(place.MidX - size / 2, place.MidY - size / 2, size, size);
        var band = Band;
        var room = Bands[band + 1] - Bands[band];
        var filled = room > 0 ? ((level ?? Goal) - Bands[band]) / room : 1;

        paint.Color = CurrentSkin.Ink;
        canvas.DrawOval(place, paint);
        place.Inflate(-size * Rim, -size * Rim);
        canvas.Save();
        ball.SetRect(place, size, size);
        canvas.ClipRoundRect(ball, antialias: true);
        canvas.DrawColor(band == 0 ? SKColors.White : ColourOf(band - 1));
        if (filled > 0) DrawLiquid(canvas, place, filled, ColourOf(band));
        canvas.Translate(place.Left, place.Top);
        canvas.Scale(place.Width);
        canvas.DrawRect(0, 0, 1, 1, glass);
        canvas.Restore();
    }

    SKColor ColourOf(int band) => Colours[Math.Min(band, Colours.Length - 1)];

    void DrawLiquid(SKCanvas canvas, SKRect place, float filled, SKColor colour)
    {
        // It rests when nothing moves, so that nothing is drawn for it.
        var turn = isMoving ? (float)(Clock.Time / WaveSeconds * Math.Tau) : 0;
        var top = place.Bottom - place.Height * filled;
        var wave = filled < 1 ? place.Height * WaveHeight : 0;
        // In columns: for a path with waves the graphics card would first have to learn three programs, in the midst of the player's first score.
        var width = place.Width / Columns;
        paint.Color = colour;
        for (var column = 0; column < Columns; column++)
        {
            var surface = top + wave * MathF.Sin(turn + column * MathF.Tau / Columns);
            // Each reaches below the next one, so that no seam is seen.
            canvas.DrawRect(place.Left + column * width, surface, width * 1.5f, place.Bottom - surface, paint);
        }
    }
}

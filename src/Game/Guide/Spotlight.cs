using SkiaSharp;

namespace Hemline;

/// Darkens everything but one place, around which a thread is tacked. From one place it glides to the next. Fingers get through where it is light.
public sealed class Spotlight : Widget
{
    const float Corner = 36, Breath = 5;
    const double BreathSeconds = 1.6, GlideSeconds = 0.4;

    readonly SKRoundRect screen = new(), hole = new(), seam = new();
    readonly SKPaint dark = new() { IsAntialias = true };
    readonly SKPaint halo = new() { IsAntialias = true, IsStroke = true, StrokeWidth = 14 };
    readonly SKPaint thread = new()
    {
        IsAntialias = true,
        IsStroke = true,
        StrokeWidth = 6,
        StrokeCap = SKStrokeCap.Round,
        PathEffect = SKPathEffect.CreateDash([22, 16], 0),
    };
    SKRect from;
    double began;

    /// Nothing is light if this is empty.
    public SKRect Lit
    {
        get;
        set
        {
            if (field == value) return;
            // The first light closes in from all sides.
            from = field.IsEmpty ? new(0, 0, Screen.Width, Screen.Height) : Shown;
            began = Clock.Time;
            field = value;
            Screen.IsOld = true;
        }
    }

    public override bool Catches(SKPoint finger) => !Lit.Contains(finger);

    /// Where it is light by now.
    SKRect Shown
    {
        get
        {
            var rest = MathF.Pow(1 - (float)Math.Min(1, (Clock.Time - began) / GlideSeconds), 3);
            return new(
                Lit.Left + (from.Left - Lit.Left) * rest, Lit.Top + (from.Top - Lit.Top) * rest,
                Lit.Right + (from.Right - Lit.Right) * rest, Lit.Bottom + (from.Bottom - Lit.Bottom) * rest);
        }
    }

    public override void DrawAround(SKCanvas canvas, SKRect window) => canvas.DrawRect(window, dark);

    public override void Draw(SKCanvas canvas, SKRect place)
    {
        if (Clock.Time < began + GlideSeconds) Screen.IsOld = true;
        else Ambience.GoOn();
        Screen.Note(this, place);
        dark.Color = CurrentSkin.Ink;
        screen.SetRect(place);
        if (Lit.IsEmpty)
        {
            canvas.DrawRoundRect(screen, dark);
            return;
        }
        var shown = Shown;
        // A hole that reaches beyond the edge would leave nothing dark.
        hole.SetRect(SKRect.Intersect(shown, place), Corner, Corner);
        canvas.DrawRoundRectDifference(screen, hole, dark);

        var breath = Breath * (1 + MathF.Sin((float)(Ambience.Time / BreathSeconds % 1) * MathF.Tau));
        seam.SetRect(SKRect.Inflate(shown, breath, breath), Corner + breath, Corner + breath);
        halo.Color = SKColors.White.WithAlpha(56);
        canvas.DrawRoundRect(seam, halo);
        thread.Color = SKColors.White;
        canvas.DrawRoundRect(seam, thread);
    }
}

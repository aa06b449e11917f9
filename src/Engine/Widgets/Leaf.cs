using SkiaSharp;

namespace Hemline;

/// A sheet that is turned over at its left edge. It bends on the way, as paper does: the free edge goes first.
public sealed class Leaf : Widget
{
    const int Strips = 32;
    const float Bend = 0.5f, Nearer = 0.16f, Dusk = 0.32f;

    static readonly SKPaint back = new() { Color = new(0xF3, 0xE9, 0xE2) }, shade = new();

    /// How far it has been turned: 0 lies on the page below, 1 is over.
    public float Lift { get; set => DrawAgain(ref field, value); }

    internal override void DrawInside(SKCanvas canvas, SKRect place)
    {
        if (Lift >= 1) return;
        if (Lift <= 0)
        {
            base.DrawInside(canvas, place);
            return;
        }
        using var recorder = new SKPictureRecorder();
        base.DrawInside(recorder.BeginRecording(SKRect.Inflate(place, Surfaces.Margin, Surfaces.Margin)), place);
        using var print = recorder.EndRecording();

        // It keeps the light from the page below until it is high enough.
        canvas.DrawRect(place, Shade(Dusk * (1 - Lift)));
        var width = place.Width / Strips;
        var (x, height) = (place.Left, 0f);
        for (var strip = 0; strip < Strips; strip++)
        {
            var ahead = (strip + 0.5f) / Strips - 1;
            var angle = Math.Clamp(Lift * (1 + Bend) + Bend * ahead, 0, 1) * MathF.PI;
            var (step, scale) = (width * MathF.Cos(angle), 1 + Nearer * height / place.Width);
            DrawStrip(canvas, print, place, place.Left + strip * width, x, step, scale, MathF.Sin(angle));
            x += step;
            height += width * MathF.Sin(angle);
        }
    }

    static void DrawStrip(SKCanvas canvas, SKPicture print, SKRect place, float from, float x, float step, float scale, float steepness)
    {
        // Half a unit more, so that no light falls through between two strips.
        var tall = place.Height / 2 * scale;
        var strip = new SKRect(Math.Min(x, x + step) - 0.5f, place.MidY - tall, Math.Max(x, x + step) + 0.5f, place.MidY + tall);
        if (step > 0)
        {
            canvas.Save();
            canvas.ClipRect(strip);
            canvas.Translate(x, place.MidY);
            canvas.Scale(step * Strips / place.Width, scale);
            canvas.Translate(-from, -place.MidY);
            canvas.DrawPicture(print);
            canvas.Restore();
        }
        else canvas.DrawRect(strip, back);
        canvas.DrawRect(strip, Shade(Dusk * steepness));
    }

    static SKPaint Shade(float part)
    {
        shade.Color = new SKColor(0x2E, 0x1B, 0x2A).WithAlpha((byte)(255 * part));
        return shade;
    }
}

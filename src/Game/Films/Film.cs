/*
 * Draws a film's current picture centred and undistorted, as large as its place allows, or nothing
 * without one.
 */
using SkiaSharp;

namespace Hemline;

/// One picture of a film, seen whole.
public sealed class Film : Widget
{
    public SKImage? Frame { get; set => DrawAgain(ref field, value); }

    public override void Draw(SKCanvas canvas, SKRect place)
    {
        if (Frame == null) return;
        // The smaller ratio wins: 1920x1080 in 960x960 gives 0.5, so 960x540.
        var scale = Math.Min(place.Width / Frame.Width, place.Height / Frame.Height);
        var (width, height) = (Frame.Width * scale, Frame.Height * scale);
        Painter.DrawImage(canvas, Frame, SKRect.Create(place.MidX - width / 2, place.MidY - height / 2, width, height));
    }
}

/*
 * Draws the scene at its own size, lays the logo over it, and packs both into one WebP.
 */
using SkiaSharp;

namespace Hemline.ContentBuilding;

/// The title as one picture, with the game's name where the first window has it.
static class Cover
{
    const int Quality = 90, Top = 72, Width = 560, Height = 224;

    public static byte[] Draw(SourceFile place, SourceFile name)
    {
        using var scene = new SvgDrawing(place.Text);
        using var logo = new SvgDrawing(name.Text);
        using var surface = SKSurface.Create(new SKImageInfo((int)scene.Size.Width, (int)scene.Size.Height));
        scene.Draw(surface.Canvas);
        // The box is centred, and AspectFit keeps the logo's shape, so one scale does for both
        // directions: a logo of 400 by 400 becomes 224 by 224.
        var fitted = SKRect.Create((scene.Size.Width - Width) / 2, Top, Width, Height).AspectFit(logo.Size);
        surface.Canvas.Translate(fitted.Left, fitted.Top);
        surface.Canvas.Scale(fitted.Width / logo.Size.Width);
        logo.Draw(surface.Canvas);
        using var image = surface.Snapshot();
        using var file = image.Encode(SKEncodedImageFormat.Webp, Quality);
        return file.ToArray();
    }
}

using SkiaSharp;

namespace Hemline.ContentBuilding;

/// What is sold for money, as a file that any page can show.
static class Ware
{
    public static byte[] Draw(SourceFile icon)
    {
        using var drawing = new SvgDrawing(icon.Text);
        using var surface = SKSurface.Create(new SKImageInfo((int)drawing.Size.Width, (int)drawing.Size.Height));
        drawing.Draw(surface.Canvas);
        using var image = surface.Snapshot();
        using var file = image.Encode(SKEncodedImageFormat.Png, 100);
        return file.ToArray();
    }
}

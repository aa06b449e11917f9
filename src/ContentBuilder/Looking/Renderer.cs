using SkiaSharp;

namespace Hemline.ContentBuilding;

/// Draws SVG files as they are, for the tools of those who draw.
static class Renderer
{
    /// They share one canvas. The first may be a colour: the ground.
    public static void Save(string picture, int width, int height, string[] drawings) => File.WriteAllBytes(picture, Png(width, height, drawings));

    public static byte[] Png(int width, int height, params string[] drawings)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        foreach (var drawing in drawings)
        {
            if (drawing.StartsWith('#')) surface.Canvas.Clear(SKColor.Parse(drawing));
            else Draw(surface.Canvas, drawing, width, height);
        }
        return surface.Snapshot().Encode(SKEncodedImageFormat.Png, 90).ToArray();
    }

    static void Draw(SKCanvas canvas, string drawing, int width, int height)
    {
        using var svg = new SvgDrawing(File.ReadAllText(drawing));
        canvas.Save();
        canvas.Scale(Math.Min(width / svg.Size.Width, height / svg.Size.Height));
        svg.Draw(canvas);
        canvas.Restore();
    }
}

using SkiaSharp;

namespace Hemline;

/// A place behind everything else: planes that cover the whole widget and shift against one another, as if the player moved her head.
public sealed class Scene : Widget
{
    const double RoundSeconds = 19;

    /// Back to front. The light stays still.
    static readonly (string Name, float Shift)[] planes = [("far", 1), ("middle", 0.25f), ("near", -1), ("light", 0)];

    LoadedPicture[] shown = [];
    string? shownPath;
    bool hasPlanes;

    /// How far the farthest plane goes to either side, in units. At 0 nothing moves, and nothing is drawn again.
    public float Sway { get; set => Set(ref field, value); }

    /// Out of focus, for what stands before it.
    public bool Blurred { get; set => Set(ref field, value); }

    SKImage? soft;

    public override void Draw(SKCanvas canvas, SKRect place)
    {
        if (Path != shownPath) GoTo(Path);
        if (shown.Length == 0) return;
        if (Blurred)
        {
            // Few pixels, spread over the whole place again.
            canvas.DrawImage(soft ??= Small(place), place, new SKSamplingOptions(SKCubicResampler.Mitchell));
            return;
        }
        if (Sway > 0) Screen.IsOld = true;
        canvas.Save();
        canvas.ClipRect(place);
        DrawPlanes(canvas, place);
        canvas.Restore();
    }

    SKImage Small(SKRect place)
    {
        const float Scale = 1 / 16f;
        using var surface = SKSurface.Create(new SKImageInfo((int)(place.Width * Scale), (int)(place.Height * Scale)));
        surface.Canvas.Scale(Scale);
        DrawPlanes(surface.Canvas, place);
        return surface.Snapshot();
    }

    void DrawPlanes(SKCanvas canvas, SKRect place)
    {
        var round = Clock.Time / RoundSeconds * Math.Tau;
        var (x, y) = (Sway * (float)Math.Sin(round), Sway * 0.3f * (float)Math.Sin(round * 2));
        for (var i = 0; i < shown.Length; i++)
        {
            var shift = hasPlanes ? planes[i].Shift : 0;
            DrawPlane(canvas, place, shown[i], x * shift, y * shift);
        }
    }

    /// All at once, when the last plane is there. Until then the old place stays.
    void GoTo(string? path)
    {
        if (path == null)
        {
            (shown, shownPath) = ([], null);
            return;
        }
        var isWhole = PictureTemplate.GetData(path) != null;
        string[] wanted = isWhole ? [path] : [.. planes.Select(plane => $"{path}/{plane.Name}")];
        if (!Pictures.AreHere(wanted)) return;
        shown = [.. wanted.Select(plane => Pictures.Get(plane)!)];
        (shownPath, hasPlanes, soft) = (path, !isWhole, null);
    }

    /// Planes are trimmed, and soft ones are delivered smaller.
    static void DrawPlane(SKCanvas canvas, SKRect place, LoadedPicture plane, float x, float y)
    {
        var scale = Math.Max(place.Width / plane.Canvas.Width, place.Height / plane.Canvas.Height);
        var left = place.MidX + (plane.Corner.X - plane.Canvas.Width / 2) * scale + x;
        var top = place.MidY + (plane.Corner.Y - plane.Canvas.Height / 2) * scale + y;
        Painter.DrawImage(canvas, plane.Image, SKRect.Create(left, top, plane.Image.Width * scale, plane.Image.Height * scale));
    }
}

using SkiaSharp;

namespace Hemline;

/// What lies beside the game in a window of another shape, below the outer folds of a curtain.
public sealed class Folds : Widget
{
    /// So much of the curtain is shown again and again, in units: whole scallops.
    const float Repeated = 480;

    SKImage? outer;

    /// The curtain hides everything, and takes every touch.
    public override bool Catches(SKPoint finger) => true;

    public override void Draw(SKCanvas canvas, SKRect place) => Screen.Note(this, place);

    /// The folds meet their own reflection, so no seam is seen.
    public override void DrawAround(SKCanvas canvas, SKRect window)
    {
        if (Path == null || Pictures.Get(Path) is not { } curtain) return;
        outer ??= Cut(curtain.Image);
        var scale = Screen.Height / outer.Height;
        using var shader = outer.ToShader(SKShaderTileMode.Mirror, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear), SKMatrix.CreateScale(scale, scale));
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(window, paint);
    }

    static SKImage Cut(SKImage curtain)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)(Repeated * curtain.Height / Screen.Height), curtain.Height));
        surface.Canvas.DrawImage(curtain, SKRect.Create(curtain.Width, curtain.Height), new SKSamplingOptions(SKFilterMode.Nearest));
        return surface.Snapshot();
    }
}

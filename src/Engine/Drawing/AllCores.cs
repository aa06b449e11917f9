using System.Runtime.ExceptionServices;
using SkiaSharp;

namespace Hemline;

/// Draws large pictures with every core, while somebody waits for them.
static class AllCores
{
    /// A large picture, drawn in strips that lie one below the other.
    public static SKImage Draw(SKSizeI size, Action<SKCanvas> draw)
    {
        const int SmallestStrip = 200;
        var info = new SKImageInfo(size.Width, size.Height);
        using var pixels = SKData.Create(info.BytesSize);
        var height = Math.Max(SmallestStrip, (size.Height - 1) / Environment.ProcessorCount + 1);
        Share((size.Height - 1) / height + 1, strip =>
        {
            var top = strip * height;
            using var surface = SKSurface.Create(info.WithSize(size.Width, Math.Min(height, size.Height - top)), pixels.Data + top * info.RowBytes, info.RowBytes);
            surface.Canvas.Clear();
            surface.Canvas.Translate(0, -top);
            draw(surface.Canvas);
        });
        return SKImage.FromPixels(info, pixels, info.RowBytes);
    }

    /// The caller works, too. Who comes late, since the others are reading pictures, finds nothing left, and nobody waits for her.
    static void Share(int parts, Action<int> work)
    {
        var (begun, finished) = (0, new CountdownEvent(parts));
        ExceptionDispatchInfo? error = null;
        for (var helper = 1; helper < Math.Min(parts, Environment.ProcessorCount); helper++) ThreadPool.QueueUserWorkItem(_ => Work());
        Work();
        finished.Wait();
        error?.Throw();

        void Work()
        {
            for (int part; (part = Interlocked.Increment(ref begun) - 1) < parts; finished.Signal())
            {
                try
                {
                    work(part);
                }
                catch (Exception failed)
                {
                    error = ExceptionDispatchInfo.Capture(failed);
                }
            }
        }
    }

    /// Its size is rounded: a pixel that is half empty would be a seam.
    public static SKImage Shrink(SKImage whole, float scale) =>
        Draw(new(Math.Max(1, (int)MathF.Round(whole.Width * scale)), Math.Max(1, (int)MathF.Round(whole.Height * scale))), canvas =>
        {
            canvas.Scale(scale);
            Painter.DrawLarge(canvas, whole, SKRect.Create(whole.Width, whole.Height));
        });
}

using SkiaSharp;

namespace Hemline;

/// Reads a film one picture ahead of its time, beside the game.
public sealed class FilmReader : Scope
{
    readonly SKCodec? codec;
    readonly SKBitmap canvas = new();
    readonly double[] begins = [];
    int next;
    Task<SKImage?>? coming;
    SKImage? shown;

    public FilmReader(string file)
    {
        codec = SKCodec.Create(file);
        IsDamaged = codec is not { FrameCount: > 0 };
        if (codec == null || IsDamaged) return;
        canvas = new(codec.Info.Width, codec.Info.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        begins = new double[codec.FrameCount];
        for (var frame = 1; frame < begins.Length; frame++) begins[frame] = begins[frame - 1] + codec.FrameInfo[frame - 1].Duration / 1000.0;
        coming = Task.Run(Read);
    }

    /// No more pictures will come.
    public bool IsDamaged { get; private set; }

    /// What is seen at that time. It mustn't go back, and the picture before it is gone.
    public SKImage? At(double seconds)
    {
        while (coming != null && begins[next] <= seconds && (Loop.IsStepped || coming.IsCompleted))
        {
            if (coming.GetAwaiter().GetResult() is not { } picture)
            {
                (IsDamaged, coming) = (true, null);
                break;
            }
            shown?.Dispose();
            shown = picture;
            coming = ++next < begins.Length ? Task.Run(Read) : null;
        }
        return shown;
    }

    /// Each picture says only what differs from the one before.
    SKImage? Read()
    {
        var result = codec!.GetPixels(canvas.Info, canvas.GetPixels(), new SKCodecOptions(next, next - 1));
        if (result != SKCodecResult.Success)
        {
            Log.Warn($"The film can't be read beyond picture {next}: {result}");
            return null;
        }
        return SKImage.FromPixelCopy(canvas.PeekPixels());
    }

    /// What is being read still needs all of this.
    public override async void End()
    {
        base.End();
        if (coming != null) await coming;
        shown?.Dispose();
        canvas.Dispose();
        codec?.Dispose();
    }
}

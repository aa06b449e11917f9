using System.Buffers.Binary;
using SkiaSharp;

namespace Hemline.Tests;

/// The file in which Xvfb keeps what its screen shows: an X window dump.
public sealed class VirtualScreen(string file)
{
    const int Plain = 24;

    public static VirtualScreen OrSkip()
    {
        var file = Environment.GetEnvironmentVariable("HEMLINE_SCREEN");
        Assert.SkipWhen(file == null, "There is no virtual screen");
        return new(file);
    }

    /// The share of pixels that plainly differ from what should stand there. Edges are smoothed in other ways on a graphics card.
    public double Difference(SKImage drawn, int left, int top)
    {
        var dump = Read();
        // Its first field is its own length, and behind it stand the colours, 12 bytes each.
        int Field(int number) => BinaryPrimitives.ReadInt32BigEndian(dump.AsSpan(number * 4));
        var (pixels, bytesPerLine) = (Field(0) + Field(19) * 12, Field(12));
        using var wanted = drawn.PeekPixels();
        var colours = wanted.GetPixelSpan();
        var different = 0;
        for (var y = 0; y < drawn.Height; y++)
            for (var x = 0; x < drawn.Width; x++)
            {
                var seen = dump.AsSpan(pixels + (top + y) * bytesPerLine + (left + x) * 4, 3);
                var should = colours.Slice(y * wanted.RowBytes + x * 4, 3);
                if (Math.Abs(seen[0] - should[0]) > Plain || Math.Abs(seen[1] - should[1]) > Plain || Math.Abs(seen[2] - should[2]) > Plain) different++;
            }
        return (double)different / (drawn.Width * drawn.Height);
    }

    byte[] Read()
    {
        using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        var dump = new byte[stream.Length];
        stream.ReadExactly(dump);
        return dump;
    }
}

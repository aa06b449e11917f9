using System.Buffers.Binary;
using SkiaSharp;

namespace Hemline.Tests;

/// In a real window. They need a virtual screen that lies in a file; .ci/run starts them with one.
public sealed class NativeWindowTests : PlayedGame
{
    static readonly string? screen = Environment.GetEnvironmentVariable("HEMLINE_SCREEN");

    [Fact]
    public void The_window_shows_what_is_drawn_without_one()
    {
        Assert.SkipWhen(screen == null, "There is no virtual screen");
        using var window = new NativeWindow((int)Screen.Width, (int)Screen.Height);
        Shot(Path.GetTempFileName());
        using var drawn = Screen.Render();
        Screen.Draw(window.Canvas);
        window.Show();
        // The screen gets the picture a little later.
        var difference = 1.0;
        for (var attempt = 0; attempt < 50 && difference > 0.005; attempt++)
        {
            Thread.Sleep(100);
            difference = Difference(drawn, ReadScreen());
        }
        Assert.InRange(difference, 0, 0.005);
    }

    /// The share of pixels that differ plainly. Edges are smoothed in other ways on a graphics card.
    static double Difference(SKImage drawn, ReadOnlySpan<uint> seen)
    {
        using var pixels = drawn.PeekPixels();
        var wanted = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan());
        Assert.Equal(wanted.Length, seen.Length);
        var different = 0;
        for (var i = 0; i < wanted.Length; i++)
            for (var shift = 0; shift < 24; shift += 8)
                if (Math.Abs((int)(wanted[i] >> shift & 255) - (int)(seen[i] >> shift & 255)) > 24)
                {
                    different++;
                    break;
                }
        return (double)different / wanted.Length;
    }

    /// An X window dump: its own length, then where pixels begin after the colours; 12 bytes for each of these.
    static uint[] ReadScreen()
    {
        using var file = new FileStream(screen!, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        var dump = new byte[file.Length];
        file.ReadExactly(dump);
        int Field(int number) => BinaryPrimitives.ReadInt32BigEndian(dump.AsSpan(number * 4));
        var (length, width, height, bytesPerLine, colours) = (Field(0), Field(4), Field(5), Field(12), Field(19));
        var pixels = new uint[width * height];
        for (var y = 0; y < height; y++)
            Buffer.BlockCopy(dump, length + colours * 12 + y * bytesPerLine, pixels, y * width * 4, width * 4);
        return pixels;
    }
}

using System.Buffers.Binary;

namespace Hemline;

/// A large picture is delivered in strips from top to bottom, so that all cores can read it. Each is a WebP of its own, and they
/// follow one another in one file.
public static class PictureStrips
{
    /// Before what a file says about its own length, and including that.
    const int Head = 8;

    /// What ends too soon is left for whoever reads it to complain about.
    public static List<(int Start, int Length)> In(ReadOnlySpan<byte> file)
    {
        var strips = new List<(int, int)>();
        for (var start = 0; start < file.Length;)
        {
            var left = file.Length - start;
            var length = left < Head ? left : (int)Math.Min(left, Head + (long)BinaryPrimitives.ReadUInt32LittleEndian(file[(start + Head / 2)..]));
            strips.Add((start, length));
            start += length;
        }
        return strips;
    }
}

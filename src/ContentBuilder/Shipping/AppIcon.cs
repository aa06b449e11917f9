/*
 * Renders one drawing at fixed sizes through Renderer and packs the PNGs into an icon file. Save
 * picks the format by the file's ending: .icns goes to WriteForMac, anything else to
 * WriteForWindows. Both render all pictures before they write, because the lengths stand ahead of
 * the data.
 */
using System.Buffers.Binary;
using System.Text;

namespace Hemline.ContentBuilding;

/// The program's icon as the systems want it: pictures of several sizes in one file, for Windows (.ico) or macOS (.icns).
static class AppIcon
{
    /// macOS has a name for each size.
    static readonly (int Size, string Name)[] forMac = [(128, "ic07"), (256, "ic08"), (512, "ic09"), (1024, "ic10")];
    static readonly int[] forWindows = [16, 24, 32, 48, 256];

    public static void Save(string file, string drawing)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var icon = new BinaryWriter(File.Create(file));
        if (file.EndsWith(".icns", StringComparison.Ordinal)) WriteForMac(icon, drawing);
        else WriteForWindows(icon, drawing);
    }

    static void WriteForWindows(BinaryWriter icon, string drawing)
    {
        const int Header = 6, Entry = 16;
        const short Icon = 1, Planes = 1, BitsOfPixel = 32;
        byte[][] pictures = [.. forWindows.Select(size => Renderer.Png(size, size, drawing))];
        // The type of each value decides how many bytes are written, so the casts and short
        // constants keep the header at 6 bytes and an entry at 16.
        icon.Write((short)0);
        icon.Write(Icon);
        icon.Write((short)pictures.Length);
        // The first of five pictures begins at 6 + 16 * 5 = 86. Each entry moves this on by its
        // picture's length, so the pictures must follow in the same order without gaps.
        var place = Header + Entry * pictures.Length;
        foreach (var (number, picture) in pictures.Index())
        {
            // 256 doesn't fit into a byte and is written as 0.
            icon.Write((byte)forWindows[number]);
            icon.Write((byte)forWindows[number]);
            icon.Write((short)0);
            icon.Write(Planes);
            icon.Write(BitsOfPixel);
            icon.Write(picture.Length);
            icon.Write(place);
            place += picture.Length;
        }
        foreach (var picture in pictures) icon.Write(picture);
    }

    static void WriteForMac(BinaryWriter icon, string drawing)
    {
        const int Header = 8;
        byte[][] pictures = [.. forMac.Select(size => Renderer.Png(size.Size, size.Size, drawing))];
        // WriteHeader adds the file's own header: pictures of 100 and 200 bytes give 108 + 208
        // here and 324 in the file.
        WriteHeader("icns", pictures.Sum(picture => Header + picture.Length));
        foreach (var ((_, name), picture) in forMac.Zip(pictures))
        {
            WriteHeader(name, picture.Length);
            icon.Write(picture);
        }

        void WriteHeader(string name, int length)
        {
            icon.Write(Encoding.ASCII.GetBytes(name));
            // BinaryWriter puts the low byte first, this format the high one.
            icon.Write(BinaryPrimitives.ReverseEndianness(Header + length));
        }
    }
}

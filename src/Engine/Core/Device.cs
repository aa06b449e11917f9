using System.Runtime.InteropServices;

namespace Hemline;

/// The machine that the game runs on.
public static class Device
{
    /// Everything that the game keeps lies in here. Tours and tests begin with an empty folder of their own.
    public static string Folder { get; set; } = House.Data;

    public static Clipboard Clipboard { get; set; } = new();

    /// Two letters, as the player's system names it. Empty if it doesn't.
    public static string Country { get; set; } = "";

    /// Writes what the game can do without. On a full disk, or where nothing may be written, it goes on with what it knows.
    public static void Keep(string file, byte[] bytes, bool isSecret = false)
    {
        try
        {
            Files.Write(file, bytes, isSecret);
        }
        catch (Exception error) when (Files.IsOfTheDisk(error))
        {
            Log.Warn($"{file} can't be saved: {error.Message}");
        }
    }

    /// On Linux the memory of pictures otherwise stays with the game after they are gone. An icon has 147 KB.
    /// To get so much anew for each costs time, which a game without a window, soon over, had better save.
    internal static void GiveBackLargeBlocks()
    {
        const int SmallestMappedBlock = -3, MostFreeAtTheTop = -1;
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = mallopt(SmallestMappedBlock, 128 << 10);
            // What each frame needs isn't given back after each frame.
            _ = mallopt(MostFreeAtTheTop, 16 << 20);
        }
        catch (EntryPointNotFoundException)
        {
            // Other C libraries do it by themselves.
        }
    }

    [DllImport("libc")]
    static extern int mallopt(int what, int value);
}

/// What was copied last. A game without a window has a clipboard of its own.
public class Clipboard
{
    public virtual string Text { get; set; } = "";

    /// A picture as PNG, to be pasted into something else. Empty if there is none.
    public virtual byte[] Picture { get; set; } = [];
}

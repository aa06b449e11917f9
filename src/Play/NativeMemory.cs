using System.Runtime.InteropServices;

namespace Hemline;

/// On Linux, what large pictures have freed stays with the process unless it is asked for in pages of its own.
static partial class NativeMemory
{
    const int MmapThreshold = -3, LargePicture = 1_000_000;

    public static void ReturnLargePictures()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = mallopt(MmapThreshold, LargePicture);
        }
        catch (EntryPointNotFoundException)
        {
            // Another C library, with other habits.
        }
    }

    [LibraryImport("libc")]
    private static partial int mallopt(int parameter, int value);
}

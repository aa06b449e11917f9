namespace Hemline;

/// Folders for what a run writes and nobody needs afterwards. They go when it ends.
public static class Scratch
{
    static readonly string root = Directory.CreateTempSubdirectory("hemline-").FullName;
    static int count;

    static Scratch() => AppDomain.CurrentDomain.ProcessExit += (_, _) => Clear();

    public static void Clear()
    {
        try
        {
            Directory.Delete(root, recursive: true);
        }
        catch (Exception error) when (Files.IsOfTheDisk(error))
        {
            // Windows keeps what is still open.
        }
    }

    public static string Folder() => Directory.CreateDirectory(Path.Combine(root, $"{Interlocked.Increment(ref count)}")).FullName;
}

namespace Hemline;

/// What happens is written to the console and to a file in the device's folder, which never grows beyond two of them.
/// Nothing that only the player may know belongs here: no sign-in, no code, no name.
public static class Log
{
    const long LongestFile = 1 << 20;

    static readonly Lock writing = new();
    static string? file;

    /// From here on a file is written, too.
    public static void Open(string folder)
    {
        file = Path.Combine(folder, "hemline.log");
        Write("", $"version {ServerInfo.Build} started");
    }

    public static void Info(string what) => Write("", what);
    public static void Warn(string what) => Write("warning: ", what);
    public static void Error(string what) => Write("error: ", what);

    static void Write(string kind, string what)
    {
        lock (writing)
        {
            if (kind != "") Console.Error.WriteLine(kind + what);
            if (file == null) return;
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(file)!);
                if (new FileInfo(file) is { Exists: true, Length: > LongestFile }) File.Move(file, file + ".old", overwrite: true);
                File.AppendAllText(file, $"{DateTime.Now:yyyy-MM-dd HH:mm:ss} {kind}{what}\n");
            }
            catch (Exception error) when (Files.IsOfTheDisk(error))
            {
                // On a full disk, or where nothing may be written, the game goes on without it.
                file = null;
            }
        }
    }
}

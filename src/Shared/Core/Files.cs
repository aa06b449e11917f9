namespace Hemline;

public static class Files
{
    const UnixFileMode ForItsOwner = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// The disk is full or broken, or nothing may be read or written there.
    public static bool IsOfTheDisk(Exception error) => error is IOException or UnauthorizedAccessException;

    /// So often a file is asked for that a virus scanner or a backup holds.
    const int Tries = 50;

    /// Between two tries. Tests needn't wait.
    public static Action Pause { get; set; } = static () => Thread.Sleep(100);

    /// What lies there, or null if nothing does. Whoever took a file that can't be read for none would write over it.
    public static T? Read<T>(string path, Func<string, T> read) where T : class
    {
        for (var tries = 1; ; tries++)
        {
            try
            {
                // Whether it is there can't be asked first: for a folder that can't be looked at, the answer is no.
                return read(path);
            }
            catch (Exception error) when (error is FileNotFoundException or DirectoryNotFoundException)
            {
                return null;
            }
            catch (Exception error) when (IsOfTheDisk(error) && tries < Tries)
            {
                Pause();
            }
        }
    }

    /// Whether it was written within that time. A clock that was ahead can't say.
    public static bool IsYounger(string path, TimeSpan age) => DateTime.UtcNow - File.GetLastWriteTimeUtc(path) is var passed && passed >= TimeSpan.Zero && passed < age;

    /// Beside the old file, then in its place: nobody ever reads half a file, and a secret one only its owner. Several may write it at once, from several machines.
    public static void Write(string path, byte[] bytes, bool isSecret = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var beside = $"{path}.{Guid.NewGuid():N}.new";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (isSecret) DeleteLeftovers(path);
        if (isSecret && !OperatingSystem.IsWindows()) options.UnixCreateMode = ForItsOwner;
        try
        {
            using (var file = new FileStream(beside, options))
            {
                file.Write(bytes);
                // What can't be made again must lie on the disk before it takes the old one's place: the power may fail.
                if (isSecret) file.Flush(flushToDisk: true);
            }
            File.Move(beside, path, overwrite: true);
        }
        catch (Exception error) when (IsOfTheDisk(error))
        {
            // On a full disk, half a file would only take more of it.
            Delete(beside);
            throw;
        }
    }

    /// Makes an empty one if there is none. On Windows the folder keeps others out.
    public static void KeepSecret(string path)
    {
        if (OperatingSystem.IsWindows()) return;
        try
        {
            if (File.Exists(path)) File.SetUnixFileMode(path, ForItsOwner);
            else new FileStream(path, new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write, UnixCreateMode = ForItsOwner }).Dispose();
        }
        catch (Exception error) when (IsOfTheDisk(error))
        {
            // It belongs to somebody else, who has decided who reads it.
        }
    }

    /// Of programs that were killed while they wrote.
    static void DeleteLeftovers(string path)
    {
        foreach (var left in Directory.EnumerateFiles(Path.GetDirectoryName(path)!, Path.GetFileName(path) + ".*.new"))
            if (File.GetLastWriteTimeUtc(left) < DateTime.UtcNow.AddMinutes(-1)) Delete(left);
    }

    /// Whoever is told must keep the answer. The system gives a user only so many of these: where other programs have used them up, it is null, and what is saved is seen after the next start.
    public static FileSystemWatcher? Watch(string folder, string which, bool andBelow, Action changed)
    {
        var watcher = new FileSystemWatcher(folder, which) { IncludeSubdirectories = andBelow };
        watcher.Changed += (_, _) => changed();
        watcher.Created += (_, _) => changed();
        // Many programs write a new file and give it the old name.
        watcher.Renamed += (_, _) => changed();
        watcher.Deleted += (_, _) => changed();
        try
        {
            watcher.EnableRaisingEvents = true;
            return watcher;
        }
        catch (IOException error)
        {
            Console.Error.WriteLine($"Changes in {folder} are seen after the next start: {error.Message}");
            watcher.Dispose();
            return null;
        }
    }

    public static void Delete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception error) when (IsOfTheDisk(error))
        {
            // Somebody is reading it. Whoever tidies up next will try again.
        }
    }
}

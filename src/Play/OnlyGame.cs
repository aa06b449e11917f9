namespace Hemline;

/// One game at a time has the player's folder. Each writes the whole of what it remembers, so a second one would lose her account.
public static class OnlyGame
{
    /// So long may one that is closing take to save everything.
    const int MostSeconds = 30;
    const int MillisecondsBetweenLooks = 500;

    /// The system lets go of it when this program ends, whichever way.
    static FileStream? hold;
    static long nextLook;

    static string Lock => Path.Combine(Device.Folder, "playing");

    /// Whoever starts the game again leaves it for the first one, which takes it away.
    static string Call => Lock + ".again";

    /// False if another is open, which has come to the front by now.
    public static bool Begin()
    {
        // One that was left over. After the lock is taken, it could be that of a start in the same moment.
        Files.Delete(Call);
        if (TryLock()) return true;
        Device.Keep(Call, []);
        for (var end = Environment.TickCount64 + MostSeconds * 1000; !TryLock(); Thread.Sleep(MillisecondsBetweenLooks / 5))
        {
            if (!File.Exists(Call)) return false;
            if (Environment.TickCount64 > end) throw new InvalidOperationException("Hemline is open already, but doesn't answer.");
        }
        Files.Delete(Call);
        return true;
    }

    /// Whether somebody has started the game again since the last look.
    public static bool IsCalled()
    {
        if (hold == null || Environment.TickCount64 < nextLook) return false;
        nextLook = Environment.TickCount64 + MillisecondsBetweenLooks;
        if (!File.Exists(Call)) return false;
        Files.Delete(Call);
        return true;
    }

    /// Where nothing can be written, nothing can be lost either.
    static bool TryLock()
    {
        try
        {
            Directory.CreateDirectory(Device.Folder);
            hold = new(Lock, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
        }
        catch (IOException) when (File.Exists(Lock))
        {
            return false;
        }
        catch (Exception error) when (Files.IsOfTheDisk(error))
        {
            Log.Warn($"{Lock} can't be made: {error.Message}");
        }
        return true;
    }
}

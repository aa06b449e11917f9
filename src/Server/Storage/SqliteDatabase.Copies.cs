using Microsoft.Data.Sqlite;

namespace Hemline.GameServer;

/// A file can be damaged or lost by what nobody here can help. So a copy of each day lies beside it, and takes its place when it must.
public sealed partial class SqliteDatabase
{
    const int Damaged = 11, NoDatabase = 26;

    /// A larger one would keep its players waiting.
    const int LargestChecked = 64 << 20;

    static readonly TimeSpan day = TimeSpan.FromDays(1);

    readonly Lock copying = new();

    string Copy => file + ".copy";

    bool IsSound()
    {
        try
        {
            if (File.Exists(Copy) && IsEmpty()) return false;
            Prepare();
            using var line = Take();
            return new FileInfo(file).Length > LargestChecked || line.Read("PRAGMA quick_check(1)", [], row => row.GetString(0)) is ["ok"];
        }
        catch (SqliteException error) when (error.SqliteErrorCode is Damaged or NoDatabase)
        {
            return false;
        }
    }

    /// Left so, it would take the place of the copy, too.
    bool IsEmpty()
    {
        if (new FileInfo(file) is not { Exists: true, Length: > 0 }) return true;
        using var line = Take();
        return line.Read("SELECT name FROM sqlite_master LIMIT 1", [], row => row.GetString(0)) is [];
    }

    /// What is damaged is kept, for whoever knows how to mend it.
    void TakeCopy()
    {
        Console.Error.WriteLine($"{file} is damaged or gone. From now on {(File.Exists(Copy) ? $"the copy of {File.GetLastWriteTime(Copy)}" : "a new one")} is used.");
        CloseLines();
        foreach (var part in (string[])["", "-wal", "-shm"])
            if (File.Exists(file + part)) File.Move(file + part, $"{file}.damaged{part}", overwrite: true);
        if (File.Exists(Copy)) File.Copy(Copy, file);
        Files.KeepSecret(file);
    }

    /// Once a day. It takes its time, and others go on meanwhile.
    public override void KeepCopy() => KeepCopy(day);

    void KeepCopy(TimeSpan age)
    {
        using var _ = copying.EnterScope();
        if (Files.IsYounger(Copy, age)) return;
        try
        {
            File.Delete(Copy + ".new");
            Files.KeepSecret(Copy + ".new");
            using (var line = Take()) line.Execute("VACUUM INTO @p0", Copy + ".new");
            File.Move(Copy + ".new", Copy, overwrite: true);
        }
        catch (Exception error) when (error is SqliteException || Files.IsOfTheDisk(error))
        {
            // Half a copy would keep the last of a full disk from the players.
            Files.Delete(Copy + ".new");
            Console.Error.WriteLine($"{file} can't be copied: {error.Message}");
        }
    }
}

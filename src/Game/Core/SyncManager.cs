namespace Hemline;

/// Turns the flags of a heartbeat into events. Whoever listens fetches what has changed.
public static class SyncManager
{
    static readonly SortedDictionary<ulong, Event> events = [];

    /// Fired when the server has raised that flag.
    public static Event On(ulong flag) =>
        events.TryGetValue(flag, out var known) ? known : events[flag] = new($"SyncManager.{flag}");

    /// What is asked for now, nobody waits for: touches get through.
    public static bool IsTelling { get; private set; }

    public static void Update(ulong flags)
    {
        if (flags != 0) Log.Info($"something new: {flags}");
        IsTelling = true;
        foreach (var (flag, what) in events.ToArray())
            if ((flags & flag) != 0) what.Fire();
        IsTelling = false;
    }
}

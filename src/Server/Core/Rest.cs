using System.Collections.Concurrent;

namespace Hemline.GameServer;

/// For whom nothing is going on, and until when: her heartbeats leave the modules alone. A server that starts anew looks after everybody.
public sealed class Rest
{
    /// By then it notices what others have done to the world, and changed tables.
    public const ulong Longest = 60;

    readonly ConcurrentDictionary<string, ulong> ends = new();
    ulong cleared;

    /// None that began under a clock that was ahead.
    public bool Lasts(string player, ulong now) => ends.TryGetValue(player, out var end) && now < end && end <= now + Longest;
    public void End(string player) => ends.TryRemove(player, out _);

    public void Begin(string player, ulong now, ulong end)
    {
        ends[player] = end;
        ForgetWhoLeft(now);
    }

    /// Or a server that runs for months would know everybody who has ever played.
    void ForgetWhoLeft(ulong now)
    {
        var last = Interlocked.Read(ref cleared);
        // A clock that has been set back begins anew.
        if (last <= now && now < last + Longest || Interlocked.CompareExchange(ref cleared, now, last) != last) return;
        foreach (var rest in ends)
            if (!Lasts(rest.Key, now)) ends.TryRemove(rest);
    }
}

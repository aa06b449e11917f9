namespace Hemline.GameServer;

/// What activities have paid a player for, so that they pay once. Each kind of goal keeps its own.
public abstract class ActivityPayments
{
    /// By the number of the activity.
    public Dictionary<int, int[]> All { get; set; } = [];

    /// How many the client knows to be claimable.
    public int Told { get; set; }

    public int[] Of(int activity) => All.GetValueOrDefault(activity, []);

    public void Add(int activity, int[] done)
    {
        if (done.Length == 0) throw new Refused(ErrorCode.NothingToClaim);
        All[activity] = [.. Of(activity), .. done];
    }

    /// Her client hears when another one is done.
    public void Tell(Account player, int waiting, ulong flag)
    {
        if (waiting == Told) return;
        Told = waiting;
        player.Notify(flag);
    }
}

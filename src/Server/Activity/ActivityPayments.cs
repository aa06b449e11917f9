namespace Hemline.GameServer;

/// What activities have paid a player for, so that they pay once. Each kind of goal keeps its own.
public abstract class ActivityPayments
{
    /// By the number of the activity.
    public Dictionary<int, int[]> All { get; set; } = [];

    /// Activities that are over and owe her nothing more.
    public HashSet<int> Settled { get; set; } = [];

    /// How many the client knows to be claimable.
    public int Told { get; set; }

    public int[] Of(int activity) => All.GetValueOrDefault(activity, []);

    public void Add(int activity, int[] done)
    {
        if (done.Length == 0) throw new Refused(ErrorCode.NothingToClaim);
        All[activity] = [.. Of(activity), .. done];
    }

    /// Once it is over, what she has earned there and never fetched comes by mail. Whoever hadn't heard of it gets nothing, as while it ran; only what comes with a payment is hers all the same.
    public void Settle(Account player, World world, ActivityType type, string letter, Func<ActivityMainData, (int Id, TemplateIDCount[] Items)[]> waiting)
    {
        // A clock that was ahead may have settled one too early.
        Settled.RemoveWhere(id => world.Now < ActivityMainTemplate.GetData(id)?.LastEnd);
        foreach (var activity in ActivityMainTemplate.Of(type).Where(activity => activity.LastEnd <= world.Now))
        {
            if (!Settled.Add(activity.ID) || type != ActivityType.TotalPay && !player.HasHeardOf(activity) || waiting(activity) is not { Length: > 0 } left) continue;
            Add(activity.ID, [.. left.Select(one => one.Id)]);
            Post.Send(world, player, letter, "", Post.Bundle(left.SelectMany(one => one.Items)));
        }
    }

    /// Her client hears when another one is done.
    public void Tell(Account player, int waiting, ulong flag)
    {
        if (waiting == Told) return;
        Told = waiting;
        player.Notify(flag);
    }
}

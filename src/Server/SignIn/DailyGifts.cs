namespace Hemline.GameServer;

/// What the town has given a player, day by day.
public sealed class DailyGifts
{
    public int Count { get; set; }

    /// Of this page, those that she had missed and paid for.
    public int Bought { get; set; }

    /// On which the last one was handed out.
    public long LastDay { get; set; }

    internal Dailycheckin Tell(Account player, ulong now) => new(
        Count, StatusAfter(LastDay, now), Bought, Dailycheckin.MostReSigns,
        SignInTemplate.PageAfter(Count).ReSignCost, DaysInTown(player, now));

    /// A clock that was ahead can have brought her tomorrow's already. It can't keep the others from her.
    internal static int StatusAfter(long lastDay, ulong now) => lastDay - Calendar.Today(now) is 0 or 1 ? Dailycheckin.Taken : Dailycheckin.Waiting;

    /// Today included. On her first morning nobody has moved in yet.
    static int DaysInTown(Account player, ulong now) =>
        (int)(Calendar.Today(now) - Calendar.Today(player.Get<Heroines>().All.Values.Select(heroine => heroine.Birthday).DefaultIfEmpty(now).Min())) + 1;
}

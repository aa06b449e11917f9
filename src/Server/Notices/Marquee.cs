namespace Hemline.GameServer;

public sealed partial class HandlerModule
{
    public SystemNoticeGetData[] marqueeinfo() =>
        [.. from row in Marquee.At(world.Now) where row.IsForDay(player.Get<Letterbox>().DayAt(world.Now)) select new SystemNoticeGetData(row.Text, row.Interval, row.ShowTime, row.Times.Start, row.Times.End)];
}

static class Marquee
{
    /// What runs now or will.
    public static MarqueeData[] At(ulong now) => [.. MarqueeTemplate.All.Where(row => now < row.Times.End)];

    /// Another number every day, and whenever something else is to be announced, so that clients fetch it; null while there is nothing.
    /// All servers of a town say the same, or every heartbeat would bring the news again. .NET's own hashes differ between them.
    public static int? VersionAt(ulong now) =>
        At(now) is { Length: > 0 and var left } ? Convert.ToInt32(Letter.Md5($"{Calendar.Today(now)} {left} {MarqueeTemplate.Digest}")[..8], 16) : null;
}

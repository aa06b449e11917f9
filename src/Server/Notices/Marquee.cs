namespace Hemline.GameServer;

public sealed partial class HandlerModule
{
    public SystemNoticeGetData[] marqueeinfo() =>
        [.. from row in Marquee.At(world.Now) where row.IsForDay(player.Get<Letterbox>().DayAt(world.Now)) select new SystemNoticeGetData(row.Text, row.Interval, row.ShowTime, row.StartTime, row.EndTime)];
}

static class Marquee
{
    /// What runs now or will.
    public static MarqueeData[] At(ulong now) => [.. MarqueeTemplate.All.Where(row => now < row.EndTime)];

    /// Another number every day, and whenever something else is to be announced, so that clients fetch it; null while there is nothing.
    public static int? VersionAt(ulong now)
    {
        var notices = At(now);
        var version = new HashCode();
        version.Add(Calendar.Today(now));
        foreach (var notice in notices) version.Add(notice);
        return notices.Length == 0 ? null : version.ToHashCode();
    }
}

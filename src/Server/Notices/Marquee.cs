namespace Hemline.GameServer;

public sealed partial class HandlerModule
{
    public SystemNoticeGetData[] marqueeinfo() => Marquee.At(world.Now);
}

static class Marquee
{
    /// What runs now or will.
    public static SystemNoticeGetData[] At(ulong now) =>
        [.. from row in MarqueeTemplate.All where now < row.EndTime select new SystemNoticeGetData(row.Text, row.Interval, row.ShowTime, row.StartTime, row.EndTime)];

    /// Another number whenever something else is to be announced, so that clients fetch it; null while there is nothing.
    public static int? VersionAt(ulong now)
    {
        var notices = At(now);
        var version = new HashCode();
        foreach (var notice in notices) version.Add(notice);
        return notices.Length == 0 ? null : version.ToHashCode();
    }
}

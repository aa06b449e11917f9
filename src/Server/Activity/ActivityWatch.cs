namespace Hemline.GameServer;

/// Her client hears when something has begun or ended.
public sealed class ActivityWatch(Account player, World world) : ILogin, IHeartbeat
{
    static IEnumerable<ulong> Borders => ActivityMainTemplate.All.SelectMany(activity =>
        new[] { activity.StartTime, activity.EndTime, activity.LastEnd, activity.BannerStartTime, activity.BannerEndTime });

    ulong Latest => Borders.Where(time => time <= world.Now).DefaultIfEmpty().Max();

    public void LogIn(LoginResponseData_Player login) => player.Get<ActivitiesTold>().Latest = Latest;

    public void Beat()
    {
        player.BeatAt(Borders.Where(time => time > world.Now).DefaultIfEmpty(ulong.MaxValue).Min());
        var told = player.Get<ActivitiesTold>();
        if (told.Latest == Latest) return;
        told.Latest = Latest;
        player.Notify(SyncFlag.Activity);
    }
}

public sealed class ActivitiesTold
{
    public ulong Latest { get; set; }
}

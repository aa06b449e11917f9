/*
 * Compares the latest activity border passed with the one stored for the player, and notifies her
 * client only when it has moved.
 */
namespace Hemline.GameServer;

/// Her client hears when something has begun or ended.
public sealed class ActivityWatch(Account player, World world) : ILogin, IHeartbeat
{
    /// <summary>
    /// Logging in stores the border without notifying, so the next beat stays silent unless another
    /// border has passed.
    /// </summary>
    public void LogIn(LoginResponseData_Player login) => player.Get<ActivitiesTold>().Latest = ActivityMainTemplate.BordersAt(world.Now).Last;

    public void Beat()
    {
        var (last, next) = ActivityMainTemplate.BordersAt(world.Now);
        player.BeatAt(next);
        var told = player.Get<ActivitiesTold>();
        if (told.Latest == last) return;
        told.Latest = last;
        player.Notify(SyncFlag.Activity);
    }
}

public sealed class ActivitiesTold
{
    public ulong Latest { get; set; }
}

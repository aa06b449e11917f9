namespace Hemline.GameServer;

/// Her client hears at midnight that the next gifts wait.
public sealed class GiftWatch(Account player, World world) : ILogin, IChanges, IHeartbeat
{
    readonly DailyGifts gifts = player.Get<DailyGifts>();

    public void LogIn(LoginResponseData_Player login)
    {
        gifts.ToldDay = Calendar.Today(world.Now);
        (login.dailycheckin, login.activitycheckin) = (gifts.Tell(player, world.Now), player.Get<ActivityVisits>().Tell(world.Now));
    }

    public void Tell(UpdatePlayer_Data changes) =>
        (changes.dailycheckin, changes.activitycheckin) = (gifts.Tell(player, world.Now), player.Get<ActivityVisits>().Tell(world.Now));

    public void Beat()
    {
        player.BeatAt(Calendar.Tomorrow(world.Now));
        var today = Calendar.Today(world.Now);
        if (gifts.ToldDay == today) return;
        gifts.ToldDay = today;
        player.Tell<GiftWatch>();
    }
}

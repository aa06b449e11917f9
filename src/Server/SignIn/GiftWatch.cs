/*
 * Puts the state of the daily gifts and of the activity visits into the login reply and into later
 * updates, which the check-in calls ask for through player.Tell.
 */
namespace Hemline.GameServer;

/// Which gifts wait for her, as her client knows it.
public sealed class GiftWatch(Account player, World world) : ILogin, IChanges
{
    readonly DailyGifts gifts = player.Get<DailyGifts>();

    public void LogIn(LoginResponseData_Player login) =>
        (login.dailycheckin, login.activitycheckin) = (gifts.Tell(player, world.Now), player.Get<ActivityVisits>().Tell(world.Now));

    public void Tell(UpdatePlayer_Data changes) =>
        (changes.dailycheckin, changes.activitycheckin) = (gifts.Tell(player, world.Now), player.Get<ActivityVisits>().Tell(world.Now));
}

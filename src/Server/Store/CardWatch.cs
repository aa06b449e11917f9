namespace Hemline.GameServer;

/// Her client hears when a card has ended, since her cup is smaller from then on.
public sealed class CardWatch(Account player, World world) : ILogin, IChanges, IHeartbeat
{
    public void LogIn(LoginResponseData_Player login) => login.vipcard = player.Get<Cards>().Tell(world.Now);

    public void Tell(UpdatePlayer_Data changes) => changes.vipcard = player.Get<Cards>().Tell(world.Now);

    public void Beat()
    {
        var cards = player.Get<Cards>().All;
        foreach (var (id, card) in cards.Where(card => !card.Value.IsOver).ToArray())
        {
            if (world.Now < card.EndTime)
            {
                player.BeatAt(card.EndTime);
                continue;
            }
            cards[id] = card with { IsOver = true };
            player.Notify(SyncFlag.VIPCard);
        }
    }
}

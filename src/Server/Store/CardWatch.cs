namespace Hemline.GameServer;

/// Her client hears when a card has ended, since her cup is smaller from then on.
public sealed class CardWatch(Account player, World world) : ILogin, IChanges, IHeartbeat
{
    public void LogIn(LoginResponseData_Player login) => login.vipcard = player.Get<Cards>().Tell(world.Now);

    public void Tell(UpdatePlayer_Data changes) => changes.vipcard = player.Get<Cards>().Tell(world.Now);

    public void Beat()
    {
        var cards = player.Get<Cards>().All;
        foreach (var (id, card) in cards.ToArray())
        {
            var isOver = card.EndTime <= world.Now;
            if (!isOver) player.BeatAt(card.EndTime);
            if (isOver == card.IsOver) continue;
            cards[id] = card with { IsOver = isOver };
            player.Notify(SyncFlag.VIPCard);
        }
    }
}

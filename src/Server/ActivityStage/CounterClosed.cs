namespace Hemline.GameServer;

/// Once the counter of an event has closed, what is left of its currency comes back as brass: nobody carries about what is good for nothing.
public sealed class CounterClosed(Account player, World world) : IHeartbeat
{
    const int BrassForEach = 5;

    public void Beat()
    {
        foreach (var activity in ActivityMainTemplate.All.Where(activity => activity.Type is ActivityType.Stage or ActivityType.ActivityLottery))
        {
            if (world.Now < activity.LastEnd) player.BeatAt(activity.LastEnd);
            else if (player.Count(activity.CollectTemplateID) is > 0 and var left)
            {
                player.Pay(activity.CollectTemplateID, left);
                Post.Send(world, player, "ActivityStage.Over", $"{left}", new TemplateIDCount(ItemID.Gold, (int)left * BrassForEach));
            }
        }
    }
}

namespace Hemline.GameServer;

/// Once the last counter that takes an event's currency has closed, what is left of it comes back as brass: nobody carries about what is good for nothing.
public sealed class CounterClosed(Account player, World world) : IHeartbeat
{
    const int BrassForEach = 5;

    public void Beat()
    {
        foreach (var counters in ActivityMainTemplate.All.Where(activity => activity.CollectTemplateID > 0).GroupBy(activity => activity.CollectTemplateID))
        {
            var end = counters.Max(activity => activity.LastEnd);
            if (world.Now < end) player.BeatAt(end);
            else if (player.Count(counters.Key) is > 0 and var left)
            {
                player.Pay(counters.Key, left);
                Post.Send(world, player, "ActivityStage.Over", $"{left}", new TemplateIDCount(ItemID.Gold, (int)left * BrassForEach));
            }
        }
    }
}

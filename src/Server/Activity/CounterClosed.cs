namespace Hemline.GameServer;

/// Once no counter takes the currency of an event any more, what is left of it comes back as brass: nobody carries about what is good for nothing.
public sealed class CounterClosed(Account player, World world) : IHeartbeat
{
    const int BrassForEach = 5;

    public void Beat()
    {
        foreach (var counters in ActivityMainTemplate.All.Where(activity => ActivityMainData.IsCurrency(ItemTemplate.GetData(activity.CollectTemplateID))).GroupBy(activity => activity.CollectTemplateID, activity => activity.LastEnd))
        {
            var (currency, end) = (counters.Key, counters.Max());
            if (world.Now < end) player.BeatAt(end);
            else if (player.Count(currency) is > 0 and var left)
            {
                player.Pay(currency, left);
                Post.Send(world, player, "ActivityStage.Over", $"{left}", new TemplateIDCount(ItemID.Gold, (int)left * BrassForEach));
            }
        }
    }
}

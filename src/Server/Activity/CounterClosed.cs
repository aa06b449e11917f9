namespace Hemline.GameServer;

/// Once no counter takes the currency of an event any more, what is left of it comes back as brass: nobody carries about what is good for nothing.
public sealed class CounterClosed(Account player, World world) : IHeartbeat
{
    internal const int BrassForEach = 5;

    /// Nobody has to wait longer for the next counter.
    const ulong Pause = 21 * Calendar.DaySeconds;

    public void Beat()
    {
        foreach (var left in player.Items.Where(item => ActivityMainData.IsCurrency(ItemTemplate.GetData(item.TemplateID))))
        {
            var end = LastChance(left);
            player.BeatAt(end);
            if (world.Now < end) continue;
            player.Pay(left.TemplateID, left.Num);
            Post.Send(world, player, "ActivityStage.Over", $"{left.Num:N0}", new TemplateIDCount(ItemID.Gold, left.Num * BrassForEach));
        }
    }

    /// Whoever stays away until the event comes round again has missed it.
    static ulong LastChance(OwnedItem left)
    {
        ActivityMainData[] counters = [.. ActivityMainTemplate.By(static activity => activity.CollectTemplateID)[left.TemplateID]];
        return counters.Select(counter => counter.LastEnd).Where(end => left.Time < end && !Array.Exists(counters, next => end < next.LastEnd && next.StartTime < end + Pause))
            .DefaultIfEmpty(ulong.MaxValue).Min();
    }
}

namespace Hemline.GameServer;

/// Paid diamonds don't last for ever, and her client hears when some have ended.
public sealed class PaidDiamonds(Account player, World world) : IHeartbeat
{
    /// Those that will end, the first ones first.
    public static IEnumerable<OwnedItem> Ending(World world, Account player) =>
        world.Rows<OwnedItem>().All(player.Id, ItemID.BoughtRuby).Where(stack => stack.EndTime > 0).OrderBy(stack => stack.EndTime);

    public void Beat()
    {
        foreach (var stack in Ending(world, player).ToArray())
        {
            if (stack.LastsAt(world.Now)) player.BeatAt(stack.EndTime);
            player.HearOfEnd(stack);
        }
    }
}

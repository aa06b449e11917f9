namespace Hemline.GameServer;

/// Who plays for the first time has a small purse, a few clothes, and nobody to dress yet.
static class Newcomer
{
    /// She whom everybody had before there was a choice.
    public const int FirstHeroine = 1;

    public static void Welcome(Account player, World world)
    {
        Arrivals.Count(world);
        if (world.Server.Options.IsSettled) Settled.Welcome(player, world);
        else Begin(player, world);
        // What she has brought along is nothing new to her.
        foreach (var item in player.Items.ToArray()) player.HasSeen(item.Guid);
    }

    static void Begin(Account player, World world)
    {
        foreach (var system in SystemTemplate.All.Where(system => system.UnlockStageID == 0)) player.Get<Systems>().All[system.ID] = SystemStatus.Unlocked;
        player.Get<Stamina>().Set(player.PowerLimit, world.Now, player.PowerLimit);
        foreach (var luggage in NewcomerTemplate.All.Where(luggage => luggage.Num > 0)) player.Grant(luggage.Item, luggage.Num);
    }
}

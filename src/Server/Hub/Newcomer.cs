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
        player.Get<FirstSteps>().Luggage.UnionWith(Luggage(player));
    }

    /// What newcomers have had only since she came, what belongs to her suits only since they were whole, and what she had heard before anybody kept it.
    public static void CatchUp(Account player, World world)
    {
        var had = player.Get<FirstSteps>().Luggage;
        if (had.Count == 0)
        {
            var told = player.Get<ToldStories>().All;
            told.AddRange(EarlierRoad.Heard(player.Get<Profile>().GuideMasks[0], player.Get<Stages>().IsCleared).Except(told).ToArray());
        }
        foreach (var item in Luggage(player).Where(item => had.Add(item) && player.Count(item) == 0)) player.Grant(item);
        new SuitCollection(player, world).Beat();
    }

    /// Only what lasts: nobody knows how much cloth she has used up.
    static int[] Luggage(Account player) =>
    [
        .. from luggage in NewcomerTemplate.All
           where luggage.Num > 0 || luggage.Gift > 0 && player.Get<FirstSteps>().HasGift
           where EquipItemTemplate.GetData(luggage.Item) != null || ItemTemplate.GetData(luggage.Item)?.Type == ItemType.Blueprint
           select luggage.Item,
    ];

    static void Begin(Account player, World world)
    {
        foreach (var system in SystemTemplate.All.Where(system => system.UnlockStageID == 0)) player.Get<Systems>().All[system.ID] = SystemStatus.Unlocked;
        player.Get<Stamina>().Set(player.PowerLimit, world.Now, player.PowerLimit);
        foreach (var luggage in NewcomerTemplate.All.Where(luggage => luggage.Num > 0)) player.Grant(luggage.Item, luggage.Num);
    }
}

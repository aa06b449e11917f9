namespace Hemline.GameServer;

/// For tours and tests that begin at home: her first days lie behind her, and her wardrobe is full.
static class Settled
{
    /// The bits of every tutorial that there is. In the last mask, she chose the short one.
    public static readonly ulong[] FinishedTutorials = [0xFF, 0x1FFF_FFFF, 0x7_FFFE, 0b100];

    const int Power = 46, Exp = 800, Contests = 12;

    /// What the stages from here on open stays closed until she gets there.
    const int SecondChapter = 1020000;

    /// Perpetua's first call, and Marisol's goose.
    static readonly Dictionary<int, int[]> ReadConversations = new() { [1] = [1, 2, 3, 4, 5, 6, 7, 8], [2] = [1, 2, 3, 5, 8, 9, 10, 11, 12, 14, 16] };

    public static void Welcome(Account player, World world)
    {
        player.Get<Profile>().GuideMasks = [.. FinishedTutorials];
        // She has been greeted today.
        (player.Get<Profile>().LastLogin, player.Get<Visits>().LastDay) = (world.Now, Calendar.Today(world.Now));
        foreach (var system in SystemTemplate.All.Where(system => system.UnlockStageID < SecondChapter)) player.Get<Systems>().All[system.ID] = SystemStatus.Unlocked;

        // Not as a gift: what those levels bring is among her things already.
        world.Rows<OwnedItem>().Save(new(player.Id, ItemID.Exp, EndTime: 0, Exp, Property: 0, world.Now));
        player.Get<Stamina>().Set(Power, world.Now, player.PowerLimit);
        foreach (var luggage in NewcomerTemplate.All.Where(luggage => luggage.Settled > 0)) player.Grant(luggage.Item, luggage.Settled);
        player.Get<DailyMissions>(Every.Day).Given = [1, 12, 22, 32, 33, 64, 71, 72];
        foreach (var goal in new[] { Goal.EnterContest, Goal.WinContest }) Goals.Count(player, goal, Contests);
        Goals.Count(player, Goal.KeepOutfit);
        // Whoever lets weeks go by there plays on meanwhile.
        player.Get<Homecoming>().LastDay = int.MaxValue;
        foreach (var (conversation, said) in ReadConversations)
            player.Get<Conversations>().All[conversation] = new(world.Now, [.. said.Select(step => new SNSPathData(step, world.Now))], world.Now);
        player.Join(Newcomer.FirstHeroine, world.Now);
        player.Join(RoleUnlockTemplate.GivenHeroine, world.Now);
    }
}

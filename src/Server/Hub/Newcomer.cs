namespace Hemline.GameServer;

/// Crude: she begins as if she had been led through her first days.
static class Newcomer
{
    public const int FirstHeroine = 1;

    /// The bits of every tutorial that there is. In the last mask, she chose the short one.
    public static readonly ulong[] FinishedTutorials = [0xFF, 0x1FFF_FFFF, 0x3_FFFE, 0b100];

    const int Power = 46, Exp = 800;

    /// What the stages from here on open stays closed until she gets there.
    const int SecondChapter = 1020000;

    public static void Welcome(Account player, World world)
    {
        player.Get<Profile>().GuideMasks = [.. FinishedTutorials];
        foreach (var system in SystemTemplate.All.Where(system => system.UnlockStageID < SecondChapter)) player.Get<Systems>().All[system.ID] = SystemStatus.Unlocked;

        // Not as a gift: what those levels bring is among her things already.
        world.Rows<OwnedItem>().Save(new(player.Id, ItemID.Exp, EndTime: 0, Exp, Property: 0, world.Now));
        player.Get<Stamina>().Set(Power, world.Now, player.PowerLimit);
        foreach (var luggage in NewcomerTemplate.All) player.Grant(luggage.Item, luggage.Num);
        player.Join(FirstHeroine, world.Now);
        player.Join(RoleUnlockTemplate.GivenHeroine, world.Now);
        // What she has brought along is nothing new to her.
        foreach (var item in player.Items.ToArray()) player.HasSeen(item.Guid);
    }
}

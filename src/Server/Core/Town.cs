namespace Hemline.GameServer;

/// What all servers of a town know of it. There is one row.
[Stored]
public sealed record Town([Key] int Number, TownClock[] Clocks, string Content = "", uint Edition = 0)
{
    const int Only = 1;

    /// Hangs up the clock of this machine, unless the last one goes like it. In a town that is older than this row, tables went by Greenwich's.
    public static Task<TownClock[]> Open(CallServer server, TownClock here) => server.For("", (_, world) =>
    {
        var towns = world.Rows<Town>();
        var clocks = towns.Find(Only)?.Clocks ?? [world.Rows<Session>().Where($"1 = 1 LIMIT 1") is [] ? here with { Since = 0 } : new(0, 0)];
        if (clocks[^1].FromUtc != here.FromUtc)
        {
            // One that hangs there since tomorrow comes from a machine whose time was wrong.
            clocks = [.. clocks.Where(clock => clock.Since <= here.Since)];
            if (clocks[^1].FromUtc != here.FromUtc) clocks = [.. clocks, here];
        }
        towns.Save((towns.Find(Only) ?? new(Only, clocks)) with { Clocks = clocks });
        return clocks;
    });

    /// How often other content has been put in place here. A game that runs on since then hears the greater number, and fetches it.
    public static Task<uint> Count(CallServer server, string content) => server.For("", (_, world) =>
    {
        var town = world.Rows<Town>().Find(Only)!;
        if (town.Content == content) return town.Edition;
        world.Rows<Town>().Save(town with { Content = content, Edition = town.Edition + 1 });
        return town.Edition + 1;
    });

    /// Whoever has just started is asked by none of several servers, even if they were started with different content.
    public static Task<uint> Latest(CallServer server) => server.For("", static (_, world) => world.Rows<Town>().Find(Only)!.Edition);
}

using System.Diagnostics;
using Hemline.GameServer;

namespace Hemline.Bench;

/// How soon the page of friends is there with as many as there can be, and with a thousand who would like to be some.
static class Acquaintances
{
    const int Few = 20, Many = 1000, Rounds = 7;

    public static int Measure()
    {
        var game = new PlayedGame();
        var (few, many) = (new double[Rounds], new double[Rounds]);
        Open(game, Few);
        for (var i = 0; i < Rounds; i++) (few[i], many[i]) = (Open(game, Few), Open(game, Many));
        Console.WriteLine($"{Friend_Data.Most} friends and {Many} who ask are there in {Middle(many):F1} ms, {Few} of each in {Middle(few):F1} ms, the server's answer included");
        return many.Min() <= 2 * few.Min() ? 0 : 1;
    }

    /// Both sizes take the same frames, so what differs is work. A neighbour comes first, since she can be looked at.
    static double Open(PlayedGame game, int friends)
    {
        TestServer.Current.For(Player.Me.OpenId, (player, world) =>
        {
            string[] all = [.. Enumerable.Range(0, friends).Select(number => $"friend{number}")];
            foreach (var friend in all) world.Rows<VisitingCard>().Save(new(friend, friend, "@2", 900, Collect: 1, world.Now, HeadFrameData.Default));
            (player.Get<Friends>().All, player.Get<Friends>().Applied) = ([PVPStrangerTemplate.All[0].OpenID, .. all.Take(Friend_Data.Most - 1)], [.. all]);
            return true;
        }).Wait();
        var clock = Stopwatch.StartNew();
        UIManager.Open("UI_Friend");
        game.WaitFor("UI_Friend");
        game.Wait(0.5);
        var time = clock.Elapsed.TotalMilliseconds;
        if (FriendManager.Instance.TotalFriendCount != Math.Min(friends + 1, Friend_Data.Most) + 1) throw new InvalidOperationException("They aren't all there");
        UIManager.Return();
        game.WaitFor("UI_MainCity");
        return time;
    }

    static double Middle(double[] times) => times.Order().ElementAt(times.Length / 2);
}

using System.Diagnostics;
using Hemline.GameServer;

namespace Hemline.Bench;

/// How soon a list is there when a thousand stand behind it: friends and those who would like to be some, letters, and the places in a contest.
static class Acquaintances
{
    const int Few = 20, Many = 1000, Rounds = 7, Ranked = 50, Stage = 1010101;

    public static int Measure()
    {
        var game = new PlayedGame();
        string[] players = [.. Enumerable.Range(0, Ranked).Select(number =>
        {
            var visitor = new Visitor($"visitor{number}");
            visitor.Arrive();
            return visitor.Account;
        })];
        var areQuick = IsQuick("friends", Befriend, () => UIManager.Open("UI_Friend"), "UI_Friend");
        areQuick &= IsQuick("letters", Write, () => UIManager.Open("UI_Gift"), "UI_Gift");
        areQuick &= IsQuick("places", count => Compete(players, count), () => UI_StageInfo.Open(Stage), "UI_StageInfo");
        return areQuick ? 0 : 1;

        bool IsQuick(string what, Action<int> fill, Action open, string window)
        {
            var (few, many) = (new double[Rounds], new double[Rounds]);
            Open(Few);
            for (var i = 0; i < Rounds; i++) (few[i], many[i]) = (Open(Few), Open(Many));
            Console.WriteLine($"{what}: {Many} are there in {Middle(many):F1} ms, {Few} in {Middle(few):F1} ms, the server's answer included");
            return many.Min() <= 2 * few.Min();

            // Both sizes take the same frames, so what differs is work.
            double Open(int count)
            {
                fill(count);
                var clock = Stopwatch.StartNew();
                open();
                game.WaitFor(window);
                game.Wait(0.5);
                var time = clock.Elapsed.TotalMilliseconds;
                game.Key("Escape");
                game.WaitFor("UI_MainCity");
                return time;
            }
        }
    }

    /// As many as there can be, and all of them ask. A neighbour comes first, since she can be looked at.
    static void Befriend(int count) => Change((player, world) =>
    {
        string[] all = [.. Enumerable.Range(0, count).Select(number => $"friend{number}")];
        foreach (var friend in all) world.Rows<VisitingCard>().Save(new(friend, friend, "@2", 900, Collect: 1, world.Now, HeadFrameData.Default));
        (player.Get<Friends>().All, player.Get<Friends>().Applied) = ([PVPStrangerTemplate.All[0].OpenID, .. all.Take(Friend_Data.Most - 1)], [.. all]);
    });

    static void Write(int count) => Change((player, world) =>
    {
        var letters = world.Rows<Mail>();
        for (var id = 1; id <= Many; id++)
            letters.Save(new(player.Id, id, "Arena.SeasonEnd", "3", [new(ItemID.Gold, 5)], world.Now, IsTaken: id > count, IsFromFriend: false, Sender: 0, Prop: 0));
    });

    /// Only the best are shown, so only they have to be somebody.
    static void Compete(string[] players, int count) => Change((_, world) =>
    {
        var scores = world.Rows<StageScore>();
        for (var place = 0; place < Many; place++)
        {
            var score = new StageScore(Stage, place < players.Length ? players[place] : $"player{place}", Score: 90_000 - place, Role: 1, Equips: []);
            if (place < count) scores.Save(score);
            else scores.Delete(score);
        }
    });

    static void Change(Action<Account, World> change) => TestServer.Current.For(Player.Me.OpenId, (player, world) =>
    {
        change(player, world);
        return true;
    }).Wait();

    static double Middle(double[] times) => times.Order().ElementAt(times.Length / 2);
}

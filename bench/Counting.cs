using System.Diagnostics;
using Hemline.GameServer;

namespace Hemline.Bench;

/// What it costs the server to count what a player does, against the call in which she does it, and the heartbeat after it.
static class Counting
{
    const int Rounds = 3_000, Odette = 1, MuchBrass = 1_000_000, Kinds = 30;
    const double Most = 0.05;

    static readonly GiftShopTemplateData pack = GiftShopTemplate.Row(1);

    public static int Measure()
    {
        TestServer.Start().Clock.Skip(Clock.FirstSecond);
        var mabel = new Visitor("mabel");
        mabel.Arrive();
        var owned = mabel.Know(player =>
        {
            player.Grant(ItemID.Gold, MuchBrass);
            for (var goal = 1; goal <= Kinds; goal++) Goals.Count(player, goal, 1_000);
            return player.Items.Select(item => item.TemplateID).ToHashSet();
        });
        var stage = StageTemplate.All.First(stage => stage.IsFight);
        var clothes = Outfit.For(stage, owned).Guids;

        var beating = new List<double>();
        var (buying, competing, plain, counted) = (new List<double>(), new List<double>(), new List<double>(), new List<double>());
        for (var round = 0; round < Rounds; round++)
        {
            if (round % 10 == 0) beating.Add(Time(() => mabel.Game.tick(missed: null)));
            buying.Add(Time(() => mabel.Shop.purchase(pack.ID, pack.ShopID, num: 1, pack.PriceNow)));
            // In turn, since the second one finds everything at hand.
            foreach (var isCounted in new[] { round % 2 == 0, round % 2 != 0 }) (isCounted ? counted : plain).Add(Time(() => Buy(mabel, isCounted)));
            if (round % 10 != 0) continue;
            mabel.Know(player => player.Grant(ItemID.Power, stage.Power));
            competing.Add(Time(() => mabel.Stage.finishfight(mabel.Stage.startfight(stage.StageID, Odette, clothes).runcode, score: "", skill: [])));
        }
        var (purchase, contest, counting) = (Undisturbed(buying), Undisturbed(competing), Undisturbed(counted) - Undisturbed(plain));
        Console.WriteLine($"a purchase {purchase:F3} ms, a contest {contest:F3} ms, a heartbeat {Undisturbed(beating):F3} ms; counting {counting:F3} ms, which is {counting / purchase:P1} and {counting / contest:P1}");
        return counting / purchase < Most ? 0 : 1;
    }

    /// The same work without its letter, once with a count in it and once without.
    static void Buy(Visitor player, bool isCounted) => TestServer.Current.For(player.Account, (account, world) =>
    {
        var bought = new ShopModule(account, world).purchase(pack.ID, pack.ShopID, num: 1, pack.PriceNow);
        if (isCounted) Goals.Count(account, Goal.BuyClothes);
        return bought;
    }).Wait();

    static double Time(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// Without those that had to wait for other programs.
    static double Undisturbed(List<double> times) => times.Order().ElementAt(times.Count / 10);
}

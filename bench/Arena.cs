/*
 * Runs the fish hall on a test server whose clock is moved by hand. Play sends contestants through
 * a number of days, prints their scores and wins, then passes the season's end and asks for their
 * prizes. Measure times three arena calls of one contestant while Fill puts ever larger crowds
 * behind her. A Contestant takes its server from TestServer.Current, so the server is started
 * first. Both return 0 if their limits hold and 1 otherwise.
 */
using System.Diagnostics;
using Hemline.GameServer;

namespace Hemline.Bench;

/// The fish hall with many players: what becomes of them in a season, and how soon it answers.
static class Arena
{
    /// <summary>
    /// FirstFights serves twice: Play judges that many opening contests, and Measure writes the
    /// same number into the ArenaBook.
    /// </summary>
    const int Calls = 300, FirstFights = 10, LongestDrought = 12, Prizes = 2;
    const double MostMilliseconds = 10;
    const uint Morning = 8 * 3_600;

    static PVPSeasonData Season => PVPSeasonTemplate.All[1];

    public static int Play(int count, int days)
    {
        var server = TestServer.Start(isSettled: false);
        server.Clock.Skip((uint)Season.StartTime + Morning);
        // Care climbs from 0.2 to just under 1 and clothes cycle from 3 to 10 a day: of 100
        // players, number 50 has care 0.6 and gets 5 pieces (3 + 50 % 8).
        Contestant[] players = [.. Enumerable.Range(0, count).Select(number => new Contestant(number, care: 0.2 + 0.8 * number / count, clothesADay: 3 + number % 8))];
        for (var day = 1; day <= days; day++)
        {
            // ForEach returns once everybody has played, so the clock below moves between days and
            // not during one.
            Parallel.ForEach(players, player => player.PlayDay());
            int[] scores = [.. players.Select(player => player.Scores[^1]).Order()];
            Console.WriteLine($"day {day,2}: scores {scores[0],4} {scores[count / 4],5} {scores[count / 2],5} {scores[count * 3 / 4],5} {scores[^1],5}; "
                + $"{players.Average(player => player.Results.TakeLast(5).Count(won => won)) / 5:P0} won");
            server.Clock.Skip(Calendar.DaySeconds);
        }
        // At five contests a day these ten take two days. After a single day the middle can't
        // exceed 5, and the last check, which wants more than 5, fails.
        var first = players.Select(player => player.Results.Take(FirstFights).Count(won => won)).Order().ToArray();
        Console.WriteLine($"of their first {FirstFights} contests the players won {first[0]} at least, {first[count / 2]} in the middle");
        var drought = players.MaxBy(player => player.LongestDrought)!;
        Console.WriteLine($"the longest time without a win: {drought.LongestDrought} contests ({drought.Name})");

        // Every second one is away while the season ends, and for a month more.
        server.Clock.Skip((uint)(Season.SendAwardTime + 1 - server.Clock.At(Letter.Empty)));
        // ToList asks the even-numbered players now, before the clock moves on. Afterwards
        // everybody is asked, these for the second time: 100 players give 150 answers, and each
        // must be exactly Prizes.
        var paid = players.Where((_, number) => number % 2 == 0).Select(player => player.Prizes).ToList();
        server.Clock.Skip(30 * Calendar.DaySeconds);
        paid.AddRange(players.Select(player => player.Prizes));
        Console.WriteLine($"paid once: {paid.Count(prizes => prizes == Prizes)} of {paid.Count} times asked");
        return drought.LongestDrought <= LongestDrought && paid.TrueForAll(prizes => prizes == Prizes) && first[count / 2] > FirstFights / 2 ? 0 : 1;
    }

    public static int Measure(int most)
    {
        var server = TestServer.Start();
        server.Clock.Skip((uint)Season.StartTime + Morning);
        var odile = new Contestant(number: 0, care: 1, clothesADay: 0);
        odile.Compete();
        server.For(odile.Id, (player, _) => player.Get<ArenaBook>().Fights = FirstFights).Wait();

        var slowest = 0.0;
        // The crowd grows to 1000, 10000, 100000 and so on up to most, and Fill adds just the
        // difference. With most below 1000 nothing is timed and the result is 0.
        for (var (before, count) = (0, 1000); count <= most; (before, count) = (count, count * 10))
        {
            Fill(server, before, count);
            Console.Write($"{count,7} players:");
            slowest = new[] { slowest, Time("match", () => odile.Pvp.match()), Time("her place", () => odile.Pvp.getpvpinfo()), Time("the best", () => odile.Pvp.get_world_ranklist()) }.Max();
            Console.WriteLine();
        }
        return slowest < MostMilliseconds ? 0 : 1;
    }

    /// Players who have competed already, spread over all scores.
    static void Fill(CallServer server, int from, int to)
    {
        const int AtOnce = 5000;
        // Seeded with the first number, so a crowd gets the same scores in each run.
        var chance = new Random(from);
        var topic = PVPTopicTemplate.At(server.Clock.At(Letter.Empty)).ID;
        // Each batch is waited for because the lambda reads start itself: if the loop went on
        // meanwhile, the batch would see the next one's number.
        for (var start = from; start < to; start += AtOnce)
            server.For("", (_, world) =>
            {
                for (var number = start; number < Math.Min(start + AtOnce, to); number++)
                {
                    var name = $"crowd-{number}";
                    world.Rows<GameServer.Session>().Save(new(name, Nonce: "", Device: name));
                    world.Player(name).Get<Heroines>().All[1] = new();
                    new ArenaRanks(world, Season.ID).Move(new(Season.ID, name, chance.Next(1500), topic, RoleID: 1, Equips: [720012]));
                }
                return true;
            }).Wait();
    }

    /// <summary>
    /// Returns the median, which is what the limit is held against. The 99 % value, times[297] of
    /// 300, is just printed.
    /// </summary>
    static double Time(string what, Action call)
    {
        var times = new double[Calls];
        for (var i = 0; i < Calls; i++)
        {
            var start = Stopwatch.GetTimestamp();
            call();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        Console.Write($"  {what} {times[Calls / 2]:F2} ms, 99 % {times[Calls * 99 / 100]:F1}");
        return times[Calls / 2];
    }
}

/*
 * Runs a simulated town of players against a test server and turns what they report into an exit
 * code, 0 or 1. Live starts the server, lets the players move in and plays each day in two halves,
 * moving the clock that they share after each half. When the last day is over, ComplaintsOf reads
 * the totals that each player has gathered, and a single complaint makes the run fail.
 */
namespace Hemline.Bench;

/// Players live in the town for a while, each at her own pace. It prints what the evenings find in their rooms, and fails if the town has nothing for one of them.
static class Economy
{
    const int Week = 7, FourthWeek = 22, TwoMonths = 60, LongestPause = 10, LongestRest = 10, LongestPeace = 2;
    const uint Morning = 8 * 3_600, HalfADay = 12 * 3_600;

    static readonly DateTimeOffset moving = new(2027, 2, 1, 0, 0, 0, Calendar.FromUtc);

    public static int Measure(int days) => Live(days, () => [new("ten minutes a day", minutes: 10), new("an hour a day", minutes: 60), new("an hour and the card", minutes: 60, hasCard: true)]);

    /// What would be missed most: that somebody who has been here for months still finds something.
    public static int MeasureBriefly() => Live(days: 12, () => [new("an hour a day, for months", minutes: 60, isOld: true)]);

    static int Live(int days, Func<Townswoman[]> moveIn)
    {
        var server = TestServer.Start(isSettled: false);
        server.Clock.Skip((uint)moving.ToUnixTimeSeconds() + Morning);
        // The players are made only here, after the server has started and its clock has been
        // moved.
        var players = moveIn();

        Console.WriteLine("     " + string.Join("  | ", players.Select(player => $"{player.Name,-45}")));
        Console.WriteLine(" day " + string.Join("  | ", players.Select(_ => "errands brass diam. clothes drawn bought  wishes for")));
        for (var day = 1; day <= days; day++)
        {
            foreach (var isEvening in new[] { false, true })
            {
                // Play adds to Idle and Rivals only when isEvening is true, so one evening a day
                // keeps entry 0 of those lists at day 1.
                foreach (var player in players) player.Play(day, isEvening);
                server.Clock.Skip(HalfADay);
            }
            if (day <= Week || day % Week == 0) Console.WriteLine($"{day,4} " + string.Join("  | ", players.Select(player => player.Evening)));
        }

        var isRight = true;
        foreach (var player in players)
        {
            Console.WriteLine($"\n{player.Summary}\n  {player.Purses}");
            Console.WriteLine($"  minutes without a use, day by day: {string.Join(' ', player.Idle)}");
            Console.WriteLine($"  new to compete in: {string.Join(' ', player.Rivals)}");
            Console.WriteLine($"  brass a day: {player.Purse(ItemID.Gold)}");
            Console.WriteLine($"  free diamonds a day: {player.Purse(ItemID.FreeRuby)}");
            foreach (var complaint in ComplaintsOf(player, days))
            {
                Console.WriteLine($"  TOO LITTLE TO DO: {complaint}");
                isRight = false;
            }
        }
        return isRight ? 0 : 1;
    }

    static IEnumerable<string> ComplaintsOf(Townswoman player, int days)
    {
        if (player.HasEverything) yield return "she has everything";
        // The constant LongestPause limits days without buying, drawing or sewing; the player's
        // own LongestPause counts days without new clothes and is held against Week.
        if (player.LongestThrift >= LongestPause) yield return $"she bought nothing for {player.LongestThrift} days";
        if (player.LongestPause >= Week) yield return $"nothing new came into her wardrobe for {player.LongestPause} days";
        if (days >= FourthWeek && player.LastContest < FourthWeek) yield return $"since day {player.LastContest} each contest is won with an SS";
        // The list pattern matches only if some day is over the limit, and takes the first of
        // them. Idle minutes of 0, 12 and 25 give two days, first on day 2, as Index counts from
        // 0.
        if (player.IsNew && player.Idle.Take(TwoMonths).Index().Where(day => day.Item > LongestRest).ToArray() is [var idle, ..] all) yield return $"on {all.Length} days, first on day {idle.Index + 1}, she had nothing to do for more than {LongestRest} minutes";
        // Finds the longest run of zeros: rivals of 2, 0, 0, 0, 1 raise now to 3, the last day
        // sets it back to 0, and longest stays 3, one more than LongestPeace allows.
        var peace = player.Rivals.Take(TwoMonths).Aggregate((now: 0, longest: 0), (so, rivals) => rivals > 0 ? (0, so.longest) : (so.now + 1, Math.Max(so.longest, so.now + 1))).longest;
        if (player.IsNew && peace > LongestPeace) yield return $"for {peace} days there was nothing new to compete in";
        if (player.LastWish < days - Week) yield return $"since day {player.LastWish} there is no suit to wish for";
        if (player.Purses.MostDays > player.Saving) yield return $"she has more of something than {player.Saving} days bring";
        if (player.LeastBrass <= 0) yield return "one evening she had no brass";
    }
}

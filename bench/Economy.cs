namespace Hemline.Bench;

/// Three players live in the town for a month, each at her own pace. It prints what every evening finds in their rooms.
static class Economy
{
    const int LongestWait = 3, FirstWeek = 7;
    const uint Morning = 8 * 3_600, HalfADay = 12 * 3_600;

    static readonly DateTimeOffset moving = new(2027, 2, 1, 0, 0, 0, TimeSpan.Zero);

    public static int Measure(int days, int someone = -1)
    {
        var server = TestServer.Start(isSettled: false);
        server.Clock.Skip((uint)moving.ToUnixTimeSeconds() + Morning);
        Townswoman[] players = [new("ten minutes a day", minutes: 10), new("an hour a day", minutes: 60), new("an hour and the card", minutes: 60, hasCard: true)];
        if (someone >= 0) players = [players[someone]];

        Console.WriteLine("     " + string.Join("  | ", players.Select(player => $"{player.Name,-45}")));
        Console.WriteLine(" day " + string.Join("  | ", players.Select(_ => "errands brass diam. clothes drawn bought  wishes for")));
        for (var day = 1; day <= days; day++)
        {
            foreach (var isEvening in new[] { false, true })
            {
                foreach (var player in players) player.Play(day, isEvening);
                server.Clock.Skip(HalfADay);
            }
            if (day <= FirstWeek || day % FirstWeek == 0) Console.WriteLine($"{day,4} " + string.Join("  | ", players.Select(player => player.Evening)));
        }

        Console.WriteLine();
        var isRight = true;
        foreach (var player in players)
        {
            Console.WriteLine(player.Summary);
            Console.WriteLine($"  {player.Currencies}");
            Console.WriteLine($"  brass a day: {player.Purse(ItemID.Gold)}");
            Console.WriteLine($"  free diamonds a day: {player.Purse(ItemID.FreeRuby)}");
            isRight &= player.LongestWait <= LongestWait && player.LeastBrass > 0 && !player.HasEverything;
        }
        return isRight ? 0 : 1;
    }
}

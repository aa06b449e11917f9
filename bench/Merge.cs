namespace Hemline.Bench;

/// How long the game takes over a reply that changes a thousand items, half of them new, and takes away as many as it brings.
public static class Merge
{
    const int Items = 1_000, Rounds = 400, Tin = 202001;

    public static int Run()
    {
        _ = new PlayedGame();
        double[] times = [.. Enumerable.Range(0, Rounds).Select(Time).Skip(Rounds / 10).Order()];
        Console.WriteLine($"merge of {Items} items: median {times[times.Length / 2]:F2} ms, 99 % {times[times.Length * 99 / 100]:F2} ms, longest {times[^1]:F2} ms");
        return 0;
    }

    static double Time(int round)
    {
        var first = round * Items / 2;
        DropItem_Data[] items = [.. Enumerable.Range(first, Items).Select(number => new DropItem_Data(number, Tin, round + 1, 0, ItemType.BagGift, 0, null))];
        long[] gone = [.. Enumerable.Range(first - Items / 2, Items / 2)];
        var start = ThisThread.Worked;
        PlayerManager.Instance.UpdatePlayerData(new() { gold = round, items = items, zero = gone });
        return ThisThread.Worked - start;
    }
}

namespace Hemline.GameServer;

/// What a shop has earned in a season, for all to see. The oldest ones stand on no step yet.
[Stored("Season, Income, Player")]
public sealed record ShopEntry([Key] int Season, [Key] string Player, long Income, bool IsCounted);

/// How many shops have earned that much. Height 0 has a step for each brass, and each step of the next height spans so many of those below it.
[Stored]
public sealed record ShopStep([Key] int Season, [Key] int Height, [Key] long Step, int Shops);

/// Which shop has earned more. A place is a few short sums, however many shops there are and however far apart.
public sealed class ShopRanks(World world)
{
    const int Top = 3, Bits = 5;

    readonly Rows<ShopEntry> entries = world.Rows<ShopEntry>();
    readonly Rows<ShopStep> steps = world.Rows<ShopStep>();

    /// Null before she has earned anything in the season.
    public ShopEntry? Find(int season, string player) => entries.Find(season, player);

    public ShopEntry Enter(int season, string player, long income)
    {
        var (before, now) = (Find(season, player), new ShopEntry(season, player, income, IsCounted: true));
        if (before is { IsCounted: false }) before = null;
        for (var height = 0; height <= Top; height++)
        {
            if (before != null && StepAt(height, before.Income) == StepAt(height, income)) break;
            if (before != null) Count(season, height, before.Income, -1);
            Count(season, height, income, 1);
        }
        entries.Save(now);
        return now;
    }

    static long StepAt(int height, long income) => income >> height * Bits;

    void Count(int season, int height, long income, int shops)
    {
        var step = steps.Find(season, height, StepAt(height, income)) ?? new(season, height, StepAt(height, income), 0);
        steps.Save(step with { Shops = step.Shops + shops });
    }

    /// Queries don't know yet what this call has changed. But nobody ever earns less, so she isn't among them.
    public int Better(ShopEntry mine) => Enumerable.Range(0, Top + 1).Sum(height =>
    {
        var step = StepAt(height, mine.Income);
        var last = height == Top ? long.MaxValue : step | (1 << Bits) - 1;
        return (int)steps.Sum(nameof(ShopStep.Shops), $"Season = {mine.Season} AND Height = {height} AND Step > {step} AND Step <= {last}");
    });

    public int Total(int season) => (int)steps.Sum(nameof(ShopStep.Shops), $"Season = {season} AND Height = {Top}");

    public ShopEntry[] Best(int count, int season) => entries.Where($"Season = {season} ORDER BY Income DESC, Player DESC LIMIT {count}");
}

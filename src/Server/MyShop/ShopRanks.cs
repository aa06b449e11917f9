namespace Hemline.GameServer;

/// What a shop has earned in a season, for all to see. Step 0 is one that nobody has counted yet.
[Stored("Season, Income", "Season, Step, Income")]
public sealed record ShopEntry([Key] int Season, [Key] string Player, long Income, int Step);

/// How many shops have earned about as much. So a place is a short sum, and a count among neighbours.
[Stored]
public sealed record ShopStep([Key] int Season, [Key] int Step, int Shops);

/// Which shop stands where in a season.
public sealed class ShopRanks(World world, int season)
{
    /// Steps get wider further up: so many for each doubling.
    const int StepsToDouble = 64;

    readonly Rows<ShopEntry> entries = world.Rows<ShopEntry>();
    readonly Rows<ShopStep> steps = world.Rows<ShopStep>();

    static int StepOf(long income) => 1 + (int)(Math.Log2(income + 1) * StepsToDouble);

    public void Enter(string player, long income)
    {
        if (Find(player) is { Step: > 0 and var before }) Count(before, -1);
        var step = StepOf(income);
        Count(step, 1);
        entries.Save(new(season, player, income, step));
    }

    /// Null before the shop has earned anything.
    public ShopEntry? Find(string player) => entries.Find(season, player);

    void Count(int step, int shops)
    {
        var row = steps.Find(season, step) ?? new(season, step, 0);
        steps.Save(row with { Shops = row.Shops + shops });
    }

    public int Total => (int)steps.Sum(nameof(ShopStep.Shops), $"Season = {season}");

    /// How many have earned more.
    public int Above(long income)
    {
        var step = StepOf(income);
        return (int)steps.Sum(nameof(ShopStep.Shops), $"Season = {season} AND Step > {step}") + entries.Count($"Season = {season} AND Step = {step} AND Income > {income}");
    }

    public ShopEntry[] Best(int count) => entries.Where($"Season = {season} ORDER BY Income DESC, Player LIMIT {count}");
}

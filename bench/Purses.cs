namespace Hemline.Bench;

/// What somebody earns of each kind of money that a counter takes, and for how long she has had to keep it.
sealed class Purses
{
    /// A first week is full of presents, and says nothing of what a day brings.
    const int Settled = 10, Recent = 30;

    public static int[] Currencies => [.. ExChangeBaseTemplate.All.Select(shop => shop.CostID).Distinct().Order()];

    readonly Dictionary<int, int> has = [], today = [];
    readonly Dictionary<int, List<int>> earned = [];
    readonly Dictionary<int, (double Days, int Day)> most = [];

    /// Whenever something has changed.
    public void Count(Func<int, int> count)
    {
        foreach (var currency in Currencies)
        {
            var (before, now) = (has.GetValueOrDefault(currency), count(currency));
            if (now > before) today[currency] = today.GetValueOrDefault(currency) + now - before;
            has[currency] = now;
        }
    }

    public void EndDay(int day)
    {
        foreach (var currency in Currencies)
        {
            if (!earned.TryGetValue(currency, out var days)) earned[currency] = days = [];
            days.Add(today.GetValueOrDefault(currency));
            if (day >= Settled && DaysOf(currency) is var kept && kept > most.GetValueOrDefault(currency).Days) most[currency] = (kept, day);
        }
        today.Clear();
    }

    /// How many days' income lies in her purse.
    double DaysOf(int currency) => has[currency] == 0 ? 0 : has[currency] / Math.Max(1, earned[currency].TakeLast(Recent).Average());

    public double MostDays => most.Values.Select(kept => kept.Days).DefaultIfEmpty().Max();

    public override string ToString() => string.Join(", ", Currencies.Select(currency =>
        $"{Path.GetFileName(ItemTemplate.Row(currency).IconPath)} {earned[currency].Average():F0} a day, {has[currency]} left, at most {most.GetValueOrDefault(currency).Days:F0} days' income on day {most.GetValueOrDefault(currency).Day}"));
}

namespace Hemline.Tests;

/// Whoever opens the wall on any day finds something to do, for years.
public class CalendarTests : PlayedServer
{
    const int Least = 4, Most = 10, MostAtOnce = 3, LongestWait = 3, Years = 4;

    static readonly DateTimeOffset opening = new(2027, 1, 15, 0, 0, 0, Calendar.FromUtc);
    static readonly (string Name, ulong Start)[] days =
        [.. Enumerable.Range(0, Years * 365).Select(day => opening.AddDays(day)).Select(day => ($"{day:yyyy-MM-dd}", (ulong)day.ToUnixTimeSeconds()))];

    /// Without the Trunk's posters, and what stays for good.
    static readonly ActivityMainData[] events = [.. ActivityMainTemplate.All.Where(activity => activity.Type != ActivityType.Gacha && EndOf(activity) < ActivityMainData.FarAway && EndOf(activity) > days[0].Start)];

    static ulong EndOf(ActivityMainData activity) => Math.Max(activity.LastEnd, activity.SecondStageEndTime);

    static void Never(Func<ulong, bool> isWrong) => Assert.Equal("", string.Join(", ", days.Where(day => isWrong(day.Start)).Select(day => day.Name)));

    [Fact]
    public void On_every_day_there_is_enough_to_do_and_not_too_much() =>
        Never(day => events.Count(activity => activity.StartTime <= day && day < EndOf(activity)) is < Least or > Most);

    /// Whoever opens the wall sees its great posters first. When only a counter is left of an event, hers is gone if she has nothing to spend there.
    [Fact]
    public void On_every_day_there_is_a_great_poster() =>
        Never(day => !ActivityMainTemplate.OpenAt(day).Any(activity => activity is { IsEvent: 1, ShopEndTime: > 0 } && day < activity.EndTime));

    /// A poster leads to its kind's page, and that shows one of them. So the counter of the one before must have closed, too.
    [Fact]
    public void No_two_of_a_kind_run_at_once() =>
        Never(day => events.Where(activity => activity.StartTime <= day && day < EndOf(activity)).GroupBy(activity => activity.Type).Any(kind => kind.Count() > 1));

    /// Both say for how long, and she reads one right after the other.
    [Fact]
    public void A_poster_of_the_Trunk_ends_with_the_opening_to_which_it_leads() =>
        Never(day => ActivityMainTemplate.OpenAt(day).Any(poster =>
            poster.Type == ActivityType.Gacha && GachaActivityTemplate.GetActivityGachaData(Cells.Parse<int>(poster.LoadUIParam), day)?.EndTime != poster.EndTime));

    /// Contests come about every other month, and balls between them.
    [Theory]
    [InlineData(66, ActivityType.Stage)]
    [InlineData(33, ActivityType.Stage, ActivityType.Dance)]
    public void Nobody_waits_long_for_something_to_compete_in(int most, params ActivityType[] kinds)
    {
        var (end, pauses) = (days[0].Start, new List<string>());
        foreach (var activity in events.Where(activity => kinds.Contains(activity.Type) && activity.StartTime <= days[^1].Start).OrderBy(activity => activity.StartTime))
        {
            if (activity.StartTime > end + (ulong)most * Calendar.DaySeconds) pauses.Add($"{(activity.StartTime - end) / Calendar.DaySeconds} days before {activity.ID}");
            end = Math.Max(end, activity.EndTime);
        }
        Assert.Equal("", string.Join(", ", pauses));
    }

    /// "Too Hot for It" says when it is.
    [Fact]
    public void It_is_too_hot_only_in_summer()
    {
        var contests = StageTemplate.All.Where(contest => contest.StageNameIndex == "stage.2102017.name").ToArray();
        Assert.NotEmpty(contests);
        Assert.All(contests, contest => Assert.InRange(DateTimeOffset.FromUnixTimeSeconds((long)ActivityMainTemplate.Row(contest.ChapterID).StartTime).Month, 6, 8));
    }

    /// It comes round, or others of its kind follow. What has its own rhythm says so in Every.
    [Fact]
    public void Nothing_ends_for_good()
    {
        var tables = typeof(ITable).Assembly.GetTypes().Where(type => type.IsAssignableTo(typeof(ITable)) && !type.IsAbstract && ((ITable)Activator.CreateInstance(type)!).GetFileName().Length > 0)
            .Select(type => (ITable)typeof(TableManager).GetMethod(nameof(TableManager.GetTable))!.MakeGenericMethod(type).Invoke(TableManager.Instance, null)!);
        Assert.Empty(
            from table in tables
            let rows = table.Everything.OfType<IPeriod>().Where(row => row.GetType().GetProperty("Every")?.GetValue(row) is null or 0UL).ToArray()
            where !rows.Any(row => NumberOf(row) < Edition.Size && days[^1].Start < row.StartTime)
            from row in rows.GroupBy(row => Edition.First(NumberOf(row)), row => row.EndTime)
            where row.Max() > days[0].Start && row.Max() < days[^1].Start
            select $"{table.GetFileName()[0]}: {row.Key}");

        static int NumberOf(IPeriod row) => row.GetType().GetProperties()[0].GetValue(row) as int? ?? 0;
    }

    [Fact]
    public void What_is_sold_before_the_market_closes_is_gone_when_it_has() =>
        Assert.All(events.Where(activity => activity.Type == ActivityType.SelectSuit), sale => Assert.Contains(events, market => Edition.First(market.ID) == 966003 && market.StartTime < sale.StartTime && sale.LastEnd <= market.LastEnd));

    /// The counter is open by then, or opens within the week.
    [Fact]
    public void What_a_ladder_pays_for_a_counter_is_taken_there()
    {
        Assert.Equal("", string.Join(", ", events.Where(activity => activity.Type == ActivityType.ActivityIntegral && Array.Exists(MoneyOf(activity), money => !IsTakenAfter(activity, money))).Select(activity => activity.ID)));

        static int[] MoneyOf(ActivityMainData ladder) =>
            [.. ActivityIntegralTemplate.Row(ladder.ID).GiftArray.SelectMany(gift => ItemTemplate.Open(new(gift.Value, 1))).Select(item => item.templateid).Where(item => ActivityMainData.IsCurrency(ItemTemplate.GetData(item)))];
        static bool IsTakenAfter(ActivityMainData ladder, int money) =>
            Array.Exists(events, counter => counter.CollectTemplateID == money && counter.StartTime <= ladder.EndTime + 7 * Calendar.DaySeconds && ladder.EndTime < counter.LastEnd);
    }

    [Fact]
    public void Something_begins_every_third_day_and_never_everything_at_once()
    {
        Never(day => Enumerable.Range(0, LongestWait).All(before => NewOn(day - (ulong)before * Calendar.DaySeconds) == 0));
        Never(day => events.Count(activity => activity.StartTime == day) > MostAtOnce);

        static int NewOn(ulong day) => events.Count(activity => activity.StartTime == day)
            + GachaBaseTemplate.All.Count(pool => GachaActivityTemplate.GetActivityGachaData(pool.GachaID, day)?.StartTime == day);
    }
}

namespace Hemline;

/// A level of the shop. MaxExp is all that it has learnt when the level ends; MaxService is how many can be served in a day.
[Table("myshop.level.txt")]
public sealed record MyShopLevelData(int Level, [Filled] int MaxExp, [Filled] int MaxCustomer, [Filled] int MaxService);

public sealed partial class MyShopLevelTemplate
{
    public static MyShopLevelData Of(int exp) => All.FirstOrDefault(level => level.MaxExp > exp) ?? All[^1];

    /// What the shop had learnt when that level began.
    public static int StartOf(int level) => GetData(level - 1)?.MaxExp ?? 0;

    public static bool IsLast(int level) => level == All[^1].Level;

    /// How far a shop is on its way to the next level, from 0 to 1. Nothing follows the last one.
    public static float DoneAt(int exp)
    {
        var level = Of(exp);
        var start = StartOf(level.Level);
        return IsLast(level.Level) ? 1 : (float)(exp - start) / (level.MaxExp - start);
    }
}

/// Shops are compared by what they earn in a season.
[Table("myshop.seasons.txt")]
public sealed record MyShopSeasonData(
    int ID, ulong StartTime, ulong EndTime, [Filled, Names("myshop.topic")] int[] Topics, [Filled] TemplateIDCount NormalInviteItems,
    [Filled] TemplateIDCount RareInviteItems) : IPeriod
{
    const int TopicLasts = 7 * Calendar.DaySeconds;

    /// A new one each week, for as long as there are any.
    public int TopicAt(ulong now) => Topics[Math.Min((int)((now - StartTime) / TopicLasts), Topics.Length - 1)];
}

/// What the town would like to see in the window. Award is what an outfit with so many points brings in each interval.
[Table("myshop.topic.txt")]
public sealed record MyShopTopicData(
    int ID, [Names("text")] string NameIndex, [Names("text")] string DescIndex, KeyValuePair<int, Fraction>[] Tags,
    KeyValuePair<int, Fraction>[] Attributes, KeyValuePair<int, int>[] Award) : ITopic;

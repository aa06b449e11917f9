namespace Hemline;

public sealed partial class PVPTopicTemplate
{
    const int TopicsAWeek = 3, DaysEach = 2;

    /// The first lasts to Tuesday, the second to Thursday, the third over the weekend. After the last week comes the first.
    public static PVPTopicData At(ulong now)
    {
        var part = Math.Min(((int)Calendar.DayOfWeek(now) + 6) % 7 / DaysEach, TopicsAWeek - 1);
        return All[(int)((Every.Week.Number(now) * TopicsAWeek + part) % All.Count)];
    }

    /// The midnight at which something else is asked.
    public static ulong EndAt(ulong now)
    {
        var (topic, end) = (At(now), Calendar.Tomorrow(now));
        while (At(end) == topic) end += Calendar.DaySeconds;
        return end;
    }
}

public sealed partial class PVPRankLevelTemplate
{
    public static int LevelOf(int score) => All.First(level => score <= level.MaxScore).Level;
}

namespace Hemline;

/// Chapters for the first of April. Param1 of their activity has what each pays, "|" between them, Param2 their stories.
public static class FoolsDay
{
    public static ActivityMainData? At(ulong now) => ActivityMainTemplate.GetInShopTimeData(ActivityType.FoolsDay, now);

    public static TemplateIDCount[][] Rewards(ActivityMainData activity) => [.. activity.Param1.Split('|').Select(chapter => Cells.Parse<TemplateIDCount[]>(chapter))];
    public static int[] Stories(ActivityMainData activity) => Cells.Parse<int[]>(activity.Param2);

    [Sense]
    static void TellsAStoryForEachReward(IWritten written)
    {
        ActivityMainTemplate.ComeOneAtATime(written, ActivityType.FoolsDay);
        foreach (var (activity, line) in written.Rows<ActivityMainData>().Where(read => read.Row.Type == ActivityType.FoolsDay))
        {
            foreach (var story in activity.Param2.Split(';')) written.MustBe("story.0", story, line, "Param2");
            if ((activity.Param1.Split('|').Length, activity.Param2.Split(';').Length) is var (rewards, stories) && rewards != stories) line.Blame("Param2", $"{stories} stories for {rewards} rewards");
        }
    }
}

/// The chapters that have paid her this year, counted from 0, and those that she has heard in any.
public sealed record FoolsDayData(int[] received, int[] heard);

public sealed record GetFoolsDayReward(string id, int index, TemplateIDNumber[] items) : Reply;

public partial interface IActivity
{
    GetFoolsDayReward getreward(int id, int index);
}

public static partial class ErrorCode
{
    public const int JokeIsOver = 14000;
}

namespace Hemline;

/// A ladder of points: MissionArray are the missions that earn them, GiftArray what is given at how many. With Type 1 each mission says what it is worth.
[Table("activity.integral.txt", Name = "ActivityIntegralTemplate")]
public sealed record ActivityIntegralTemplateData(
    [Names("activity.main")] int ID, int Type, [Names("mission.activity")] int[] MissionArray, KeyValuePair<int, int>[] GiftArray, [Spare, Names("suit")] int[] SuitID,
    [Names("text")] string DescIndex, [Names("text")] string TitleIndex, [Names("picture")] string BgPath) : IGives
{
    public object With(Func<int, int> prize) => this with { GiftArray = Array.ConvertAll(GiftArray, step => KeyValuePair.Create(step.Key, prize(step.Value))) };

    public IntegralGoal[] Goals => [.. MissionArray.Select(id => new IntegralGoal(ActivityMissionTemplate.Row(id)))];
}

public sealed partial class ActivityIntegralTemplate
{
    [Sense]
    static void CanBeClimbed(IWritten written)
    {
        ActivityMainTemplate.HaveTheirOwn<ActivityIntegralTemplateData>(written, "ID", ActivityType.ActivityIntegral);
        foreach (var (ladder, line) in written.Rows<ActivityIntegralTemplateData>())
        {
            foreach (var (_, gift) in ladder.GiftArray) written.MustBe("item", $"{gift}", line, "GiftArray");
            if (ladder.GiftArray.Any(gift => gift.Key <= 0)) line.Blame("GiftArray", "everybody would have this at once: say for how many points");
            var most = ladder.MissionArray.Sum(id => int.TryParse(written.Get<ActivityMissionTemplate>().Find(id)?.Param3, out var worth) ? worth : 0);
            if (ladder.GiftArray.Length > 0 && ladder.GiftArray.Max(gift => gift.Key) is var highest && highest > most)
                line.Blame("GiftArray", $"nobody gets {highest} points: all missions together bring {most}");
        }
    }
}

/// A mission of a ladder. Its third parameter says what it is worth, not what it must be like.
public sealed record IntegralGoal(ActivityMissionTemplateData Mission) : IGoal
{
    public int Type => Mission.Type;
    public int Count => Mission.Count;
    public string Param1 => Mission.Param1;
    public string Param2 => Mission.Param2;
    public string Param3 => "";
    public int Points => Cells.Parse<int>(Mission.Param3);
}

/// Num: her points. Got: the places in GiftArray that she has claimed.
public sealed record IntegralInfo(int num, int[] got);

public sealed record ActivityIntegralData(IntegralInfo gotinfo, DailyMissionInfo[] missions);

public sealed record CommonGetAwardInfo(TemplateIDNumber[] items) : Reply;

public partial interface IActivity
{
    CommonGetAwardInfo getmissionactivityreward(int activityid, int index);
}

/*
 * Ties goals to an activity: a table row gives reward and kind, while the activity's Param1 picks
 * the goals and their amounts. A check over the written tables blames entries that nobody could
 * count or reach. At run time the server sends count and target together, and the status is worked
 * out from them.
 */
namespace Hemline;

/// A goal that counts only while its activity runs. How much of it is asked, and in which activity, Param1 of activity.main.csv says.
[Table("limitachievement.txt", Name = "LimitAchievementActivityTemplate")]
public sealed record LimitAchievementActivityTemplateData(
    [Column("ID")] int LimitAchievementID, [Filled, Names("item")] string Reward, [Column("RewardTitle"), Names("text")] string RewardTitleIndex, [Names("missiontype")] int MissionType,
    [Spare] string TargetUIName, [Spare] string TargetUIParam)
{
    public TemplateIDCount Item => Cells.Parse<TemplateIDCount>(Reward);
}

public sealed partial class LimitAchievementActivityTemplate
{
    [Sense]
    static void CanBeReached(IWritten written)
    {
        // An activity needs its own share of a count, so goals known only as a sum are blamed.
        Goal.MustHaveDays<LimitAchievementActivityTemplateData>(written, "MissionType", row => row.MissionType);
        foreach (var (goal, line) in written.Rows<LimitAchievementActivityTemplateData>()) written.MustBeWindow(goal.TargetUIName, line, "TargetUIName");
        // Param1 reads "goal,count;goal,count": "12,30;15,5" asks 30 of goal 12. "12" or "12,0" is
        // blamed; for an unknown goal the count isn't looked at.
        foreach (var (activity, line) in written.Rows<ActivityMainData>().Where(read => read.Row.Type == ActivityType.LimitAchievementActivity))
            foreach (var part in activity.Param1.Split(';').Select(part => part.Split(',')))
                if (!written.Has("limitachievement", part[0])) written.MustBe("limitachievement", part[0], line, "Param1");
                else if (part is not [_, var count] || !int.TryParse(count, out var asked) || asked <= 0) line.Blame("Param1", $"goal {part[0]} asks for nothing");
    }
}

public sealed record LimitAchievementServerData(int id, int count, int target, int isgeted)
{
    /// <summary>
    /// The count decides first: 4 of 5 is InProgress whatever isgeted says.
    /// </summary>
    public MissionStatus Status => count < target ? MissionStatus.InProgress : isgeted == 0 ? MissionStatus.Complete : MissionStatus.GotAward;
}

public sealed record LimitAchievementGetRewardData(TemplateIDNumber[] new_items, LimitAchievementServerData[] sync_activity) : Reply;

public partial interface IMission
{
    /// By the activity's number; without one, of all that are on.
    [Reads] Dictionary<string, LimitAchievementServerData[]> get_activity(int? id);
    LimitAchievementGetRewardData get_activity_award(int activityid, int[] missionid);
}

public static partial class SyncFlag
{
    /// <summary>
    /// A single bit, 1 &lt;&lt; 14, so flags can be combined.
    /// </summary>
    public const ulong LimitData = 16384;
}

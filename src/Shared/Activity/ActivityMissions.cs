namespace Hemline;

/// Something that an activity asks of a player while it runs. Of several Suits she takes one.
[Table("mission.activity.txt", Name = "ActivityMissionTemplate")]
public sealed record ActivityMissionTemplateData(
    int ID, int Type, [Filled] int Count, string Param1, string Param2, string Param3, [Column("Rewards")] TemplateIDCount[] Items,
    [Names("text")] string TitleIndex, [Names("text")] string Describe, [Since(1), Spare, Names("suit")] int[] Suits) : IGoal;

public sealed partial class ActivityMissionTemplate
{
    [Sense]
    static void CanBeCounted(IWritten written) => Goal.MustHaveDays<ActivityMissionTemplateData>(written, "Type", row => row.Type);
}

public sealed record MissionData(int MissionID, MissionStatus MissionStatus);

/// MissionDataDic: the groups that have changed.
public sealed record GetActivityMissionRewardData(TemplateIDNumber[] items, Dictionary<string, MissionData[]> MissionDataDic) : Reply;

public partial interface IActivity
{
    /// By the activity's number, "_" and the name of the group.
    [Reads] Dictionary<string, MissionData[]> getAllActivityMissionInfo();
}

public partial interface IMission
{
    /// Index: which of the suits she takes.
    GetActivityMissionRewardData get_activitymission_reward(int id, string groupName, int? index);
}

public static partial class SyncFlag
{
    public const ulong ActivityMission = 65536;
}

namespace Hemline;

/// Something that an activity asks of a player while it runs.
[Table("mission.activity.txt", Name = "ActivityMissionTemplate")]
public sealed record ActivityMissionTemplateData(
    int ID, int Type, [Filled] int Count, string Param1, string Param2, string Param3, [Column("Rewards"), Names("item")] TemplateIDCount[] Items,
    [Names("text")] string TitleIndex, [Names("text")] string Describe) : IGoal;

public sealed record MissionData(int MissionID, MissionStatus MissionStatus);

public partial interface IActivity
{
    /// By the activity's number, "_" and the name of the group.
    [Reads] Dictionary<string, MissionData[]> getAllActivityMissionInfo();
}

public static partial class SyncFlag
{
    public const ulong ActivityMission = 65536;
}

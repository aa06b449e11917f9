namespace Hemline;

public enum TrainingHouseStageType { None, Clothes, Match, Reward }

/// How well a door was passed: the medals.
public enum TrainingHouseScoreType { None, A, S, SS }

public enum TrainingHouseRankCategory { Total, Clothes, Match }

/// When the tower can be climbed, and how long its exchange stays open afterwards. Seasons take turns with the doors that somebody has written.
[Table("TrainingHouseSeason.txt")]
public sealed record TrainingHouseSeasonTemplateData(int SeasonID, ulong StartTime, ulong EndTime, ulong ShopStartTime, ulong ShopEndTime, [Since(1)] int Doors) : IPeriod;

public sealed partial class TrainingHouseSeasonTemplate
{
    [Sense]
    static void HaveDoors(IWritten written)
    {
        var doors = written.Rows<TrainingHouseStageTemplateData>().Select(read => read.Row.SeasonID).ToHashSet();
        TrainingHouseSeasonTemplateData? before = null;
        foreach (var (season, line) in written.Rows<TrainingHouseSeasonTemplateData>())
        {
            if (!doors.Contains(season.Doors)) line.Blame("Doors", $"nobody has written the doors of {season.Doors}: the tower would be empty");
            if (before?.EndTime > season.StartTime) line.Blame("StartTime", $"season {before.SeasonID} isn't over then");
            before = season;
        }
    }

    public static TrainingHouseSeasonTemplateData? GetCurrentSeason(ulong now) =>
        All.FirstOrDefault(season => season.HoldsAt(now));

    public static TrainingHouseSeasonTemplateData? GetCurrentSeasonShop(ulong now) =>
        All.FirstOrDefault(season => season.ShopStartTime <= now && now < season.ShopEndTime);
}

/// A door of the tower. Its landing says whose things lie there; the build adds those words, and for a dressing door the clothes and their hints.
[Table("TrainingHouseStage.txt")]
public sealed record TrainingHouseStageTemplateData(
    int StageID, [Names("TrainingHouseSeason")] int SeasonID, int Level, int Landing, TrainingHouseStageType StageType, int UnlockCondition, TemplateIDCount[] A_FixedReward,
    TemplateIDCount[] S_FixedReward, TemplateIDCount[] SS_FixedReward, [Column("StageReward")] TemplateIDCount[] RandomReward,
    [Names("levels")] int Match3StageID, [Filled, Column("QuickCompleteCost")] int QuickCost, [Filled] int CompleteCost, [Spare, Names("text")] string StageNameIndex,
    [Spare, Names("text")] string DescIndex, [Spare, Names("item")] int[] StageEquipIDs, [Spare, Names("text")] string[] HintIndexes)
{
    public TemplateIDCount[] RewardFor(TrainingHouseScoreType score) => score switch
    {
        TrainingHouseScoreType.A => A_FixedReward,
        TrainingHouseScoreType.S => S_FixedReward,
        TrainingHouseScoreType.SS => SS_FixedReward,
        _ => [],
    };
}

public sealed partial class TrainingHouseStageTemplate
{
    /// The doors of each floor, from the lowest one up.
    public static TrainingHouseStageTemplateData[][] FloorsOf(int season) =>
        [.. All.Where(stage => stage.SeasonID == TrainingHouseSeasonTemplate.GetData(season)?.Doors).GroupBy(stage => stage.Level).OrderBy(floor => floor.Key).Select(floor => floor.ToArray())];
}

/// What a day's look from the window pays, up to that floor.
[Table("TrainingHouseLevelReward.txt")]
public sealed record TrainingHouseLevelRewardTemplateData(int LevelID, TemplateIDCount[] Reward);

public sealed partial class TrainingHouseLevelRewardTemplate
{
    /// Empty above the last row.
    public static TemplateIDCount[] GetRewardByLevel(int level) => All.FirstOrDefault(row => row.LevelID >= level)?.Reward ?? [];
}

public static class TrainingHouseItem
{
    public const int QuickTicket = 100036, StageTicket = 100038;

    /// What helps at a dressing door.
    public const int WearNone = 151001, PercentWearNone = 151002, Help = 151003, WearHas = 151004, FadeMask = 151005;

    /// What helps on a board.
    public const int AddMoves = 152001, FreeMove = 152002, ExplodeArea = 152003, BoomSingle = 152004;
}

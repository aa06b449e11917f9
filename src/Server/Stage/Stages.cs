namespace Hemline.GameServer;

/// What a player has done on the stages.
public sealed class Stages
{
    /// Her best grade in each: 0 is a stage that she has only tried.
    public Dictionary<int, int> Grades { get; set; } = [];
    public Dictionary<int, int> Scores { get; set; } = [];
    public Dictionary<int, int> Tries { get; set; } = [];

    /// In what she has scored best.
    public Dictionary<int, long[]> BestOutfits { get; set; } = [];

    /// Chapters that she has seen to their end, and rewards that she has been given.
    public List<int> Chapters { get; set; } = [];
    public List<int> GradeRewards { get; set; } = [];
    public List<int> FirstRewards { get; set; } = [];
    public List<int> SideStories { get; set; } = [];
    public Fight? Fight { get; set; }
    public Verdict? LastVerdict { get; set; }

    /// Stage 0 is no stage: whatever names it is open to all. A story is done once it has been told.
    public bool IsCleared(int stage) =>
        stage == 0 || Grades.TryGetValue(stage, out var grade) && (grade > 0 || StageTemplate.GetTypeForStageID(stage) == StageType.Story);

    public bool IsOpen(StageData stage) =>
        (stage.UnlockCondition.All(id => id == 0) || stage.UnlockCondition.All(id => id != 0 && IsCleared(id))) && IsReached(stage.ChapterID);

    /// The chapter before it is done. Whoever has won something there keeps her way in any case.
    bool IsReached(int chapter) =>
        ChapterTemplate.GetData(chapter) is not { PrevChapterID: > 0 and var earlier } || Chapters.Contains(earlier)
        || StageTemplate.GetChapterStages(chapter, StageDifficulty.Normal).Any(stage => IsCleared(stage.StageID));
}

/// The contest that has begun. Its code is good for one ending.
public sealed record Fight(string Code, int Stage, int Role, long[] Equips, Dictionary<string, int> Skills);

/// What the judges have said. Whoever hasn't heard it can ask again, and is paid only once.
public sealed record Verdict(string Code, FinishFight_Data Result, Fight? Fight = null);

/// What counts for one day only.
public sealed class StagesToday
{
    public Dictionary<int, int> Tries { get; set; } = [];
    public Dictionary<int, int> Resets { get; set; } = [];
}

/// A player's best outfit on a stage, for all to see.
[Stored("Stage, Score")]
public sealed record StageScore([Key] int Stage, [Key] string Player, int Score, int Role, int[] Equips);

namespace Hemline;

/// Stages that only the tutorial knows. They are written like those of the map, and stand apart so that no chapter counts them.
public sealed class GuideStageTemplate : BaseTemplate<int, StageData>
{
    public override string[] GetFileName() => ["guidestage.txt"];
    public override ConfigSerializer<StageData> Serializer { get; } = new StageTemplateDataSerializer();
    protected override int KeyOf(StageData row) => row.StageID;

    public static IReadOnlyList<StageData> All => TableManager.Instance.GetTable<GuideStageTemplate>().Rows;
    public static StageData? GetData(int id) => TableManager.Instance.GetTable<GuideStageTemplate>().Find(id);

    public static IEnumerable<StageData> GetChapterStages(int chapterId, StageDifficulty difficulty) =>
        All.Where(stage => stage.ChapterID == chapterId && stage.Difficulty == difficulty);

    public static StageType GetTypeForStageID(int stageId) => GetData(stageId)?.StageType ?? StageType.Fight;
}

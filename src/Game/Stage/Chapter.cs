namespace Hemline;

/// A map with its stages.
public sealed class Chapter(ChapterData row)
{
    /// Stages beyond this number belong to other parts of the game.
    const int EndOfCampaign = 2_000_000;

    public ChapterData TemplateData => row;
    public int ID => row.ID;
    public string Name => Localization.GetText(row.NameIndex);
    public string ChapterListName => Localization.GetText(row.ChapterListNameIndex);

    /// The server has seen the player come to its end.
    public bool ChapterIsComplete => StageManager.Instance.UnLockThisChapter(ID);

    /// Whoever has won something here keeps her way, whatever the gate before it asks for.
    public bool IsBegun => StageTemplate.GetChapterStages(ID, StageDifficulty.Normal).Any(stage => StageManager.Instance.IsStageCompleted(stage.StageID));

    /// No road leads on from there yet.
    public bool IsLast => !ChapterTemplate.All.Any(other => other.PrevChapterID == ID);

    /// The chapter before it must be complete, and its first stage open. For hard stages the latter is enough.
    public bool IsUnlock(StageDifficulty difficulty = StageDifficulty.Normal, StageType stageType = StageType.Fight)
    {
        var first = StageTemplate.GetChapterStages(ID, difficulty).Where(stage => stage.StageType == stageType).MinBy(stage => stage.StageID);
        if (first == null || !StageManager.Instance.IsStageUnlock(first.StageID)) return false;
        if (difficulty != StageDifficulty.Normal || first.UnlockCondition.FirstOrDefault() < 1) return true;
        return StageTemplate.GetData(first.UnlockCondition[0]) is not { } before || StageManager.Instance.UnLockThisChapter(before.ChapterID) || IsBegun;
    }

    /// The contest that opens as soon as she has some more clothes, if the map ends before one.
    public StageData? Ahead => StageTemplate.GetChapterStages(ID, StageManager.Instance.CurrentStageDifficulty).FirstOrDefault(stage => StageManager.Instance.WaitsForClothes(stage.StageID));

    /// How many clothes the road asks for where she is.
    public int ClothesAsked => Ahead is { } stop ? ChapterTemplate.ClothesFor(stop) : row.CollectClothesNum;

    public bool IsCompleted(StageDifficulty difficulty) =>
        StageTemplate.GetChapterStages(ID, difficulty).MaxBy(stage => stage.StageID) is { } last && StageManager.Instance.IsStageCompleted(last.StageID);

    public string UnlockTips
    {
        get
        {
            var first = StageTemplate.GetChapterStages(ID, StageDifficulty.Normal).MinBy(stage => stage.StageID);
            var condition = first?.UnlockCondition.FirstOrDefault(id => id < EndOfCampaign) ?? 0;
            return StageTemplate.GetData(condition) is { } before
                ? Texts.UI_Chapter.UnlockHint(new Chapter(ChapterTemplate.Row(before.ChapterID)).Name)
                : Texts.Common.StageUnlockTips.UnknownCondition;
        }
    }

    /// Its rewards for contests won with an SS, at the difficulty that the map shows.
    public ChapterSSRewardData[] SSRewardList =>
    [
        .. SSRewardTemplate.All.Where(tier => tier.ChapterID == ID && tier.Difficulty == StageManager.Instance.CurrentStageDifficulty)
            .Select(tier => new ChapterSSRewardData(tier, StageManager.Instance.ChapterSS_GotReward?.Contains(tier.ID) == true)),
    ];

    /// The next one to be claimed, or the last. Null if the chapter has none.
    public ChapterSSRewardData? SSRewardNow => SSRewardList is var all ? all.FirstOrDefault(tier => !tier.IsGot) ?? all.LastOrDefault() : null;

    public bool CanGetSSReward => StageManager.Instance.ChapterSS_GotReward != null && SSRewardNow is { IsGot: false } tier && SSCount.Count >= tier.Data.SSNum;

    /// What it pays for first wins.
    public StageFirstRewardData[] FirstRewards(StageDifficulty difficulty) =>
    [
        .. StageFirstRewardTemplate.All.Where(row => row.Reward != null && StageTemplate.GetData(row.StageId) is { } stage
            && stage.ChapterID == ID && stage.Difficulty == difficulty),
    ];

    /// How many of its contests are won with an SS, and how many there are.
    public (int Count, int Total) SSCount
    {
        get
        {
            var stages = StageTemplate.GetChapterStages(ID, StageManager.Instance.CurrentStageDifficulty).Where(stage => stage.IsFight).ToArray();
            return (stages.Count(stage => StageManager.Instance.GetStageStatusData(stage.StageID)?.pingjia == StagePingjia.SS), stages.Length);
        }
    }
}

public sealed record ChapterSSRewardData(SSRewardData Data, bool IsGot);

public sealed class Season(SeasonData row)
{
    public int ID => row.ID;
    public string Name => Localization.GetText(row.NameIndex);
    public string Description => Localization.GetText(row.DescriptionIndex);
}

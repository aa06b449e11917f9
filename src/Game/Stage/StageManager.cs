namespace Hemline;

public enum SectionStatus { Locked, InProgress, Completed }

/// How far the player has come in the campaign, and every question about it that goes to the server.
public sealed class StageManager : Manager<StageManager>, ILogin
{
    public static readonly Event<StageStatusData> StageStatusChangeEvent = new("StageManager.StageStatusChangeEvent");
    public static readonly Event CheckFirstCompleteChapterEvent = new("StageManager.CheckFirstCompleteChapterEvent");
    public static readonly Event RefreshStageInfoEvent = new("StageManager.RefreshStageInfoEvent");

    readonly Dictionary<int, StageStatusData> statuses = [];

    /// The code of the contest whose end this device hasn't shown yet.
    const string Unheard = "UnheardFight";

    LastFight_Data? unheard;

    /// Stages whose latest result was the first that won them.
    readonly HashSet<int> firstWins = [];

    public StageManager()
    {
        Listen(SyncManager.On(SyncFlag.DailyReset), ForgetTriesOfToday);
        Listen(SyncManager.On(SyncFlag.NewChapter), GetNewChapterInfo);
    }

    /// What the map shows.
    public StageDifficulty CurrentStageDifficulty { get; set; } = StageDifficulty.Normal;

    /// Chapters that the player has seen to their end.
    public int[] ChapterUnlock { get; private set; } = [];

    /// After a contest the map doesn't open the stage's window again.
    public bool ShowStageInfoFlag { get; set; } = true;

    /// Null until the server has said so. Before that nothing is offered, which she may have had.
    public int[]? ChapterSS_GotReward { get; private set; }

    /// Null until the server was asked.
    public List<int>? GotStageFirstRewardList { get; private set; }

    /// Perhaps she comes from another stage, whose advice has brought her here.
    [Gives(FoundAt.Contest + 1)]
    public static IEnumerable<DropWay> WaysTo(int item) =>
        from id in ItemDropTemplate.GetData(item)?.Stages ?? []
        let stage = new Stage(id)
        select new DropWay(DropWayType.Stage, "map", stage.AbbreViationName, target =>
        {
            UIManager.Close(nameof(UI_StageInfo));
            UI_StageInfo.Open(id, target);
        })
        {
            Number = id,
            Hint = stage.StageInfo.Difficulty == StageDifficulty.Normal ? Texts.UI_StageInfo.NormalText : Texts.UI_StageInfo.HardText,
            WhyNot = IsReached(stage) ? null : Texts.Common.StageNotOpen(stage.AbbreViationName),
        };

    /// It is open, and so is its chapter.
    public static bool IsReached(Stage stage) =>
        stage.IsUnlock && (ChapterTemplate.GetData(stage.StageInfo.ChapterID) is not { PrevChapterID: > 0 } road || Instance.UnLockThisChapter(road.PrevChapterID) || new Chapter(road).IsBegun);

    public void LogIn(LoginResponseData_Player login)
    {
        ChapterUnlock = login.unlocked_chapter;
        RefreshStageStatus(login.stagedata);
        unheard = login.lastfight is { } last && (!last.isjudged || PlayerPrefsEX.GetString(Unheard, isGlobal: false) == last.runcode) ? last : null;
        // The server may have heard of a win, but not of what it has taught.
        foreach (var status in login.stagedata) FightLessons.Learn(status);
        GetSSReward();
    }

    /// From the moment in which she has paid for it until she has seen how it ended.
    public static void Remember(string? runcode)
    {
        PlayerPrefsEX.SetString(Unheard, runcode ?? "", isGlobal: false);
        PlayerPrefsEX.Save();
    }

    /// The game was closed in the middle of a contest. What came of it waits at the door.
    [Due(AtHome.System - 1)]
    public bool HearHowItEnded()
    {
        if (unheard is not { } last || StageTemplate.GetData(last.stageid) is not { } stage || Player.Me.GetCharacter(last.roleid) is not { } heroine) return false;
        unheard = null;
        heroine.EquipSolution2.Wear(EquipItemManager.Instance.GetItemsFromEquipHistory(last.equipid));
        UI_NewFight.Open(new(stage), heroine, last.runcode, last.skills, isOver: true);
        return true;
    }

    public StageStatusData? GetStageStatusData(int stageID) => statuses.GetValueOrDefault(stageID);
    public IReadOnlyCollection<StageStatusData> GetAllStageStatus() => statuses.Values;
    public int CountBest() => statuses.Values.Count(status => status.pingjia == StagePingjia.SS);
    public bool UnLockThisChapter(int chapterID) => ChapterUnlock.Contains(chapterID);

    /// The latest result won the stage for the first time.
    public bool WasFirstWin(int stageID) => firstWins.Contains(stageID);

    public bool IsFirstWin(StageStatusData? status) =>
        status is { pingjia: > StagePingjia.F } && GetStageStatusData(status.id) is null or { pingjia: StagePingjia.F };

    /// A story is completed once it has been told.
    public bool IsStageCompleted(int stageID) =>
        GetStageStatusData(stageID) is { } status && (status.pingjia > StagePingjia.F || StageTemplate.GetTypeForStageID(stageID) == StageType.Story);

    public bool IsStageUnlock(int stageID) => IsNextStage(stageID) && !LacksClothes(stageID);

    /// She has come so far, and the road goes on when her wardrobe has grown.
    public bool WaitsForClothes(int stageID) => IsNextStage(stageID) && LacksClothes(stageID);

    bool IsNextStage(int stageID)
    {
        var conditions = StageTemplate.Row(stageID).UnlockCondition;
        return conditions.All(id => id == 0) || conditions.All(IsStageCompleted);
    }

    bool LacksClothes(int stageID) => Player.Me.Collect < ChapterTemplate.ClothesFor(StageTemplate.Row(stageID)) && !IsStageCompleted(stageID);

    public SectionStatus GetSectionStatus(int sectionID, StageDifficulty difficulty)
    {
        StageData[] stages = [.. StageTemplate.All.Where(stage => stage.SectionID == sectionID && stage.Difficulty == difficulty)];
        return stages.Length > 0 && stages.All(stage => IsStageCompleted(stage.StageID)) ? SectionStatus.Completed
            : stages.Any(stage => IsStageUnlock(stage.StageID)) ? SectionStatus.InProgress
            : SectionStatus.Locked;
    }

    public Chapter? GetCurrentChapter(StageDifficulty difficulty, StageType type = StageType.Fight) => OpenChapters(difficulty, type).MaxBy(chapter => chapter.ID);

    /// The contest furthest up the road that she has won; null before the first.
    public int? LastWin =>
        statuses.Values.Where(status => status.pingjia > StagePingjia.F && StageTemplate.GetData(status.id) is { IsFight: true, Difficulty: StageDifficulty.Normal } stage && ChapterTemplate.GetData(stage.ChapterID) != null)
            .MaxBy(status => status.id)?.id;

    /// Whether the road has something that she hasn't won yet.
    public bool HasContest =>
        GetCurrentChapter(StageDifficulty.Normal) is { } chapter
        && StageTemplate.GetChapterStages(chapter.ID, StageDifficulty.Normal).Any(stage => stage.IsFight && IsStageUnlock(stage.StageID) && !IsStageCompleted(stage.StageID));

    public Chapter? GetNextChapter(StageDifficulty difficulty, StageType type, Chapter chapter) =>
        OpenChapters(difficulty, type).Where(other => other.ID > chapter.ID).MinBy(other => other.ID);

    public bool CheckChapterTypeOpen(StageDifficulty difficulty, StageType type) => OpenChapters(difficulty, type).Any();

    static IEnumerable<Chapter> OpenChapters(StageDifficulty difficulty, StageType type) =>
        ChapterTemplate.All.Select(row => new Chapter(row)).Where(chapter => chapter.IsUnlock(difficulty, type));

    /// Grade and score only ever rise.
    public void RefreshStageStatus(StageStatusData status)
    {
        if (IsFirstWin(status)) firstWins.Add(status.id);
        else firstWins.Remove(status.id);

        var known = GetStageStatusData(status.id);
        statuses[status.id] = known == null ? status : status with
        {
            pingjia = (StagePingjia)Math.Max((int)known.pingjia, (int)status.pingjia),
            score = Math.Max(known.score, status.score),
        };
        if (status.pingjia > StagePingjia.F) SystemUnlockManager.Instance.CheckSystemUnlock(status.id);
        StageStatusChangeEvent.Fire(status);
    }

    public void RefreshStageStatus(IEnumerable<StageStatusData> all)
    {
        foreach (var status in all) RefreshStageStatus(status);
    }

    /// Wins a stage again without a contest, so often or until the target is found.
    public async Task<StageSweepResponse_Data> Sweep(int stageID, int count, ItemTarget? target)
    {
        var result = await Server.Stage.sweep(stageID, count, target?.TemplateID, target?.Missing);
        RefreshStageStatus(result.stage_status);
        return result;
    }

    public async Task ResetStageLimit(int stageID) => RefreshStageStatus(await Server.Stage.reset(stageID));

    void ForgetTriesOfToday()
    {
        foreach (var stage in StageTemplate.All.Where(stage => stage is { IsFight: true, Difficulty: StageDifficulty.Hard } or { StageType: StageType.Activity }))
            if (statuses.TryGetValue(stage.StageID, out var status)) statuses[stage.StageID] = status with { count = 0, reset = 0 };
        RefreshStageInfoEvent.Fire();
    }

    async void GetNewChapterInfo()
    {
        ChapterUnlock = await Server.Stage.getunlockedchapter();
        CheckFirstCompleteChapterEvent.Fire();
    }

    async void GetSSReward() => await AskForSSRewards();

    public async Task AskForSSRewards() => ChapterSS_GotReward ??= (await Server.Stage.getssreward(showLoading: false)).gotreward ?? [];

    public async Task<TemplateIDNumber[]> GetSSRewardComplete(int id)
    {
        var reply = await Server.Stage.ssreward_complete(id);
        ChapterSS_GotReward = reply.gotreward ?? [.. ChapterSS_GotReward ?? [], id];
        return reply.items;
    }

    public async Task GetStageFirstRewardInfo() => GotStageFirstRewardList ??= [.. (await Server.Stage.getstage_firstreward_info()).reward ?? []];

    /// It is won, and what it pays for that hasn't been claimed.
    public bool CanGetFirstReward(int stageID) => GotStageFirstRewardList?.Contains(stageID) == false && IsStageCompleted(stageID);

    public async Task<TemplateIDNumber[]> GetStageFirstReward(params int[] stageIds)
    {
        var reply = await Server.Stage.getstage_firstreward(stageIds);
        GotStageFirstRewardList = [.. (GotStageFirstRewardList ?? []).Union(reply.reward ?? stageIds)];
        return reply.items;
    }

    /// Which stories are heard to their end the first time.
    public static async void StoryFirstViewLog(string key, bool isSkip) => await Server.Stage.story_first_point(key, isSkip ? 1 : 0, showLoading: false);

    /// A stop that is nothing but a story has been told to its end.
    public async Task<FinishFight_Data> StoryStageComplete(int stageID)
    {
        var reply = await Server.Stage.storystagecomplete(stageID);
        if (reply.stage_status != null) RefreshStageStatus(reply.stage_status);
        return reply;
    }
}

using System.Numerics;

namespace Hemline;

public partial class UI_Stage
{
    const string SavedChapter = "UI_Stage__SelectChapter", SavedDifficulty = "UI_Stage__SelectDifficulty", SavedStage = "UI_Stage_SaveSelectStageID";
    const int FirstChapter = 1010000;

    /// How far below the bars the stage stands that the map begins with.
    const float SightLine = 1050;

    Chapter chapter = null!;
    Stage[] stages = [];
    Vector2[] points = [];
    Stage? current;

    /// Where the road ends until her wardrobe has grown.
    StageData? ahead;

    /// Where the player was before she switched to the hard contests.
    Chapter? selectNormalChapter;

    public int Chosen { get; private set; }

    string Picture => chapter.TemplateData.Image;
    bool IsHard => StageManager.Instance.CurrentStageDifficulty == StageDifficulty.Hard;
    bool HasHardStages => StageTemplate.GetChapterStages(chapter.ID, StageDifficulty.Hard).Any(stage => stage.IsFight);

    /// Roads differ in length, and so do their drawings.
    float MapHeight => PictureTemplate.GetData($"{Picture}/middle") is { } drawing ? 1080f * drawing.CanvasHeight / drawing.CanvasWidth : 1920;

    protected override void RegisterEvents()
    {
        Listen(UI_Chapter.SelectChapterEvent, Choose);
        Listen(StageManager.CheckFirstCompleteChapterEvent, ShowNewCollection);
    }

    protected override void OnOpening()
    {
        Chosen = int.TryParse(PlayerPrefsEX.GetString(SavedStage, false), out var chosen) ? chosen : 0;
        Select(FindChapter());
    }

    /// What the opener asks for, or where the player was when she last looked.
    Chapter FindChapter()
    {
        if (Has(nameof(ChapterFirst))) return Open(StageTemplate.GetData(ChapterFirst)?.ChapterID ?? FirstChapter, StageDifficulty.Normal);
        if (StageTemplate.GetData(stageID) is { } stage) return Open(stage.ChapterID, stage.Difficulty);
        if (difficulty is { } wanted && StageManager.Instance.GetCurrentChapter(wanted) is { } hardest) return Open(hardest.ID, wanted);
        if (difficulty != null) MessageBox.ShowRoll(Texts.UI_Activity_ItemList.DifficultyChapterNotOpen);

        var saved = chapterID != 0 ? chapterID : PlayerPrefsEX.GetInt(SavedChapter, false);
        if (difficulty == null && ChapterTemplate.GetData(saved) is { } last && new Chapter(last).IsUnlock())
            return Open(saved, (StageDifficulty)Math.Max(1, PlayerPrefsEX.GetInt(SavedDifficulty, false)));
        return Open(StageManager.Instance.GetCurrentChapter(StageDifficulty.Normal)?.ID ?? FirstChapter, StageDifficulty.Normal);
    }

    static Chapter Open(int id, StageDifficulty difficulty)
    {
        StageManager.Instance.CurrentStageDifficulty = difficulty;
        return new(ChapterTemplate.Row(id));
    }

    protected override void OnOpen()
    {
        AndroidAppEvaluateManager.OpenAppEvaluate();
        PopScreenImageManager.Instance.OpenPopScreenImage();
        AskForFirstRewards();
        var (asked, isLookingElsewhere) = (stageID, ChapterFirst != 0);
        // The way back from the contest leads to the map, not to the contest again.
        (stageID, difficulty) = (0, null);
        Param.Remove(nameof(ChapterFirst));
        if (asked != 0 && StageManager.Instance.ShowStageInfoFlag)
        {
            UI_StageInfo.Open(asked);
            return;
        }
        StageManager.Instance.ShowStageInfoFlag = true;
        WalkOn(isFollowed: !isLookingElsewhere);
        Celebrate();
        if (isCollecting) UI_ChapterCollect.Open(chapter);
        else ShowNewCollection();
        isCollecting = false;
    }

    protected override void OnClose()
    {
        PlayerPrefsEX.SetInt(SavedChapter, chapter.ID, false);
        PlayerPrefsEX.SetInt(SavedDifficulty, (int)StageManager.Instance.CurrentStageDifficulty, false);
    }

    void Select(Chapter wanted)
    {
        chapter = wanted;
        // The way back leads to the chapter that was seen last.
        chapterID = chapter.ID;
        if (!IsHard) selectNormalChapter = null;
        // What lies behind the map is the map, so that only one of these large pictures is kept.
        UI_Scene.Change_Scene_Background_Event.Fire(Picture);
        if (chapter.TemplateData.BGMPath is { Length: > 0 } music) AudioManager.Instance.GoOnWith(music);
        ShowStages();
    }

    /// From the list of chapters, or at the end of the road.
    async void Choose(Chapter wanted)
    {
        if (IsHard && !wanted.IsUnlock(StageDifficulty.Hard))
        {
            AudioManager.Instance.PlaySound("sound/effects/twinkle");
            MessageBox.Show(Texts.Common.Notice, Texts.UI_Stage.HardNoClearHint);
            return;
        }
        await TurnTo(wanted);
    }

    /// The maps change behind a veil, since they are large.
    async Task TurnTo(Chapter wanted)
    {
        using (Block())
        {
            await Change(1, 0, 0.2, seen => controls.Map.Opacity = seen);
            Select(wanted);
            await Change(0, 1, 0.3, seen => controls.Map.Opacity = seen);
        }
        WalkOn();
        Celebrate();
        ShowNewCollection();
    }

    async void SwitchDifficulty()
    {
        if (IsHard)
        {
            var back = selectNormalChapter ?? StageManager.Instance.GetCurrentChapter(StageDifficulty.Normal) ?? chapter;
            StageManager.Instance.CurrentStageDifficulty = StageDifficulty.Normal;
            await TurnTo(back);
        }
        else if (StageTemplate.All.Where(IsOpenHardContest).MaxBy(stage => stage.StageID) is { } hardest)
        {
            selectNormalChapter = chapter;
            await TurnTo(Open(hardest.ChapterID, StageDifficulty.Hard));
            GuideManager.Instance.Begin($"{nameof(UI_Stage)}.{StageDifficulty.Hard}");
        }
        else MessageBox.ShowRoll(new Stage(StageTemplate.GetChapterStages(chapter.ID, StageDifficulty.Hard).First(stage => stage.IsFight)).UnlockTips, "lock");
    }

    static bool IsOpenHardContest(StageData stage) =>
        stage is { IsFight: true, Difficulty: StageDifficulty.Hard } && StageManager.Instance.IsStageUnlock(stage.StageID);

    /// What is still closed isn't on the map yet.
    void ShowStages()
    {
        var all = StageTemplate.GetChapterStages(chapter.ID, StageManager.Instance.CurrentStageDifficulty);
        stages = [.. all.Where(stage => stage.IsFight).OrderBy(stage => stage.StageID).Select(stage => new Stage(stage)).Where(stage => stage.IsUnlock)];
        current = stages.LastOrDefault(stage => !stage.IsCompleted) ?? stages.LastOrDefault();
        ahead = chapter.Ahead;
        points = [.. stages.SelectMany(stage => stage.StageInfo.WayPointList ?? []), .. WayOn];
        StandWhereSheWas();
        var asked = stages.FirstOrDefault(stage => stage.ID == ChapterFirst)?.StageInfo.MapPosition;
        controls.MapScroll.Position = (asked ?? (HasNextButton ? NextPlace : walker.Place)).Y - SightLine;
    }

    public void Choose(Stage stage)
    {
        Chosen = stage.ID;
        PlayerPrefsEX.SetString(SavedStage, $"{stage.ID}", false);
        UI_StageInfo.Open(stage.ID);
    }
}

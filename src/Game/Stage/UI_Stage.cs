using System.Numerics;

namespace Hemline;

public partial class UI_Stage
{
    const string SavedChapter = "UI_Stage__SelectChapter", SavedDifficulty = "UI_Stage__SelectDifficulty", SavedStage = "UI_Stage_SaveSelectStageID";
    const int FirstChapter = 1010000;

    /// Where the heroine stood when the map was last seen, so that she can walk on from there.
    const string SavedWalker = "UI_Stage_Walker";
    const double SecondsAStitch = 0.35;

    /// How far below the bars the stage stands that the map begins with.
    const float SightLine = 1050;

    Chapter chapter = null!;
    Stage[] stages = [];
    Vector2[] points = [];
    Stage? current;
    Vector2 walker;
    bool isWalking, isWalkingLeft;

    public int Chosen { get; private set; }

    string Picture => chapter.TemplateData.Image;
    string Heroine => Player.Me.CurrentShowCharacter.Row.SD;
    string WalkerPicture => $"small/{Heroine}-{(isWalking ? "walk" : "idle")}";
    bool IsHard => StageManager.Instance.CurrentStageDifficulty == StageDifficulty.Hard;
    bool HasHardStages => StageTemplate.GetChapterStages(chapter.ID, StageDifficulty.Hard).Any(stage => stage.IsFight);

    Chapter? NextChapter => chapter.IsCompleted(StageManager.Instance.CurrentStageDifficulty)
        ? StageManager.Instance.GetNextChapter(StageManager.Instance.CurrentStageDifficulty, StageType.Fight, chapter) : null;

    protected override void RegisterEvents()
    {
        Listen(UI_Chapter.SelectChapterEvent, Select);
        Listen(StageManager.CheckFirstCompleteChapterEvent, ShowStages);
    }

    protected override void OnOpening()
    {
        Chosen = int.TryParse(PlayerPrefsEX.GetString(SavedStage, false), out var chosen) ? chosen : 0;
        Select(FindChapter());
    }

    /// What the opener asks for, or where the player was when she last looked.
    Chapter FindChapter()
    {
        if (ChapterFirst != 0) return Open(FirstChapter, StageDifficulty.Normal);
        if (StageTemplate.GetData(stageID) is { } stage) return Open(stage.ChapterID, stage.Difficulty);
        if (difficulty is { } wanted && StageManager.Instance.GetCurrentChapter(wanted) is { } hardest) return Open(hardest.ID, wanted);
        if (difficulty != null) MessageBox.ShowRoll(Texts.UI_Activity_ItemList.DifficultyChapterNotOpen);

        var saved = chapterID != 0 ? chapterID : PlayerPrefsEX.GetInt(SavedChapter, false);
        if (difficulty == null && ChapterTemplate.GetData(saved) != null)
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
        WalkOn();
        if (stageID != 0 && StageManager.Instance.ShowStageInfoFlag) UI_StageInfo.Open(stageID);
        StageManager.Instance.ShowStageInfoFlag = true;
    }

    protected override void OnClose()
    {
        PlayerPrefsEX.SetInt(SavedChapter, chapter.ID, false);
        PlayerPrefsEX.SetInt(SavedDifficulty, (int)StageManager.Instance.CurrentStageDifficulty, false);
    }

    void Select(Chapter? wanted)
    {
        if (wanted == null) return;
        chapter = wanted;
        // The way back leads to the chapter that was seen last.
        chapterID = chapter.ID;
        ShowStages();
    }

    void SwitchDifficulty()
    {
        var other = IsHard ? StageDifficulty.Normal : StageDifficulty.Hard;
        if (StageManager.Instance.GetCurrentChapter(other) is { } open) Select(Open(open.ID, other));
        else MessageBox.ShowRoll(Texts.UI_Activity_ItemList.DifficultyChapterNotOpen);
    }

    /// What is still closed isn't on the map yet.
    void ShowStages()
    {
        var all = StageTemplate.GetChapterStages(chapter.ID, StageManager.Instance.CurrentStageDifficulty);
        stages = [.. all.Where(stage => stage.IsFight).OrderBy(stage => stage.StageID).Select(stage => new Stage(stage)).Where(stage => stage.IsUnlock)];
        points = [.. stages.SelectMany(stage => stage.StageInfo.WayPointList ?? [])];
        current = stages.LastOrDefault(stage => !stage.IsCompleted) ?? stages.LastOrDefault();
        var seen = stages.FirstOrDefault(stage => stage.ID == PlayerPrefsEX.GetInt(SavedWalker, false));
        walker = (seen ?? current)?.StageInfo.MapPosition ?? default;
        controls.MapScroll.Position = walker.Y - SightLine;
    }

    /// She comes from the contest that she has won, stitch by stitch.
    async void WalkOn()
    {
        if (current == null) return;
        var way = current.StageInfo.WayPointList ?? [];
        PlayerPrefsEX.SetInt(SavedWalker, current.ID, false);
        if (walker == current.StageInfo.MapPosition) return;

        isWalking = true;
        foreach (var stop in way.Append(current.StageInfo.MapPosition))
        {
            var from = walker;
            isWalkingLeft = stop.X < from.X;
            for (var start = Clock.Time; Clock.Time - start < SecondsAStitch;)
            {
                await Seconds(0);
                walker = Vector2.Lerp(from, stop, Math.Min(1, (float)((Clock.Time - start) / SecondsAStitch)));
            }
        }
        isWalking = false;
    }

    public void Choose(Stage stage)
    {
        Chosen = stage.ID;
        PlayerPrefsEX.SetString(SavedStage, $"{stage.ID}", false);
        UI_StageInfo.Open(stage.ID);
    }
}

public partial class UI_Stage_StageList_Item
{
    static readonly string[] rosettes = ["icons/marks/rosette-c", "icons/marks/rosette-a", "icons/marks/rosette-s", "icons/marks/rosette-ss"];

    string Rosette => rosettes[(int)(stage.Status?.pingjia ?? StagePingjia.F)];
    bool IsChosen => window.Chosen == stage.ID && stage.IsCompleted;
}

using System.Numerics;

namespace Hemline;

public partial class UI_ActivityStage
{
    const string SaveSelectStageID = "UI_ActivityStage_SaveSelectStageID";

    /// How far below the bars the contest stands that comes next.
    const float SightLine = 1050, BesideTheLast = 150;

    Stage[] stages = [];
    Vector2[] points = [];
    Stage? current;
    Walker? walker;
    int chosen, celebrations;

    static ActivityStageBrushManager Manager => ActivityStageBrushManager.Instance;
    static bool IsAsking => UIManager.IsOpen(nameof(UI_ActivityStageInfo));
    static bool HasAward => ActivityStageBrushManager.IsOpen && Manager.HasNews(ActivityStageBrushManager.Activity!);
    /// The next contest. When all are won she waits beside the last one, so that its rosette can be seen.
    Vector2 Goal => current!.StageInfo.MapPosition is var place && current.IsCompleted ? place + new Vector2(place.X < controls.Map.Width / 2 ? BesideTheLast : -BesideTheLast, 40) : place;

    string Picture => ActivityStageBrushManager.Activity is { } activity ? ChapterTemplate.Row(activity.ID).Image : "scenes/map-coats";
    string Rank => Manager.State is { world_rankindex: > 0 and var rank } ? Texts.UI_ActivityDetails.RankText(rank) : Texts.UI_ActivityDetails.NoRankText;

    /// She comes from there, and not only out of the dressing room.
    bool HasJustWon => stageID != 0 && !StageManager.Instance.ShowStageInfoFlag && StageManager.Instance.WasFirstWin(stageID);

    protected override string? WhyOver => ActivityManager.WhyOver(ActivityStageBrushManager.Activity);

    protected override void RegisterEvents() => Listen(StageManager.StageStatusChangeEvent, _ => LookAgain());

    protected override void OnOpening()
    {
        chosen = PlayerPrefsEX.GetInt(SaveSelectStageID, isGlobal: false);
        if (ActivityStageBrushManager.Activity is { } activity && ChapterTemplate.Row(activity.ID).BGMPath is { Length: > 0 } music) AudioManager.Instance.GoOnWith(music);
        ShowStages();
        // From a contest that has just been won for the first time she walks on.
        if (current != null)
        {
            walker = Own(new Walker(HasJustWon ? StageTemplate.Row(stageID).MapPosition : Goal));
            controls.MapScroll.Position = walker.Place.Y - SightLine;
        }
        Fetch();
    }

    protected override void OnOpen()
    {
        // The way back from the contest leads to the map, not to the contest again.
        var (asked, isNext) = (stageID, HasJustWon);
        if (asked != 0 && StageManager.Instance.ShowStageInfoFlag) UI_ActivityStageInfo.Open(asked);
        else stageID = 0;
        StageManager.Instance.ShowStageInfoFlag = true;
        if (isNext) WalkOn();
    }

    async void WalkOn()
    {
        celebrations++;
        AudioManager.Instance.PlaySound("sound/effects/twinkle");
        await Call(walker!.Walk(current!.IsCompleted ? [Goal] : [.. current.StageInfo.WayPointList ?? [], Goal],
            () => controls.MapScroll.Position = Math.Min(controls.MapScroll.Position, walker.Place.Y - SightLine)));
    }

    /// She has won something without leaving the road.
    void LookAgain()
    {
        ShowStages();
        Fetch();
    }

    async void Fetch() => await Call(Manager.GetActivityBrushData());

    /// What is still closed isn't on the map yet.
    void ShowStages()
    {
        if (ActivityStageBrushManager.Activity is not { } activity) return;
        stages = [.. StageTemplate.GetChapterStages(activity.ID, StageDifficulty.Normal).OrderBy(stage => stage.StageID).Select(stage => new Stage(stage)).Where(stage => stage.IsUnlock)];
        current = stages.LastOrDefault(stage => !stage.IsCompleted) ?? stages.LastOrDefault();
        points = [.. stages.SelectMany(stage => stage.StageInfo.WayPointList ?? [])];
    }

    /// The way back from there leads to the road, not to the contest at which she looked last.
    void Leave(Action open)
    {
        stageID = 0;
        open();
    }

    void Choose(Stage stage)
    {
        if (!StageStart.IsOn(stage)) return;
        chosen = stage.ID;
        PlayerPrefsEX.SetInt(SaveSelectStageID, chosen, isGlobal: false);
        // Whoever only looks for something to wear comes back to where she was.
        stageID = stage.ID;
        UI_ActivityStageInfo.Open(stage.ID);
    }
}

/*
 * Lets the player pick a chapter, season by season. Opening loads the seasons in order of ID and
 * shows one; Show fills in the chapters of that season, and Turn steps to a neighbouring one. The
 * choice travels through SelectChapterEvent: this window hears it and closes, while the map hears
 * it and turns to the chapter.
 */
namespace Hemline;

public partial class UI_Chapter
{
    public static readonly Event<Chapter> SelectChapterEvent = new("UI_Chapter.SelectChapterEvent");

    /// So many seasons fit beside one another.
    const int MostWithoutArrows = 4;

    Season[] seasons = [];
    Chapter[] chapters = [];
    Season season = null!;

    int Index => Array.IndexOf(seasons, season);
    bool HasArrows => seasons.Length > MostWithoutArrows;

    protected override void RegisterEvents() => Listen(SelectChapterEvent, _ => Close());

    protected override void OnOpening()
    {
        seasons = [.. SeasonTemplate.All.OrderBy(row => row.ID).Select(row => new Season(row))];
        // A seasonID that isn't found leads to the first season, so there must be at least one.
        Show(seasons.FirstOrDefault(one => one.ID == seasonID) ?? seasons[0]);
    }

    public bool IsShown(Season one) => one == season;

    public void Show(Season wanted)
    {
        season = wanted;
        chapters = [.. ChapterTemplate.All.Where(row => row.SeasonID == season.ID).OrderBy(row => row.ID).Select(row => new Chapter(row))];
    }

    void Turn(int step)
    {
        // The step must stay within the seasons: -1 from the first would be out of range.
        Show(seasons[Index + step]);
        controls.SeasonList.ScrollTo(Index, Sight.Middle, isSmooth: true);
    }

    public void SayWhy(Chapter chapter)
    {
        AudioManager.Instance.PlaySound("sound/effects/twinkle");
        // The chapter itself may be open, and only its hard contests not yet.
        MessageBox.Show(Texts.Common.Attention, chapter.IsUnlock() ? Texts.UI_Stage.HardNoClearHint : chapter.UnlockTips);
    }
}

public partial class UI_Chapter_ChapterList_Item
{
    /// Hard contests open one by one, but never before their chapter.
    bool IsOpen => chapter.IsUnlock() && chapter.IsUnlock(StageManager.Instance.CurrentStageDifficulty);

    /// <summary>
    /// Won and Total both count from here, so they follow the difficulty of the map.
    /// </summary>
    StageData[] Contests => [.. StageTemplate.GetChapterStages(chapter.ID, StageManager.Instance.CurrentStageDifficulty).Where(stage => stage.IsFight)];
    int Won => Contests.Count(stage => StageManager.Instance.IsStageCompleted(stage.StageID));
    int Total => Contests.Length;
}

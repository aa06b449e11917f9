/*
 * Lists the stories of the campaign by season, each chapter a book, with season 0 standing for the
 * first morning. Select and Turn lead to Show, which sets Season, books and Chapter together, and
 * OnOpen scrolls to the chapter left open. A locked book or tale carries its reason in Missing.
 */
namespace Hemline;

public partial class UI_AlbumStory
{
    const int SeasonsInSight = 4, FirstMorning = 1;

    /// The first morning belongs to no season, and comes before them.
    readonly Season?[] seasons = [null, .. SeasonTemplate.All.OrderBy(season => season.ID).Select(season => new Season(season))];

    AlbumBook[] books = [];

    /// <summary>
    /// Two tabs get 475 each and four get 237.5; beyond four the width stays at that, and the list
    /// has to scroll.
    /// </summary>
    public float TabWidth => 950f / Math.Min(seasons.Length, SeasonsInSight);
    int LastSeason => seasons[^1]?.ID ?? 0;

    /// Whoever comes back from a story finds its chapter open.
    protected override void OnOpening() => Show(Season, Chapter);

    protected override void OnOpen() => controls.Content.ScrollTo(Math.Max(0, Array.FindIndex(books, book => book.ID == Chapter)));

    public void Select(int season)
    {
        if (season == Season) return;
        Show(season, chapter: 0);
        controls.Content.Position = 0;
    }

    /// A book that lies there alone is open.
    void Show(int season, int chapter)
    {
        (Season, books) = (season, Books(season));
        Chapter = books is [var only] ? only.ID : chapter;
    }

    void Turn(int by)
    {
        // Clamped at both ends: turning on from the last tab finds the same season again, which
        // Select ignores.
        var place = Math.Clamp(Array.FindIndex(seasons, season => (season?.ID ?? 0) == Season) + by, 0, seasons.Length - 1);
        controls.SeasonList.ScrollTo(place, isSmooth: true);
        Select(seasons[place]?.ID ?? 0);
    }

    public void Toggle(AlbumBook book)
    {
        if (!book.IsOpen)
        {
            MessageBox.ShowRoll(book.Missing, "lock");
            return;
        }
        // Touching the open book shuts it, and touching another moves the opening there, so at
        // most one is open.
        Chapter = book.ID == Chapter ? 0 : book.ID;
        ShowUnfolded(controls.Content, Array.FindIndex(books, one => one.ID == Chapter));
    }

    static AlbumBook[] Books(int season)
    {
        // This is a single book, so Show opens it whatever chapter was asked for.
        if (season == 0) return [new(FirstMorning, Texts.UI_AlbumStory.GuideStoryChapterNameText, "scenes/home-day", Tales(AlbumManager.GetGuideStoryItems()))];
        return
        [
            .. from row in ChapterTemplate.All
               where row.SeasonID == season
               orderby row.ID
               let chapter = new Chapter(row)
               select new AlbumBook(row.ID, chapter.Name, row.Image, Tales(AlbumManager.GetStoryItems(row.ID)), chapter.IsUnlock() ? "" : chapter.UnlockTips),
        ];
    }

    /// What a table has lost can't be told.
    static AlbumTale[] Tales(StoryItem[] items) =>
    [
        .. from item in items
           where item.Stories.Length > 0
           select new AlbumTale(item.TemplateID, item.Stories, item.IsUnLock ? "" : Texts.UI_GachaStory.After(Localization.GetText(item.Stage!.StageNameIndex))),
    ];
}

public partial class UI_AlbumStory_SeasonList_Item
{
    /// <summary>
    /// The same 0 that Books takes for the first morning.
    /// </summary>
    int ID => season?.ID ?? 0;
    string Name => season?.Name ?? Texts.UI_AlbumStory.GuideStorySeasonNameText;
}

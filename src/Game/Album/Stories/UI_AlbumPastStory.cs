/*
 * Lists past events by person, each event a book with its stories as tales. Npc and Chapter hold
 * what is chosen: OnOpening checks them, Show loads the books, and OnOpen scrolls to the open one.
 * Chapter 0 means that no book is open.
 */
namespace Hemline;

public partial class UI_AlbumPastStory
{
    const int PeopleInSight = 6;

    NPCData[] people = [];
    AlbumBook[] books = [];

    static IEnumerable<AlbumPastChapterData> Chapters => AlbumPastChapterTemplate.GetTimeInAllData((ulong)Clock.Now);

    /// Whoever comes back from a story finds its event open. With nobody to come back to, the first one is shown.
    protected override void OnOpening()
    {
        people = [.. Chapters.Select(chapter => chapter.NPCID).Distinct().Select(NPCTemplate.GetData).OfType<NPCData>()];
        // Someone without a current event is replaced by the first person, or by 0 if there is
        // nobody, and the chapter is dropped too.
        if (!Array.Exists(people, person => person.ID == Npc)) (Npc, Chapter) = (people.FirstOrDefault()?.ID ?? 0, 0);
        Show(Npc, Chapter);
        StoryManager.Instance.AutoPlay = false;
    }

    /// <summary>
    /// FindIndex gives -1 if no book is open, and Max makes that the top of the list.
    /// </summary>
    protected override void OnOpen() => controls.Content.ScrollTo(Math.Max(0, Array.FindIndex(books, book => book.ID == Chapter)));

    public void Select(int npc)
    {
        if (npc == Npc) return;
        Show(npc, chapter: 0);
        controls.Content.Position = 0;
    }

    /// A book that lies there alone is open.
    void Show(int npc, int chapter)
    {
        (Npc, books) = (npc, BooksOf(npc));
        Chapter = books is [var only] ? only.ID : chapter;
    }

    public void Toggle(AlbumBook book)
    {
        Chapter = book.ID == Chapter ? 0 : book.ID;
        ShowUnfolded(controls.Content, Array.FindIndex(books, one => one.ID == Chapter));
    }

    /// <summary>
    /// The picture is the place of the last tale, or empty for an event without tales.
    /// </summary>
    static AlbumBook[] BooksOf(int npc) =>
    [
        .. from chapter in Chapters
           where chapter.NPCID == npc
           let tales = AlbumPastStoryTemplate.GetSelectChapterList(chapter.ID).Select(story => new AlbumTale(story.ID, [story.StoryID])).ToArray()
           select new AlbumBook(chapter.ID, Localization.GetText(chapter.NameIndex), tales.LastOrDefault()?.Cover.Place ?? "", tales),
    ];
}

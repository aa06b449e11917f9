/*
 * Shows the suits in chapters, one for each collection group, on two pages that IsDyeing tells
 * apart. Turn builds the chapters of a page, and the counts are sums over those shown. A search or
 * the doll button opens UI_Collection only if it finds a suit, and otherwise shows a hint. OnClose
 * stores the scroll position that OnOpen puts back.
 */
namespace Hemline;

public partial class UI_Collect
{
    Chapter[] chapters = [];

    int CompleteCount => chapters.Sum(chapter => chapter.CompleteCount);
    int SuitCount => chapters.Sum(chapter => chapter.Suits.Length);

    protected override void RegisterEvents() => Listen(DressingEvents.Dress_Search_Event, Find);

    /// Whoever looks for something to wish for begins where something is missing.
    protected override void OnOpening()
    {
        Turn(IsDyeing);
        // The counts are those of the page that Turn has just built, so it has to come first. 12
        // of 12 leads on to dyeing, and so does an empty page with 0 of 0.
        if (IsClothingGuide && !IsDyeing && CompleteCount == SuitCount) Turn(isDyeing: true);
    }

    /// The pages are there at once; whatever has been fetched on another device follows.
    protected override async void OnOpen()
    {
        // Set here because Turn has put the list back to 0 during OnOpening.
        controls.CollectionGroupList.Position = scrollPosY;
        await Call(CollectionManager.Instance.GetCollectionInfo());
    }

    protected override void OnClose() => scrollPosY = controls.CollectionGroupList.Position;

    /// <summary>
    /// A suit whose group isn't found counts for neither page, since null equals neither true nor
    /// false.
    /// </summary>
    static bool HasNews(bool isDyeing) => SuitTemplate.GetAllDatas()
        .Any(suit => CollectionManager.Instance.GetAwardNewTag(suit) && CollectionGroupTemplate.GetData(suit.CollectionGroupID)?.IsDyeing == isDyeing);

    void Turn(bool isDyeing)
    {
        IsDyeing = isDyeing;
        chapters = [.. CollectionGroupTemplate.All.Where(group => group.IsDyeing == isDyeing).Select(group => new Chapter(group))];
        controls.CollectionGroupList.Position = 0;
    }

    void Find(SearchParam? search)
    {
        if (search != null) ShowIfAny(CollectionManager.GetSuits(search), () => UI_Collection.Open(search: search, IsClothingGuide: IsClothingGuide));
    }

    void FindDolls() => ShowIfAny(CollectionManager.GetBluePrintSuits(), () => UI_Collection.Open(WawaBluePrint: true, IsClothingGuide: IsClothingGuide));

    static void ShowIfAny(SuitData[] suits, Action show)
    {
        if (suits.Length > 0) show();
        else MessageBox.ShowRoll(Texts.UI_Mission.NoSearchResultTips);
    }

    /// Suits that stand on one page.
    public sealed class Chapter(CollectionGroupTemplateData group)
    {
        const int Prints = 3;

        public int ID => group.ID;
        public string Name => Localization.GetText(group.NameIndex);
        public SuitData[] Suits { get; } = CollectionManager.GetSuits(group.ID);

        /// The suits with which she has come furthest lie on top.
        public SuitData[] Front => field ??= [.. Suits.OrderByDescending(suit => (double)suit.CollectedEquipCount / suit.EquipCount).Take(Prints)];

        /// <summary>
        /// Counted anew at each call, while Front is sorted once and stays so until Turn builds new
        /// chapters.
        /// </summary>
        public int CompleteCount => Suits.Count(suit => suit.IsAllCollected);
        /// <summary>
        /// TrueForAll is true for an empty array, so a chapter without suits is ruled out first.
        /// </summary>
        public bool IsComplete => Suits.Length > 0 && Array.TrueForAll(Suits, suit => suit.IsAllCollected);
        public bool HasNews => Array.Exists(Suits, CollectionManager.Instance.GetAwardNewTag);
    }
}

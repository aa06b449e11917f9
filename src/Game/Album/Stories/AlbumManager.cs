namespace Hemline;

/// What the album can tell the player again, and what of it she hasn't read yet.
public sealed class AlbumManager : Manager<AlbumManager>, ILogin
{
    /// Her postcards have changed while she reads them.
    public static readonly Event UpdateDiaryStatusEvent = new("UI_AlbumDiary_UpdateDiaryStatusEvent");

    const string Mark = "AlbumManager.ReadingMark";

    int[] readAsides = [];

    /// Whose aside she has read last, or 0.
    public int CurrentSubStoryNpcID { get; private set; }

    /// Of several that are told in a row she may not hear the last, so the ribbon moves with each.
    public AlbumManager() => Listen(UIManager.OpenedEvent, window =>
    {
        if (window is UI_Story { StoryType: StoryType.Album, StoryMemoryCount: > 0 } story) ReadingMark = story.StoryID;
    });

    public void LogIn(LoginResponseData_Player login) => readAsides = login.substory;

    // Stories of the campaign

    public static StoryItem[] GetStoryItems(int chapterId) =>
        [.. ItemTemplate.GetDatas(ItemType.Story).Where(row => StoryPlace.Of(row)?.Chapter == chapterId).Select(row => new StoryItem(row))];

    /// Those of the first morning, on both roads.
    public static StoryItem[] GetGuideStoryItems() =>
        [.. ItemTemplate.GetDatas(ItemType.Story).Where(StoryItem.IsGuide).Select(row => new StoryItem(row))];

    // Asides

    [News(nameof(UI_Album)), News(nameof(UI_AlbumSubStory)), News(nameof(UI_Menu))]
    public bool IsShowSubStoryFlag => AlbumSubStoryTemplate.All.Any(IsNew);

    public bool SelectChapterIsShowSubStoryFlag(int chapterId) => OfChapter(chapterId).Any(IsNew);

    public static IEnumerable<AlbumSubStoryData> OfChapter(int chapterId) =>
        AlbumSubStoryTemplate.All.Where(aside => IsWhole(aside) && StageTemplate.Row(aside.UnlockStage).ChapterID == chapterId);

    /// A contest that she has just won for the first time may have left one behind.
    public static void Announce(int stageID)
    {
        if (StageManager.Instance.WasFirstWin(stageID) && AlbumSubStoryTemplate.All.Any(aside => aside.UnlockStage == stageID && IsWhole(aside)))
            MessageBox.ShowRoll(Texts.UI_NewFight.SubStoryItemDropHintText, "album");
    }

    /// One whose story or contest is missing is left out, and the others can be read.
    public static bool IsWhole(AlbumSubStoryData aside) => aside.StoryID > 0 && StageTemplate.GetData(aside.UnlockStage) != null;

    public static bool IsOpen(AlbumSubStoryData aside) => StageManager.Instance.IsStageCompleted(aside.UnlockStage);
    public bool IsNew(AlbumSubStoryData aside) => IsWhole(aside) && IsOpen(aside) && !readAsides.Contains(aside.ID);

    public static AlbumTale TaleOf(AlbumSubStoryData aside) =>
        new(aside.ID, [aside.StoryID], IsOpen(aside) ? "" : Localization.Format(aside.UnlockTipsIndex, Localization.GetText(StageTemplate.Row(aside.UnlockStage).StageNameIndex)));

    /// Only the first reading has to be told.
    public async Task Read(AlbumSubStoryData aside)
    {
        CurrentSubStoryNpcID = aside.NPCID;
        if (IsNew(aside)) readAsides = (await Server.Stage.updatesubstory([aside.ID])).substory;
    }

    // Postcards

    /// She has read a postcard.
    public async void SendUpdatePostCardStatus(int templateId)
    {
        Player.Me.Postcards = (await Server.Common.update_postcard(templateId, showLoading: false)).items ?? [];
        UpdateDiaryStatusEvent.Fire();
    }

    // To be told

    /// The story that was read last, in whatever book.
    public static int ReadingMark
    {
        get => PlayerPrefsEX.GetInt(Mark, isGlobal: false);
        private set => PlayerPrefsEX.SetInt(Mark, value, isGlobal: false);
    }

    /// One after the other. The last one leads back to the album.
    public static void Tell(int[] stories) =>
        UIManager.OpenQueue(stories.Select((story, place) => new UICache(nameof(UI_Story), new()
        {
            ["StoryType"] = StoryType.Album,
            ["StoryID"] = story,
            ["StoryMemoryCount"] = stories.Length,
            ["IsReturn"] = place == stories.Length - 1,
        })));
}

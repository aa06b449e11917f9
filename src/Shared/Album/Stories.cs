namespace Hemline;

/// An aside: whose it is, and after which contest the album has it. The item of the same number says which story that is.
[Table("sub_story.txt", Name = "AlbumSubStoryTemplate")]
public sealed record AlbumSubStoryData(
    [Names("item")] int ID, [Names("NPC")] int NPCID, [Names("text")] string NameIndex, [Names("stage")] int UnlockStage,
    [Column("UnlockTips"), Names("text")] string UnlockTipsIndex)
{
    public int StoryID => int.TryParse(ItemTemplate.GetData(ID)?.ExtParam1, out var story) ? story : 0;
}

/// What was told at an event that is over by StartTime.
[Table("past_chapter.txt", Name = "AlbumPastChapterTemplate")]
public sealed record AlbumPastChapterData(int ID, [Names("NPC")] int NPCID, [Names("text")] string NameIndex, ulong StartTime);

public sealed partial class AlbumPastChapterTemplate
{
    public static IEnumerable<AlbumPastChapterData> GetTimeInAllData(ulong now) => All.Where(chapter => chapter.StartTime < now);
}

[Table("past_story.txt", Name = "AlbumPastStoryTemplate")]
public sealed record AlbumPastStoryData(int ID, [Names("past_chapter")] int ChapterID, [Names("text")] string NameIndex, [Names("story.0")] int StoryID);

public sealed partial class AlbumPastStoryTemplate
{
    public static IEnumerable<AlbumPastStoryData> GetSelectChapterList(int chapterId) => All.Where(story => story.ChapterID == chapterId);
}

/// Where a story of the campaign belongs, as its item says: "1;1010000;1010101".
public sealed record StoryPlace(int Season, int Chapter, int Stage)
{
    /// Null for what belongs to no contest: a first morning, or an aside.
    public static StoryPlace? Of(ItemTemplateData story) =>
        Cells.Parse<int[]>(story.ExtParam1) is [var season, var chapter, var stage, ..] ? new(season, chapter, stage) : null;
}

public sealed partial record LoginResponseData_Player
{
    /// The asides that she has read.
    public int[] substory { get; set; } = [];
}

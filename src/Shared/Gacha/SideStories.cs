namespace Hemline;

/// What is told of a suit to those who draw in its opening; GachaID is that row's number. It has the suit's number and name.
[Table("gachastory.txt")]
public sealed record GachaStoryTemplateData([Names("suit")] int ID, [Names("activitygacha_base")] int GachaID)
{
    /// In the order in which they open.
    public GachaSubStoryTemplateData[] Pages => [.. GachaSubStoryTemplate.By(static page => page.GachaStoryID)[ID]];
}

/// A page: the story that the stage tells, after how many draws it opens, and what it brings once.
/// So that it gives nothing away, it waits until the contest After has been won.
[Table("gachasubstory.txt")]
public sealed record GachaSubStoryTemplateData(
    [Names("story.0")] int ID, [Names("gachastory")] int GachaStoryID, [Filled] int UnLockTimes, [Names("stage")] int After, [Filled] TemplateIDCount? Reward);

/// Index counts the pages that are open. The masks have a bit for each page: GachaRedInfo those that are news, rewardmask those that have paid.
public sealed record GachaStoryDataInfo(int GachaStoryID, ulong GachaRedInfo, int Index, ulong rewardmask)
{
    public static ulong Bit(int page) => 1UL << (page - 1);
}

public sealed record GachaStoryData(GachaStoryDataInfo[] GachaStoryDataInfoArray);

public sealed record GachaStoryRewardData(GachaStoryDataInfo GachaStoryDataInfo, TemplateIDNumber[] items) : Reply;

public partial interface IGacha
{
    [Reads] GachaStoryData getstory();

    /// Pages are counted from 1. Whoever has opened one isn't pointed at it any more.
    GachaStoryDataInfo clearstory(int storyid, int index);
    GachaStoryRewardData storyreward(int storyid, int subid);
}

public static partial class SyncFlag
{
    public const ulong GachaStory = 262144;
}

public static partial class ErrorCode
{
    public const int PageShut = 3019, PageHasPaid = 3020;
}

/*
 * Keeps the server's record of each side story in one array and answers from it which pages are
 * open, new or rewarded. Login and the sync event fetch the array whole, while reading a page or
 * claiming a reward replaces a single entry with the server's reply. Which stories exist and have
 * begun comes from the tables instead.
 */
namespace Hemline;

/// How far the player is with the side stories of the Trunk. They go on while she draws.
public sealed class GachaStoryManager : Manager<GachaStoryManager>, ILogin
{
    GachaStoryDataInfo[] all = [];

    public GachaStoryManager() => Listen(SyncManager.On(SyncFlag.GachaStory), GetGachaStoryData);

    public void LogIn(LoginResponseData_Player login) => GetGachaStoryData();

    async void GetGachaStoryData() => await Refresh();

    public async Task Refresh() => all = (await Server.Gacha.getstory(showLoading: false)).GachaStoryDataInfoArray;

    [News(nameof(UI_Album)), News(nameof(UI_Menu))]
    public bool HaveRedPoint => Array.Exists(all, story => story.GachaRedInfo != 0);

    /// Asked after all that happens, so it must allocate nothing.
    public bool HasNewsOf(int activityGachaID)
    {
        // A lambda would capture the argument and so allocate on each call; a plain loop over the
        // array doesn't.
        foreach (var story in all)
            if (story.GachaRedInfo != 0 && GachaStoryTemplate.GetData(story.GachaStoryID)?.GachaID == activityGachaID) return true;
        return false;
    }

    /// What is told of this opening, or null.
    public static GachaStoryTemplateData? StoryOf(int activityGachaID) => GachaStoryTemplate.All.FirstOrDefault(story => story.GachaID == activityGachaID);

    /// A story stays when its opening is over.
    public static GachaStoryTemplateData[] Begun =>
        [.. GachaStoryTemplate.All.Where(story => GachaActivityTemplate.GetData(story.GachaID) is { IsEnable: 1 } opening && opening.StartTime <= (ulong)Clock.Now)];

    /// <summary>
    /// A story without a record counts as zero pages.
    /// </summary>
    public int OpenPages(int story) => Of(story)?.Index ?? 0;
    public bool HasNews(int story) => Of(story) is { GachaRedInfo: not 0 };
    public bool HasNews(int story, int page) => Has(Of(story)?.GachaRedInfo, page);
    public bool RewardGotOver(int story, int page) => Has(Of(story)?.rewardmask, page);

    GachaStoryDataInfo? Of(int story) => Array.Find(all, info => info.GachaStoryID == story);
    /// <summary>
    /// Without a record the mask is null, and comparing null with &gt; gives false, so such a page
    /// has neither news nor a claimed reward.
    /// </summary>
    static bool Has(ulong? mask, int page) => (mask & GachaStoryDataInfo.Bit(page)) > 0;

    public async void ReadThisPageStory(int story, int page) => Take(await Server.Gacha.clearstory(story, page, showLoading: false));

    public async void GetSubStoryReward(int story, int page)
    {
        var reply = await Server.Gacha.storyreward(story, page);
        Take(reply.GachaStoryDataInfo);
        UI_ItemGet.Open(reply.items);
    }

    /// <summary>
    /// Drops the story's old entry and appends the new one, so it keeps one entry but moves to the
    /// end. The array is replaced, not changed in place.
    /// </summary>
    void Take(GachaStoryDataInfo info) => all = [.. all.Where(story => story.GachaStoryID != info.GachaStoryID), info];
}

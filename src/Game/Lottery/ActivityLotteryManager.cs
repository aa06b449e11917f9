using System.Text.Json;

namespace Hemline;

/// The raffle as the server last told of it, and the way to whatever its shops sell.
public sealed class ActivityLotteryManager : Manager<ActivityLotteryManager>, IActivityKind
{
    /// Null until the server has told of one.
    public ActivityLotteryData? Data { get; private set; }

    /// The one that she knows of, or else the first.
    public ActivityLotteryTemplateData Season => ActivityLotteryTemplate.GetData(Data?.seasonid ?? 0) ?? ActivityLotteryTemplate.All[0];
    public ActivityMainData Activity => ActivityLotteryTemplate.ActivityOf(Season.SeasonID)!;

    static ulong Now => (ulong)Clock.Now;

    /// Null if the season that she knows is on.
    string? WhyNot =>
        Data == null ? Texts.ActivityLotteryNotOpen
        : ActivityMainTemplate.GetInShopTimeData(ActivityType.ActivityLottery, Now) is not { } running ? Texts.ActivityFinish
        : ActivityLotteryTemplate.SeasonOf(running) != Data.seasonid ? Texts.ActivityLotteryNotOpen
        : null;

    /// When the hatch is shut for good, nobody is left in the ballroom.
    public string? WhyOver => Data == null ? null : WhyNot;

    public bool IsThere => WhyNot == null && ActivityManager.CanKnow(Activity);

    /// The cat sits on the hatch.
    public bool IsShopShut => Data is { banbuy: not 0 };

    /// Seasons that are over, the latest first. One that comes round sells the same each time.
    public ActivityLotteryTemplateData[] PastSeasons =>
        [.. ActivityLotteryTemplate.All.Where(season => season.EndTime < Now && season.SeasonID < Edition.Size && season.SeasonID != Edition.First(Season.SeasonID)).OrderByDescending(season => season.SeasonID)];

    [News(nameof(UI_ActivityLotteryMain))]
    public bool HasNews => Data is { firstin: 1 } or { redpoint: 1 };

    public bool Is(ActivityType type) => type == ActivityType.ActivityLottery;
    bool IActivityKind.HasNews(ActivityMainData activity) => HasNews && activity.ID == Data!.activityid;

    /// What she has done meanwhile holds against an answer that brings nothing new.
    public void Take(ActivityMainData activity, string state)
    {
        var told = JsonSerializer.Deserialize<ActivityLotteryData>(state)!;
        if (Data == null || KeyOf(Data) != KeyOf(told)) Data = told;

        static (int, int, int, int, int) KeyOf(ActivityLotteryData data) => (data.seasonid, data.activityid, data.havelotterynum, data.banbuy, data.redpoint);
    }

    public void Open(ActivityMainData activity) => Enter();

    /// How the first draw went is told once.
    public void Enter()
    {
        if (!IsInRightSeason()) return;
        if (Activity.FirstStory == 0 || Season.BanBuyTime[0] > Now || ToldStories.Instance.Knows(Activity.FirstStory))
        {
            UI_ActivityLotteryMain.Open();
            return;
        }
        ToldStories.Instance.Remember(Activity.FirstStory);
        UI_Story.Open(StoryType.None, Activity.FirstStory, closingCallback: () => UI_ActivityLotteryMain.Open());
    }

    /// Tells her if not.
    public bool IsInRightSeason()
    {
        if (WhyNot is not { } reason) return true;
        MessageBox.ShowRoll(reason, "clock");
        return false;
    }

    public async Task<TemplateIDNumber> GetFreeLottery()
    {
        var reply = await Server.Activity.getfreelottery(Data!.seasonid);
        Data = Data with { firstin = 0, ishavefreelottery = 1 };
        return reply.items;
    }

    public async void ClearUpRedPoint()
    {
        if (Data is not { redpoint: 1 }) return;
        await Server.Activity.setlotteryredpoint(Data.seasonid, showLoading: false);
        Data = Data with { redpoint = 0 };
    }

    /// She knows of the first of them. Until she knows of all, the server tells them again.
    public async void ClearNoticeRewardInfo()
    {
        if (Data is not { rewardnotice: [_, .. var left] }) return;
        Data = Data with { rewardnotice = left };
        if (left.Length == 0) await Server.Activity.setlotteryreward(Data.activityid, showLoading: false);
    }

    // The shops

    /// All that a season has put under the floorboards.
    public static LotteryWare[] WaresOf(int season) => [.. RowsOf(season).Select(row => new LotteryWare(ActivityLotteryTemplate.ActivityOf(season)!, row))];

    static IEnumerable<ActivityShopTemplateData> RowsOf(int season)
    {
        var shop = ActivityLotteryTemplate.ShopOf(season);
        return ActivityShopTemplate.All.Where(row => row.ShopID == shop && row.IsEnable);
    }

    /// The season that has it, now or from before, or 0.
    int SeasonWith(int item) => Data == null ? 0 : PastSeasons.Select(season => season.SeasonID).Prepend(Data.seasonid).FirstOrDefault(season => RowsOf(season).Any(row => row.GoodsID == item));

    public bool Sells(ActivityMainData activity, int item) => activity.ID == Data?.activityid && SeasonWith(item) > 0;

    public void OpenFor(ActivityMainData activity, int item)
    {
        if (!IsInRightSeason() || SeasonWith(item) is not (> 0 and var season)) return;
        if (season == Data!.seasonid) UI_ActivityLotteryBuyBlueprint.Open(templateid: item);
        else UI_ActivityLotteryBuyBlueprintPrevious.Open(season, item);
    }
}

using System.Text.Json;

namespace Hemline;

/// The days that are hers when she has been away for long: a gift, what each day asks, and what was put by.
public sealed class RecallManager : Manager<RecallManager>, IActivityKind
{
    RecallData? hers;

    public RecallManager() => Listen(SyncManager.On(SyncFlag.DailyReset), () =>
    {
        if (hers != null) ActivityManager.Instance.GetAllActivityInfo();
    });

    public bool HasGift => hers is { GiftRewardStatus: 0 };
    public bool HasMission => hers?.MissionDataDic.Values.Any(day => Array.Exists(day, mission => mission.MissionStatus == MissionStatus.Complete)) == true;

    /// Null for whoever hasn't been away.
    public RecallData? DataOf(int activity) => hers?.ActivityID == activity ? hers : null;

    public bool Is(ActivityType type) => type == ActivityType.Recall;
    public bool IsThere(ActivityMainData activity) => (ulong)Clock.Now <= DataOf(activity.ID)?.EndTime;
    public ulong? NewSince(ActivityMainData activity) => DataOf(activity.ID)?.StartTime;
    public ulong EndOf(ActivityMainData activity) => DataOf(activity.ID) is { } data ? data.EndTime + 1 : activity.LastEnd;
    public string Farewell => Texts.UI_Recall.Over;
    public bool HasNews(ActivityMainData activity) => HasGift || HasMission;
    public bool Sells(ActivityMainData activity, int item) => Array.Exists(WaresOf(activity), ware => ware.GoodsID == item);

    public static ActivityShopTemplateData[] WaresOf(ActivityMainData activity) => ActivityShopManager.WaresIn(Cells.Parse<int>(activity.Param1));

    public void Take(ActivityMainData activity, string state)
    {
        hers = JsonSerializer.Deserialize<RecallData>(state)!;
        ActivityShopManager.Instance.Take(new(activity.ID, hers.ShopDataArray));
    }

    public void Take(ActivityMainData activity, string group, MissionData[] missions)
    {
        if (DataOf(activity.ID) is { } data) data.MissionDataDic[$"{activity.ID}_{group}"] = missions;
    }

    public async Task GetGiftReward(int activity)
    {
        var reply = await Server.Activity.getBaseReward(activity);
        hers = hers! with { GiftRewardStatus = reply.GiftRewardStatus };
    }

    /// How they have been waiting at the table: told once, after her coat has been hung up, to whoever knows them all.
    public bool HasStory(ActivityMainData activity) =>
        activity.FirstStory != 0 && DataOf(activity.ID) is { GiftRewardStatus: 1 }
        && StageManager.Instance.IsStageCompleted(Cells.Parse<int[]>(activity.Param2)[^1]) && !ToldStories.Instance.Knows(activity.FirstStory);

    public void TellStory(ActivityMainData activity)
    {
        ToldStories.Instance.Remember(activity.FirstStory);
        UI_Story.Open(StoryType.None, activity.FirstStory);
    }

    /// Of several suits she has chosen one.
    public async Task GetMissionReward(int activity, int mission, int day, int? suit = null)
    {
        var reply = await Server.Mission.get_activitymission_reward(mission, $"{activity}_{day}", suit);
        foreach (var (group, missions) in reply.MissionDataDic) hers!.MissionDataDic[group] = missions;
        Gifts.Show(reply.items);
    }
}

using System.Text.Json;

namespace Hemline;

/// Lantern Night: which lights stand along the roads for her, and what the stall has for the matches that she finds there.
public sealed class HalloweenManager : Manager<HalloweenManager>, IActivityKind
{
    static ulong Now => (ulong)Clock.Now;

    /// The stall may stay for longer than the lights. Null once it has gone, too.
    public static ActivityMainData? Activity => ActivityMainTemplate.GetInShopTimeData(ActivityType.Halloween, Now);

    /// Null until the server has told of it.
    public HalloweenData? HalloweenDataFromServer { get; private set; }

    public bool Is(ActivityType type) => type == ActivityType.Halloween;

    public void Take(ActivityMainData activity, string state)
    {
        HalloweenDataFromServer = JsonSerializer.Deserialize<HalloweenData>(state)!;
        evening = (0, []);
        ActivityShopManager.Instance.Take(new(activity.ID, HalloweenDataFromServer.ShopDataArray));
    }

    public bool HasNews(ActivityMainData activity) => Burning.Length > 0;
    public bool IsDue(ActivityMainData activity) => HasNews(activity);
    public bool Sells(ActivityMainData activity, int item) => WaresOf(activity).Any(ware => ware.GoodsID == item);
    public void Open(ActivityMainData activity) => ActivityStories.Open(activity);

    public string Farewell => Texts.UI_HalloweenRewardExchange.OverTime;

    /// What lies there, or will from the first evening on.
    public static ActivityShopTemplateData[] WaresOf(ActivityMainData activity) =>
        ActivityShopManager.WaresIn(HalloweenTemplate.Row(activity.ID).ShopID, from: activity.StartTime);

    /// Between its first and its last second, and for whoever may know of it.
    public bool IsOpen =>
        HalloweenDataFromServer is { } told && ActivityMainTemplate.GetData(told.activityid) is { } activity
        && activity.StartTime < Now && Now < activity.EndTime && ActivityManager.CanKnow(activity);

    public bool IsShowStageTreasure => HalloweenDataFromServer is { } told && told.receivedtimes < told.totaltimes;

    /// It has appeared with its stage, and hasn't been taken lately.
    public bool IsThere(HalloweenstageTemplateData light) =>
        IsOpen && IsShowStageTreasure && light.ActivityID == HalloweenDataFromServer!.activityid && StageManager.IsReached(new(light.StageID))
        && Now > HalloweenDataFromServer.allreceiveidarray.GetValueOrDefault(light.ID);

    /// Until when tonight's lights stand where they stand.
    (ulong End, HalloweenstageTemplateData[] Lights) evening = (0, []);

    /// Those of this evening.
    public HalloweenstageTemplateData[] Lights
    {
        get
        {
            if (Now < evening.End || HalloweenDataFromServer == null || ActivityMainTemplate.GetData(HalloweenDataFromServer.activityid) is not { } feast) return evening.Lights;
            var passed = Math.Max(Now, feast.StartTime) - feast.StartTime;
            evening = (feast.StartTime + (passed / Calendar.DaySeconds + 1) * Calendar.DaySeconds, HalloweenstageTemplate.Tonight(feast, Now));
            return evening.Lights;
        }
    }

    public HalloweenstageTemplateData[] Burning => [.. Lights.Where(IsThere)];

    public bool BurnsIn(int chapter) => Array.Exists(Burning, light => light.ChapterID == chapter);

    /// Those whose stages she has reached, on every evening.
    public int WithinReach
    {
        get
        {
            var reached = Lights.Count(light => StageManager.IsReached(new(light.StageID))) * HalloweenDataFromServer!.totaltimes / Lights.Length;
            return Math.Max(reached, HalloweenDataFromServer.receivedtimes);
        }
    }

    /// How the roads look tonight: so many burn, or when the next one does.
    public string Tonight
    {
        get
        {
            if (!IsShowStageTreasure) return Texts.UI_HalloweenRewardExchange.AllFound;
            if (Burning.Length is > 0 and var burning) return Texts.UI_HalloweenRewardExchange.Burning(burning);
            var next = HalloweenDataFromServer!.allreceiveidarray.Values.Where(time => time > Now).DefaultIfEmpty(ulong.MaxValue).Min();
            return next < Activity?.EndTime ? Texts.UI_HalloweenRewardExchange.Next(Utility.SecondsToDateTimeString(next, "H:mm")) : Texts.UI_HalloweenRewardExchange.GetTreasureOver;
        }
    }

    /// The light goes out when she has put away what lay beside it.
    public async void GetReward(HalloweenstageTemplateData light)
    {
        var reply = await Server.Activity.receive_halloween(light.ActivityID, light.ID);
        if (reply.rewardtype == HalloweenReceiveData.Special)
        {
            UI_HalloweenStageEffect.Open(light.SpecialEffectPath);
            await UIManager.Closed(nameof(UI_HalloweenStageEffect));
            UI_HalloweenStageItemGet.Open(reply.items);
            await UIManager.Closed(nameof(UI_HalloweenStageItemGet));
        }
        else
        {
            UI_ItemGet.Open(reply.items);
            await UIManager.Closed(nameof(UI_ItemGet));
            MessageBox.ShowRoll(Localization.GetText($"Lantern.{Edition.First(light.ID)}"), "lantern");
        }
        HalloweenDataFromServer = HalloweenDataFromServer! with { receivedtimes = reply.receivedtimes, allreceiveidarray = reply.allreceiveidarray };
    }
}

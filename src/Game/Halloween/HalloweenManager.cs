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
        ActivityShopManager.Instance.Take(new(activity.ID, HalloweenDataFromServer.ShopDataArray));
    }

    public bool Sells(ActivityMainData activity, int item) => WaresOf(activity).Any(ware => ware.GoodsID == item);
    public void Open(ActivityMainData activity) => DanceActivity.Instance.Open(activity);

    /// What lies there, or will from the first evening on.
    public static ActivityShopTemplateData[] WaresOf(ActivityMainData activity) =>
        ActivityShopTemplate.GetAllDatasInTime(HalloweenTemplate.Row(activity.ID).ShopID, Math.Max(Now, activity.StartTime));

    /// Between its first and its last second, and for whoever may know of it.
    public bool IsOpen =>
        HalloweenDataFromServer is { } told && ActivityMainTemplate.GetData(told.activityid) is { } activity
        && activity.StartTime < Now && Now < activity.EndTime && ActivityManager.CanKnow(activity);

    public bool IsShowStageTreasure => HalloweenDataFromServer is { } told && told.receivedtimes < told.totaltimes;

    /// It has appeared with its stage, and hasn't been taken lately.
    public bool IsThere(HalloweenstageTemplateData light) =>
        IsOpen && IsShowStageTreasure && light.ActivityID == HalloweenDataFromServer!.activityid && StageManager.Instance.IsStageUnlock(light.StageID)
        && Now > HalloweenDataFromServer.allreceiveidarray.GetValueOrDefault(light.ID);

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
            MessageBox.ShowRoll(Localization.GetText($"Lantern.{light.ID}"), "lantern");
            UI_ItemGet.Open(reply.items);
            await UIManager.Closed(nameof(UI_ItemGet));
        }
        HalloweenDataFromServer = HalloweenDataFromServer! with { receivedtimes = reply.receivedtimes, allreceiveidarray = reply.allreceiveidarray };
    }
}

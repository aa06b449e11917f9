using System.Text.Json;

namespace Hemline;

/// The contests of a season, and how the player stands in them.
public sealed class ActivityStageBrushManager : Manager<ActivityStageBrushManager>, IActivityKind
{
    static ulong Now => (ulong)Clock.Now;

    /// The latest that has begun: whoever looks at its counter while that closes still sees what it was.
    public static ActivityMainData? Activity => ActivityMainTemplate.All.Where(row => row.Type == ActivityType.Stage && row.StartTime <= Now).MaxBy(row => row.StartTime);
    public static bool IsOpen => Activity?.IsOpenAt(Now) == true;
    public static bool IsOn => Activity is { } activity && Now < activity.EndTime;

    /// What they pay.
    public static int Coin => Activity?.CollectTemplateID ?? 0;
    public static int Held => ItemManager.Instance.GetItemNum(Coin);
    public static string Title => Activity is { } activity ? Localization.GetText(activity.TopicNameIndex) : "";
    public static string SeasonText => Activity is { } activity ? ActivityManager.DaysOf(activity) : "";

    /// The server's last word. Null until it was asked.
    public ActivityBrushDataInfo? State { get; private set; }

    public async Task GetActivityBrushData()
    {
        if (!IsOpen || Activity is not { } activity) return;
        State = await Server.Stage.getactivity(activity.ID);
        StageExchangeManager.Instance.Keep(activity.ID, State.gifts);
    }

    public async Task<TemplateIDNumber[]> BuyBrushReward(ActivityRewardData ware, int num)
    {
        var reply = await Server.Stage.activity_reward(ware.ActivityID, num, ware.ItemID);
        StageExchangeManager.Instance.Keep(ware.ActivityID, reply.gifts);
        return reply.items;
    }

    public bool Is(ActivityType type) => type == ActivityType.Stage;
    public string Farewell => Texts.ActivityCounterClosed;
    public void Take(ActivityMainData activity, string state) => StageExchangeManager.Instance.Keep(activity.ID, JsonSerializer.Deserialize<Dictionary<string, int>>(state)!);
    public bool HasNews(ActivityMainData activity) => StageExchangeManager.Instance.HasNews(activity);
    public bool Sells(ActivityMainData activity, int item) => StageExchangeManager.Instance.Sells(activity, item);

    /// After the last evening only the counter is left.
    public void Open(ActivityMainData activity)
    {
        if (Now < activity.EndTime) UI_ActivityStage.Open();
        else UI_ActivityStage_Details.Open();
    }
}

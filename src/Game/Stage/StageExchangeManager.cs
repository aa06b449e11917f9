using System.Text.Json;

namespace Hemline;

/// Events whose counter exchanges a currency of their own: what she has had from each, by the number of the ware. The stages pay for most of them.
public sealed class StageExchangeManager : Manager<StageExchangeManager>, IActivityKind
{
    readonly Dictionary<int, Dictionary<string, int>> bought = [];

    public bool Is(ActivityType type) => type == ActivityType.StageExchange;
    public string Farewell => Texts.ActivityCounterClosed;

    public void Take(ActivityMainData activity, string state) => Keep(activity.ID, JsonSerializer.Deserialize<Dictionary<string, int>>(state)!);
    public void Keep(int activity, Dictionary<string, int> gifts) => bought[activity] = gifts;

    public int BoughtOf(ActivityRewardData ware) => bought.GetValueOrDefault(ware.ActivityID)?.GetValueOrDefault($"{ware.ItemID}") ?? 0;
    public bool IsSoldOut(ActivityRewardData ware) => ware.BuyLimit > 0 && BoughtOf(ware) >= ware.BuyLimit;

    /// Whatever she has it from.
    public static bool IsOwned(ActivityRewardData ware) => ware.IsOneOfAKind && ItemManager.Instance.GetItemNum(ware.Reward.TemplateID) > 0;

    /// She has enough for something that runs out. What never does would call her every day.
    public bool Calls(ActivityRewardData ware, int coin) =>
        ware.BuyLimit > 0 && ware.CostInfo <= ItemManager.Instance.GetItemNum(coin) && !IsSoldOut(ware) && !IsOwned(ware);

    /// What is good only behind doors that are still shut to her isn't shown.
    public static ActivityRewardData[] WaresOf(ActivityMainData activity) =>
        Array.FindAll(ActivityRewardTemplate.Of(activity), ware => SystemUnlockManager.Instance.CanUse(ware.Reward.TemplateID));

    public bool HasNews(ActivityMainData activity) => WaresOf(activity).Any(ware => Calls(ware, activity.CollectTemplateID));

    public bool Sells(ActivityMainData activity, int item) => WaresOf(activity).Any(ware => ware.Reward.TemplateID == item);

    /// Whose counter will have it.
    public static ActivityMainData? NextWith(int item) =>
        ActivityRewardTemplate.All.Where(ware => ware.Reward.TemplateID == item).Select(ware => ActivityMainTemplate.Row(ware.ActivityID))
            .Where(activity => (ulong)Clock.Now < activity.StartTime && ActivityManager.CanKnow(activity)).MinBy(activity => activity.StartTime);

    /// After the last contest that pays, the counter is there for whoever still has something for it.
    public bool IsThere(ActivityMainData activity) =>
        ActivityManager.CanKnow(activity) && ((ulong)Clock.Now < activity.EndTime || ItemManager.Instance.GetItemNum(activity.CollectTemplateID) > 0);

    public void Open(ActivityMainData activity) => ActivityManager.Show(activity, []);
}

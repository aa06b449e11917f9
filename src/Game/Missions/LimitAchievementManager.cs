/*
 * Keeps the goals of each activity as a sorted array, joined with their template rows. They arrive
 * as JSON through Take, by a fetch of all activities or of one, or with the answer to a claim, and
 * Keep then replaces that activity's whole array. The fetches and the claim fire
 * GetLimitAchievementDataSucceedEvent afterwards; Take does not.
 */
using System.Text.Json;

namespace Hemline;

/// A goal of an activity, and how far the player is.
public sealed record LimitAchievementData(LimitAchievementActivityTemplateData Row, LimitAchievementServerData Progress, int ActivityID);

/// Holds the goals of activities as the server last sent them, and claims what they pay.
public sealed class LimitAchievementManager : Manager<LimitAchievementManager>, IActivityKind
{
    public static readonly Event GetLimitAchievementDataSucceedEvent = new("GetLimitAchievementDataSucceedEvent");

    readonly Dictionary<int, LimitAchievementData[]> all = [];

    public LimitAchievementManager() => Listen(SyncManager.On(SyncFlag.LimitData), GetLimitAchievementAllServerData);

    public bool Is(ActivityType type) => type == ActivityType.LimitAchievementActivity;
    public void Take(ActivityMainData activity, string state) => Keep(activity.ID, JsonSerializer.Deserialize<LimitAchievementServerData[]>(state)!);
    public bool HasNews(ActivityMainData activity) => Claimable(activity.ID).Length > 0;

    public string Farewell => Texts.LimitAchievementActivity.SeasonEnd;

    /// What can be claimed comes first, then what is under way.
    public LimitAchievementData[] GetActivityData(int activity) => all.GetValueOrDefault(activity, []);

    public int[] Claimable(int activity) =>
        [.. GetActivityData(activity).Where(goal => goal.Progress.Status == MissionStatus.Complete).Select(goal => goal.Progress.id)];

    async void GetLimitAchievementAllServerData()
    {
        var told = await Server.Mission.get_activity(null, showLoading: false);
        // Cleared only once the answer is here, so the old goals stay readable while waiting and
        // survive a failed call.
        all.Clear();
        foreach (var (activity, goals) in told) Keep(int.Parse(activity), goals);
        GetLimitAchievementDataSucceedEvent.Fire();
    }

    /// The others stay as they are.
    public async Task GetLimitAchievementServerData(int activity)
    {
        // An answer without this activity leaves it an empty list, not the old one.
        Keep(activity, (await Server.Mission.get_activity(activity)).GetValueOrDefault($"{activity}", []));
        GetLimitAchievementDataSucceedEvent.Fire();
    }

    public async void GetLimitAchievementReward(int activity, params int[] goals)
    {
        var award = await Server.Mission.get_activity_award(activity, goals);
        // A goal that the answer doesn't mention keeps its old progress. All go through Keep
        // again, because a changed status changes the order.
        Keep(activity, [.. GetActivityData(activity).Select(goal => Array.Find(award.sync_activity, paid => paid.id == goal.Progress.id) ?? goal.Progress)]);
        GetLimitAchievementDataSucceedEvent.Fire();
        Gifts.Show(award.new_items);
    }

    /// <summary>
    /// Goals without a template row are dropped, so Row finds one for the rest. The order rests on
    /// the numeric values of MissionStatus, highest first, then on the id.
    /// </summary>
    void Keep(int activity, LimitAchievementServerData[] goals) => all[activity] =
    [
        .. from goal in goals
           where LimitAchievementActivityTemplate.GetData(goal.id) != null
           orderby goal.Status descending, goal.id
           select new LimitAchievementData(LimitAchievementActivityTemplate.Row(goal.id), goal, activity),
    ];
}

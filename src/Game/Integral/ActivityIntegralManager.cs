using System.Text.Json;

namespace Hemline;

public enum RungState { ToCome, Reached, Claimed }

/// What so many points bring. Index: its place in the table.
public sealed record IntegralRewardInfo(int ActivityID, int Index, int Integral, int TemplateID, RungState State);

/// Holds the ladders of points as the server last told of them, and claims what they bring.
public sealed class ActivityIntegralManager : Manager<ActivityIntegralManager>, IActivityKind
{
    readonly Dictionary<int, ActivityIntegralData> all = [];

    public bool Is(ActivityType type) => type == ActivityType.ActivityIntegral;
    public void Take(ActivityMainData activity, string state) => all[activity.ID] = JsonSerializer.Deserialize<ActivityIntegralData>(state)!;
    public bool HasNews(ActivityMainData activity) => Array.Exists(RewardsOf(activity.ID), reward => reward.State == RungState.Reached);

    public int GetIntegral(int activity) => DataOf(activity).gotinfo.num;

    /// Before the server has told anything, nothing is done yet.
    ActivityIntegralData DataOf(int activity) => all.GetValueOrDefault(activity)
        ?? new(new(0, []), [.. (ActivityIntegralTemplate.GetData(activity)?.MissionArray ?? []).Select(id => new DailyMissionInfo(id, 0, MissionStatus.InProgress))]);

    /// From the fewest points to the most.
    public IntegralRewardInfo[] RewardsOf(int activity)
    {
        var (points, got) = DataOf(activity).gotinfo;
        return
        [
            .. from rung in (ActivityIntegralTemplate.GetData(activity)?.GiftArray ?? []).Index()
               orderby rung.Item.Key
               let state = got.Contains(rung.Index) ? RungState.Claimed : points >= rung.Item.Key ? RungState.Reached : RungState.ToCome
               select new IntegralRewardInfo(activity, rung.Index, rung.Item.Key, rung.Item.Value, state),
        ];
    }

    /// What she has begun comes first, and of that what is nearly done.
    public DailyMissionInfo[] MissionsOf(int activity) =>
    [
        .. from mission in DataOf(activity).missions
           let row = ActivityMissionTemplate.GetData(mission.id)
           where row != null
           orderby mission.status != MissionStatus.InProgress, (double)mission.value / row.Count descending
           select mission,
    ];

    public async Task GetAward(IntegralRewardInfo reward)
    {
        var reply = await Server.Activity.getmissionactivityreward(reward.ActivityID, reward.Index);
        var data = DataOf(reward.ActivityID);
        all[reward.ActivityID] = data with { gotinfo = data.gotinfo with { got = [.. data.gotinfo.got, reward.Index] } };
        Gifts.Show(reply.items);
    }
}

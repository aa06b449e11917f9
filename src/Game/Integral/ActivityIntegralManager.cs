using System.Text.Json;

namespace Hemline;

public enum RungState { ToCome, Reached, Claimed }

/// What so many points bring. Index: its place in the table.
public sealed record IntegralRewardInfo(int Index, int Integral, int TemplateID, RungState State);

/// A ladder of points as the server last told of it.
public sealed record IntegralLadder(int Activity, ActivityIntegralData Told)
{
    public int Points => Told.gotinfo.num;

    /// From the fewest points to the most.
    public IntegralRewardInfo[] Rewards { get; } =
    [
        .. from rung in ActivityIntegralTemplate.Row(Activity).GiftArray.Index()
           orderby rung.Item.Key
           let state = Told.gotinfo.got.Contains(rung.Index) ? RungState.Claimed : Told.gotinfo.num >= rung.Item.Key ? RungState.Reached : RungState.ToCome
           select new IntegralRewardInfo(rung.Index, rung.Item.Key, rung.Item.Value, state),
    ];

    /// What is still to do comes first, and of that what is nearly done.
    public DailyMissionInfo[] Missions { get; } =
    [
        .. from mission in Told.missions
           let row = ActivityMissionTemplate.GetData(mission.id)
           where row != null
           orderby mission.status != MissionStatus.InProgress, (double)mission.value / row.Count descending
           select mission,
    ];
}

/// Holds the ladders of points, and claims what they bring.
public sealed class ActivityIntegralManager : Manager<ActivityIntegralManager>, IActivityKind
{
    readonly Dictionary<int, IntegralLadder> all = [];

    public bool Is(ActivityType type) => type == ActivityType.ActivityIntegral;
    public void Take(ActivityMainData activity, string state) => Keep(activity.ID, JsonSerializer.Deserialize<ActivityIntegralData>(state)!);
    public bool HasNews(ActivityMainData activity) => Array.Exists(LadderOf(activity.ID).Rewards, reward => reward.State == RungState.Reached);
    public bool Awards(ActivityMainData activity, int item) => Array.Exists(LadderOf(activity.ID).Rewards, reward => reward.TemplateID == item && reward.State != RungState.Claimed);

    public string Farewell => Texts.UI_ActivityTimeOver;

    /// Before the server has told anything, nothing is done yet.
    public IntegralLadder LadderOf(int activity) => all.GetValueOrDefault(activity)
        ?? Keep(activity, new(new(0, []), [.. ActivityIntegralTemplate.Row(activity).MissionArray.Select(id => new DailyMissionInfo(id, 0, MissionStatus.InProgress))]));

    IntegralLadder Keep(int activity, ActivityIntegralData told) => all[activity] = new(activity, told);

    public async Task GetAward(int activity, IntegralRewardInfo reward)
    {
        var reply = await Server.Activity.getmissionactivityreward(activity, reward.Index);
        var told = LadderOf(activity).Told;
        Keep(activity, told with { gotinfo = told.gotinfo with { got = [.. told.gotinfo.got, reward.Index] } });
        Gifts.Show(reply.items);
    }
}

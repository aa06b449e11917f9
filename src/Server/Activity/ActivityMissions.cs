namespace Hemline.GameServer;

/// Missions that an activity hands out together, and from when to when they count. The name is for its kind to read: the number of a day, say.
public sealed record ActivityMissionGroup(string Name, int[] Missions, ulong StartTime, ulong EndTime);

/// How far a player is with what activities ask of her.
public sealed class ActivityMissions(Account player, World world) : IHeartbeat
{
    readonly PaidActivityMissions paid = player.Get<PaidActivityMissions>();

    /// By the name under which her client knows them.
    Dictionary<string, (int Activity, ActivityMissionGroup Missions)> Given()
    {
        var kinds = Modules.Activities(player, world);
        Dictionary<string, (int, ActivityMissionGroup)> given = [];
        foreach (var activity in ActivityMainTemplate.OpenAt(world.Now).Where(player.HasHeardOf))
            world.Include($"Activity {activity.ID}", () =>
            {
                foreach (var missions in kinds.SelectMany(kind => kind.MissionsOf(activity))) given.Add($"{activity.ID}_{missions.Name}", (activity.ID, missions));
            });
        return given;
    }

    public Dictionary<string, MissionData[]> Tell() => Given().ToDictionary(one => one.Key, one => Tell(one.Value.Activity, one.Value.Missions));

    public MissionData[] Tell(int activity, ActivityMissionGroup missions) => [.. missions.Missions.Select(id => new MissionData(id, StatusOf(activity, missions, id)))];

    MissionStatus StatusOf(int activity, ActivityMissionGroup missions, int id)
    {
        if (paid.Of(activity).Contains(id)) return MissionStatus.GotAward;
        var row = ActivityMissionTemplate.Row(id);
        return Goals.DoneSince(player, row, missions.StartTime, missions.EndTime) >= row.Count ? MissionStatus.Complete : MissionStatus.InProgress;
    }

    /// What her missions pay, once.
    public TemplateIDNumber[] Claim(int activity, ActivityMissionGroup missions, int[] ids, int? suit = null)
    {
        int[] done = [.. missions.Missions.Where(id => ids.Contains(id) && StatusOf(activity, missions, id) == MissionStatus.Complete)];
        paid.Add(activity, done);
        return [.. done.SelectMany(id => RewardOf(ActivityMissionTemplate.Row(id), suit)).SelectMany(player.Give)];
    }

    public GetActivityMissionRewardData Claim(string group, int id, int? suit)
    {
        if (!Given().TryGetValue(group, out var given)) throw new Refused(ErrorCode.ActivityOver);
        var items = Claim(given.Activity, given.Missions, [id], suit);
        return new(items, new() { [group] = Tell(given.Activity, given.Missions) });
    }

    /// What is done and was never claimed. Of several suits it is the first that she lacks.
    public TemplateIDCount[] TakeLeft(int activity, ActivityMissionGroup[] all)
    {
        int[] done = [.. all.SelectMany(missions => missions.Missions.Where(id => StatusOf(activity, missions, id) == MissionStatus.Complete))];
        if (done.Length > 0) paid.Add(activity, done);
        return Post.Bundle(done.Select(ActivityMissionTemplate.Row).SelectMany(row => RewardOf(row, FirstMissing(row))));
    }

    int FirstMissing(ActivityMissionTemplateData row) =>
        Math.Max(0, Array.FindIndex(row.Suits, suit => SuitTemplate.Row(suit).EquipTemplateIDs.Any(piece => Post.Lacks(world, player, piece))));

    static IEnumerable<TemplateIDCount> RewardOf(ActivityMissionTemplateData row, int? suit) =>
        row.Suits.Length == 0 ? row.Items
        : suit >= 0 && suit < row.Suits.Length ? [.. row.Items, .. SuitTemplate.Row(row.Suits[suit.Value]).EquipTemplateIDs.Select(piece => new TemplateIDCount(piece, 1))]
        : throw new Refused(ErrorCode.NothingToClaim);

    /// The activity begins anew for her.
    public void Forget(int activity) => paid.All.Remove(activity);

    public void Beat() =>
        paid.Tell(player, Tell().Values.Sum(missions => missions.Count(mission => mission.MissionStatus == MissionStatus.Complete)), SyncFlag.ActivityMission);
}

public sealed class PaidActivityMissions : ActivityPayments;

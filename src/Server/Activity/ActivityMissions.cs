namespace Hemline.GameServer;

/// Missions that an activity hands out together, and from when to when they count. The name is for its kind to read: the number of a day, say.
public sealed record ActivityMissionGroup(string Name, int[] Missions, ulong StartTime, ulong EndTime);

/// How far a player is with what activities ask of her.
public sealed class ActivityMissions(Account player, World world) : IHeartbeat
{
    readonly PaidActivityMissions paid = player.Get<PaidActivityMissions>();

    public Dictionary<string, MissionData[]> Tell()
    {
        var kinds = Modules.Activities(player, world);
        return (from activity in ActivityMainTemplate.All
                where activity.IsOpenAt(world.Now)
                from kind in kinds
                from missions in kind.MissionsOf(activity)
                select (Name: $"{activity.ID}_{missions.Name}", Missions: Tell(activity.ID, missions))).ToDictionary(one => one.Name, one => one.Missions);
    }

    public MissionData[] Tell(int activity, ActivityMissionGroup missions) => [.. missions.Missions.Select(id => new MissionData(id, StatusOf(activity, missions, id)))];

    MissionStatus StatusOf(int activity, ActivityMissionGroup missions, int id)
    {
        if (paid.Of(activity).Contains(id)) return MissionStatus.GotAward;
        var row = ActivityMissionTemplate.Row(id);
        return Goals.DoneSince(player, row, missions.StartTime, missions.EndTime) >= row.Count ? MissionStatus.Complete : MissionStatus.InProgress;
    }

    /// What her missions pay, once.
    public TemplateIDNumber[] Claim(int activity, ActivityMissionGroup missions, int[] ids)
    {
        int[] done = [.. missions.Missions.Where(id => ids.Contains(id) && StatusOf(activity, missions, id) == MissionStatus.Complete)];
        paid.Add(activity, done);
        return [.. done.SelectMany(id => ActivityMissionTemplate.Row(id).Items).Select(player.Grant)];
    }

    public void Beat() =>
        paid.Tell(player, Tell().Values.Sum(missions => missions.Count(mission => mission.MissionStatus == MissionStatus.Complete)), SyncFlag.ActivityMission);
}

public sealed class PaidActivityMissions : ActivityPayments;

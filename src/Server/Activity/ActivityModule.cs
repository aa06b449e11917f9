using System.Text.Json;

namespace Hemline.GameServer;

/// For what remembers something of a player in activities of a kind.
public interface IActivityState
{
    /// Null if that one is of another kind.
    object? StateOf(ActivityMainData activity);

    /// The number of the shop in which it sells now, or 0. Where it has seasons, that one must be on.
    int ShopOf(ActivityMainData activity, string? season) => 0;

    /// It is over, and what it had left is sold elsewhere at its full price.
    bool SellsLeftovers(ActivityMainData activity) => false;

    /// What it asks of her now.
    ActivityMissionGroup[] MissionsOf(ActivityMainData activity) => [];
}

public sealed partial class ActivityModule(Account player, World world) : IActivity
{
    public Dictionary<string, string> getAllActivityInfo()
    {
        var kinds = Modules.Activities(player, world);
        Dictionary<string, string> told = [];
        foreach (var activity in ActivityMainTemplate.OpenAt(world.Now))
            world.Include($"Activity {activity.ID}", () =>
            {
                if (kinds.Select(kind => kind.StateOf(activity)).FirstOrDefault(state => state != null) is { } state) told[$"{activity.ID}"] = JsonSerializer.Serialize(state);
            });
        return told;
    }

    /// Refuses whoever can't have heard of it yet. What is of another kind or not on is over, and each kind has its own words for that.
    ActivityMainData Enter(int id, ActivityType type, int over)
    {
        if (ActivityMainTemplate.GetData(id) is not { } activity || activity.Type != type || !activity.IsOpenAt(world.Now)) throw new Refused(over);
        return player.HasHeardOf(activity) ? activity : throw new Refused(ErrorCode.NothingToClaim);
    }

    public Dictionary<string, MissionData[]> getAllActivityMissionInfo() => new ActivityMissions(player, world).Tell();
}

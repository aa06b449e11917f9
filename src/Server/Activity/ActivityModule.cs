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
        var (kinds, states) = (Modules.Activities(player, world), new Dictionary<string, string>());
        foreach (var activity in ActivityMainTemplate.All.Where(activity => activity.IsOpenAt(world.Now)))
            world.Include($"Activity {activity.ID}", () =>
            {
                if (kinds.Select(kind => kind.StateOf(activity)).FirstOrDefault(state => state != null) is { } state) states[$"{activity.ID}"] = JsonSerializer.Serialize(state);
            });
        return states;
    }

    public Dictionary<string, MissionData[]> getAllActivityMissionInfo() => new ActivityMissions(player, world).Tell();
}

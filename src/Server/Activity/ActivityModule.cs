using System.Text.Json;

namespace Hemline.GameServer;

/// For what remembers something of a player in activities of a kind. Null if that one is of another.
public interface IActivityState
{
    object? StateOf(ActivityMainData activity);
}

public sealed class ActivityModule(Account player, World world) : IActivity
{
    public Dictionary<string, string> getAllActivityInfo()
    {
        var kinds = Modules.Activities(player, world);
        return (from activity in ActivityMainTemplate.All
                where activity.IsOpenAt(world.Now)
                let state = kinds.Select(kind => kind.StateOf(activity)).FirstOrDefault(state => state != null)
                where state != null
                select (activity, state)).ToDictionary(one => $"{one.activity.ID}", one => JsonSerializer.Serialize(one.state));
    }
}

using System.Globalization;

namespace Hemline.GameServer;

public sealed partial class UserModule
{
    /// Opens only what her stages have opened, and closes nothing.
    public Dictionary<string, SystemStatus> setsystem(string data)
    {
        var all = player.Get<Systems>().All;
        foreach (var pair in data.Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            if (pair.Split(',') is not [var id, var number] || !int.TryParse(number, CultureInfo.InvariantCulture, out var wanted)) continue;
            if (SystemTemplate.GetData(id) is not { } system || !player.Get<Stages>().IsCleared(system.UnlockStageID)) continue;
            all[id] = (SystemStatus)Math.Clamp(wanted, (int)all.GetValueOrDefault(id), (int)SystemStatus.Unlocked);
        }
        return all;
    }

    /// With those of which the game couldn't tell when their stage was won: a lost call closes no door for ever.
    Dictionary<string, SystemStatus> OpenSystems()
    {
        var (all, stages) = (player.Get<Systems>().All, player.Get<Stages>());
        foreach (var system in SystemTemplate.All.Where(system => system.UnlockStageID != 0 && stages.IsCleared(system.UnlockStageID)))
            all.TryAdd(system.ID, SystemStatus.NewUnlocked);
        return all;
    }
}

/// Which parts of the game are open to a player, and whether she has been told.
public sealed class Systems
{
    public Dictionary<string, SystemStatus> All { get; set; } = [];

    /// For what would be worth something to whoever went round the lock.
    public static void MustBeOpen(Account player, string id)
    {
        if (!IsOpen(player, id)) throw new Refused(ErrorCode.NotOpen);
    }

    public static bool IsOpen(Account player, string id) =>
        player.Get<Systems>().All.ContainsKey(id) || player.Get<Stages>().IsCleared(SystemTemplate.Row(id).UnlockStageID);
}

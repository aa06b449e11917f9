namespace Hemline.GameServer;

public sealed partial class UserModule
{
    /// What is kept must be hers; whoever wears it later leaves out what doesn't fit.
    public CustomSuitServerData save_customsuit(int id, string name, long[] equips)
    {
        CustomSuitTemplate.Row(id);
        if (name.Trim() == "" || GivenName.Weight(name) > GivenName.MostWeight || name.Any(char.IsControl)) throw new Refused(ErrorCode.PlaceIsLocked);
        if (equips.Except(player.Items.Select(item => item.Guid)).Any()) throw new Refused(ErrorCode.NotYours);

        var kept = player.Get<KeptOutfits>();
        return kept.All[id] = new(id, name.Trim(), equips, kept.All.GetValueOrDefault(id)?.unlocktime ?? world.Now, savetime: world.Now);
    }
}

/// The outfits that a player keeps under names, by their places.
public sealed class KeptOutfits
{
    public Dictionary<int, CustomSuitServerData> All { get; set; } = [];
}

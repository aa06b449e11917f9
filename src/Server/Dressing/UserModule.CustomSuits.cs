namespace Hemline.GameServer;

public sealed partial class UserModule
{
    /// What is kept must be hers; whoever wears it later leaves out what doesn't fit. Without clothes and name, the place is free again.
    public CustomSuitServerData save_customsuit(int id, string name, long[] equips)
    {
        if (CustomSuitTemplate.Row(id).Level > player.Level) throw new Refused(ErrorCode.PlaceIsLocked);
        if (name != "" || equips.Length > 0) name = CheckedName(name);
        if (equips.Distinct().Count() < equips.Length || equips.Except(player.Items.Select(item => item.Guid)).Any()) throw new Refused(ErrorCode.NotYours);

        if (equips.Length > 0) Goals.Count(player, Goal.KeepOutfit);
        var kept = player.Get<KeptOutfits>();
        return kept.All[id] = new(id, name, equips, kept.All.GetValueOrDefault(id)?.unlocktime ?? world.Now, savetime: world.Now);
    }
}

public sealed class CustomSuitLogin(Account player, World world) : ILogin
{
    /// A place that has opened since the last time is empty.
    public void LogIn(LoginResponseData_Player login)
    {
        var kept = player.Get<KeptOutfits>();
        login.customsuit =
        [
            .. CustomSuitTemplate.All.Where(place => place.Level <= player.Level)
                .Select(place => kept.All.GetValueOrDefault(place.ID) ?? new(place.ID, name: "", equips: [], unlocktime: world.Now, savetime: 0)),
        ];
    }
}

/// The outfits that a player keeps under names, by their places.
public sealed class KeptOutfits
{
    public Dictionary<int, CustomSuitServerData> All { get; set; } = [];
}

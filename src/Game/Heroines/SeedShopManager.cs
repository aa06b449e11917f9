namespace Hemline;

/// Sells the heroines who haven't moved in yet.
public sealed class SeedShopManager : Manager<SeedShopManager>
{
    /// What the next one asks; null if nobody is left.
    public RoleUnlockData? CharacterBuyUnlockData => RoleUnlockTemplate.NextFor(Player.Me.Characters.Select(heroine => heroine.Id));
    public bool IsCharacterBuyUnlock => CharacterBuyUnlockData is { } next && StageManager.Instance.IsStageCompleted(next.StageID);

    /// Gives her who has come. Without a number it is the one who comes by herself.
    public async Task<Character?> GetBuyRole(int? roleid = null)
    {
        var reply = await Server.User.buyrole(roleid);
        Player.Me.UpdateCharacterData(reply.characters, Player.Me.CurrentRoleID);
        Player.Me.Characters.Sort((one, other) => one.Id.CompareTo(other.Id));
        return reply.characters is [var first, ..] ? Player.Me.GetCharacter(first.id) : null;
    }

    public async Task GetModifyRoleName(int roleid, string name)
    {
        var reply = await Server.User.modify_rolename(roleid, name);
        if (Player.Me.GetCharacter(roleid) is { } heroine) heroine.Name = reply.name;
    }
}

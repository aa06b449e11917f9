namespace Hemline;

/// How far heroines are, and what it brings them.
public sealed class RoleLevelUpManager : Manager<RoleLevelUpManager>
{
    /// Experience before and after the last change. The end of a contest moves its bar from one to the other.
    public int RoleOldExp { get; private set; }
    public int RoleNewExp { get; private set; }

    public int GetRoleLevel(int exp) => RoleLevelUpTemplate.GetRoleLevel(exp);

    /// Where a level begins, and where it ends.
    public int GetLeftExp(int level) => RoleLevelUpTemplate.GetData(level - 1)?.Exp ?? 0;
    public RoleLevelUpData? GetLevelUpData(int level) => RoleLevelUpTemplate.GetData(level);

    /// How far she is on her level, and how long it is. Nothing follows the last one, so that is always whole.
    public (int Done, int Whole) GetNowRoleLevelExp(int exp)
    {
        var level = GetRoleLevel(exp);
        var start = GetLeftExp(level);
        var whole = RoleLevelUpTemplate.Row(level).Exp - start;
        return (IsLast(level) ? whole : exp - start, whole);
    }

    public static bool IsLast(int level) => level == RoleLevelUpTemplate.All[^1].Level;

    public void GetRoleExpUpNum(int oldExp, int newExp) => (RoleOldExp, RoleNewExp) = (oldExp, newExp);

    /// Fetches what a heroine is given for a level.
    public async Task<TemplateIDNumber[]> RoleLevelUp(int roleid, int level)
    {
        var reply = await Server.User.rolelevelup(roleid, level);
        if (Player.Me.GetCharacter(roleid) is { } heroine) heroine.GotReward = [.. heroine.GotReward, level];
        return reply.items;
    }
}

namespace Hemline;

/// Raises the skills of heroines.
public sealed class SkillManager : Manager<SkillManager>
{
    [News(nameof(UI_Doll))]
    public static bool CanRaiseAny => Player.Me.Characters.Exists(heroine => heroine.CanRaiseSkills);

    /// All skills of a heroine share a level. It costs what her first skill asks.
    public async Task<int> SkillLevelUp(int roleid)
    {
        var reply = await Server.User.skilllevelup(roleid);
        CharacterManager.Instance.UpdateRollSkillLevel(roleid, reply.skilllevel);
        return reply.skilllevel;
    }
}

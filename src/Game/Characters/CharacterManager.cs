namespace Hemline;

/// Makes heroines, and tells them what has become of them.
public sealed class CharacterManager : Manager<CharacterManager>
{
    public static Character CreateCharacter(int id) => new(CharacterTemplate.Row(id));

    /// In clothes that needn't be the player's own.
    public static Character CreateCharacter(int id, IEnumerable<int> equips)
    {
        var shown = CreateCharacter(id);
        foreach (var equip in equips) shown.EquipOn(EquipItemManager.CreateEquipItem(equip));
        return shown;
    }

    /// Tells the player if she has reached another level. After a contest that window goes on to its end, so it needs to know which.
    public void UpdateRollExp(int id, ulong rollexp, Parameters? contest = null)
    {
        if (Player.Me.GetCharacter(id) is not { } heroine) return;
        RoleLevelUpManager.Instance.GetRoleExpUpNum((int)heroine.Exp, (int)rollexp);
        var before = heroine.Level;
        heroine.Exp = rollexp;
        heroine.SetSkill();
        if (heroine.Level == before) return;

        var news = contest ?? [];
        (news["id"], news["oldLevel"], news["newLevel"]) = (id, before, heroine.Level);
        UIManager.Open("UI_RoleLevelUp", news);
    }

    public void UpdateRollSkillLevel(int roleid, int skillLevel)
    {
        if (Player.Me.GetCharacter(roleid) is { } heroine) heroine.SkillLevel = skillLevel;
    }

    /// Whether she can still be bought.
    public bool CharacterHaveFlag(int characterId) =>
        Player.Me.Characters.Count == 0 || characterId != RoleUnlockTemplate.GivenHeroine && Player.Me.GetCharacter(characterId) == null;
}

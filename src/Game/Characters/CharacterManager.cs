namespace Hemline;

/// Makes heroines, and tells them what has become of them.
public sealed class CharacterManager : Manager<CharacterManager>
{
    /// She is given to whoever has nobody yet, and never sold.
    const int GivenHeroine = 4;

    public static Character CreateCharacter(int id) => new(CharacterTemplate.Row(id));

    /// In clothes that needn't be the player's own.
    public static Character CreateCharacter(int id, IEnumerable<int> equips)
    {
        var shown = CreateCharacter(id);
        foreach (var equip in equips) shown.EquipOn(EquipItemManager.CreateEquipItem(equip));
        return shown;
    }

    /// Returns whether she has reached another level.
    public bool UpdateRollExp(int id, ulong rollexp)
    {
        if (Player.Me.GetCharacter(id) is not { } heroine) return false;
        RoleLevelUpManager.Instance.GetRoleExpUpNum((int)heroine.Exp, (int)rollexp);
        var before = heroine.Level;
        heroine.Exp = rollexp;
        heroine.SetSkill();
        return heroine.Level > before;
    }

    public void UpdateRollSkillLevel(int roleid, int skillLevel)
    {
        if (Player.Me.GetCharacter(roleid) is { } heroine) heroine.SkillLevel = skillLevel;
    }

    /// Whether she can still be bought.
    public bool CharacterHaveFlag(int characterId) =>
        Player.Me.Characters.Count == 0 || characterId != GivenHeroine && Player.Me.GetCharacter(characterId) == null;
}

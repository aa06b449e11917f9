namespace Hemline;

/// A level of a heroine. Exp is where it ends, counted from her first day; a reward stands in the column of her number.
[Table("role_levelup.txt")]
public sealed record RoleLevelUpData(
    int Level, [Filled] int Exp, int SkillLevel_Limit, TemplateIDCount? Reward1, TemplateIDCount? Reward2, TemplateIDCount? Reward3, TemplateIDCount? Reward4)
{
    public TemplateIDCount? RewardOf(int role) => role switch { 1 => Reward1, 2 => Reward2, 3 => Reward3, 4 => Reward4, _ => null };
}

public sealed partial class RoleLevelUpTemplate
{
    /// Experience beyond the last level brings no other one.
    public static int GetRoleLevel(int exp) => (All.FirstOrDefault(row => row.Exp > exp) ?? All.LastOrDefault())?.Level ?? 1;

    /// The level that allows the next level of her skills, or 0.
    public static int GetNextSkillLevelUpRoleLevel(int skilllevel) => All.FirstOrDefault(row => row.SkillLevel_Limit == skilllevel + 1)?.Level ?? 0;
}

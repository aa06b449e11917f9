namespace Hemline;

/// A level of the player. Exp is all that she has learnt when it ends, Power how much pep she can have meanwhile.
[Table("level_up.txt")]
public sealed record LevelUpData(int Level, [Filled] int Exp, [Filled] int Power, TemplateIDCount[] LevelUpReward);

public sealed partial class LevelUpTemplate
{
    public static LevelUpData Of(int exp) => All.FirstOrDefault(level => level.Exp > exp) ?? All[^1];
    public static int GetLevel(int exp) => Of(exp).Level;
}

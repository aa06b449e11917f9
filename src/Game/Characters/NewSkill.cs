namespace Hemline;

/// A heroine's skill. It grows with her.
public sealed class NewSkill(NewSkillData row, CharacterBase character) : ISkillBonus
{
    const float Whole = 10000;

    public int ID => row.ID;
    public NewSkillType Type => row.Type;
    public int AttributeAdd => row.AttributeAdd;
    public int TagAdd => row.TagAdd;
    public string Name => Localization.GetText(row.NameIndex);
    public string Desc => string.Format(Localization.GetText(row.DescIndex), AddCountText);
    public string AddCountText => AddMin.ToString("f1");

    /// What it does in the contest that goes on now, as the server has said. Elsewhere it is 0.
    public float AddCount { get; set; }
    public static float GetAddCount(int add) => add / Whole;

    /// Its bonus in percent, and the bonus that comes after it.
    public float AddMin => Shown(row.BracketAt(character.SkillLevel));
    public float NextAddMin => Shown(Math.Min(row.BracketAt(character.SkillLevel) + 1, row.AddMin.Length - 1));

    /// The next level brings a larger bonus.
    public bool IsNextLevelUp => (row.AddMin.Length == 1 ? row.AddMin : row.AddMin.Skip(1)).Any(bracket => bracket.Key == character.SkillLevel + 1);
    public int LevelUpCost => row.LevelUpCostAt(character.SkillLevel);

    /// For an attribute the table holds a factor, for anything else only what is added.
    float Shown(int bracket) =>
        bracket < 0 ? 0 : (row.AddMin[bracket].Value - (Type == NewSkillType.AttributeAdd ? Whole : 0)) / 100;
}

namespace Hemline;

public enum NewSkillType { ScoreAdd = 1, AttributeAdd, TagAdd }

/// What a heroine adds to the score of what she wears. The price is a curve over the skill's level, the bonus changes in brackets.
[Table("skill.txt")]
public sealed record NewSkillData(
    int ID, NewSkillType Type, [Names("text")] string NameIndex, [Names("text")] string DescIndex, [Filled] KeyValuePair<int, int>[] LevelUpCost,
    KeyValuePair<int, int>[] AddMin, KeyValuePair<int, int>[] AddMax, [Blank, Names("affix")] int AttributeAdd, [Blank, Names("affix")] int TagAdd)
{
    /// The price of the level after this one. 0 if the skill has none: it can't be raised.
    public int LevelUpCostAt(int level) => Curve.At(LevelUpCost, level);

    /// The place in AddMin that holds for a level. A level below the first bracket has the last one.
    public int BracketAt(int level)
    {
        for (var i = 0; i < AddMin.Length - 1; i++)
            if (AddMin[i].Key <= level && level < AddMin[i + 1].Key) return i;
        return AddMin.Length - 1;
    }
}

/// What a skill does for a score: a factor for an attribute, or something more for a tag.
public interface ISkillBonus
{
    int AttributeAdd { get; }
    int TagAdd { get; }
    float AddCount { get; }
}

public sealed record SkillLevelUp_Data(int skilllevel) : Reply;

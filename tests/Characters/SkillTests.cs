/*
 * Checks the numbers that a skill and its prices show for a level, using small tables from Row and
 * a bare Learner in place of a heroine.
 */
namespace Hemline.Tests;

public class SkillTests
{
    /// <summary>
    /// The brackets begin at levels 1, 5 and 10. For an attribute, 11000 is a factor of 1.1 and
    /// shows as 10; for a tag it shows as 110.
    /// </summary>
    static readonly KeyValuePair<int, int>[] brackets = [new(1, 11000), new(5, 12000), new(10, 13000)];

    [Theory]
    [InlineData(0, 30, 30, false)]
    [InlineData(1, 10, 20, false)]
    [InlineData(4, 10, 20, true)]
    [InlineData(9, 20, 30, true)]
    [InlineData(15, 30, 30, false)]
    public void A_skill_shows_its_bonus_and_when_the_next_one_comes(int level, float bonus, float next, bool comesNow)
    {
        var skill = new NewSkill(Row(NewSkillType.AttributeAdd), new Learner { SkillLevel = level });
        Assert.Equal((bonus, next, comesNow), (skill.AddMin, skill.NextAddMin, skill.IsNextLevelUp));
    }

    [Fact]
    public void Only_an_attribute_is_a_factor()
    {
        Assert.Equal(110, new NewSkill(Row(NewSkillType.TagAdd), new Learner { SkillLevel = 1 }).AddMin);
    }

    [Theory]
    [InlineData(0, 100)]
    [InlineData(2, 133)]
    [InlineData(3, 166)]
    [InlineData(4, 200)]
    [InlineData(9, 200)]
    public void A_price_between_two_points_is_cut_and_never_rounded_up(int level, int price) =>
        Assert.Equal(price, Row(NewSkillType.TagAdd).LevelUpCostAt(level));

    /// <summary>
    /// Prices run from 100 at level 1 to 200 at level 4, so level 3 gives 166.67, cut to 166.
    /// </summary>
    static NewSkillData Row(NewSkillType type) => new(1, type, "", "", [new(4, 200), new(1, 100)], brackets, brackets, 0, 0);

    sealed class Learner : CharacterBase;
}

/*
 * Shows what one level does to each skill of a heroine, then raises them. OnOpening freezes steps,
 * level and price; Raise awaits the new level before it sets isDone, which hides the items' arrows
 * and lets unchanged skills show as the same.
 */
using System.Globalization;

namespace Hemline;

/// What the next level does for a skill.
public sealed record SkillStep(NewSkill Skill, string Old, string New)
{
    public static SkillStep Next(NewSkill skill) => new(skill, Percent(skill.AddMin), Percent(skill.IsNextLevelUp ? skill.NextAddMin : skill.AddMin));

    static string Percent(float bonus) => string.Create(CultureInfo.InvariantCulture, $"+{bonus:f1}%");
}

public partial class UI_SkillUpResult
{
    /// As it was when the window opened: the heroine herself moves on.
    SkillStep[] steps = [];
    int from, price;
    public bool isDone;

    protected override void OnOpening()
    {
        steps = [.. character.Skills.Select(SkillStep.Next)];
        (from, price) = (character.SkillLevel, character.Skills is [var first, ..] ? first.LevelUpCost : 0);
    }

    async void Raise()
    {
        await Call(SkillManager.Instance.SkillLevelUp(character.Id));
        isDone = true;
        AudioManager.Instance.PlaySound("sound/effects/coins");
        AudioManager.Instance.PlaySound("sound/effects/rank_up");
    }
}

public partial class UI_SkillUpResult_ConsendList_Item
{
    /// <summary>
    /// Compares the rounded texts, not the numbers: 5.01 and 5.04 both read +5.0%, so that step
    /// counts as no rise.
    /// </summary>
    bool IsRisen => step.New != step.Old;
    bool IsSame => window.isDone && !IsRisen;
    bool IsArrowShown => IsRisen && !window.isDone;
}

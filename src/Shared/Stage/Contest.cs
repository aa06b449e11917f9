namespace Hemline;

/// How a contest ends. Game and server ask here, so whoever skips one sees what she would have seen, and what the server says.
public sealed class Contest
{
    /// Whoever has skills gets this on top.
    public const int ForHavingSkills = 10;

    public Contest(
        StageData stage, IEnumerable<IEquip> outfit, IReadOnlyList<ISkillBonus> skills, IEnumerable<IEquip> rivalOutfit, float rivalScale)
    {
        Own = stage.Judge(outfit, skills);
        Rival = stage.Judge(rivalOutfit);
        RivalScale = (decimal)rivalScale;
        Scores = [.. stage.Atrributes.Select(topic => Sum(Own, topic.Key))];
        RivalScores = [.. stage.Atrributes.Select(topic => Sum(Rival, topic.Key) * RivalScale)];
        Total = Math.Floor(Scores.Sum() + (skills.Count > 0 ? ForHavingSkills : 0));
        RivalTotal = Math.Floor(RivalScores.Sum());
    }

    public ScoreCalculator Own { get; }
    public ScoreCalculator Rival { get; }
    public decimal RivalScale { get; }

    /// For each attribute of the topic, in its order.
    public decimal[] Scores { get; }
    public decimal[] RivalScores { get; }
    public decimal Total { get; }
    public decimal RivalTotal { get; }

    /// A tie goes to the player.
    public bool IsWon => Total >= RivalTotal;

    static decimal Sum(ScoreCalculator outfit, int attribute) =>
        (outfit.GetAttributeScore(attribute, enableSkill: false) + outfit.GetSkillAdd(attribute)) * outfit.SuitAdd;
}

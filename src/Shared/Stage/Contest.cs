namespace Hemline;

/// How a contest ends. Game and server ask here, so whoever skips one sees what she would have seen, and what the server says.
public sealed class Contest
{
    public Contest(ITopic topic, ScoreCalculator own, ScoreCalculator rival, float rivalScale = 1)
    {
        (Own, Rival, RivalScale) = (own, rival, (decimal)rivalScale);
        Scores = [.. topic.Attributes.Select(attribute => Sum(own, attribute.Key))];
        RivalScores = [.. topic.Attributes.Select(attribute => Sum(rival, attribute.Key) * RivalScale)];
        Total = Math.Floor(Scores.Sum() + own.ForSkills);
        RivalTotal = Math.Floor(RivalScores.Sum() + rival.ForSkills);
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

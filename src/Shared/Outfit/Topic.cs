namespace Hemline;

/// What outfits are judged by, on a stage or in the arena.
public interface ITopic
{
    KeyValuePair<int, Fraction>[] Attributes { get; }
    KeyValuePair<int, Fraction>[] Tags { get; }

    /// Pieces that are worth more than elsewhere.
    KeyValuePair<int, Fraction>[] BonusEquips => [];
}

public static class Topic
{
    public static ScoreCalculator Judge(this ITopic topic, IEnumerable<IEquip> outfit, IReadOnlyList<ISkillBonus>? skills = null) =>
        new(Weights(topic.Attributes), Weights(topic.Tags), Weights(topic.BonusEquips), outfit, skills);

    static IEnumerable<KeyValuePair<int, float>> Weights(KeyValuePair<int, Fraction>[] cells) =>
        cells.Select(cell => KeyValuePair.Create(cell.Key, cell.Value.Value));
}

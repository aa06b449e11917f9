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

    /// What a piece brings here by the letters on its card. What the judges have a weakness for stands on no card.
    public static decimal WorthOf(this ITopic topic, IEquip piece) =>
        new ScoreCalculator(Weights(topic.Attributes), Weights(topic.Tags), bonusEquips: null, [piece]).GetTotalScore();

    /// What is worth most comes first, as it hangs in her wardrobe while she dresses for a topic.
    public static IEnumerable<T> Sort<T>(this ITopic topic, IEnumerable<T> equips) where T : IEquip =>
        equips.Select(equip => (equip, equip.Template, Worth: topic.WorthOf(equip))).OrderByDescending(one => one.Worth).ThenByDescending(one => one.Template.Quality).ThenBy(one => one.Template.TemplateID).Select(one => one.equip);

    /// Each of these pieces goes on if it brings more than what is in its place, or at least takes nothing away where there is none. What she wears above and below changes together, and never leaves her without.
    public static T[] Improve<T>(this ITopic topic, IEnumerable<T> worn, IEnumerable<T> pieces) where T : class, IEquip =>
        pieces.GroupBy(piece => piece.Template.Position.Meets(EquipPositions.Clothes) ? 0 : piece.Template.TemplateID).Aggregate(worn.ToArray(), (outfit, change) =>
        {
            T[] with = [.. outfit.Where(other => !other.Template.Position.Meets(change.Covered())), .. change];
            if (outfit.Covered().IsDressed() && !with.Covered().IsDressed()) return outfit;
            var more = topic.Judge(with).GetTotalScore() - topic.Judge(outfit).GetTotalScore();
            return more > 0 || more == 0 && with.Length > outfit.Length ? with : outfit;
        });

    static IEnumerable<KeyValuePair<int, float>> Weights(KeyValuePair<int, Fraction>[] cells) =>
        cells.Select(cell => KeyValuePair.Create(cell.Key, cell.Value.Value));
}

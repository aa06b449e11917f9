namespace Hemline;

public enum ServeResult { Missed, Understood, Nearly }

/// How a customer takes what she has been dressed in. The game shows it while one dresses her, and the server goes by it.
public sealed class Serving
{
    /// From this part of her target on she has nearly been understood.
    const float Nearly = 0.7f;
    const float MoreThanFull = 1.00001f;

    /// Only what comes from the player's wardrobe counts.
    public Serving(MyShopCustomerData customer, int shopLevel, IReadOnlyCollection<IEquip> lent)
    {
        Money = customer.MoneyAt(shopLevel);
        Cost = lent.Sum(piece => piece.Template.Sellprice);
        MostCost = (int)(customer.MaxCostScale * Money);
        if (IsWorthJudging(customer, lent))
            Score = (int)Math.Floor(new ScoreCalculator(Weights(customer.Attributes), Weights(customer.Tags), bonusEquips: null, lent).GetTotalScore());
        Preview = Score >= customer.TargetScore ? Score > customer.TargetScore ? MoreThanFull : 1 : (float)Score / customer.TargetScore;
    }

    /// What all of it costs, what she had in mind, and what she would still put up with.
    public int Cost { get; }
    public int Money { get; }
    public int MostCost { get; }
    public int Score { get; }

    /// 1 is all that she wished for.
    public float Preview { get; }
    public bool IsTooDear => Cost > MostCost;

    public ServeResult Result =>
        IsTooDear ? ServeResult.Missed : Preview >= 1 ? ServeResult.Understood : Preview >= Nearly ? ServeResult.Nearly : ServeResult.Missed;

    /// More than half of what she wants to change has to be what she means, or nobody has listened.
    public static bool IsWorthJudging(MyShopCustomerData customer, IEnumerable<IEquip> lent)
    {
        int[] wanted = [.. customer.Attributes.Where(attribute => attribute.Value > 0).Select(attribute => attribute.Key)];
        return lent.Count(piece => piece.Template.MainAttributes.Any(wanted.Contains)) > customer.Categories.Length * 0.5f;
    }

    public static int ScoreOf(MyShopTopicData topic, IEnumerable<IEquip> outfit) =>
        (int)Math.Floor(new ScoreCalculator(Weights(topic.Attributes), Weights(topic.Tags), bonusEquips: null, outfit).GetTotalScore());

    static IEnumerable<KeyValuePair<int, float>> Weights(KeyValuePair<int, Fraction>[] cells) =>
        cells.Select(cell => KeyValuePair.Create(cell.Key, cell.Value.Value));
}

namespace Hemline;

public enum ServeResult { Missed, Understood, Nearly }

/// How a customer takes what she has been dressed in. The game shows it while one dresses her, and the server goes by it.
public sealed class Serving
{
    /// From this part of her target on she has nearly been understood.
    const float Nearly = 0.7f;
    const float MoreThanFull = 1.00001f;

    /// One brass in so many that she wears.
    const int Share = 300;

    /// Only what comes from the player's wardrobe counts.
    public Serving(MyShopCustomerData customer, int shopLevel, IReadOnlyCollection<IEquip> lent)
    {
        Money = customer.MoneyAt(shopLevel);
        Cost = lent.Sum(piece => piece.Template.Sellprice);
        MostCost = (int)(customer.MaxCostScale * Money);
        (Fitting, FittingNeeded) = (CountFitting(customer, lent), Needed(customer));
        var score = (int)Math.Floor(customer.Judge(lent).GetTotalScore());
        if (IsHeard) Score = score;
        Preview = Score >= customer.TargetScore ? Score > customer.TargetScore ? MoreThanFull : 1 : (float)Score / customer.TargetScore;
        Warmth = IsHeard ? Preview : Math.Min((float)score / customer.TargetScore, Nearly * Fitting / FittingNeeded);
    }

    /// What all of it costs, what she had in mind, and what she would still put up with.
    public int Cost { get; }
    public int Money { get; }
    public int MostCost { get; }
    public int Score { get; }

    /// 1 is all that she wished for.
    public float Preview { get; }

    /// What her face shows of it. It rises with each piece that fits, also before there are enough of them to count.
    public float Warmth { get; }

    /// How many pieces are what she means, and from how many on she feels heard.
    public int Fitting { get; }
    public int FittingNeeded { get; }
    public bool IsHeard => Fitting >= FittingNeeded;
    public bool IsTooDear => Cost > MostCost;

    /// As her face shows it: score and price have to be right.
    public ServeResult Result =>
        IsTooDear ? ServeResult.Missed : Preview >= 1 ? ServeResult.Understood : Preview >= Nearly ? ServeResult.Nearly : ServeResult.Missed;

    /// What she leaves on the counter, in brass: something for having been heard, and more for better clothes.
    public int Thanks => ParameterPoolTemplate.Get<int[]>("myshop_thanks")[(int)Result] + (Result == ServeResult.Understood ? Math.Min(Cost, Money) / Share : 0);

    /// What the shop learns from her.
    public int Lesson => ParameterPoolTemplate.Get<int[]>("myshop_lesson")[(int)Result];

    /// More than half of what she wants to change has to be what she means, or nobody has listened.
    static int Needed(MyShopCustomerData customer) => customer.Categories.Length / 2 + 1;

    static int CountFitting(MyShopCustomerData customer, IEnumerable<IEquip> lent)
    {
        int[] wanted = [.. customer.Attributes.Where(attribute => attribute.Value > 0).Select(attribute => attribute.Key)];
        return lent.Count(piece => piece.Template.MainAttributes.Any(wanted.Contains));
    }
}

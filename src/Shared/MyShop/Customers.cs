namespace Hemline;

/// Somebody who comes to the player's shop: whose figure she has, what she arrives in, and what she means by what she says.
/// A rare one has a row for each of her visits. Others have one for each of their wishes, of which Again names the first. Whoever follows somebody comes right after her.
[Table("myshop.customer.txt")]
public sealed record MyShopCustomerData(
    int ID, [Names] int RareCustomerId, [Names("text")] string NameIndex, [Names("text")] string DescIndex, [Names("text")] string InfoIndex,
    [Names] int LayerID, [Names("item")] int[] Equips, KeyValuePair<int, int>[] Money, int TargetScore, KeyValuePair<int, Fraction>[] Tags,
    KeyValuePair<int, Fraction>[] Attributes, int[] Categories, bool IsRare, int UnlockLevel, string Head, TemplateIDCount[] ExtraDrop,
    Fraction MaxCostScale, [Names("text")] string NeedDescIndex, [Names("text")] string UnderstoodIndex, [Names("text")] string NearlyIndex, [Names("text")] string MissedIndex, [Names("stage")] int AfterStage, int Follows, [Since(1)] int Again) : ITopic
{
    /// By which the shop knows her, whatever she wants this time.
    public int Person => Again > 0 ? Again : ID;

    /// What she dares to wear, by the price of it all. A better shop gives her courage.
    public int MoneyAt(int shopLevel) => Curve.At(Money, shopLevel);
}

public sealed partial class MyShopCustomerTemplate
{
    /// The visits of a rare customer, in their order.
    public static MyShopCustomerData[] VisitsOf(int rareCustomer) => [.. All.Where(row => row.IsRare && row.RareCustomerId == rareCustomer)];

    /// What somebody who isn't rare wants, one wish after the other.
    public static MyShopCustomerData[] WishesOf(int person) => [.. All.Where(row => row.Person == person)];
}

/// The figure in the shop window, which wears an outfit while the player is away.
[Table("myshop.customer.offline.txt", Name = "MyShopOfflineCustomerTemplate")]
public sealed record MyShopOfflineCustomerTemplateData(int ID, [Names] int LayerID, [Names("item")] int[] Equips)
{
    public const int InTheWindow = 100;
}

/// How well a rare customer knows the shop. Exp is all that she has when the level ends.
[Table("myshop.rarecustomer_levelup.txt", Name = "MyshopRareCustomerLevelUpTemplate")]
public sealed record MyshopRareCustomerLevelUpData(int Level, [Filled] int Exp);

public sealed partial class MyshopRareCustomerLevelUpTemplate
{
    public static MyshopRareCustomerLevelUpData Of(int exp) => All.FirstOrDefault(level => level.Exp > exp) ?? All[^1];
}

/// What a rare customer leaves on the counter once she knows the shop that well.
[Table("myshop.customer.reward.txt", Name = "MyshopRareCustomerRewardTemplate")]
public sealed record MyshopRareCustomerRewardData(int ID, [Names] int CustomerID, int Level, TemplateIDCount? Reward);

/// What is said over the counter, by the player before she begins, and by customers who have no words of their own.
[Table("myshop.serve.talk.txt", Name = "MyshopServeTalkTemplate")]
public sealed record MyshopServeTalkData(
    int ID, [Names("text")] string DescIndex, [Names("text")] string WinTalkDescIndex, [Names("text")] string LoseTalkDescIndex);

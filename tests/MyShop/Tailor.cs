namespace Hemline.Tests;

/// Dresses customers as somebody does who has listened: piece by piece, whatever helps most for its price, within what she dares to wear.
static class Tailor
{
    /// What a brass of the price weighs against a point. Who looks at the price gets further on a small purse.
    static readonly decimal[] thrifts = [0, 0.1m, 0.3m, 0.6m, 1];
    const int Heard = 100_000, Listening = 300, Looks = 6;

    public static EquipItemTemplateData[] Dress(MyShopCustomerData customer, int shopLevel, IEnumerable<EquipItemTemplateData> wardrobe)
    {
        EquipType[] wanted = [.. customer.Categories.SelectMany(id => EquipItemTypeCategoryTemplate.Row(id).EquipTypes)];
        EquipItemTemplateData[] useful =
        [
            .. wardrobe.Where(piece => piece.RoleSpecific == 0 && !piece.IsDefaultEquip && wanted.Contains(piece.EquipType)
                && customer.Attributes.Any(attribute => piece.Attributes.Any(own => own.Key == attribute.Key))),
        ];
        // Nobody takes every blouse from its hanger.
        useful = [.. useful.GroupBy(piece => piece.EquipType).SelectMany(kind => kind.OrderByDescending(piece => customer.Judge([piece]).GetTotalScore()).Take(Looks)
            .Union(kind.OrderByDescending(piece => customer.Judge([piece]).GetTotalScore() / piece.Sellprice).Take(Looks)))];
        // Whoever begins with a dress doesn't come upon a blouse with trousers.
        EquipItemTemplateData[] separates = [.. useful.Where(piece => !piece.Position.HasFlag(EquipPosition.ShangZhuang | EquipPosition.QunZi))];
        return thrifts.SelectMany(thrift => new[] { useful, separates }.Select(some => Dress(customer, shopLevel, some, thrift))).MaxBy(outfit => new Serving(customer, shopLevel, outfit).Score)!;
    }

    static EquipItemTemplateData[] Dress(MyShopCustomerData customer, int shopLevel, EquipItemTemplateData[] useful, decimal thrift)
    {
        var money = customer.MoneyAt(shopLevel);
        EquipItemTemplateData[] worn = [];
        while (true)
        {
            var best = useful.Except(worn).Select(piece => (EquipItemTemplateData[])[.. worn.Where(other => !other.Position.Meets(piece.Position)), piece])
                .Where(outfit => Cost(outfit) <= money).MaxBy(Worth);
            if (best == null || Worth(best) <= Worth(worn)) return worn;
            worn = best;
        }

        // First of all she has to be heard.
        decimal Worth(EquipItemTemplateData[] outfit)
        {
            var serving = new Serving(customer, shopLevel, outfit);
            return (serving.IsHeard ? Heard + serving.Score : customer.Judge(outfit).GetTotalScore())
                + Listening * outfit.Count(piece => customer.Attributes.Any(attribute => piece.MainAttributes.Contains(attribute.Key))) - thrift * serving.Cost;
        }
    }

    static int Cost(EquipItemTemplateData[] outfit) => outfit.Sum(piece => piece.Sellprice);
}

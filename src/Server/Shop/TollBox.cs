/*
 * Lists and sells the wares of one page for today. Tell and Sell both start from LyingThere, so an
 * id that she wouldn't be shown can't be bought either. TollBoxSale counts what the whole town
 * took of a stocked ware today, and the player's own daily counter holds her to the ware's limit.
 */
namespace Hemline.GameServer;

/// Other things every day, the same for everybody who can use them. What has a stock is gone once the town has bought it.
sealed class TollBox(Account player, World world)
{
    readonly Rows<TollBoxSale> sales = world.Rows<TollBoxSale>();

    long Today => Calendar.Today(world.Now);

    public Dictionary<int, string> Tell(ShopStatus page) => LyingThere(page).ToDictionary(ware => ware.ID, ware =>
        string.Join(',', ware.TemplateID, ware.CostID, ware.Price, ware.Stock, SoldOf(ware).Num, player.Used(Bought(ware), Every.Day), ware.Limit));

    public TemplateIDNumber Sell(ShopStatus page, int id)
    {
        var ware = LyingThere(page).FirstOrDefault(ware => ware.ID == id) ?? throw new Refused(ErrorCode.OfferHasChanged);
        if (TollBoxWareTemplate.IsFace(ware.TemplateID) && player.Count(ware.TemplateID) > 0) throw new Refused(ErrorCode.OwnedAlready);
        var sold = SoldOf(ware);
        // A stock of 0 means no shared limit; no row is written then, and Tell goes on showing 0
        // sold.
        if (ware.Stock > 0)
        {
            if (sold.Num >= ware.Stock) throw new Refused(ErrorCode.LimitReached);
            sales.Save(sold with { Num = sold.Num + 1 });
        }
        player.Limit(Bought(ware), ware.Limit > 0 ? ware.Limit : int.MaxValue, Every.Day);
        player.Pay(ware.CostID, ware.Price);
        return player.Grant(ware.TemplateID);
    }

    IEnumerable<TollBoxWareData> LyingThere(ShopStatus page) => TollBoxWareTemplate.LyingThere(page, world.Now).Where(ware => player.CanUse(ware.TemplateID));

    /// <summary>
    /// The day is part of the key, so each day begins without a row, which reads as nothing sold.
    /// </summary>
    TollBoxSale SoldOf(TollBoxWareData ware) => sales.Find(Today, ware.ID) ?? new(Today, ware.ID, 0);

    static string Bought(TollBoxWareData ware) => $"toll box {ware.ID}";
}

[Stored]
public sealed record TollBoxSale([Key] long Day, [Key] int Ware, int Num);

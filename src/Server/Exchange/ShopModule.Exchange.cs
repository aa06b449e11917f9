/*
 * Sells wares for each shop's own currency: exchange first refuses what is closed, out of range or
 * owned already, and only then counts, charges and grants. Pep is counted by the day under one
 * key, which ExchangeLogin reads again to tell the client how much is used up.
 */
namespace Hemline.GameServer;

public sealed partial class ShopModule
{
    internal const string PowerBought = "pep bought";

    public ExChangeItemList exchange(int shopid, int id, int num)
    {
        if (ExChangeBaseTemplate.GetData(shopid) is not { IsEnable: true } shop || ExChangeItemsTemplate.GetData((shopid, id)) is not { IsEnable: true } ware) throw new Refused(ErrorCode.NotOpen);
        if (shop.System != "") Systems.MustBeOpen(player, shop.System);
        world.MustBeOpen(ware.At(world.Now));
        if (shopid == ExChangeShopInfo.Tower && TrainingHouseSeasonTemplate.GetCurrentSeasonShop(world.Now) == null) throw new Refused(ErrorCode.NotOpen);
        if (!player.CanUse(ware.TemplateID)) throw new Refused(ErrorCode.NotOpen);
        if (num is < 1 or > ExChangeItemTemplateInfo.MostAtOnce) throw new Refused(ErrorCode.LimitReached);
        // Both ways to a second copy are barred: num 2 fails at once, and num 1 fails when she has
        // one.
        if (ware.IsOneOfAKind && (num > 1 || player.Count(ware.TemplateID) > 0)) throw new Refused(ErrorCode.OwnedAlready);

        // Counts num, not calls: one purchase of 3 uses up 3 of the day's allowance.
        if (shopid == ExChangeShopInfo.Power) player.Limit(PowerBought, ExChangeItemsTemplate.PowerADay, Every.Day, num);
        player.Pay(shop.CostID, ware.Total(num, shopid == ExChangeShopInfo.Draper ? player.ShopDiscount : StoreVIPCardTemplate.FullPrice));
        if (shopid == ExChangeShopInfo.Draper) Goals.Count(player, Goal.BuyClothes, num);
        // What brings back pep isn't kept: it does so at once.
        var (item, count) = shopid == ExChangeShopInfo.Power ? ItemTemplate.ContentsOf(ItemTemplate.Row(ware.TemplateID).ExtParam1)[0] : new(ware.TemplateID, 1);
        // Contents of 60 bought 3 times give 180; a product too large for an int throws instead of
        // wrapping.
        return new(player.Grant(item, checked(count * num)));
    }
}

public sealed class ExchangeLogin(Account player) : ILogin
{
    public void LogIn(LoginResponseData_Player login) =>
        (login.powerbuycount, login.powerbuylimit) = (player.Used(ShopModule.PowerBought, Every.Day), ExChangeItemsTemplate.PowerADay);
}

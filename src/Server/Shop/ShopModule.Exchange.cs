/*
 * Sells the one ware that the power shop offers at the moment, for ruby, and grants what that ware
 * contains instead of the ware itself. The purchases are counted by day under PowerBought, and the
 * login reads the same counter to tell the client how many are used.
 */
namespace Hemline.GameServer;

public sealed partial class ShopModule
{
    internal const string PowerBought = "pep bought";

    /// What brings back pep isn't kept: it does so at once.
    public PowerBuyedData exchange(int shopid, int id, int num)
    {
        if (shopid != ExChangeItemsTemplate.PowerShop || ExChangeItemsTemplate.PowerOffer(world.Now) is not { } ware || ware.ID != id) throw new Refused(ErrorCode.NotOpen);
        player.Limit(PowerBought, ExChangeItemsTemplate.PowerADay, Every.Day, num);
        // Widened before multiplying, so that a large num can't wrap the price around.
        player.Pay(ItemID.Ruby, (long)ware.Price * num);
        var content = ItemTemplate.ContentsOf(ItemTemplate.Row(ware.TemplateID).ExtParam1)[0];
        return new(player.Grant(content.templateid, content.num * num));
    }
}

public sealed class ExchangeLogin(Account player) : ILogin
{
    public void LogIn(LoginResponseData_Player login) =>
        (login.powerbuycount, login.powerbuylimit) = (player.Used(ShopModule.PowerBought, Every.Day), ExChangeItemsTemplate.PowerADay);
}

namespace Hemline.GameServer;

public sealed partial class ShopModule
{
    /// So far only backgrounds are sold one by one. Nobody needs one twice.
    public RandomShopBuyItemReceiveData buyrandom(int id, int itemid)
    {
        if (RandomShopBaseTemplate.GetEnableShopData(RandomShopBaseTemplate.Backgrounds, world.Now)?.ID != id) throw new Refused(ErrorCode.NotOpen);
        var ware = BackgroundShopItemTemplate.Row(itemid);
        if (player.Count(ware.TemplateID) > 0) throw new Refused(ErrorCode.OwnedAlready);
        player.Pay(ware.CostID, ware.Price);
        return new([player.Grant(ware.TemplateID)]);
    }
}

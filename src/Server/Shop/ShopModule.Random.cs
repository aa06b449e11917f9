/*
 * Sells single wares from several kinds of shop. Both calls go through Open first; then the toll
 * box applies its own stock and limits, while backgrounds and head frames end in SellOnce.
 */
namespace Hemline.GameServer;

// Shops that sell their wares one by one.
public sealed partial class ShopModule
{
    TollBox TollBox => new(player, world);

    public Dictionary<int, string> getsaleinfo(int id, ShopStatus shopstatus) =>
        Open(id).ShopID == RandomShopBaseTemplate.TollBox ? TollBox.Tell(shopstatus) : throw new Refused(ErrorCode.NotOpen);

    public RandomShopBuyItemReceiveData buyrandom(int id, int itemid, ShopStatus? shopstatus)
    {
        switch (Open(id).ShopID)
        {
            // Without a shopstatus this case doesn't match, and the call ends in the refusal
            // below.
            case RandomShopBaseTemplate.TollBox when shopstatus is { } page:
                return new([TollBox.Sell(page, itemid)], TollBox.Tell(page));
            case RandomShopBaseTemplate.Backgrounds:
                var background = BackgroundShopItemTemplate.Row(itemid);
                return new([SellOnce(background.TemplateID, background.CostID, background.Price)]);
            case RandomShopBaseTemplate.HeadFrames:
                var frame = HeadFrameShopItemTemplate.Row(itemid);
                return new([SellOnce(frame.TemplateID, frame.CostID, frame.Price)]);
            default:
                throw new Refused(ErrorCode.NotOpen);
        }
    }

    /// <summary>
    /// The row asked for must be the very one that is enabled now for its ShopID; another row of
    /// the same shop is refused.
    /// </summary>
    RandomShopInfo Open(int id) =>
        RandomShopBaseTemplate.Row(id) is var shop && RandomShopBaseTemplate.GetEnableShopData(shop.ShopID, world.Now) == shop ? shop : throw new Refused(ErrorCode.NotOpen);

    /// Nobody needs a picture twice.
    TemplateIDNumber SellOnce(int item, int cost, int price)
    {
        // Asked before Pay, so a picture she has costs her nothing.
        if (player.Count(item) > 0) throw new Refused(ErrorCode.OwnedAlready);
        player.Pay(cost, price);
        return player.Grant(item);
    }
}

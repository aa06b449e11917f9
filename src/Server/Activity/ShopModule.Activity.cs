/*
 * Sells an item from an activity's shop, after checking that the activity is open or sells
 * leftovers and that the player has heard of it.
 */
namespace Hemline.GameServer;

public sealed partial class ShopModule
{
    /// The kind of the activity says which shop that is.
    public ActivityShopBuyItemReceiveData activityexchange(int activityid, string? seasonid, int id, int num)
    {
        var activity = ActivityMainTemplate.GetData(activityid) ?? throw new Refused(ErrorCode.ActivityOver);
        var kinds = Modules.Activities(player, world);
        var isLeftover = kinds.Any(kind => kind.SellsLeftovers(activity));
        if (!isLeftover && !activity.IsOpenAt(world.Now)) throw new Refused(ErrorCode.ActivityOver);
        if (!player.HasHeardOf(activity)) throw new Refused(ErrorCode.NotOpen);
        var shop = kinds.Max(kind => kind.ShopOf(activity, seasonid));
        var shops = new ActivityShops(player, world);
        // Selling comes before Tell and CountIn, so the answer describes the shop after the
        // purchase.
        var items = shops.Sell(shop, id, num, isLeftover);
        return new(items, shops.Tell(shop), shops.CountIn(shop));
    }
}

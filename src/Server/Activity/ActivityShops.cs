/*
 * Tells which shop an activity has and what is left in it, and sells from it. Two counts limit a
 * ware: what this player has had, kept in her ActivityPurchases, and what all players have had
 * together, kept as ActivityShopSale rows of the world. Sell goes through its refusals before it
 * takes payment, and only then records the purchase and grants the contents.
 */
namespace Hemline.GameServer;

/// What one player has had from the shops of activities.
public sealed class ActivityShops(Account player, World world) : IActivityState
{
    readonly ActivityPurchases purchases = player.Get<ActivityPurchases>();
    readonly Rows<ActivityShopSale> sales = world.Rows<ActivityShopSale>();

    public int ShopOf(ActivityMainData activity, string? season) => ActivityShopTemplate.ShopOf(activity);
    public object? StateOf(ActivityMainData activity) => ActivityShopTemplate.ShopOf(activity) is > 0 and var shop ? new ActivityData(activity.ID, Tell(shop)) : null;

    public ShopData[] Tell(int shop) => [.. ActivityShopTemplate.GetAllDatasInTime(shop, world.Now).Select(Tell)];

    ShopData Tell(ActivityShopTemplateData ware) =>
        new($"{ware.ID}", BoughtIn(ware.ShopID).GetValueOrDefault(ware.ID), Math.Max(0, ware.StoreLimit - SoldOf(ware).Num));

    public int CountIn(int shop) => BoughtIn(shop).Values.Sum();

    public TemplateIDNumber[] Sell(int shop, int id, int num, bool isLeftover = false)
    {
        if (ActivityShopBaseTemplate.GetData(shop) is not { IsEnable: true } counter || ActivityShopTemplate.GetData((shop, id)) is not { IsEnable: true } ware) throw new Refused(ErrorCode.NotOpen);
        if (!world.IsOpen(counter) || !world.IsOpen(ware)) throw new Refused(ErrorCode.ActivityOver);
        if (!ware.Contents.All(item => player.CanUse(item.TemplateID))) throw new Refused(ErrorCode.NotOpen);
        // A ShopLimit of 0 sets no bound. Otherwise it spans all wares of the shop: with a limit
        // of 10 and 8 bought, 3 more are refused.
        if (num < 1 || num > ware.MostFor(Tell(ware)) || counter.ShopLimit > 0 && num > counter.ShopLimit - CountIn(shop)) throw new Refused(ErrorCode.LimitReached);
        // One piece that she lacks is enough for the sale to go on.
        if (ware.IsOneOfAKind && ware.Contents.All(item => player.Count(item.TemplateID) > 0)) throw new Refused(ErrorCode.OwnedAlready);

        player.Pay(ware.Cost, (long)(isLeftover ? ware.AtFullPrice : ware).Price * num);
        var bought = BoughtIn(shop);
        bought[id] = bought.GetValueOrDefault(id) + num;
        // At the first purchase in a shop, BoughtIn has made a dictionary that isn't in Shops yet.
        purchases.Shops[shop] = bought;
        // A ware without a StoreLimit gets no row, so its sales aren't counted for the town.
        if (ware.StoreLimit > 0) sales.Save(SoldOf(ware) with { Num = SoldOf(ware).Num + num });
        return [.. ware.Contents.Select(item => player.Grant(item.TemplateID, checked(item.Count * num)))];
    }

    /// Its limits begin anew for her.
    public void Forget(int shop) => purchases.Shops.Remove(shop);

    Dictionary<int, int> BoughtIn(int shop) => purchases.Shops.GetValueOrDefault(shop) ?? [];
    ActivityShopSale SoldOf(ActivityShopTemplateData ware) => sales.Find(ware.ShopID, ware.ID) ?? new(ware.ShopID, ware.ID, 0);
}

/// How many of each ware, by the number of the shop.
public sealed class ActivityPurchases
{
    public Dictionary<int, Dictionary<int, int>> Shops { get; set; } = [];
}

/// What the whole town has had of a ware that runs out.
[Stored]
public sealed record ActivityShopSale([Key] int Shop, [Key] int Ware, int Num);

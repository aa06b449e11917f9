namespace Hemline;

/// The packs that the shop sells, kind by kind, as the server last listed them.
public sealed class ShopManager : Manager<ShopManager>, ILogin, IChanges
{
    /// Another list has come for that shop, perhaps because a price there has changed.
    public static readonly Event<ShopType> ShopGiftListChangeEvent = new("ShopManager.ShopGiftListChangeEvent");

    readonly Dictionary<ShopType, Shop_GiftInfo[]> lists = [];
    Dictionary<string, int> shopPointInfo = [];

    [News(nameof(UI_Shop))]
    public bool HasNews => shopPointInfo.ContainsValue(1);

    public bool HasNewsIn(ShopType shop) => shopPointInfo.GetValueOrDefault($"{(int)shop}") == 1;

    public void LogIn(LoginResponseData_Player login) => shopPointInfo = login.shoppoint;
    public void Take(UpdatePlayer_Data changes) => shopPointInfo = changes.shoppoint ?? shopPointInfo;

    /// Empty until it has been fetched. What the shop wants to be seen first has the highest order.
    public Shop_GiftInfo[] GetGiftList(ShopType shop) => lists.GetValueOrDefault(shop, []);

    public async Task<Shop_GiftInfo[]> SendGetGiftList(ShopType shop, bool showLoading = true)
    {
        var reply = await Server.Shop.get(shop, showLoading);
        shopPointInfo = reply.shoppoint;
        lists[shop] = [.. reply.shopgiftinfo.OrderByDescending(pack => pack.order).ThenBy(pack => pack.giftid)];
        ShopGiftListChangeEvent.Fire(shop);
        return lists[shop];
    }

    /// Shows what has come.
    public async void SendPurchase(Shop_GiftInfo pack, int num)
    {
        try
        {
            var bought = await Server.Shop.purchase(pack.giftid, pack.shopid, num, pack.discountprice);
            RefreshGiftInfo(bought.shopgiftinfos);
            Gifts.Show(bought.items);
        }
        catch (Refused refusal) when (refusal.Code == ErrorCode.OfferHasChanged)
        {
            await SendGetGiftList(pack.shopid);
        }
    }

    /// Nobody buys a second one of what is there only once, or anything before she can use it. A pack's last second still counts.
    [Gives(FoundAt.Counter + 1)]
    public static IEnumerable<DropWay> WaysTo(int item)
    {
        if (!SystemUnlockManager.Instance.CanUse(item)) yield break;
        var now = (ulong)Clock.Now;
        if (RandomShopBaseTemplate.GetEnableShopData(RandomShopBaseTemplate.TollBox, now) != null
            && Enum.GetValues<ShopStatus>().Any(page => TollBoxWareTemplate.LyingThere(page, now).Any(ware => ware.TemplateID == item)))
            yield return new(DropWayType.TollBox, "shop", Localization.GetText("RandomShop.4001"), _ => UI_RandomShop.Open(item));
        foreach (var pack in GiftShopTemplate.All.Where(pack => pack.IsOneOfAKind && pack.TemplateID == item && pack.StartTime <= now && now <= pack.EndTime && pack.HasDay(now)))
            yield return new(DropWayType.RandomShop, "shop", Texts.UI_MainCity.Shop, _ =>
            {
                if (!ItemManager.Instance.HaveItem(item)) UI_Shop.Open(pack.ShopID, pack.ID);
            })
            { Number = pack.ID, Hint = UI_Shop.NameOf(pack.ShopID) };
        if (GiftShopTemplate.NextOf(item, now) is { } day) yield return DropWay.Later(day - now, Texts.UI_DropWay.ComesToShop);
    }

    void RefreshGiftInfo(ShopGiftInfo[] changes)
    {
        foreach (var change in changes)
            if (GetGiftList(change.ShopID).FirstOrDefault(pack => pack.giftid == change.GiftID) is { } pack) pack.remaincount = change.RemainCount;
    }
}

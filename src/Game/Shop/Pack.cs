/*
 * Shows one gift pack of the shop as an Offer. Row, from the tables, gives its looks and contents,
 * while info, from the server, gives price, stock and times. Everything is worked out at each
 * reading, so it follows the clock and what she owns.
 */
namespace Hemline;

public sealed class Pack(Shop_GiftInfo info) : Offer
{
    const int DaysToTell = 365;

    public Shop_GiftInfo Info => info;
    public GiftShopTemplateData Row => GiftShopTemplate.Row(info.giftid);

    public override string Picture => Row.Picture;
    public override string Name => Row.Name;
    public override int Quality => Items.RowOf(Row.TemplateID)?.Quality ?? 0;
    /// <summary>
    /// One kind of thing shows how many there are of it; several kinds count as one pack.
    /// </summary>
    public override int Count => Row.FixedAward is [var only] ? only.Count : 1;

    public override int Cost => Row.CostItemID;
    public override int Price => info.discountprice;
    public override int OriginalPrice => Row.ShowOriginalPrice ? info.originalprice : Price;

    public override bool IsOwned => Row.IsOneOfAKind && ItemManager.Instance.HaveItem(Row.TemplateID);
    /// <summary>
    /// A limitcount of 0 means no limit, so such a pack doesn't sell out.
    /// </summary>
    public override bool IsSoldOut => info.limitcount > 0 && info.remaincount < 1;
    public override bool IsNew => info.isnew == 1 && IsOnSale;
    public override bool NeedsCard => info.shopid == ShopType.Month && !VIPCardManager.Instance.HaveVIPCard;

    /// <summary>
    /// A discount of 30 is told as 70. Exactly 100, 0 or less, and a price of 0 with a discount
    /// under 100 get no praise.
    /// </summary>
    public override string Praise => info.discount switch
    {
        _ when IsOwned => "",
        > 100 => Texts.UI_Shop_DIYSale,
        > 0 and < 100 when info.discountprice > 0 => Texts.UI_Shop_Sale(100 - info.discount),
        _ => "",
    };

    public override string Note => Limit != "" ? Limit : When;
    public string Limit => info.limitcount > 0 && IsOnSale ? Texts.UI_Shop_LimitCountTip(info.remaincount, info.limitcount) : "";

    /// When it goes, or when it is there again.
    public string When => IsOwned ? ""
        : NeedsCard ? Texts.UI_Shop.NeedsCard
        : IsSoldOut ? IsNear(info.resettime) ? Texts.UI_Shop.Back(Left(info.resettime)) : ""
        : IsNear(info.endtime) ? Texts.UI_Shop.Ends(Left(info.endtime)) : "";

    /// Where nobody sells diamonds, nobody has any that were paid for.
    public bool CanBePaid => Cost != ItemID.BoughtRuby || Player.Me.Buy_Ruby > 0 || UpdateManager.Instance.ServerMapping!.PaySwitch;

    public bool HasEnded => info.endtime <= (ulong)Clock.Now;

    /// <summary>
    /// The first test must stay in front: these numbers have no sign, so for a time gone by the
    /// subtraction would wrap round to a huge one.
    /// </summary>
    static bool IsNear(ulong time) => time > (ulong)Clock.Now && time - (ulong)Clock.Now < DaysToTell * 86_400;

    /// Whoever has days doesn't count minutes.
    static string Left(ulong time)
    {
        const ulong Hour = 3_600, Day = 24 * Hour;
        var left = time - (ulong)Clock.Now;
        // Whole division drops the rest of the hour: 91,000 seconds become 90,000, which is 25
        // hours. Under a day the seconds stay as they are.
        return Utility.LeftTimeToString(left < Day ? left : left / Hour * Hour);
    }

    public override void LookInto() => Row.LookInto();
    public override void Buy() => UI_ShopBuyConfirm.Open(info);
}

namespace Hemline;

/// A pack on its shelf, as the player finds it there.
public sealed class Pack(Shop_GiftInfo info)
{
    const int DaysToTell = 365;

    public Shop_GiftInfo Info => info;
    public GiftShopTemplateData Row => GiftShopTemplate.Row(info.giftid);

    public int Quality => Items.RowOf(Row.TemplateID)?.Quality ?? 0;

    /// A single thing shows itself and how many there are, a pack of several has a picture of its own.
    public bool IsOneThing => Row.FixedAward is [_];
    public TemplateIDCount First => Row.FixedAward[0];

    public bool IsOwned => Row.IsOneOfAKind && ItemManager.Instance.HaveItem(Row.TemplateID);
    public bool IsSoldOut => info.limitcount > 0 && info.remaincount < 1;
    public bool IsOnSale => !IsOwned && !IsSoldOut;
    public bool IsPresent => IsOnSale && info.discountprice == 0;
    public bool HasPrice => IsOnSale && info.discountprice > 0;
    public bool CanPay => Player.Me.GetMoneyValue(Row.CostItemID) >= info.discountprice;

    public bool NeedsCard => info.shopid == ShopType.Month && !VIPCardManager.Instance.HaveVIPCard;
    public bool IsWithinReach => CanPay && !NeedsCard;

    public bool IsNew => info.isnew == 1 && IsOnSale;
    public bool HadAnotherPrice => HasPrice && Row.ShowOriginalPrice && info.originalprice > info.discountprice;
    public string Praise => info.discount switch
    {
        > 100 => Texts.UI_Shop_DIYSale,
        > 0 and < 100 when info.discountprice > 0 => Texts.UI_Shop_Sale(100 - info.discount),
        _ => "",
    };

    public string Limit => info.limitcount > 0 && IsOnSale ? Texts.UI_Shop_LimitCountTip(info.remaincount, info.limitcount) : "";

    public bool HasEnded => info.endtime <= (ulong)Clock.Now;

    /// When it goes, or when it is there again.
    public string When => IsOwned ? ""
        : NeedsCard ? Texts.UI_Shop.NeedsCard
        : IsSoldOut ? IsNear(info.resettime) ? Texts.UI_Shop.Back(Left(info.resettime)) : ""
        : IsNear(info.endtime) ? Texts.UI_Shop.Ends(Left(info.endtime)) : "";

    /// Where there is room for one of both.
    public string Note => Limit != "" ? Limit : When;

    public string WhyNot => IsOwned ? Texts.UI_Shop.Owned : Texts.UI_Shop.SoldOut;

    static bool IsNear(ulong time) => time > (ulong)Clock.Now && time - (ulong)Clock.Now < DaysToTell * 86_400;

    /// Whoever has days doesn't count minutes.
    static string Left(ulong time)
    {
        const ulong Hour = 3_600, Day = 24 * Hour;
        var left = time - (ulong)Clock.Now;
        return Utility.LeftTimeToString(left < Day ? left : left / Hour * Hour).Trim();
    }

    public void Buy() => UI_ShopBuyConfirm.Open(info);

    public void SayWhyNot() => MessageBox.ShowRoll(IsOwned ? Texts.UI_RandomShop.BuyErrorText : Texts.UI_Shop_RemainCountNotEnough);
}

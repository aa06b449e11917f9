/*
 * Turns one row of an activity's shop into a ware by answering what EventWare asks. Name, picture
 * and quality come from Items, prices and limits from the row, and what she has bought from
 * ActivityShopManager. That record is looked up anew at each question, so the answers follow an
 * exchange without the ware being rebuilt.
 */
namespace Hemline;

/// What the shop of an activity sells.
public sealed class ActivityWare(int activity, ActivityShopTemplateData row) : EventWare
{
    /// <summary>
    /// Null while there is no record for this ware; the counts in Note then start from the full
    /// limits.
    /// </summary>
    ShopData? Bought => ActivityShopManager.Instance.BoughtOf(activity, row);

    public override int Item => row.GoodsID;
    public override string Picture => Items.IconPath(Item);
    public override string Name => Items.NameOf(Item);
    public override int Quality => Items.RowOf(Item)?.Quality ?? 0;
    public override int Count => row.Count;

    public override int Cost => row.Cost;
    public override int Price => row.Price;
    public override int OriginalPrice => row.OriginalPrice;
    /// <summary>
    /// Praised only if the price is really below the old one: a Discount of 80 is told as 20.
    /// </summary>
    public override string Praise => Price < OriginalPrice ? Texts.UI_Shop_Sale(100 - row.Discount) : "";

    /// <summary>
    /// One piece in her bag is enough, wherever she got it.
    /// </summary>
    public override bool IsOwned => row.IsOneOfAKind && ItemManager.Instance.GetItemNum(row.GoodsID) > 0;
    public override bool IsSoldOut => row.MostFor(Bought) == 0;
    public override bool IsNew => row.IsNew;

    /// The town still has some, but not for her.
    bool HasHadHers => IsSoldOut && (row.StoreLimit == 0 || (Bought?.StoreNum ?? row.StoreLimit) > 0);
    public override string WhyNot => HasHadHers ? Texts.UI_ActivityShop.HasHers : base.WhyNot;

    /// What the town may run out of says so first.
    public override string Note =>
        row.StoreLimit > 0 ? Texts.UI_ActivityShop.LeftInTown(Bought?.StoreNum ?? row.StoreLimit)
        : row.BuyLimit > 0 ? Texts.UI_Shop_LimitCountTip(row.BuyLimit - (Bought?.BuyNum ?? 0), row.BuyLimit)
        : "";

    public override int Most => row.MostFor(Bought);
    /// <summary>
    /// A limit of 0 means that there is none.
    /// </summary>
    public override bool RunsOut => row.BuyLimit > 0 || row.StoreLimit > 0 || row.IsOneOfAKind;
    public override string? WhyOver => ActivityManager.WhyOver(activity);
    public override Task Exchange(int num) => ActivityShopManager.Instance.Exchange(activity, season: null, row, num);
}

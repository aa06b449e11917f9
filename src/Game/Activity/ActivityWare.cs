namespace Hemline;

/// What an activity sells, as it lies on its shelf.
public sealed class ActivityWare(int activity, ActivityShopTemplateData row) : Offer
{
    ShopData? Bought => ActivityShopManager.Instance.BoughtOf(activity, row);
    ItemBase Item => field ??= ItemManager.CreateItem(row.GoodsID) ?? throw new MissingRow("ItemTemplate", row.GoodsID);

    public override string Picture => Item.IconPath;
    public override string Name => Item.Name;
    public override int Quality => Item.Quality;
    public override int Count => row.Count;

    public override int Cost => row.Cost;
    public override int Price => row.Price;
    public override int OriginalPrice => row.OriginalPrice;
    public override string Praise => Price < OriginalPrice ? Texts.UI_Shop_Sale(100 - row.Discount) : "";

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

    public override void LookInto() => Gifts.LookInto(row.GoodsID);
    public override void Buy() => UI_ActivityExChangeBuy.Open(activity, row);
}

namespace Hemline;

/// A ware that is sold one by one.
public sealed class LooseWare(RandomItemTemplateInfo row, Action<LooseWare> buy) : Offer
{
    public RandomItemTemplateInfo Row => row;
    public ItemBase Item => field ??= ItemManager.CreateItem(row.TemplateID) ?? throw new MissingRow("ItemTemplate", row.TemplateID);
    public bool IsPack => Item.Type == ItemType.Gift;

    public override string Picture => Item.IconPath;
    public override string Name => Item.Name;
    public override int Quality => Item.Quality;
    public override int Count => 1;

    public override int Cost => row.CostID;
    public override int Price => row.Price;

    /// Others may want one as well, but she has had her share of today.
    bool HasHadHerShare => row.BuyLimit > 0 && row.BuyedNum >= row.BuyLimit;

    public override bool IsOwned => Owned > 0 && (TollBoxWareTemplate.IsFace(row.TemplateID) || Item is EquipItem && HasHadHerShare);
    public override bool IsSoldOut => !IsOwned && (row.StoreLimit == 0 || HasHadHerShare);
    int Owned => ItemManager.Instance.GetItemNum(row.TemplateID);

    public override string WhyNot => HasHadHerShare && !IsOwned ? Texts.UI_RandomShop.Enough : base.WhyNot;
    public override string Reason => HasHadHerShare && !IsOwned ? Texts.UI_RandomShop.EnoughText : base.Reason;

    /// How many are left for her today. Another copy of a dress can be bought all the same.
    public string Limit => IsOnSale && row.BuyLimit > 1 ? Texts.UI_Shop_LimitCountTip(row.BuyLimit - row.BuyedNum, row.BuyLimit) : "";
    public override string Note => Limit != "" ? Limit : IsOnSale && Item is EquipItem && Owned > 0 ? Texts.UI_DressShop.SuoChiShu(Owned) : "";

    public override void LookInto() => Gifts.LookInto(row.TemplateID);
    public override void Buy() => buy(this);
}

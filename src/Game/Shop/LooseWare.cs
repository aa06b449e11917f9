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

    public override bool IsOwned => row.BuyLimit != 0 && row.BuyedNum >= row.BuyLimit;
    public override bool IsSoldOut => row.StoreLimit == 0;

    /// Another copy can be bought all the same.
    public override string Note => IsOnSale && Item is EquipItem && ItemManager.Instance.GetItemNum(row.TemplateID) is > 0 and var owned
        ? Texts.UI_DressShop.SuoChiShu(owned)
        : "";

    public override void LookInto() => Gifts.LookInto(row.TemplateID);
    public override void Buy() => buy(this);
}

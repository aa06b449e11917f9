namespace Hemline;

/// Something that a shop has now.
public sealed class Ware(ExChangeItemTemplateInfo row, ExChangeShopInfo shop)
{
    public ExChangeItemTemplateInfo Row => row;
    public ExChangeShopInfo Shop => shop;

    /// Only to be shown: how many the player has, Owned says.
    public ItemBase Item => field ??= ItemManager.CreateItem(row.TemplateID) ?? throw new MissingRow("ItemTemplate", row.TemplateID);
    public EquipItem? Equip => Item as EquipItem;

    public int Owned => ItemManager.Instance.GetItemNum(row.TemplateID);
    public bool IsSoldOut => row.IsOneOfAKind && Owned > 0;
    public bool IsOnSale => row.Sale > 0;
    public string Off => Texts.UI_Shop_Sale(100 - row.Sale);

    public string Currency => Items.IconPath(shop.CostID);
    public int Money => Player.Me.GetMoneyValue(shop.CostID);
    public bool CanPay => Money >= Total(1);

    public bool IsReduced => Total(1) < row.Price;

    /// Her card counts at the draper's.
    public long Total(int num) => row.Total(num, shop.ShopID == ExChangeShopInfo.Draper ? VIPCardManager.Instance.GetShopDiscount : StoreVIPCardTemplate.FullPrice);
}

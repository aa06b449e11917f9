namespace Hemline;

/// Something that a shop has now.
public sealed class Ware(ExChangeItemTemplateInfo row, ExChangeShopInfo shop)
{
    public ExChangeItemTemplateInfo Row => row;
    public ExChangeShopInfo Shop => shop;

    /// Only to be shown: how many the player has, Owned says.
    public ItemBase Item => field ??= ItemManager.CreateItem(row.TemplateID) ?? throw new MissingRow("ItemTemplate", row.TemplateID);
    public BlueprintItem? Pattern { get; } = row.ExChangeItemType == ExChangeItemType.Blueprints ? WorkshopManager.Instance.Find(row.TemplateID) : null;

    /// What she tries on: a pattern is shown as what it makes.
    public EquipItem? Equip => Item as EquipItem ?? Pattern?.TargetEquip;
    public string Picture => Equip?.IconPath ?? Item.IconPath;
    public string Name => Equip?.Name ?? Item.Name;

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

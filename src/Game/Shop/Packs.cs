namespace Hemline;

/// How a pack of the shop is told to the player. What has no words or picture of its own is called and looks like the thing in it.
public static class Packs
{
    extension(GiftShopTemplateData row)
    {
        public string Name => row.NameIndex != "" ? Localization.GetText(row.NameIndex) : Items.NameOf(row.TemplateID);
        public string Picture => row.Icon != "" ? row.Icon : Items.IconPath(row.TemplateID);
        public string Description => row.DescIndex != "" ? Localization.GetText(row.DescIndex) : ItemManager.CreateItem(row.TemplateID)?.Description ?? "";

        /// Some have a page about them, clothes have their own, and everything else shows what is in it.
        public void LookInto()
        {
            if (row.ShowDetail) UI_ShopItemDetail.Open(Localization.GetText(row.DetailIndex));
            else if (Items.RowOf(row.TemplateID) is { Type: ItemType.Equip } && row.FixedAward.Length == 1) Gifts.LookInto(row.TemplateID);
            else UI_GiftInfo.Open([.. row.FixedAward.Select(item => new TemplateIDNumber(item.TemplateID, item.Count))]);
        }
    }
}

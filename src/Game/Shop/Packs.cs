namespace Hemline;

/// How a pack of the shop is told to the player.
public static class Packs
{
    extension(GiftShopTemplateData row)
    {
        public string Name => Localization.GetText(row.NameIndex);
        public string Description => row.DescIndex == "" ? "" : Localization.GetText(row.DescIndex);

        /// One thing shows itself, several show what they are.
        public void LookInto()
        {
            if (row.FixedAward is [var only] && Items.RowOf(only.TemplateID) is { Type: ItemType.Equip or ItemType.BackgroundImage }) Gifts.LookInto(only.TemplateID);
            else UI_GiftInfo.Open([.. row.FixedAward.Select(item => new TemplateIDNumber(item.TemplateID, item.Count))]);
        }
    }
}

/*
 * Offers power for money. Opening looks up the offer that holds now, and without one the window
 * closes at once; the hint depends on whether purchases are left and whether power is short of
 * needPower.
 */
namespace Hemline;

public partial class UI_PowerBuy
{
    ExChangeItemTemplateInfo? ware;

    static int Left => StoreShopManager.Instance.PowerShopBuyCountMax - StoreShopManager.Instance.PowerShopBuyCount;
    int Price => ware?.Price ?? 0;
    /// <summary>
    /// The number in the first entry of the item's contents, so those contents mustn't be empty.
    /// </summary>
    int Brings => ware == null ? 0 : ItemTemplate.ContentsOf(ItemTemplate.Row(ware.TemplateID).ExtParam1)[0].num;

    string Hint => (Left > 0, Player.Me.Power < needPower) switch
    {
        (true, false) => Texts.UI_PowerBuy.HintText1(Brings),
        (true, true) => Texts.UI_PowerBuy.HintText2(Brings),
        (false, false) => Texts.UI_PowerBuy.HintText3,
        (false, true) => Texts.UI_PowerBuy.HintText4,
    };

    protected override void OnOpening() => ware = ExChangeItemsTemplate.PowerOffer((ulong)Clock.Now);

    protected override void OnOpen()
    {
        if (ware == null) Close();
    }

    /// Open afterwards as well: one pot may not be enough.
    async void Buy() => UI_ItemGet.Open([await Call(StoreShopManager.Instance.BuyPower(ware!))]);
}

/*
 * Thanks the player for a purchase, in words that What picks from the product and the items it
 * brought.
 */
namespace Hemline;

public partial class UI_StoreThanks
{
    int shown, burst;

    int Diamonds => Paid + Free;
    int Paid => Sum(ItemID.BoughtRuby);
    int Free => Sum(ItemID.FreeRuby);

    /// <summary>
    /// Without diamonds it is a card if the product's TemplateID has a card row, otherwise a pass.
    /// With diamonds, the free ones are named only if there are some.
    /// </summary>
    string What => (Diamonds, Free) switch
    {
        (0, _) when StoreVIPCardTemplate.GetData(product.TemplateID) == null => Texts.UI_StoreThanks.Pass(StoreShopManager.NameOf(product)),
        (0, _) => Texts.UI_StoreThanks.Card(StoreShopManager.NameOf(product), Utility.SecondsToDay(VIPCardManager.Instance.EndOf(product.TemplateID) - 1)),
        (_, 0) => Texts.UI_StoreThanks.Paid(Paid),
        _ => Texts.UI_StoreThanks.Diamonds(Paid, Free),
    };

    /// Nothing that was paid for goes by unseen.
    protected override bool ComesAgain => true;

    /// They are counted into her hand.
    protected override async void OnOpen()
    {
        AudioManager.Instance.PlaySound(Diamonds > 0 ? "sound/effects/diamonds" : "sound/effects/new_item");
        burst++;
        await Seconds(0.2);
        // Set after the pause, so that the number changes when the window is already in view.
        shown = Diamonds;
    }

    int Sum(int item) => items.Where(each => each.templateid == item).Sum(each => each.num);
}

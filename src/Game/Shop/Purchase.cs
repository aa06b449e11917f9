namespace Hemline;

public partial class Purchase
{
    int Held => Player.Me.GetMoneyValue(cost);
    bool CanPay => Held >= price;

    /// Whoever lacks diamonds is shown to the store, so for them it stays bright.
    bool LeadsOn => CanPay || mayLack || cost is ItemID.Ruby or ItemID.BoughtRuby;

    /// What she has, and what will be left of it. Of diamonds she is also told which were paid for.
    string Purse => (CanPay, cost) switch
    {
        (true, ItemID.Ruby) => Texts.UI_PowerBuy.HaveNumText(Held, Player.Me.Buy_Ruby, Held - price),
        (false, ItemID.Ruby) => Texts.UI_DiamondBuyHint.HaveNumText(Held, Player.Me.Buy_Ruby),
        (true, _) => Texts.Purchase.Left(Items.NameOf(cost), Held, Held - price),
        _ => Texts.UI_Shop.Have(Items.NameOf(cost), Held),
    };

    string Deed => deed != "" ? deed : price > 0 ? Texts.UI_SalonShop.Buy : Texts.UI_Shop.Take;

    void Pay()
    {
        if (mayBuy?.Invoke() == false) return;
        if (mayLack || Utility.CanPay(cost, price)) buy();
        // The store is a pop-up, and would open underneath.
        else if (Window.Layer > UILayer.Popup) Window.Close();
    }
}

namespace Hemline;

public partial class Purchase
{
    int Held => Player.Me.GetMoneyValue(cost);
    bool CanPay => Held >= price;

    /// Whoever lacks diamonds is shown to the store, so for them it stays bright.
    bool LeadsOn => CanPay || cost is ItemID.Ruby or ItemID.BoughtRuby;

    /// What she has, and what will be left of it.
    string Purse => CanPay ? Texts.Purchase.Left(Items.NameOf(cost), Held, Held - price) : Texts.UI_Shop.Have(Items.NameOf(cost), Held);

    string Title => title != "" ? title : Items.NameOf(item);
    string Deed => price > 0 ? Texts.UI_SalonShop.Buy : Texts.UI_Shop.Take;
    bool IsPaidDiamond => cost == ItemID.BoughtRuby;

    void Look()
    {
        if (see != null) see();
        else Gifts.LookInto(item);
    }
}

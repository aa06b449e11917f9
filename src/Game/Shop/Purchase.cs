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

    /// Of clothes, one is enough to wear. Whoever has it is told what she would get.
    string Owned => Player.Me.GetMoneyValue(item) is > 0 and var held && EquipItemTemplate.GetData(item) != null ? Texts.Purchase.SecondCopy(held) : Texts.UI_DressShop.SuoChiShu(Player.Me.GetMoneyValue(item));

    string Title => title != "" ? title : item > 0 ? Items.NameOf(item) : "";
    string Deed => deed != "" ? deed : price > 0 ? Texts.UI_SalonShop.Buy : Texts.UI_Shop.Take;

    void Look()
    {
        if (see != null) see();
        else if (item > 0) Gifts.LookInto(item);
    }

    void Pay()
    {
        if (mayBuy?.Invoke() != false && (mayLack || Utility.CanPay(cost, price))) buy();
    }
}

namespace Hemline;

public partial class Purchase
{
    int Held => Player.Me.GetMoneyValue(cost);
    bool CanPay => Held >= price;
    string Title => title != "" ? title : Items.NameOf(item);
    bool IsPaidDiamond => cost == ItemID.BoughtRuby;

    void Look()
    {
        if (see != null) see();
        else Gifts.LookInto(item);
    }
}

namespace Hemline;

public partial class UI_DiamondBuyHint
{
    int Price => VIPCustomerDiscountDiamond ?? needDiamond;
    int Owned => PaidDiamond ? Player.Me.Buy_Ruby : Player.Me.Diamond;

    string Holdings => Owned < Price
        ? Texts.UI_DiamondBuyHint.HaveNumText(Player.Me.Diamond, Player.Me.Buy_Ruby)
        : Texts.UI_PowerBuy.HaveNumText(Player.Me.Diamond, Player.Me.Buy_Ruby);

    void Buy()
    {
        if (action != null) action();
        else UIManager.Open("UI_DiamondStore");
        Close();
    }
}

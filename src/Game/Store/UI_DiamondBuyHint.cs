namespace Hemline;

public partial class UI_DiamondBuyHint
{
    int Price => VIPCustomerDiscountDiamond ?? needDiamond;
    int Owned => PaidDiamond ? Player.Me.Buy_Ruby : Player.Me.Diamond;

    string Amount => needDiamond == 0 ? Texts.UI_DiamondBuyHint.Free : $"×{needDiamond:N0}";

    string Holdings => Owned < Price
        ? Texts.UI_DiamondBuyHint.HaveNumText($"{Player.Me.Diamond:N0}", $"{Player.Me.Buy_Ruby:N0}")
        : Texts.UI_PowerBuy.HaveNumText($"{Player.Me.Diamond:N0}", $"{Player.Me.Buy_Ruby:N0}");

    void Buy()
    {
        if (action != null) action();
        else UIManager.Open("UI_DiamondStore");
        Close();
    }
}

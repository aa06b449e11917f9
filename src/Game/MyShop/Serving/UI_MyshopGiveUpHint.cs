namespace Hemline;

public partial class UI_MyshopGiveUpHint
{
    /// Kept only if somebody is sent away.
    bool isEnough;

    void SendAway()
    {
        PlayerPrefsEX.SetBool(MyShopManager.MyshopGiveUpShowFlag, isEnough, isGlobal: false);
        Close();
        UI_MyShop_CustomerList.GiveUpCustomerEvent.Fire();
    }
}

namespace Hemline;

public partial class UI_MyShop_TopicInfo
{
    /// Kept only if she goes on from here.
    bool isEnough;

    protected override string? WhyOver => MyShopManager.Instance.WhyOver;

    void Dress()
    {
        PlayerPrefsEX.SetBool(MyShopManager.MyshopOfflineInfoShowFlag, isEnough, isGlobal: false);
        UI_MyShop_Offline_ChangeEquip.Open(topic);
    }
}

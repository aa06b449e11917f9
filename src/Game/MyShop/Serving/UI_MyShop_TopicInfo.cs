namespace Hemline;

public partial class UI_MyShop_TopicInfo
{
    /// Kept only if she goes on from here.
    bool isEnough;

    void Dress()
    {
        if (MyShopManager.Instance.OutOfSeasonTimeTips()) return;
        PlayerPrefsEX.SetBool(MyShopManager.MyshopOfflineInfoShowFlag, isEnough, isGlobal: false);
        UI_MyShop_Offline_ChangeEquip.Open(topic);
    }
}

namespace Hemline;

public partial class UI_MyShop_ChangeShopName
{
    string name = MyShopManager.Instance.ShopName;

    async void Rename()
    {
        var wanted = name.Trim();
        if (!Naming.IsAllowed(wanted, worn: MyShopManager.Instance.ShopName)) return;
        await Call(MyShopManager.Instance.ChangeShopName(wanted));
        Close();
    }
}

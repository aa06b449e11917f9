namespace Hemline;

public partial class UI_MyShop_ChangeShopName
{
    /// A shop that is only called after its owner may have a longer name than the sign has room for.
    string name = GivenName.Weight(MyShopManager.Instance.ShopName) > GivenName.MostWeight ? "" : MyShopManager.Instance.ShopName;

    async void Rename()
    {
        var wanted = name.Trim();
        if (!Naming.IsAllowed(wanted, worn: MyShopManager.Instance.ShopName)) return;
        await Call(MyShopManager.Instance.ChangeShopName(wanted));
        MessageBox.ShowRoll(Texts.UI_MyShop_ChangeShopName.Renamed);
        Close();
    }
}

namespace Hemline;

public partial class UI_CustomerNeed
{
    static MyShopManager Shop => MyShopManager.Instance;

    /// Another one each time, whoever comes.
    string Answer => Localization.GetText(MyshopServeTalkTemplate.All[(customer.Id + Shop.TotalCustomerCount) % MyshopServeTalkTemplate.All.Count].DescIndex);

    void Start()
    {
        if (!Shop.OutOfSeasonTimeTips()) UI_MyShop_Online_ChangeEquip.Open(customer);
    }
}

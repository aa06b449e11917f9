/*
 * Sends a customer into the shop through the server and shows which chairs are taken. The server's
 * count replaces the local one, and the chairs are compared with it.
 */
namespace Hemline;

public partial class UI_Debug_MyShop
{
    readonly int[] chairs = [.. Enumerable.Range(0, Shop.MaxWaitingCustomerCount)];

    internal static MyShopManager Shop => MyShopManager.Instance;

    async void AddCustomer()
    {
        Shop.WaitingCustomerCount = (await Call(Server.Developer.addcustomer())).count;
        AudioManager.Instance.PlaySound("sound/effects/shop_bell");
        UI_DebugTools.ShowGMSuccess();
    }
}

public partial class UI_Debug_MyShop_Chairs_Item
{
    /// <summary>
    /// Chairs count from 0: with 2 customers waiting, chairs 0 and 1 are taken.
    /// </summary>
    bool IsTaken => chair < UI_Debug_MyShop.Shop.WaitingCustomerCount;
}

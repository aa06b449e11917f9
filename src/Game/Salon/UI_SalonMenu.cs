namespace Hemline;

public partial class UI_SalonMenu
{
    /// In the shop that dish lies ready.
    public void Order(SalonShopData food) => UI_SalonShop.Open(food);
}

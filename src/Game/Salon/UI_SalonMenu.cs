namespace Hemline;

public partial class UI_SalonMenu
{
    readonly SalonShopData[] foods = SalonManager.GetSalonShopItems();

    /// In the shop that dish lies ready. Whoever comes from there goes back there.
    public void Order(SalonShopData food)
    {
        if (choose == null)
        {
            UI_SalonShop.Open(food);
            return;
        }
        choose(food);
        UIManager.Return();
    }
}

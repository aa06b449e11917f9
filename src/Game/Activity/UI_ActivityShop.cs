/*
 * Fills the shop window of one activity: its row leads to the shop, and what is on sale there at
 * opening is wrapped as ActivityWare.
 */
namespace Hemline;

public partial class UI_ActivityShop
{
    ActivityWare[] wares = [];

    ActivityMainData Activity => ActivityMainTemplate.Row(ActivityID);

    protected override string? WhyOver => ActivityManager.WhyOver(ActivityID);

    protected override bool ComesBack => true;

    protected override void OnOpening() =>
        wares = [.. ActivityShopManager.WaresIn(ActivityShopTemplate.ShopOf(Activity)).Select(ware => new ActivityWare(ActivityID, ware))];
}

namespace Hemline;

public partial class UI_ActivityShop
{
    ActivityWare[] wares = [];

    ActivityMainData Activity => ActivityMainTemplate.Row(ActivityID);
    bool IsOpen => ActivityManager.IsActivityOpen(ActivityID);
    string Says => IsOpen ? Texts.UI_ActivityShop.Line : Texts.UI_ActivityShop.Closed;

    protected override bool ComesBack => true;

    protected override void OnOpening() =>
        wares = [.. ActivityShopTemplate.GetAllDatasInTime(ActivityShopTemplate.ShopOf(Activity), (ulong)Clock.Now).Select(ware => new ActivityWare(ActivityID, ware))];
}

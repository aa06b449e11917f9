/*
 * Shows the suits of a sale, read once as the window opens, and leads on to the window where one
 * is bought. For wares that are suits, GoodsID is the suit's ID.
 */
namespace Hemline;

public partial class UI_ActivitySelectSuit
{
    SuitData[] suits = [];

    ActivityMainData Activity => ActivityMainTemplate.Row(ActivityID);

    protected override string? WhyOver => ActivityManager.WhyOver(ActivityID);

    /// Whoever has looked through the rail finds the stall again.
    protected override bool ComesBack => true;

    protected override void OnOpening() => suits = [.. ActivitySelectSuitManager.WaresOf(Activity).Select(ware => SuitTemplate.Row(ware.GoodsID))];

    void Choose() => UI_ActivitySelectSuitExChange.Open(ActivityID);
}

/*
 * Offers the activity's wares, gathered once on opening; if there is no activity by then, the list
 * stays empty and WhyOver is asked for the reason.
 */
namespace Hemline;

public partial class UI_ExploreRewardExchange
{
    ActivityWare[] wares = [];

    /// Null once the counter has closed.
    static ActivityMainData? Activity => NewExploreManager.Activity;
    static int Suit => Activity?.SuitID ?? 0;

    protected override string? WhyOver => ActivityManager.WhyOver(NewExploreManager.Activity);

    protected override bool ComesBack => true;

    protected override void OnOpening()
    {
        if (Activity is { } open) wares = [.. NewExploreManager.WaresOf(open).Select(ware => new ActivityWare(open.ID, ware))];
    }
}

/*
 * Asks for the exploration's detail on opening, and starts an owned CoastWalk only if that detail
 * carries a journey; otherwise walk stays null.
 */
namespace Hemline;

public partial class UI_Explore_Map
{
    CoastWalk? walk;

    protected override string? WhyOver => ActivityManager.WhyOver(NewExploreManager.Activity);

    protected override async void OnOpen()
    {
        UIManager.ClearCacheStack();
        await Call(NewExploreManager.Instance.GetDetail());
        if (NewExploreManager.Instance.Detail!.exploredata is { } journey) walk = Own(new CoastWalk(journey));
    }
}

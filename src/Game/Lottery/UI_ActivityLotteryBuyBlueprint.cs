/*
 * Offers the wares of the current season and lists the past seasons, both read before OnOpen needs
 * them. The scroll position is stored on closing and put back on opening.
 */
namespace Hemline;

public partial class UI_ActivityLotteryBuyBlueprint
{
    LotteryWare[] wares = [];
    ActivityLotteryTemplateData[] seasons = [];

    static ActivityLotteryTemplateData Season => ActivityLotteryManager.Instance.Season;
    static ActivityMainData Activity => ActivityLotteryManager.Instance.Activity;

    public static string TimeOf(ActivityLotteryTemplateData season) => Utility.SecondsToDays(season.StartTime, season.EndTime);

    protected override string? WhyOver => ActivityLotteryManager.Instance.WhyOver;

    protected override void OnOpening() => (wares, seasons) = (ActivityLotteryManager.WaresOf(Season.SeasonID), ActivityLotteryManager.Instance.PastSeasons);

    /// Whoever was sent here for a pattern is offered it once.
    protected override void OnOpen()
    {
        controls.OSALotteryPreviousList.Position = ScrollViewOffset;
        // Only this season's wares are searched, so an item from a past season brings no offer
        // here.
        Array.Find(wares, ware => ware.Item == templateid)?.Buy();
        // Otherwise the next OnOpen would offer the same pattern again.
        templateid = 0;
    }

    protected override void OnClose() => ScrollViewOffset = controls.OSALotteryPreviousList.Position;
}

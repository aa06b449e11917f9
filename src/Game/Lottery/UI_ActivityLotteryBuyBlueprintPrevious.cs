namespace Hemline;

public partial class UI_ActivityLotteryBuyBlueprintPrevious
{
    LotteryWare[] wares = [];

    ActivityMainData Activity => ActivityLotteryTemplate.ActivityOf(SeasonID)!;

    protected override string? WhyOver => ActivityLotteryManager.Instance.WhyOver;

    protected override void OnOpening() => wares = ActivityLotteryManager.WaresOf(SeasonID);

    /// Until she has it, whoever was sent here for a pattern is offered it whenever she comes by.
    protected override void OnOpen() => Array.Find(wares, ware => ware.Item == templateid)?.Buy();
}

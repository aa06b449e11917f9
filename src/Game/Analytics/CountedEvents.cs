namespace Hemline;

/// Which stages and products the attribution services count, and by what name.
static class CountedEvents
{
    const int FirstCampaignStage = 1010000, LastChapter = 10;

    /// All of the first chapter; after that the first and the sixth of each. Null for every other stage.
    public static string? Stage(int stageID, string what)
    {
        var (chapter, number) = Math.DivRem(stageID - FirstCampaignStage, 100);
        var isCounted = chapter == 1 ? number is >= 1 and <= 10 : chapter is > 1 and <= LastChapter && number is 1 or 6;
        return isCounted ? $"stage_{chapter}_{number}_{what}" : null;
    }

    /// A product costs the same on the first day, when it brings twice as much.
    public static string? Product(string productID) => productID.Split('_') switch
    {
        ["normal" or "double", "120" or "480" or "960" or "2400" or "4800" or "9800"] parts => $"in_app_purchase_{parts[1]}",
        ["vipcard", "week"] => "in_app_purchase_vip_weekly",
        ["vipcard", "month"] => "in_app_purchase_vip_monthly",
        _ => null,
    };
}

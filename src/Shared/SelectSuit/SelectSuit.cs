using Hemline;

[assembly: ActivityNames(ActivityType.SelectSuit, nameof(ActivityMainData.Param1), "activityshop_base")]

namespace Hemline;

/// A sale of whole suits. What it has stands in the shop that Param1 of its activity names.
[Table("activity.selectsuit.txt", Name = "ActivitySelectSuitTemplate")]
public sealed record ActivitySelectSuitTemplateData([Names("activity.main")] int ActivityID, [Names("picture")] string BgImgPath);

public sealed partial class ActivitySelectSuitTemplate
{
    [Sense]
    static void HasAShop(IWritten written)
    {
        ActivityMainTemplate.HaveTheirOwn<ActivitySelectSuitTemplateData>(written, "ActivityID", ActivityType.SelectSuit);
        foreach (var (activity, line) in written.Rows<ActivityMainData>().Where(read => read.Row.Type == ActivityType.SelectSuit))
            if (written.Get<ActivityShopBaseTemplate>().Rows.FirstOrDefault(shop => $"{shop.ShopID}" == activity.Param1) is not { } shop) line.Blame("Param1", "activityshop_base.csv has nothing for this activity");
            else if (shop.ShopLimit == 0) line.Blame("Param1", $"nobody could choose a suit: shop {shop.ShopID} has no ShopLimit");
    }
}

/// Buynum: how many suits she has bought there.
public sealed record ActivitySelectSuitData(int activityid, int buynum);

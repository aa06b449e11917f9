/*
 * Tests the season in which chosen patterns can be sewn for half their materials. Players are
 * stocked on the server, choose patterns by setcomposeactivity and then sew with discount 1. The
 * tests cover the price before, during and after the season, the limits on choosing, and that
 * unpicking a piece sewn at half brings no profit. They share one season row and four patterns
 * that need no clothes, so the rule about keeping a last copy does not disturb the sums.
 */
namespace Hemline.Tests;

public class SewingSeasonServerTests : PlayedServer
{
    static readonly ActivityComposeTemplateData season = ActivityComposeTemplate.Row(1);

    /// Patterns that take nothing but cloth and thread.
    static readonly BlueprintData[] patterns =
        [.. BlueprintTemplate.All.Where(row => row.NormalCostItems.All(cost => EquipItemTemplate.GetData(cost.TemplateID) == null) && EquipItemTemplate.Row(row.EquipTemplateID).EquipType != EquipType.WaWa).Take(4)];

    [Fact]
    public void A_chosen_pattern_takes_half_until_the_season_ends()
    {
        var mabel = SignIn("mabel");
        Stock(mabel);
        var pattern = patterns[0];
        // Nothing is chosen yet, so the discount is refused although she has been given pattern
        // and materials.
        Assert.Equal(ErrorCode.ActivityOver, Refusal(() => mabel.Work.combo(pattern.BlueprintTemplateID, 1, discount: 1)));

        mabel.Activity.setcomposeactivity(season.ID, pattern.BlueprintTemplateID);
        // Half is rounded up: 5 becomes 3, 4 becomes 2, and a single item still costs 1.
        Assert.Equal(pattern.NormalCostItems.Select(cost => (cost.Count + 1) / 2), Sew(discount: 1));

        // Six days, or 518,400 seconds, take her past the end of the season. The choice made above
        // is then worth nothing, and the full price holds again.
        Wait(6 * 86_400);
        Assert.Equal(ErrorCode.ActivityOver, Refusal(() => mabel.Work.combo(pattern.BlueprintTemplateID, 1, discount: 1)));
        Assert.Equal(pattern.NormalCostItems.Select(cost => cost.Count), Sew(discount: 0));

        // Sews one piece and returns what it really cost, as the difference in her stock, in the
        // order of NormalCostItems.
        int[] Sew(int discount)
        {
            var before = Array.ConvertAll(pattern.NormalCostItems, cost => mabel.Count(cost.TemplateID));
            mabel.Work.combo(pattern.BlueprintTemplateID, 1, discount);
            return [.. pattern.NormalCostItems.Select((cost, index) => before[index] - mabel.Count(cost.TemplateID))];
        }
    }

    [Fact]
    public void Only_patterns_of_hers_and_no_more_than_the_season_allows()
    {
        var nell = SignIn("nell");
        Stock(nell);
        // Uses up the allowance exactly. The fourth pattern must not be among these, so the season
        // may allow three at most.
        foreach (var pattern in patterns[..season.ActivityTimes]) nell.Activity.setcomposeactivity(season.ID, pattern.BlueprintTemplateID);
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => nell.Activity.setcomposeactivity(season.ID, patterns[3].BlueprintTemplateID)));

        var odile = SignIn("odile");
        var unknown = BlueprintTemplate.All.First(row => odile.Count(row.BlueprintTemplateID) == 0);
        Assert.Equal(ErrorCode.NoPattern, Refusal(() => odile.Activity.setcomposeactivity(season.ID, unknown.BlueprintTemplateID)));
        Assert.Equal(ErrorCode.ActivityOver, Refusal(() => odile.Activity.setcomposeactivity(season.ID + 1, patterns[0].BlueprintTemplateID)));
    }

    [Fact]
    public void Nobody_sews_at_half_to_unpick_at_a_profit()
    {
        foreach (var pattern in BlueprintTemplate.All)
        {
            if (EquipDecomposeTemplate.GetData(pattern.EquipTemplateID) is not { } left) continue;
            // Random drops count by their average, so 1 to 2 makes 1.5. Gold is left out here and
            // compared with the sewing fee below.
            var things = left.FixedDrop.Where(item => item.TemplateID != ItemID.Gold).Sum(item => item.Count) + left.RandomDrop.Sum(item => (item.MinCount + item.MaxCount) / 2.0);
            Assert.True(things < pattern.AtHalf.CostItems.Sum(cost => cost.Count), $"{pattern.BlueprintTemplateID}");
            Assert.True(left.FixedDrop.Single(item => item.TemplateID == ItemID.Gold).Count < pattern.CostMoney.Single().Count, $"{pattern.BlueprintTemplateID}");
        }
    }

    /// <summary>
    /// Grants a pattern only where it is missing, but 50 of a material for each pattern that uses
    /// it, so shared materials add up.
    /// </summary>
    static void Stock(TestPlayer player) => player.Do(account =>
    {
        foreach (var pattern in patterns)
        {
            if (account.Count(pattern.BlueprintTemplateID) == 0) account.Grant(pattern.BlueprintTemplateID);
            foreach (var cost in pattern.NormalCostItems) account.Grant(cost.TemplateID, 50);
        }
    });
}

/*
 * Checks the price tables against each other without buying anything: no chain of trades may yield
 * a profit, a larger payment must bring better value, and the first contest must be affordable.
 * Trades brings eight kinds of table rows into one form, and the first test follows these from
 * item to item. The tests read templates and the clock alone, so a failure usually points to a row
 * in a table.
 */
namespace Hemline.Tests;

/// What docs/economy.md promises and a slip in a table would break without a word.
public class EconomyTests : PlayedServer
{
    const int FirstContest = 1010101;

    /// What somebody gives, and one of the things that she gets for it.
    sealed record Trade(int Given, double Price, int Got, double Num, string Where);

    /// <summary>
    /// Uncertain rewards count by their average: two pieces at a Rate of 5,000 are 2 * 5,000 /
    /// 10,000 = 1. Exchange wares are priced by the hundred and divided again, so that rounding
    /// hardly matters. Limits on purchases are left out.
    /// </summary>
    static IEnumerable<Trade> Trades =>
    [
        .. GiftShopTemplate.All.Where(pack => pack.PriceNow > 0)
            .SelectMany(pack => pack.FixedAward, (pack, got) => new Trade(pack.CostItemID, pack.PriceNow, got.TemplateID, got.Count, $"pack {pack.ID}")),
        .. ExChangeItemsTemplate.All.Select(ware => new Trade(
            ExChangeBaseTemplate.Row(ware.ShopID).CostID, ware.Total(num: 100, Card(ware.ShopID)) / 100.0, ware.TemplateID, 1, $"ware {ware.ID} of {ware.ShopID}")),
        .. ActivityShopTemplate.All.SelectMany(ware => ware.Contents, (ware, got) => new Trade(ware.Cost, ware.Price, got.TemplateID, got.Count, $"stall {ware.ShopID}, {ware.ID}")),
        .. TollBoxWareTemplate.All.Select(ware => new Trade(ware.CostID, ware.Price, ware.TemplateID, 1, $"toll box {ware.ID}")),
        .. SalonShopTemplate.All.Select(food => new Trade(food.Price!.TemplateID, food.Price.Count, ItemID.Power, food.PowerUp, $"food {food.TemplateID}")),
        .. ActivityRewardTemplate.All.Select(ware => new Trade(
            ActivityMainTemplate.Row(ware.ActivityID).CollectTemplateID, ware.CostInfo, ware.Reward.TemplateID, ware.Reward.Count, $"event {ware.ID}")),
        .. StageTemplate.All.SelectMany(stage => stage.SS_Reward, (stage, got) => new Trade(
            ItemID.Power, stage.Power, got.TemplateID, got.Count * got.Rate / 10_000.0, $"contest {stage.StageID}")),
        .. GachaBaseTemplate.All.Where(pool => pool.PTTemplateInfo != null).Select(pool => new Trade(
            pool.CostInfo!.TemplateID, pool.CostInfo.Count, pool.PTTemplateInfo!.TemplateID, pool.PTTemplateInfo.Count, $"pool {pool.GachaID}")),
    ];

    /// <summary>
    /// The draper is reckoned at the lowest ShopDiscount of any card, where a profit would show
    /// first.
    /// </summary>
    static int Card(int shop) => shop == ExChangeShopInfo.Draper ? StoreVIPCardTemplate.All.Min(card => card.ShopDiscount) : StoreVIPCardTemplate.FullPrice;

    [Fact]
    public void Nobody_comes_home_from_a_round_of_the_shops_with_more_than_she_took_along()
    {
        // A package becomes one trade for each thing that Open finds in it, with the amounts
        // multiplied.
        Trade[] trades =
        [
            .. from trade in Trades
               from inside in ItemTemplate.Open(new(trade.Got, 1))
               select trade with { Given = Purse(trade.Given), Got = Purse(inside.templateid), Num = trade.Num * inside.num },
        ];
        foreach (var start in trades.Select(trade => trade.Given).Distinct())
        {
            var most = new Dictionary<int, (double Num, string Way)> { [start] = (1, "") };
            // A gain can be spent later in the same round, so five rounds cover every chain of
            // five trades and some longer ones.
            for (var round = 0; round < 5; round++)
                foreach (var trade in trades)
                {
                    if (!most.TryGetValue(trade.Given, out var has)) continue;
                    var got = has.Num / trade.Price * trade.Num;
                    // What she has not reached yet counts as 0. The start stands at 1, so only
                    // more than 1.0001 of it is a profit and not a rounding error.
                    if (got <= most.GetValueOrDefault(trade.Got).Num * 1.0001) continue;
                    most[trade.Got] = (got, $"{has.Way} → {trade.Where}");
                    Assert.True(trade.Got != start, $"One {start} becomes {got:F2}:{most[trade.Got].Way}");
                }
        }

        static int Purse(int item) => item is ItemID.FreeRuby or ItemID.BoughtRuby ? ItemID.Ruby : item;
    }

    [Fact]
    public void Whoever_pays_more_at_once_gets_more_for_each_yen_and_a_card_beats_the_pack_of_its_price()
    {
        StoreTemplateData[] packs = [.. StoreTemplate.All.Where(product => product.IsNormal).OrderBy(pack => pack.Money)];
        // Multiplied crosswise to avoid division: 130 for 200 beats 60 for 100, as 130 * 100 > 60
        // * 200.
        foreach (var (small, large) in packs.Zip(packs.Skip(1))) Assert.True(large.Total * small.Money > small.Total * large.Money, large.ProductID);
        foreach (var card in StoreVIPCardTemplate.All)
        {
            var price = StoreTemplate.Row(card.ProductID).Money;
            var diamonds = ItemTemplate.ContentsOf(card.DailyReward).Single(item => item.templateid == ItemID.FreeRuby).num * card.LastTime;
            Assert.True(diamonds > packs.Single(pack => pack.Money == price).Total, card.ProductID);
        }
    }

    /// <summary>
    /// The draper must sell each missing piece exactly once on each of 28 days, or Single throws.
    /// The lower bound of 1 fails the test if nothing is missing.
    /// </summary>
    [Fact]
    public void A_newcomer_can_pay_for_what_her_first_contest_still_needs()
    {
        var purse = NewcomerTemplate.All.Single(luggage => luggage.Item == ItemID.Gold).Num;
        var needed = StageTemplate.Row(FirstContest).A_RecommendEquips.Except(NewcomerTemplate.All.Where(luggage => luggage.IsHers).Select(luggage => luggage.Item));
        // On whatever day she comes.
        for (var day = 0; day < 28; day++)
            Assert.InRange(needed.Sum(piece => ExChangeItemsTemplate.GetAllDatasInTime(ExChangeShopInfo.Draper, Now + (ulong)day * 86_400).Single(ware => ware.TemplateID == piece).Total(1)), 1, purse);
    }
}

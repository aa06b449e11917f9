/*
 * Buys in the shops as the signed-in player mabel and checks what the server takes, gives and
 * refuses. The usual path is to sign in, grant the money, pick a ware that is open at the server's
 * present time, call exchange, and compare the counts of money and goods before and after.
 * Refusals are compared by error code, so a test first removes other grounds for refusal, such as
 * an empty purse. Where opening hours matter, the clock is moved to the ware's own times, and the
 * first test needs no server call but works out a price alone.
 */
namespace Hemline.Tests;

public class ExchangeServerTests : PlayedServer
{
    const int Seal = 162001;

    /// <summary>
    /// A sale or card is the percentage still to pay: 150 at 80 costs 120, and a sale of 0 leaves
    /// the price whole. In both rows that give 62 the exact product is 63, so whole-number
    /// arithmetic would fail them. Two at 1 with 10 and 90 come to 0.18 and still cost 1. The last
    /// total is above int.MaxValue and needs a long.
    /// </summary>
    [Theory]
    [InlineData(150, 80, 1, 100, 120)]
    [InlineData(300, 21, 1, 100, 62)]
    [InlineData(18, 35, 10, 100, 62)]
    [InlineData(7, 0, 1, 90, 6)]
    [InlineData(3, 20, 2, 100, 1)]
    [InlineData(1, 10, 2, 90, 1)]
    [InlineData(2_200_000, 0, 999, 100, 2_197_800_000)]
    public void A_sale_and_a_card_both_lower_the_price_but_never_to_nothing(int price, int sale, int num, int card, long total) =>
        Assert.Equal(total, new ExChangeItemTemplateInfo(1, 1, 1, price, sale, false, true, default, 0, 0, 0).Total(num, card));

    [Fact]
    public void A_ware_is_sold_for_its_price_while_it_is_there()
    {
        var mabel = SignIn("mabel");
        mabel.Do(player => player.Grant(Seal, 100));
        var ware = ExChangeItemsTemplate.GetAllDatasInTime(ExChangeShopInfo.Trunk, Now)[0];

        // Two are bought at once, and the reply must name the same goods that the counts then
        // show.
        Assert.Equal(new(ware.TemplateID, 2), mabel.Shop.exchange(ware.ShopID, ware.ID, 2).items);
        Assert.Equal((100 - 2 * ware.Price, 2), (mabel.Count(Seal), mabel.Count(ware.TemplateID)));
        // 999 is still an allowed number, so this refusal is about money. 1000 is turned down
        // before that, like zero and less.
        Assert.Equal(ErrorCode.NotEnough, Refusal(() => mabel.Shop.exchange(ware.ShopID, ware.ID, 999)));
        foreach (var num in new[] { 0, -1, 1000 }) Assert.Equal(ErrorCode.LimitReached, Refusal(() => mabel.Shop.exchange(ware.ShopID, ware.ID, num)));
        // The ware exists, but not in this shop; the two ids have to belong together.
        Assert.Equal(ErrorCode.NotOpen, Refusal(() => mabel.Shop.exchange(ExChangeShopInfo.Power, ware.ID, 1)));

        // The end is exclusive: in the very second of EndTime the ware can't be bought any more.
        // One period later, less a second, is the last second of its next stay.
        WaitUntil(ware.EndTime);
        Assert.Equal(ErrorCode.NotOpen, Refusal(() => mabel.Shop.exchange(ware.ShopID, ware.ID, 1)));
        Assert.Contains(ExChangeItemsTemplate.GetAllDatasInTime(ware.ShopID, Now + ware.Every - 1), other => other.ID == ware.ID);
    }

    [Fact]
    public void Of_what_is_one_of_a_kind_nobody_pays_for_a_second()
    {
        var mabel = SignIn("mabel");
        // She must own none yet. Otherwise the refusal of two would only show that she has one
        // already, not that two at once are too many.
        var ware = ExChangeItemsTemplate.All.First(ware => ware.IsOneOfAKind && ExChangeItemsTemplate.GetAllDatasInTime(ware.ShopID, Now).Contains(ware) && mabel.Count(ware.TemplateID) == 0);
        mabel.Do(player => player.Grant(ExChangeBaseTemplate.Row(ware.ShopID).CostID, 10_000));
        Assert.Equal(ErrorCode.OwnedAlready, Refusal(() => mabel.Shop.exchange(ware.ShopID, ware.ID, 2)));
        mabel.Shop.exchange(ware.ShopID, ware.ID, 1);
        Assert.Equal(ErrorCode.OwnedAlready, Refusal(() => mabel.Shop.exchange(ware.ShopID, ware.ID, 1)));
    }

    /// On whatever clock the server goes, all shops change together.
    [Theory]
    [InlineData(9)]
    [InlineData(-5)]
    public void What_comes_round_does_so_at_the_servers_midnight(int hours)
    {
        // The clocks are set before she signs in, because the reply to signing in hands them to
        // her. The second value is the shift in seconds: 9 hours are 32,400, and -5 are -18,000.
        Calendar.Clocks = [new(0, hours * 3_600)];
        var mabel = SignIn("mabel");
        Assert.Equal(Calendar.Clocks, mabel.SignIn().clocks);
        var midnight = Calendar.Tomorrow(Now);
        // Midnight belongs to the new day, so today's wares are looked up one second earlier.
        var todays = Daily(midnight - 1);
        Assert.All(todays, ware => Assert.Equal(midnight, ware.EndTime));
        Assert.Empty(todays.IntersectBy(Daily(midnight).Select(ware => ware.StartTime), ware => ware.StartTime));
        // Today's wares began one day before midnight and return Every seconds after that. One
        // that comes every seven days is therefore back six days after this midnight.
        Assert.All(todays, ware => Assert.Equal(midnight + ware.Every - Calendar.DaySeconds, ware.NextStart(midnight - 1)));
        Assert.Equal(0ul, (GachaActivityTemplate.All.First(pool => pool.Every > 0).NextStart(Now) - midnight) % Calendar.DaySeconds);

        // Keeps wares that come back and stay for exactly one day; longer offers may well outlast
        // midnight.
        static ExChangeItemTemplateInfo[] Daily(ulong now) =>
            [.. ExChangeItemsTemplate.GetAllDatasInTime(ExChangeShopInfo.Draper, now).Where(ware => ware.Every > 0 && ware.EndTime - ware.StartTime == Calendar.DaySeconds)];
    }

    [Fact]
    public void At_the_draper_a_sale_and_a_card_are_both_taken_off()
    {
        var mabel = SignIn("mabel");
        var sale = ExChangeItemsTemplate.GetAllDatasInTime(ExChangeShopInfo.Draper, Now).First(ware => ware.Sale > 0);
        // Buys two and returns the gold that went, so that the same purchase can be priced without
        // a card, with one and with two.
        long Spend()
        {
            var before = mabel.Count(ItemID.Gold);
            mabel.Shop.exchange(sale.ShopID, sale.ID, 2);
            return before - mabel.Count(ItemID.Gold);
        }
        Assert.Equal(sale.Total(2), Spend());
        mabel.Do(player => player.Grant(ItemID.MonthlyCard));
        Assert.Equal(sale.Total(2, StoreVIPCardTemplate.Row(ItemID.MonthlyCard).ShopDiscount), Spend());
        // Of two cards the kinder one counts.
        mabel.Do(player => player.Grant(ItemID.WeeklyCard));
        Assert.Equal(sale.Total(2, StoreVIPCardTemplate.Row(ItemID.MonthlyCard).ShopDiscount), Spend());
    }

    [Fact]
    public void Tea_costs_diamonds_and_runs_out_for_the_day()
    {
        var mabel = SignIn("mabel");
        var (tea, before) = (ExChangeItemsTemplate.PowerOffer(Now)!, mabel.Count(ItemID.Ruby));
        Assert.Equal(ErrorCode.NotOpen, Refusal(() => mabel.Shop.exchange(5002, tea.ID, num: 1)));
        Refusal(() => Buy(-1));
        // Four are allowed and two more are not, though two alone would be. What was bought before
        // counts towards the day's limit.
        Buy(4);
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => Buy(2)));
        // The refused purchases cost nothing. Power ends at 166, which is 46 and 30 for each of
        // four teas.
        Assert.Equal((before - 4 * tea.Price, 46 + 4 * 30), (mabel.Count(ItemID.Ruby), mabel.Count(ItemID.Power)));

        void Buy(int num) => mabel.Shop.exchange(ExChangeShopInfo.Power, tea.ID, num);
    }
}

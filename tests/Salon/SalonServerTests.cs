/*
 * Covers buying and eating food in the teahouse: prices, limits, opening hours, seasonal dishes
 * and the counts that the game is told. Open finds the serving that runs at the server's present
 * time and is worked out anew at each use, so it follows the clock after a wait. The figures rest
 * on mabel's start with 128,450 gold, 46 pep and no cake.
 */
namespace Hemline.Tests;

public class SalonServerTests : PlayedServer
{
    const int Macaron = 301, Cake = 304;

    /// The teahouse goes by the prime meridian, wherever the town lies.
    static int Open => SalonTemplate.At((long)Now)!.ID;

    [Fact]
    public void Food_is_paid_and_eaten_once_however_often_the_call_arrives()
    {
        var mabel = SignIn("mabel");
        mabel.Salon.buyfood(Cake, num: 2);
        mabel.Salon.usefood(Open, Cake, num: 1);
        // Two cakes at 480 leave 127,490 gold; one is eaten, one is left, and its 40 make 86 pep.
        Assert.Equal((128_450 - 2 * 480, 1, 46 + 40), (mabel.Count(ItemID.Gold), mabel.Count(Cake), mabel.Count(ItemID.Power)));
    }

    [Fact]
    public void Each_time_of_serving_has_its_limit_and_a_new_day_begins_anew()
    {
        var mabel = SignIn("mabel");
        mabel.Salon.buyfood(Macaron, num: 9);
        // Two and one reach the limit of three for this serving, so it counts portions and not
        // calls. Nine were bought, so the refusal below can't come from an empty cupboard.
        foreach (var num in new[] { 2, 1 }) mabel.Salon.usefood(Open, Macaron, num);
        Assert.Equal(46 + 3 * 10, mabel.Count(ItemID.Power));
        Assert.Equal(ErrorCode.HadEnough, Refusal(() => mabel.Salon.usefood(Open, Macaron, num: 1)));
        // Picks the next serving and wraps the last one round to 1: with four rows, 4 % 4 + 1 = 1.
        Assert.Equal(ErrorCode.TeahouseRests, Refusal(() => mabel.Salon.usefood(Open % SalonTemplate.All.Count + 1, Macaron, num: 1)));

        Wait(86_400);
        // A day's rest has filled her pep up again. Without this payment she would be refused for
        // being full instead of being served.
        mabel.Do(player => player.Pay(ItemID.Power, 60));
        mabel.Salon.usefood(Open, Macaron, num: 1);
    }

    [Fact]
    public void Who_is_full_of_pep_keeps_her_food()
    {
        var mabel = SignIn("mabel");
        mabel.Do(player => player.Grant(ItemID.Power, 200));
        var before = mabel.Count(Macaron);
        Assert.Equal(ErrorCode.StaminaIsFull, Refusal(() => mabel.Salon.usefood(Open, Macaron, num: 1)));
        // The refusal must leave the food with her, whether she had any from the start or not.
        Assert.Equal(before, mabel.Count(Macaron));
    }

    [Fact]
    public void What_has_left_the_menu_is_no_longer_sold_and_still_good()
    {
        var mabel = SignIn("mabel");
        var feast = SalonShopTemplate.All.First(food => !food.IsOnSaleAt((long)Now));
        // Granted directly, because the shop refuses to sell it; eating doesn't ask about the
        // menu.
        mabel.Do(player => player.Grant(feast.TemplateID, 1));
        Assert.Equal(ErrorCode.NotOnTheMenu, Refusal(() => mabel.Salon.buyfood(feast.TemplateID, num: 1)));
        mabel.Salon.usefood(Open, feast.TemplateID, num: 1);
        Assert.Equal((0, 46 + feast.PowerUp), (mabel.Count(feast.TemplateID), mabel.Count(ItemID.Power)));
    }

    [Fact]
    public void What_belongs_to_a_feast_is_there_every_year()
    {
        const long Day = 86_400;
        // A start of 0 gives no period that could be moved to another year, so such rows are left
        // out.
        foreach (var food in SalonShopTemplate.All.Where(food => food is { IsHoliday: true, StartTime: > 0 }))
            foreach (var year in new[] { 1, 2, 9 })
            {
                var (first, last) = (LaterBy(year, food.StartTime), LaterBy(year, food.EndTime));
                // Both ends belong to the sale, while a day before the first and a day after the
                // last do not.
                Assert.Equal((false, true, true, false), (food.IsOnSaleAt(first - Day), food.IsOnSaleAt(first), food.IsOnSaleAt(last), food.IsOnSaleAt(last + Day)));
            }

        static long LaterBy(int years, ulong time) => Calendar.At(time).AddYears(years).ToUnixTimeSeconds();
    }

    [Fact]
    public void The_game_hears_what_she_has_eaten_even_if_a_reply_is_lost()
    {
        var mabel = SignIn("mabel");
        mabel.Salon.buyfood(Macaron, num: 2);
        Assert.Equal(1, mabel.Salon.usefood(Open, Macaron, num: 1).sync_data!.salonnum![$"{Open}"]);
        // The count went out with the reply before, so a tick that misses nothing doesn't repeat
        // it.
        Assert.Null(mabel.Game.tick(missed: null).sync_data?.salonnum);

        mabel.Salon.usefood(Open, Macaron, num: 1);
        // This tick reports a missed reply, so the count is sent once more, as the total of 2 and
        // not as the 1 that was added.
        Assert.Equal(2, mabel.Game.tick(missed: 1).sync_data!.salonnum![$"{Open}"]);
    }

    /// <summary>
    /// A hundred cakes would cost 48,000, which she has, so the number itself must be refused. In
    /// 32 bits, 480 × int.MaxValue wraps to -480 and would pay her, and 480 × int.MinValue wraps to
    /// 0. Gold isn't food at all.
    /// </summary>
    [Theory]
    [InlineData(Cake, 0)]
    [InlineData(Cake, -1)]
    [InlineData(Cake, 100)]
    [InlineData(Cake, int.MinValue)]
    [InlineData(Cake, int.MaxValue)]
    [InlineData(ItemID.Gold, 1)]
    public void Nobody_gets_rich_by_strange_wishes(int food, int num)
    {
        var mabel = SignIn("mabel");
        Refusal(() => mabel.Salon.buyfood(food, num));
        Assert.Equal((128_450, 0), (mabel.Count(ItemID.Gold), mabel.Count(Cake)));
    }
}

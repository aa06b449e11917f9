/*
 * Buys diamonds and cards on the test server and checks what arrives, for whom, how often and
 * until when. A purchase has two steps: the store's pay gives a receipt, and bringing that receipt
 * to the server delivers the goods. Wait and WaitUntil move the clock, so days and months pass
 * within a test. What she owns is compared with the rows of the store tables, so most expected
 * amounts follow the tables.
 */
namespace Hemline.Tests;

public class PaymentServerTests : PlayedServer
{
    [Fact]
    public void What_was_paid_arrives_once_and_for_whoever_paid()
    {
        var (mabel, rose) = (SignIn("mabel"), SignIn("rose"));
        var (hers, others) = (mabel.Count(ItemID.Ruby), rose.Count(ItemID.Ruby));
        // Paying alone delivers nothing, so her count must still be hers after the three refusals.
        var paid = mabel.TestStore.pay("double_480");

        // Each refusal has one thing wrong: the product, the text of the receipt, or the name of
        // the store.
        Assert.Equal(ErrorCode.ReceiptNotGood, Refusal(() => rose.Bring(paid, "double_9800")));
        Assert.Equal(ErrorCode.ReceiptNotGood, Refusal(() => rose.Bring(paid with { receipt = "mine" }, "double_480")));
        Assert.Equal(ErrorCode.StoreClosed, Refusal(() => mabel.Payment.validate("double_480", paid.transactionid, paid.receipt, "GooglePlay")));
        Assert.Equal(hers, mabel.Count(ItemID.Ruby));

        var pack = StoreTemplate.Row("double_480");
        // Rose's bringing the receipt is accepted, but the diamonds go to mabel, who paid, and
        // rose's answer is empty.
        Assert.Empty(rose.Bring(paid, "double_480").items);
        // By now it has been delivered, so this answer is empty too, and the count below rises by
        // one pack only.
        Assert.Empty(mabel.Bring(paid, "double_480").items);
        Assert.Equal((hers + pack.Total, others), (mabel.Count(ItemID.Ruby), rose.Count(ItemID.Ruby)));

        Assert.True(mabel.Hears(SyncFlag.Payment));
        // As the pack came through somebody else's call, she learns of it here. The list is handed
        // out once and is empty on the next call.
        Assert.Equal(pack.GoodsNum, Assert.Single(mabel.Payment.get().datas).items[0].num);
        Assert.Empty(mabel.Payment.get().datas);
    }

    [Fact]
    public void A_pack_is_doubled_the_first_time_and_the_month_remembers_its_price()
    {
        var mabel = SignIn("mabel");
        var before = mabel.Count(ItemID.Ruby);
        Assert.Equal(FirstPayStatus.NotCharge, mabel.SignIn().firstpay);
        var (first, second) = (mabel.Pay("double_480"), mabel.Pay("double_480"));

        var pack = StoreTemplate.Row("double_480");
        Assert.Equal((pack.Total, pack.Later.Total), (first.items.Sum(item => item.num), second.items.Sum(item => item.num)));
        Assert.Equal(before + pack.Total + pack.Later.Total, mabel.Count(ItemID.Ruby));
        var login = mabel.SignIn();
        // Bought twice, the product is listed once.
        Assert.Equal((pack.GoogleProductID, FirstPayStatus.Charged), (Assert.Single(login.purchase), login.firstpay));
        mabel.Payment.setage(AgeBracket.Adult);
        // The second pack holds less but costs the same: 2 × 480 = 960.
        Assert.Equal(960, mabel.Payment.check().monthpurchase);

        // No month has 32 days, so this reaches another month from any date.
        Wait(32 * 86_400);
        Assert.Equal(0, mabel.Payment.check().monthpurchase);
    }

    /// What she is about to buy doesn't count yet, and what she has paid for is hers.
    [Theory]
    [InlineData(AgeBracket.Under16, 4_999, 5_000)]
    [InlineData(AgeBracket.Under20, 29_999, 30_000)]
    [InlineData(AgeBracket.Adult, 999_999, null)]
    public void Whoever_is_young_can_spend_only_so_much_a_month(AgeBracket age, int allowed, int? refused)
    {
        var mabel = SignIn("mabel");
        Assert.Equal(ErrorCode.AgeNotTold, Refusal(() => mabel.Payment.check()));
        // Unknown doesn't count as an answer, so it can't be used to get past the question.
        Assert.Equal(ErrorCode.AgeNotTold, Refusal(() => mabel.Payment.setage(AgeBracket.Unknown)));
        mabel.Payment.setage(age);
        // Nobody grows up in a minute.
        mabel.Payment.setage(AgeBracket.Adult);

        Spend(allowed);
        Assert.Equal(allowed, mabel.Payment.check().monthpurchase);
        // An adult has no refused amount; that check still passes at 999,999 is all there is to
        // show.
        if (refused == null) return;

        Spend(refused.Value);
        // The limit stops check, which comes before buying. A payment already made is still
        // delivered.
        Assert.Equal(ErrorCode.EnoughThisMonth, Refusal(() => mabel.Payment.check()));
        Assert.NotEmpty(mabel.Pay("normal_120").items);
        Wait(32 * 86_400);
        Assert.Equal(0, mabel.Payment.check().monthpurchase);

        // Writes a payment dated now instead of buying, so that the sum can be hit to the yen.
        void Spend(int yen) => Assert.True(TestServer.Current.For(mabel.Id, (player, world) =>
        {
            world.Rows<GameServer.Payment>().Save(new("earlier", player.Id, "normal_120", yen, world.Now));
            return true;
        }).Result);
    }

    [Fact]
    public void Paid_diamonds_that_end_first_are_spent_first_and_the_rest_ends_in_time()
    {
        var mabel = SignIn("mabel");
        // Empties her purse, so that what is left at the end can only come from the two packs.
        mabel.Do(player => player.Pay(ItemID.Ruby, player.Count(ItemID.Ruby)));
        mabel.Pay("normal_120");
        Wait(10 * 86_400);
        mabel.Pay("normal_120");
        // What was free goes before them.
        mabel.Do(player => player.Grant(ItemID.FreeRuby, 20));
        // Of these 70, 20 are the free ones and 50 come out of the packs. The earlier pack is used
        // up first, and 30 are left of the later one.
        mabel.Do(player => player.Pay(ItemID.Ruby, 70));
        var left = Assert.Single(mabel.Payment.getexpireruby());
        // Now is still the moment of the second purchase: its diamonds last until the end of that
        // day and 180 days more.
        Assert.Equal((30, Calendar.Tomorrow(Now) + 180 * 86_400), (left.n, left.t));

        WaitUntil(left.t);
        mabel.Tick();
        Assert.Equal(0, mabel.Count(ItemID.Ruby));
        Assert.Empty(mabel.Payment.getexpireruby());
    }

    [Fact]
    public void A_card_pays_once_a_day_enlarges_the_cup_and_leaves_what_was_in_it()
    {
        var mabel = SignIn("mabel");
        var (card, cup) = (StoreVIPCardTemplate.Row(ItemID.MonthlyCard), mabel.User.getvipcard().powerlimit);
        Assert.Equal(ErrorCode.NothingOnTheCard, Refusal(Collect));
        mabel.Pay(card.ProductID);
        Assert.Equal(cup + card.PowerLimitAdd, mabel.User.getvipcard().powerlimit);

        Collect();
        Assert.Equal(ErrorCode.NothingOnTheCard, Refusal(Collect));
        Wait(86_400);
        Assert.True(mabel.Hears(SyncFlag.VIPCard));
        Collect();

        // A day has passed already, so this goes beyond the card's last day.
        Wait((uint)card.LastTime * 86_400);
        Assert.True(mabel.Hears(SyncFlag.VIPCard));
        Assert.Equal(ErrorCode.NothingOnTheCard, Refusal(Collect));
        // The limit falls back to the old cup, but the power gathered under the larger one stays.
        Assert.Equal((cup, cup + card.PowerLimitAdd), (mabel.User.getvipcard().powerlimit, mabel.Count(ItemID.Power)));

        void Collect() => mabel.User.getvipreward(card.VIPCardID);
    }

    [Fact]
    public void A_card_pays_as_often_as_it_has_days_and_fills_no_cup()
    {
        var mabel = SignIn("mabel");
        var (card, cup) = (StoreVIPCardTemplate.Row(ItemID.WeeklyCard), mabel.User.getvipcard().powerlimit);
        // Two and a half days, so the card isn't bought at the hour she first signed in.
        Wait(86_400 * 5 / 2);
        mabel.Pay(card.ProductID);
        Assert.Equal(cup, mabel.Count(ItemID.Power));

        var paid = 0;
        // The wait stands in the loop's header so that continue passes a day too. The three extra
        // days would show a payment too many.
        for (var day = 0; day < 2 * card.LastTime + 3; day++, Wait(86_400))
        {
            // What is left of the first one isn't lost.
            if (day == 3) mabel.Pay(card.ProductID);
            // Skips days on which no unexpired card has anything to collect, as getvipreward would
            // refuse.
            if (!mabel.User.getvipcard().vipcard.Values.Any(held => held.status == 0 && held.endtime > (ulong)Now)) continue;
            mabel.User.getvipreward(card.VIPCardID);
            paid++;
        }
        Assert.Equal(2 * card.LastTime, paid);
    }
}

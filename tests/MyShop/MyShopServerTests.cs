/*
 * Plays the shop's rules straight against the server, with a clock that the tests push on instead
 * of waiting. A test signs a player in, usually lays out her line with Bring, gets an outfit from
 * Understand or Own, and then calls the shop and compares answers, refusals, purse and mail. Time
 * is shared by all who are signed in, so the order of Wait, Tick and SignIn is part of what is
 * tested. The last part turns to the tables themselves and, through ServeFor, to weeks of play in
 * one go.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class MyShopServerTests : PlayedServer
{
    /// <summary>
    /// Chair is the seconds until one free place in the line is taken, Interval the seconds the
    /// window needs for one customer. Dress is the template of a piece that will do wherever it
    /// doesn't matter whether she is understood.
    /// </summary>
    const int Chair = 1200, Interval = 1800, Dress = 725019;

    /// The seasons of the tests: it is the second Friday of number 2.
    static readonly uint toSeasonsEnd = (uint)(MyShopSeasonTemplate.Row(2).EndTime - Now);

    [Fact]
    public void Somebody_comes_by_the_clock_as_long_as_there_is_a_chair()
    {
        // The first look at the shop finds five waiting. A day would have room for 86,400 / 1,200
        // = 72 arrivals, yet five is still the count, so the line has a limit.
        var mabel = SignIn("mabel");
        Assert.Equal(5, mabel.MyShop.getshopinfo().waiting_customer_count);
        mabel.Tick();
        Wait(86_400);
        Assert.Equal(5, mabel.MyShop.getshopinfo().waiting_customer_count);

        // The first call leaves four and the second three, so index 1 is somebody in both. Two
        // free places matter below: after one Chair only one of them may be taken.
        mabel.MyShop.goaway(1);
        Assert.Equal(3, mabel.MyShop.goaway(1).count);
        mabel.Tick();
        Wait(Chair - 1);
        Assert.False(mabel.Hears(SyncFlag.MyShop));
        // The last second completes the 1,200. Asking for the flag uses it up, so the second
        // question, with no time in between, must be answered with no.
        Wait(1);
        Assert.True(mabel.Hears(SyncFlag.MyShop));
        Assert.False(mabel.Hears(SyncFlag.MyShop));
        Assert.Equal(4, mabel.MyShop.getshopinfo().waiting_customer_count);

        // She stays away for longer than it takes.
        Wait(3 * Chair);
        // Three more arrivals would make seven, but the line stops at five. It is read from the
        // account and not through getshopinfo, so that this call can't be what fills it.
        Assert.Equal(5, SignIn("mabel").Do(player => player.Get<OwnShop>().Line.Count));
    }

    [Fact]
    public void Who_is_understood_pays_more_than_who_gets_what_she_says()
    {
        var mabel = SignIn("mabel");
        // The same customer stands there twice, so that the two incomes below differ by the outfit
        // and not by who pays.
        Bring(mabel, 1, 1);
        var brass = mabel.Count(ItemID.Gold);
        var served = mabel.MyShop.serve(0, Understand(mabel, Customer(1)));

        Assert.Equal((ServeResult.Understood, 1), (served.result, served.waiting_customer_count));
        Assert.Equal(brass + (int)served.gold_income, mabel.Count(ItemID.Gold));
        Assert.Equal(served.gold_income, mabel.MyShop.getshopinfo().cur_online_income);
        Assert.True(served.new_shop_exp > served.old_shop_exp);

        // Something plain, she says, and means something else.
        var plain = EquipItemTemplate.All.First(piece => piece.MainAttributes.Contains(9) && piece.EquipType == EquipType.LianYiQun);
        var missed = mabel.MyShop.serve(0, mabel.Own(plain.TemplateID));
        Assert.Equal(ServeResult.Missed, missed.result);
        Assert.True(missed.gold_income < served.gold_income);

        // Her card adds a fifth.
        mabel.Do(player => player.Grant(ItemID.MonthlyCard));
        Bring(mabel, 1);
        var more = mabel.MyShop.serve(0, mabel.Own(plain.TemplateID));
        // The income already contains the card's fifth, and vipinc names it alone. Both are whole
        // numbers rounded down: 103 without the card would be 618 / 5 = 123 with it, of which 103
        // / 5 = 20 are the card's.
        Assert.Equal((missed.gold_income * 6 / 5, missed.gold_income / 5), (more.gold_income, more.vipinc));
    }

    /// What the client sends is a wish.
    [Fact]
    public void Nobody_is_dressed_in_what_isnt_there_or_in_what_she_doesnt_want_to_change()
    {
        var mabel = SignIn("mabel");
        Bring(mabel, 5);
        var hair = mabel.Own(726007);
        // Ownership and fitness are refused with different codes: a piece she hasn't got is
        // NotYours, while hair she does own, or nothing at all, is NotForHer.
        Assert.Equal(ErrorCode.NotYours, Refusal(() => mabel.MyShop.serve(0, [987_654])));
        Assert.Equal(ErrorCode.NotForHer, Refusal(() => mabel.MyShop.serve(0, hair)));
        Assert.Equal(ErrorCode.NotForHer, Refusal(() => mabel.MyShop.serve(0, [])));
        // Only index 0 is taken, so 1 is just behind the end of the line and -1 just before its
        // start. Both must be refused rather than reach into the list.
        Assert.Equal(ErrorCode.NobodyThere, Refusal(() => mabel.MyShop.serve(1, Understand(mabel, Customer(5)))));
        Assert.Equal(ErrorCode.NobodyThere, Refusal(() => mabel.MyShop.goaway(-1)));
        // A refusal must not use up one of the day's services.
        Assert.Equal(0, mabel.MyShop.getshopinfo().serve_count);
    }

    [Fact]
    public void So_many_are_served_in_a_day()
    {
        var mabel = SignIn("mabel");
        var most = MyShopLevelTemplate.Row(1).MaxService;
        // Two more than the limit: the first keeps the refusal from being about an empty line, and
        // there is still somebody to serve on the next day. Bring writes the line directly, so it
        // may be longer than the shop would let it grow.
        Bring(mabel, [.. Enumerable.Repeat(1, most + 2)]);
        var milk = mabel.Own(Dress);
        for (var i = 0; i < most; i++) mabel.MyShop.serve(0, milk);
        Assert.Equal(ErrorCode.ServedEnough, Refusal(() => mabel.MyShop.serve(0, milk)));

        // The count has to be back at 0 when it is merely looked at, before the next service.
        Wait(86_400);
        Assert.Equal(0, mabel.MyShop.getshopinfo().serve_count);
        mabel.MyShop.serve(0, milk);
    }

    [Fact]
    public void An_invitation_is_paid_for_only_if_somebody_comes()
    {
        var mabel = SignIn("mabel");
        // Looking at the shop fills its line, and that is what the first refusal needs. The purse
        // is noted afterwards, so that it covers all three refusals.
        mabel.MyShop.getshopinfo();
        var purse = (mabel.Count(ItemID.Gold), mabel.Count(ItemID.Ruby));
        Assert.Equal(ErrorCode.LineIsFull, Refusal(() => mabel.MyShop.invite(0, null)));
        Bring(mabel, 1);
        // The second argument is the price the client believes in. A wrong one is refused instead
        // of being corrected silently; null passes as long as the regular price holds.
        Assert.Equal(ErrorCode.PriceHasChanged, Refusal(() => mabel.MyShop.invite(1, 1)));
        // With set_vip at 0 the rare kind of invitation is refused although there is room, and
        // with 1 the same call succeeds.
        mabel.MyShop.set_vip(0);
        Assert.Equal(ErrorCode.CantComeNow, Refusal(() => mabel.MyShop.invite(1, null)));
        Assert.Equal(purse, (mabel.Count(ItemID.Gold), mabel.Count(ItemID.Ruby)));

        Assert.Equal(2, mabel.MyShop.invite(0, null).waiting_customer_count);
        mabel.MyShop.set_vip(1);
        Assert.Equal(3, mabel.MyShop.invite(1, null).waiting_customer_count);
        // The first kind costs 25 gold and the second 30 rubies, each taken once although both had
        // been refused before.
        Assert.Equal((purse.Item1 - 25, purse.Item2 - 30), (mabel.Count(ItemID.Gold), mabel.Count(ItemID.Ruby)));
        // Whoever is invited joins at the end, here at index 2. With 1101 standing there, another
        // rare invitation is refused, and not for want of room, as only three are waiting.
        Assert.Equal(1101, mabel.MyShop.getcustomer(2).id);
        Assert.Equal(ErrorCode.CantComeNow, Refusal(() => mabel.MyShop.invite(1, null)));
    }

    [Fact]
    public void While_rare_customers_are_invited_for_less_the_server_takes_less()
    {
        var mabel = SignIn("mabel");
        var sale = ActivityMainTemplate.All.First(row => row.Type == ActivityType.MyShopVIPCustomerDiscount && row.StartTime > Now);
        // The clock goes first and Bring second, because the long wait would fill the line and the
        // invitation would then fail as LineIsFull.
        WaitUntil(sale.StartTime);
        Bring(mabel, 1);
        mabel.MyShop.set_vip(1);
        var (price, before) = (Cells.Parse<int>(sale.Param1), mabel.Count(ItemID.Ruby));
        // During the sale null no longer passes, even though she would pay less than she expects.
        // The client has to name the reduced price from Param1, and exactly that is taken.
        Assert.Equal(ErrorCode.PriceHasChanged, Refusal(() => mabel.MyShop.invite(1, null)));
        mabel.MyShop.invite(1, price);
        Assert.Equal(before - price, mabel.Count(ItemID.Ruby));
    }

    [Fact]
    public void A_rare_customer_comes_again_with_another_wish_and_leaves_a_piece_once()
    {
        var mabel = SignIn("mabel");
        Bring(mabel, 101);
        var piece = MyshopRareCustomerRewardTemplate.Row(1101);
        // The claim comes once too early, once in time and once too late. One service that is
        // understood brings the 100 points the piece asks for.
        Assert.Equal(ErrorCode.GoalNotReached, Refusal(() => mabel.MyShop.rarecustomer_reward(piece.ID)));
        Assert.Equal(100, mabel.MyShop.serve(0, Understand(mabel, Customer(101))).rare_customer!.exp);

        Assert.Equal(piece.Reward!.TemplateID, mabel.MyShop.rarecustomer_reward(piece.ID).items[0].templateid);
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.MyShop.rarecustomer_reward(piece.ID)));
        // Serving has emptied the line, so the guest is at index 0. She is 1102 now, the next wish
        // after 1101.
        mabel.MyShop.invite(1, null);
        Assert.Equal(1102, mabel.MyShop.getcustomer(0).id);
    }

    [Fact]
    public void The_window_pays_whole_intervals_up_to_its_limit_and_once()
    {
        var mabel = SignIn("mabel");
        var outfit = mabel.Own(Dress);
        mabel.MyShop.offline_start(outfit);
        Assert.Equal(ErrorCode.WindowMindsShop, Refusal(() => mabel.MyShop.offline_start(outfit)));
        // One second short of three intervals, 5,399 seconds, pays for two customers: a begun
        // interval counts for nothing.
        Wait(3 * Interval - 1);
        var early = mabel.MyShop.offline_get_reward();
        Assert.Equal(2, early.customer_num);
        // Collecting ends the run, so there is nothing left to claim, and offline_start is
        // possible again.
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.MyShop.offline_get_reward()));

        mabel.MyShop.offline_start(outfit);
        // Two days would be 96 intervals, but a run is done after 16 of them, which is eight
        // hours.
        Wait(2 * 86_400);
        Assert.Equal(MyShopOfflineStatus.Done, mabel.MyShop.getshopinfo().offline_status);
        var whole = mabel.MyShop.offline_get_reward();
        Assert.Equal(16, whole.customer_num);
        Assert.Equal(outfit, mabel.MyShop.get_topic_equips(mabel.MyShop.getshopinfo().topicid).equips);
    }

    /// With the game open and closed, and once even if two seasons have passed.
    [Theory]
    [InlineData(0u)]
    [InlineData(3 * 7 * 86_400u)]
    public void What_a_season_leaves_comes_by_mail_once(uint away)
    {
        var mabel = SignIn("mabel");
        Bring(mabel, 1);
        mabel.MyShop.serve(0, Understand(mabel, Customer(1)));
        // The window opens two intervals before the season ends, so that it is still open when the
        // season closes over it. With away at 0 the clock then stands right at the end, otherwise
        // three weeks behind it.
        Wait(toSeasonsEnd - 2 * Interval);
        mabel.MyShop.offline_start(mabel.Own(Dress));
        Wait(2 * Interval + away);

        // Settling may happen on any tick, so there are three, and still only one letter of each
        // kind may come.
        for (var i = 0; i < 3; i++) mabel.Tick();
        var letters = Letters(mabel);
        Assert.Single(letters, "MyShop.Window");
        var prize = Assert.Single(mabel.Letters("MyShop.SeasonEnd"));
        // The letter's text is the place she reached, and what is enclosed must be the reward of
        // just that place.
        Assert.Equal(PVPRewardUIConfigTemplate.ForPlace(SeasonRewardType.ShopPlace, int.Parse(prize.Text)), prize.Items);

        if (away == 0)
        {
            // Right after the end the shop is shut for a while. Three hours later the next season
            // runs, which the checks below need in both cases.
            Assert.Equal(ErrorCode.ShopSeasonOver, Refusal(() => mabel.MyShop.invite(0, null)));
            Wait(3 * 3600);
        }
        var info = mabel.MyShop.getshopinfo();
        Assert.True(info.season_endtime > Now);
        // The new season begins without income, window or place, -1 meaning that she isn't ranked.
        // Only the totals go on.
        Assert.Equal((0ul, MyShopOfflineStatus.None, -1), (info.cur_online_income, info.offline_status, mabel.MyShop.get_world_ranklist(onlyme: 1).world_rankindex));
        Assert.True(info.total_online_income > 0);
    }

    /// Somebody sets the clock of her computer right, and everything goes on.
    [Theory]
    [InlineData(2)]
    [InlineData(2 * 86_400)]
    [InlineData(30 * 86_400)]
    public void A_clock_that_was_ahead_locks_nobody_out(int seconds)
    {
        var mabel = SignIn("mabel");
        Bring(mabel, 1);
        mabel.MyShop.serve(0, Understand(mabel, Customer(1)));
        var earned = mabel.MyShop.getshopinfo().cur_online_income;
        Wait((uint)seconds);
        mabel = SignIn("mabel");
        // She starts the window while the clock is ahead, so after the step back its start lies in
        // the future. That is the state which could never have finished by itself.
        mabel.MyShop.offline_start(mabel.Own(Dress));
        TestServer.Current.Clock.Skip(-seconds);

        mabel = SignIn("mabel");
        var info = mabel.MyShop.getshopinfo();
        // Signing in moves the start of the window to the present and keeps what was earned. One
        // Interval from here therefore pays for one customer, whatever the clock showed before.
        Assert.Equal((earned, MyShopOfflineStatus.InProgress, Now), (info.cur_online_income, info.offline_status, info.offline_starttime));
        Wait(Interval);
        Assert.Equal(1, mabel.MyShop.offline_get_reward().customer_num);
        Assert.True(mabel.MyShop.getshopinfo().waiting_customer_count > 0);
    }

    [Fact]
    public void Each_season_pays_once_however_often_it_ends()
    {
        var mabel = SignIn("mabel");
        Bring(mabel, 1);
        mabel.MyShop.serve(0, Understand(mabel, Customer(1)));
        for (var i = 0; i < 3; i++)
        {
            // Each round goes four hours past the end and back again, with a tick on either side.
            // The server must remember that it has paid, as the time alone would tell it to pay
            // again.
            Wait(toSeasonsEnd + 4 * 3600);
            mabel.Tick();
            // The minus turns the unsigned number into a signed long, so this really is a step
            // backwards.
            TestServer.Current.Clock.Skip(-toSeasonsEnd - 4 * 3600);
            mabel.Tick();
        }
        Assert.Single(Letters(mabel), "MyShop.SeasonEnd");
    }

    /// Who had only her window open has kept a shop, too.
    [Fact]
    public void What_the_season_cuts_short_counts_like_everything_else()
    {
        var mabel = SignIn("mabel");
        Wait(toSeasonsEnd - 2 * Interval);
        mabel.MyShop.offline_start(mabel.Own(Dress));
        Wait(2 * Interval);
        mabel.Tick();
        var info = mabel.MyShop.getshopinfo();
        // Two whole intervals are two customers and bring 4 points of experience. Nothing else was
        // earned, so the season's window income and the total must be the same.
        Assert.Equal((4, info.total_offline_income), (info.shop_exp, info.cur_offline_income));
        Assert.Single(Letters(mabel), "MyShop.SeasonEnd");
    }

    /// Whatever is wrong with a shop, its keeper comes home, and her other rooms go on.
    [Fact]
    public void One_rooms_fault_stops_no_other()
    {
        var mabel = SignIn("mabel");
        mabel.MyShop.offline_start(mabel.Own(Dress));
        // The run is given a topic behind the shop's back, to make trouble when the season's end
        // has to settle it. Signing in, ticking and the missions must go on all the same, and the
        // run must be kept rather than thrown away.
        mabel.Do(player => player.Get<OwnShop>().Run = player.Get<OwnShop>().Run! with { Topic = 404 });
        Wait(toSeasonsEnd);
        mabel = SignIn("mabel");
        mabel.Tick();
        Assert.True(mabel.Mission.get_dailymission().Length > 0);
        Assert.NotNull(mabel.Do(player => player.Get<OwnShop>().Run));
    }

    /// The steps must add up to what a simple count says, near and far.
    [Fact]
    public async Task A_place_is_right_among_many()
    {
        const int Season = 1;
        // Every seventh income is multiplied by 900 and the others by 3, so there are crowds close
        // together and a few far off: number 7 gives 49 * 900 = 44,100, number 8 only 64 * 3 =
        // 192.
        long[] incomes = [.. Enumerable.Range(0, 300).Select(number => (long)number * number % 977 * (number % 7 == 0 ? 900 : 3))];
        // Each shop enters twice, first with half its income and then with all of it. The second
        // entry must replace the first, or the total would be 600 instead of 300. ToArray makes
        // the entries happen inside the call.
        foreach (var share in new[] { 2, 1 })
            await TestServer.Current.For("", (_, world) => incomes.Index().Select(shop => new ShopRanks(world).Enter(Season, $"{shop.Index}", shop.Item / share)).ToArray());

        var (places, total) = await TestServer.Current.For("", (_, world) =>
            (incomes.Select((income, number) => new ShopRanks(world).Better(new(Season, $"{number}", income, IsCounted: true))).ToArray(), new ShopRanks(world).Total(Season)));
        // The place is the number of shops that have earned strictly more, so the best has 0 and
        // equals share a place.
        Assert.Equal(incomes.Select(income => incomes.Count(other => other > income)), places);
        Assert.Equal(incomes.Length, total);
    }

    [Fact]
    public void Shops_are_ranked_by_what_they_have_earned_this_season()
    {
        var (mabel, odile) = (SignIn("mabel"), SignIn("odile"));
        Assert.Equal(-1, mabel.MyShop.get_world_ranklist(onlyme: 1).world_rankindex);
        Bring(mabel, 1);
        // Both serve the same customer, but only Mabel with an outfit made for her, so she earns
        // more and stands before Odile.
        mabel.MyShop.serve(0, Understand(mabel, Customer(1)));
        Bring(odile, 1);
        odile.MyShop.serve(0, odile.Own(Dress));

        var list = odile.MyShop.get_world_ranklist(onlyme: null);
        Assert.Equal([mabel.Id, odile.Id], list.datas.TakeLast(2).Select(row => row.openid));
        // Odile is last in the list, and her place equals its length: places shown to players
        // start at 1, unlike those counted by ShopRanks.
        Assert.Equal((list.datas.Length, list.datas.Length), (list.world_rankindex, list.world_ranktotal));
        // Strangers from the table are left out of the count. Of the real players only she herself
        // remains, as Mabel isn't her friend.
        Assert.Equal(odile.Id, Assert.Single(odile.MyShop.get_friend_ranklist().datas, row => PVPStrangerTemplate.Find(row.openid) == null).openid);
    }

    /// <summary>
    /// Spaces at the ends are cut off before the name is judged. The third name begins with the
    /// character that turns the writing direction round. Nine wide characters are refused although
    /// thirteen Latin letters pass, so length isn't just a count of characters.
    /// </summary>
    [Theory]
    [InlineData("  Second Sleeve  ", "Second Sleeve")]
    [InlineData("", null)]
    [InlineData("\u202Eeveels", null)]
    [InlineData("Seventeen letters", null)]
    [InlineData("九文字のお店です名", null)]
    public void A_shop_has_a_name_that_fits_over_the_door(string wanted, string? given)
    {
        var mabel = SignIn("mabel");
        if (given != null) Assert.Equal(given, mabel.MyShop.changename(wanted).shopname);
        else Assert.Equal(ErrorCode.NameNotAllowed, Refusal(() => mabel.MyShop.changename(wanted)));
    }

    /// The first ten from what a player has when her shop opens: her suitcase, the town's gift, and what she has won on the way.
    [Fact]
    public void Everybody_can_be_understood()
    {
        var luggage = NewcomerTemplate.All.Where(luggage => luggage.IsHers).Select(luggage => luggage.Item);
        var opening = SystemTemplate.Row(SystemID.MyShop).UnlockStageID;
        var prizes = StageTemplate.All.Where(stage => stage.StageID <= opening).SelectMany(stage => stage.First_Reward).Select(prize => prize.TemplateID);
        // Prizes can be things one doesn't wear. GetData finds no clothes for those, and OfType
        // drops the empty results.
        EquipItemTemplateData[] suitcase = [.. luggage.Concat(prizes).Distinct().Select(EquipItemTemplate.GetData).OfType<EquipItemTemplateData>()];
        // Customers up to 1010 must be content with the suitcase, later ones may have any piece
        // there is. Collecting the numbers makes a failure name everybody who can't be understood.
        string[] hard =
        [
            .. MyShopCustomerTemplate.All.Where(customer => new Serving(customer, 1, Tailor.Dress(customer, 1, customer.ID <= 1010 ? suitcase : EquipItemTemplate.All)).Result != ServeResult.Understood)
                .Select(customer => $"{customer.ID}"),
        ];
        Assert.Empty(hard);
    }

    /// One sees from the first right piece on that one is on the way, but not that she is pleased before she is.
    [Fact]
    public void Each_piece_that_fits_warms_her()
    {
        foreach (var customer in MyShopCustomerTemplate.All)
        {
            // Only pieces with a main attribute she gives a positive weight are kept, as the
            // others needn't warm her.
            EquipItemTemplateData[] fitting =
                [.. Tailor.Dress(customer, 1, EquipItemTemplate.All).Where(piece => customer.Attributes.Any(wanted => wanted.Value.Value > 0 && piece.MainAttributes.Contains(wanted.Key)))];
            // Three fitting pieces make four steps, from none to all. Neighbours are then
            // compared, but only while the earlier one has a Preview below 1; after that nothing
            // has to rise.
            var steps = Enumerable.Range(0, fitting.Length + 1).Select(count => new Serving(customer, 1, fitting[..count])).ToArray();
            Assert.Equal(0, steps[0].Warmth);
            foreach (var (before, after) in steps.Zip(steps[1..]).Where(pair => pair.First.Preview < 1))
            {
                Assert.True(after.Warmth > before.Warmth, $"{customer.ID}: {before.Warmth} with {before.Fitting}, {after.Warmth} with {after.Fitting}");
                // Warmth may grow, but until she is heard the score stays at 0 and the result at
                // Missed.
                if (!after.IsHeard) Assert.Equal((0, ServeResult.Missed), (after.Score, after.Result));
            }
        }
    }

    /// <summary>
    /// Reads only the first page of twenty titles, which is enough for the few letters these tests
    /// expect.
    /// </summary>
    static string[] Letters(TestPlayer player) => [.. player.Gift.getlist(pagesize: 20, pageindex: 1, GiftTypeEnum.GIFT_SYSTEM).data.Select(mail => mail.title)];

    /// Whoever was understood remembers it, and whoever has told everything comes with what was heard longest ago.
    [Fact]
    public void For_weeks_somebody_wants_something_new_and_nobody_the_same_twice_in_a_week()
    {
        const int Days = 24, Week = 7;
        var served = ServeFor(Days);
        // Visits are grouped by customer, and each day is subtracted from the next: days 0, 8 and
        // 17 give pauses of 8 and 9.
        var pauses = served.GroupBy(visit => visit.Customer, visit => visit.Day).SelectMany(days => days.Zip(days.Skip(1), (before, again) => again - before));
        Assert.All(pauses, pause => Assert.True(pause >= Week));
        Assert.Distinct(served.Where(visit => visit.Day < Week).Select(visit => visit.Customer));
        // Only a customer's first visit counts as news, and each of the 24 days needs at least
        // one.
        var news = served.DistinctBy(visit => visit.Customer).CountBy(visit => visit.Day).ToDictionary();
        Assert.All(Enumerable.Range(0, Days), day => Assert.Contains(day, news));
        // A customer with a number in Again continues somebody else's story, so that one must have
        // been understood earlier in the list.
        Assert.All(served.Where(visit => visit.Customer.Again > 0), visit => Assert.Contains(served.TakeWhile(before => before != visit), before => before.Customer.ID == visit.Customer.Again));
    }

    [Fact]
    public void Once_everything_has_been_heard_nobody_repeats_herself_within_a_fortnight()
    {
        const int Days = 75, Heard = 45, Fortnight = 14;
        var last = new Dictionary<MyShopCustomerData, int>();
        List<string> pauses = [];
        foreach (var (day, customer) in ServeFor(Days))
        {
            // Who hasn't been there yet counts as last seen on day -14, so a first visit is never
            // too early. Visits before day 45 aren't judged but are remembered: 40 and then 50 is
            // a pause of 10 and is reported, 36 and then 50 is not.
            if (day >= Heard && day - last.GetValueOrDefault(customer, -Fortnight) is < Fortnight and var pause) pauses.Add($"{day}: {customer.ID} after {pause}");
            last[customer] = day;
        }
        Assert.Empty(pauses);
    }

    /// An hour a day, and everybody is understood.
    List<(int Day, MyShopCustomerData Customer)> ServeFor(int days)
    {
        var mabel = SignIn("mabel");
        // All stages are graded before the shop is first looked at, so that nothing which hangs on
        // them is closed in the first days.
        mabel.Do(player => player.Get<Stages>().Grades = StageTemplate.All.ToDictionary(stage => stage.StageID, _ => (int)StagePingjia.SS));
        // An outfit is tailored and given to her once per customer and then used again, which
        // saves repeating it over the weeks.
        var clothes = new Dictionary<MyShopCustomerData, long[]>();
        List<(int Day, MyShopCustomerData Customer)> served = [];
        for (var day = 0; day < days; day++)
        {
            // She looks in twice a day, and the wait after each visit is half a day, long enough
            // for the line to fill. The limit is worked out anew from the experience before each
            // service, as it can rise with the shop's level.
            for (var hour = 0; hour < 24; hour += 12, Wait(Calendar.DaySeconds / 2))
                while (mabel.MyShop.getshopinfo() is { waiting_customer_count: > 0 } shop && shop.serve_count < MyShopLevelTemplate.Of(shop.shop_exp).MaxService)
                {
                    var customer = MyShopCustomerTemplate.Row(mabel.MyShop.getcustomer(0).id);
                    if (!clothes.TryGetValue(customer, out var worn)) clothes[customer] = worn = Understand(mabel, customer);
                    // The service takes the first in line away whatever comes of it, so the loop
                    // ends. Only those who were understood go into the list.
                    if (mabel.MyShop.serve(0, worn).result == ServeResult.Understood) served.Add((day, customer));
                }
        }
        return served;
    }

    /// <summary>
    /// Short numbers stand for IDs from 1000 on: 1 is 1001, and 101 is the rare customer 1101.
    /// </summary>
    static MyShopCustomerData Customer(int number) => MyShopCustomerTemplate.Row(1000 + number);

    /// These wait in her shop, and nobody else.
    static void Bring(TestPlayer player, params int[] customers)
    {
        // The shop has to be opened first, as opening fills the line and would spoil what is
        // written here. Setting the last arrival to now keeps others away for a whole Chair.
        player.MyShop.getshopinfo();
        player.Do(account =>
        {
            var shop = account.Get<OwnShop>();
            (shop.Line, shop.LastArrival) = ([.. customers.Select(number => Customer(number).ID)], Now);
        });
    }

    /// <summary>
    /// Picks from all clothes there are, for a shop of level 1, and gives her the pieces. What
    /// comes back are the numbers serve expects, not those of the templates.
    /// </summary>
    static long[] Understand(TestPlayer player, MyShopCustomerData customer) =>
        player.Own([.. Tailor.Dress(customer, 1, EquipItemTemplate.All).Select(piece => piece.TemplateID)]);
}

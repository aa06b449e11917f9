/*
 * Tests activities and their shops, missions and rewards through the calls that players make on a
 * test server. Each test signs players in, moves the server's clock with Wait or WaitUntil, and
 * compares what they own or are refused. Where a call can't set the scene, Do changes the account
 * directly and TestServer.Current.For reaches the world. Expected amounts and times come mostly
 * from the game's tables, so a changed price or date needs no change here, but a removed row does.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class ActivityServerTests : PlayedServer
{
    const int FirstStage = 1010101;

    /// <summary>
    /// Checks the four seconds around both ends of the contest: the second before it pays once, its
    /// first and last pay double, and the second after pays once again.
    /// </summary>
    [Fact]
    public void A_contest_pays_double_from_the_first_second_to_the_last_and_no_longer()
    {
        // Has to start later than now, because the first round waits for the second before its
        // start.
        var row = ActivityDoubleRewardTemplate.All.First(row => row.Type == ActivityDoubleRewardType.Stage_CoinDoubleDrop && row.StartTime > Now);
        // Single throws unless the stage has exactly one gold reward, so another FirstStage must
        // have that too.
        var usual = StageTemplate.Row(FirstStage).SS_Reward.Single(reward => reward.TemplateID == ItemID.Gold).Count;
        foreach (var (time, times) in new[] { (row.StartTime - 1, 1), (row.StartTime, 2), (row.EndTime, 2), (row.EndTime + 1, 1) })
        {
            WaitUntil(time);
            // Whoever has been away signs in again.
            var mabel = SignIn("mabel");
            // Writes the best grade straight into her account, so she needn't play the stage
            // before sweeping it.
            mabel.Do(player => player.Get<Stages>().Grades[FirstStage] = (int)StagePingjia.SS);
            // Counted after signing in and in each round anew, so neither gold from signing in nor
            // that of earlier rounds enters the sum.
            var before = mabel.Count(ItemID.Gold);
            mabel.Stage.sweep(FirstStage, 1, itemid: null, itemnum: null);
            Assert.Equal(before + usual * times, mabel.Count(ItemID.Gold));
        }
    }

    /// <summary>
    /// Takes the limits one after the other: the number a player may buy, the stock all players
    /// share, and the shop's end. Each refusal is arranged so that only the limit in question can
    /// cause it.
    /// </summary>
    [Fact]
    public async Task A_shop_of_an_activity_sells_at_its_own_price_until_her_share_the_towns_stock_or_its_time_is_up()
    {
        const int Poster = 966003, Knit = 1, Sandwich = 4;
        var (mabel, hester) = (SignIn("mabel"), SignIn("hester"));
        foreach (var player in new[] { mabel, hester }) player.Do(account => account.Grant(ItemID.Gold, 20_000));
        var (sandwich, knit) = (ActivityShopTemplate.Row((1, Sandwich)), ActivityShopTemplate.Row((1, Knit)));

        // Counted before the refused purchases, so the sum further down also shows that those cost
        // nothing.
        var before = mabel.Count(ItemID.Gold);
        foreach (var num in new[] { -1, 0, sandwich.BuyLimit + 1, int.MaxValue }) Assert.Equal(ErrorCode.LimitReached, Refusal(() => mabel.Shop.activityexchange(Poster, null, Sandwich, num)));
        var reply = mabel.Shop.activityexchange(Poster, null, Sandwich, sandwich.BuyLimit);
        // The shop takes eight tenths of the original price. At a price of 50, two pieces would
        // cost 50 * 8 / 10 * 2 = 80.
        Assert.Equal((before - sandwich.OriginalPrice * 8 / 10 * sandwich.BuyLimit, sandwich.BuyLimit), (mabel.Count(ItemID.Gold), reply.buynum));
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => mabel.Shop.activityexchange(Poster, null, Sandwich, 1)));

        // What the others have taken is gone for her, too.
        await TestServer.Current.For(hester.Id, (_, world) =>
        {
            // Leaves one knit for the whole town. Mabel takes it, and Hester is refused although
            // she hasn't bought any herself.
            world.Rows<ActivityShopSale>().Save(new(1, Knit, knit.StoreLimit - 1));
            return true;
        });
        mabel.Shop.activityexchange(Poster, null, Knit, 1);
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => hester.Shop.activityexchange(Poster, null, Knit, 1)));

        // A poster without a shop sells nothing.
        Assert.Equal(ErrorCode.NotOpen, Refusal(() => mabel.Shop.activityexchange(101, null, Knit, 1)));
        // The end itself no longer counts: at ShopEndTime the shop is already over. Hester has
        // bought no sandwich, so her own share can't be the reason.
        WaitUntil(ActivityMainTemplate.Row(Poster).ShopEndTime);
        hester = SignIn("hester");
        Assert.Equal(ErrorCode.ActivityOver, Refusal(() => hester.Shop.activityexchange(Poster, null, Sandwich, 1)));
    }

    /// <summary>
    /// Goes through the calendar day by day with a little of every event money and compares the
    /// server's decision with the rule in IsStillGood, which is worked out here from the table
    /// alone.
    /// </summary>
    [Fact]
    public void In_three_months_events_come_and_go_and_their_money_goes_with_the_last_counter_that_takes_it()
    {
        const int Num = 2, ThreeWeeks = 21 * Calendar.DaySeconds;
        // Groups the activities by the money they collect, since several may take the same one.
        var counters = ActivityMainTemplate.All.Where(activity => ActivityMainData.IsCurrency(ItemTemplate.GetData(activity.CollectTemplateID))).ToLookup(activity => activity.CollectTemplateID);
        var (mabel, lost) = (SignIn("mabel"), new HashSet<int>());
        foreach (var money in counters) mabel.Do(player => player.Grant(money.Key, Num));
        // Max throws on an empty sequence, so each money needs at least one activity with an ID
        // below Edition.Size.
        for (var end = counters.Max(money => money.Where(activity => activity.ID < Edition.Size).Max(activity => activity.LastEnd)); Now < end;)
        {
            Wait(Calendar.DaySeconds);
            mabel.SignIn();
            mabel.Tick();
            // Money once lost stays in the set, even if a later counter would take it. If the last
            // counter closed on day 10, one that opens on day 30 saves the money, as 30 < 10 + 21,
            // but one on day 31 doesn't. Before any has closed, the default is ThreeWeeks below
            // the largest number, so the addition can't overflow and the money is kept.
            lost.UnionWith(counters.Where(money => !IsStillGood(money)).Select(money => money.Key));
            Assert.All(counters, money => Assert.Equal(lost.Contains(money.Key) ? 0 : Num, mabel.Count(money.Key)));
            Assert.All(mabel.Activity.getAllActivityInfo().Keys, id => Assert.True(ActivityMainTemplate.Row(int.Parse(id)).IsOpenAt(Now)));
        }
        // Without a lost money the loop would have proved only half of the rule.
        Assert.NotEmpty(lost);
        // One letter for each lost money, so none is announced twice.
        Assert.Equal(lost.Count, mabel.Letters("ActivityStage.Over").Length);

        // Whoever has only three weeks to wait for the next counter keeps it.
        static bool IsStillGood(IEnumerable<ActivityMainData> counters) =>
            counters.Where(counter => Now < counter.LastEnd).Min(counter => counter.StartTime) < counters.Select(counter => counter.LastEnd).Where(end => end <= Now).DefaultIfEmpty(ulong.MaxValue - ThreeWeeks).Max() + ThreeWeeks;
    }

    /// <summary>
    /// Does the same thing the day before the mission's time and on its day, and only the second
    /// counts. Then it claims the reward three times, twice within one call.
    /// </summary>
    [Fact]
    public void A_mission_of_an_activity_counts_what_is_done_on_its_days_and_pays_once()
    {
        const int Activity = 1, KeepAnOutfit = 101;
        var mabel = SignIn("mabel");
        // Made by hand and not taken from a table, so it surely begins tomorrow and lasts one day.
        var missions = new ActivityMissionGroup("1", [KeepAnOutfit], Calendar.Tomorrow(Now), Calendar.Tomorrow(Now) + Calendar.DaySeconds);
        foreach (var (isItsDay, status) in new[] { (false, MissionStatus.InProgress), (true, MissionStatus.Complete) })
        {
            if (isItsDay) WaitUntil(missions.StartTime);
            mabel.Do(player => Goals.Count(player, Goal.KeepOutfit));
            Assert.Equal(status, In(all => all.Tell(Activity, missions))[0].MissionStatus);
        }

        // Brings the clock to the group's end, so this also shows that a finished mission can
        // still be claimed then.
        Wait(Calendar.DaySeconds);
        // The mission is named twice in one call. Paying twice would show as a second item, at
        // which Single throws, or as a larger number.
        Assert.Equal(ActivityMissionTemplate.Row(KeepAnOutfit).Items.Single().Count, In(all => all.Claim(Activity, missions, [KeepAnOutfit, KeepAnOutfit])).Single().num);
        Assert.Equal(MissionStatus.GotAward, In(all => all.Tell(Activity, missions))[0].MissionStatus);
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => In(all => all.Claim(Activity, missions, [KeepAnOutfit]))));

        // Builds a new ActivityMissions for every call, so what one call leaves for the next must
        // be kept in the player or the world.
        T In<T>(Func<ActivityMissions, T> act) => TestServer.Current.For(mabel.Id, (player, world) => act(new(player, world))).GetAwaiter().GetResult();
    }

    /// A row that its feature can't read costs nobody the others.
    [Fact]
    public void An_activity_that_fails_is_left_out_and_all_others_are_told()
    {
        const int Broken = 7;
        var party = ActivityMainTemplate.All.First(activity => activity.Type == ActivityType.BirthdayParty);
        // A table of its own with all the usual rows, so the broken one never gets into the table
        // that other tests read.
        var more = new ActivityMainTemplate();
        foreach (var activity in ActivityMainTemplate.All) more.Add(activity);
        more.Add(party with { ID = Broken, StartTime = 0 });
        var mabel = SignIn("mabel");
        var before = mabel.Activity.getAllActivityInfo();
        // Two empty answers would be equal as well, so there must be something to compare.
        Assert.NotEmpty(before);
        TableManager.Instance.With([more], () => Assert.Equal(before.Keys.Order(), mabel.Activity.getAllActivityInfo().Keys.Order()));
    }

    [Fact]
    public void An_activity_that_isnt_there_is_refused_like_one_that_is_over()
    {
        const int Nothing = 9999;
        var mabel = SignIn("mabel");
        // Each feature has its own word for being over, so every call is paired with the code it
        // must give for a number that has no row.
        foreach (var (refusal, call) in new (int, Action)[]
        {
            (ErrorCode.ActivityOver, () => mabel.Activity.getInfoOfBirthday(Nothing)),
            (ErrorCode.ActivityOver, () => mabel.Activity.getBaseReward(Nothing)),
            (ErrorCode.ActivityOver, () => mabel.Activity.getActivityWorldRank(Nothing)),
            (ErrorCode.ActivityOver, () => mabel.Shop.activityexchange(Nothing, null, 1, num: 1)),
            (ErrorCode.CardIsOver, () => mabel.Activity.gettotalcostreward(Nothing, 1)),
            (ErrorCode.JokeIsOver, () => mabel.Activity.getreward(Nothing, 0)),
            (ErrorCode.LanternsAreOut, () => mabel.Activity.receive_halloween(Nothing, 1)),
            (ErrorCode.LotteryOver, () => mabel.Activity.setlotteryreward(Nothing)),
        })
            Assert.Equal(refusal, Refusal(call));
    }
}

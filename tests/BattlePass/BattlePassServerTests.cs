/*
 * Checks the season pass by calling the server as a player would, without windows. Missions give
 * stitches, stitches open levels, and each level has a reward on each track, of which the paid
 * ones need a purchase. InTheLastWeek gives the usual starting point, and the tests then move the
 * clock themselves. Tick lets the server do its periodic work, such as sending what was left
 * unclaimed by mail, so it has to follow each jump in time whose effect is to be seen.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class BattlePassServerTests : PlayedServer
{
    const int Season = 2601, ThisWeek = 42, SeasonWins = 92, OneDay = 86_400;

    static BattlePassMissionTemplateData Mission(int id) => BattlePassMissionTemplate.Row((Season, id));

    /// In the season's last week, a little more than three days before its end.
    static TestPlayer InTheLastWeek() => SignIn("mabel");

    static BattlePassActivityInfo Pass(TestPlayer player) => player.Activity.getactivityinfo(Season);
    static int Stitches(TestPlayer player) => Pass(player).battlepass.exp;
    /// <summary>
    /// Level 0 takes whatever is open on all tracks she has paid for, whichever track is named;
    /// another level takes just that one reward.
    /// </summary>
    static TemplateIDNumber[] Take(TestPlayer player, int level, BattlePassRewardType track) => player.Activity.get_battlepass_reward(Season, level, track).items;

    [Fact]
    public void A_promise_is_paid_once_and_each_medal_pays_whoever_may_have_it()
    {
        var mabel = InTheLastWeek();
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.Mission.get_battlepassmission_reward(Season, [SeasonWins])));
        mabel.Do(player => Goals.Count(player, Goal.WinContest, Mission(SeasonWins).Count));
        // ThisWeek isn't finished yet and is passed over without spoiling the call: the 200 come
        // from SeasonWins alone.
        Assert.Equal(200, mabel.Mission.get_battlepassmission_reward(Season, [SeasonWins, ThisWeek]).items.Single().num);
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.Mission.get_battlepassmission_reward(Season, [SeasonWins])));
        Assert.Equal(200, Stitches(mabel));

        // With 200 stitches two levels are open, so level 3 is too high, and the Primary track
        // isn't paid for.
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => Take(mabel, 3, BattlePassRewardType.Free)));
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => Take(mabel, 1, BattlePassRewardType.Primary)));
        Assert.Equal(100001, Take(mabel, 1, BattlePassRewardType.Free).Single().templateid);
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => Take(mabel, 1, BattlePassRewardType.Free)));
        // Level 1 is already taken, which leaves the free reward of level 2.
        Assert.Single(Take(mabel, 0, BattlePassRewardType.Free));

        mabel.Pay("season_ticket");
        // The ticket opens the Primary track for levels already reached, hence one more reward
        // each for levels 1 and 2.
        Assert.Equal(2, Take(mabel, 0, BattlePassRewardType.Free).Length);
        mabel.Pay("season_ticket_upgrade");
        Assert.Equal(700, Stitches(mabel));
        // The upgrade adds 500 stitches to the 200, which opens levels 3 to 7. That makes two
        // Advanced rewards for the old levels and three tracks for each of the five new ones, 17
        // in all.
        Assert.Equal(2 + 5 * 3, Take(mabel, 0, BattlePassRewardType.Free).Length);
    }

    /// <summary>
    /// An upgrade without a ticket counts as a plain ticket and brings no stitches. The 500 come
    /// with the plus pass, or with an upgrade on top of a ticket.
    /// </summary>
    [Theory]
    [InlineData("season_ticket", BattlePassRewardType.Primary, 0)]
    [InlineData("season_ticket_upgrade", BattlePassRewardType.Primary, 0)]
    [InlineData("season_ticket_plus", BattlePassRewardType.Advanced, 500)]
    public void What_was_paid_twice_comes_back_in_diamonds(string product, BattlePassRewardType brings, int stitches)
    {
        var mabel = InTheLastWeek();
        mabel.Pay(product);
        Assert.Equal((brings, stitches), (Pass(mabel).battlepass.buyflag, Stitches(mabel)));

        // Either of the first two products has already brought Primary, so a plain ticket is the
        // duplicate for both.
        var again = mabel.Pay(brings == BattlePassRewardType.Primary ? "season_ticket" : product).items.Single();
        Assert.Equal((ItemID.BoughtRuby, brings), (again.templateid, Pass(mabel).battlepass.buyflag));
        Assert.True(again.num > 0);
    }

    [Fact]
    public void A_tacking_thread_finishes_only_what_is_under_way()
    {
        var mabel = InTheLastWeek();
        Assert.Equal(ErrorCode.NotEnough, Refusal(() => mabel.Mission.finish_battlepassmission(Season, ThisWeek)));
        var diamonds = mabel.Count(ItemID.Ruby);
        mabel.Activity.buy_battlepass_ticket(Season, 2);
        Assert.Equal(diamonds - 2 * 40, mabel.Count(ItemID.Ruby));
        // Mission 11 isn't under way. This refusal and the one for the finished mission must not
        // use up a ticket: of two bought, one is left at the end.
        Assert.Equal(ErrorCode.NotOpen, Refusal(() => mabel.Mission.finish_battlepassmission(Season, 11)));
        mabel.Mission.finish_battlepassmission(Season, ThisWeek);
        Assert.Equal(ErrorCode.NotOpen, Refusal(() => mabel.Mission.finish_battlepassmission(Season, ThisWeek)));
        Assert.Equal(1, mabel.Count(BattlePassItem.Ticket));
        Assert.Equal(120, mabel.Mission.get_battlepassmission_reward(Season, [ThisWeek]).items.Single().num);
    }

    [Fact]
    public void A_clock_past_the_end_for_a_while_takes_no_prizes()
    {
        var mabel = InTheLastWeek();
        mabel.Tick();
        Wait(30 * OneDay);
        mabel.Tick();
        // The season was over for one Tick and now runs again. That Tick must not have closed it
        // for good, or the stitches earned next would bring no letter at the real end.
        TestServer.Current.Clock.Skip(-30 * OneDay);
        mabel.Tick();
        mabel.Do(player => player.Get<Ribbons>().Of(Season).Score += 500);
        Wait(30 * OneDay);
        mabel.Tick();
        Assert.Contains(mabel.Gift.getlist(50, 1, GiftTypeEnum.GIFT_SYSTEM).data.Concat(mabel.Gift.getlist(50, 2, GiftTypeEnum.GIFT_SYSTEM).data), letter => letter.title.Contains("SeasonEnd"));
    }

    [Fact]
    public void Levels_are_sold_in_the_last_three_days_and_up_to_the_last_one()
    {
        var mabel = InTheLastWeek();
        // A little more than three days are left, just too early. One day later the sale is open.
        Assert.Equal(ErrorCode.NotOpen, Refusal(() => mabel.Activity.buy_battlepass_exp(Season, 100)));
        Wait(OneDay);
        mabel.Do(player => player.Grant(ItemID.FreeRuby, 5_000));
        var before = mabel.Count(ItemID.Ruby);
        mabel.Activity.buy_battlepass_exp(Season, 101);
        Assert.Equal(before - 61, mabel.Count(ItemID.Ruby));
        // 101 and 2,900 would make 3,001. The next purchase reaches 3,000 exactly, which is the
        // most that is allowed and opens all 30 levels.
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => mabel.Activity.buy_battlepass_exp(Season, 2_900)));
        mabel.Activity.buy_battlepass_exp(Season, 2_899);
        Assert.Equal(30, Take(mabel, 0, BattlePassRewardType.Free).Length);
    }

    [Fact]
    public void When_the_season_is_over_the_post_brings_what_was_left_once()
    {
        // After this one comes none.
        var last = ActivityMainTemplate.All.Where(activity => activity.Type == ActivityType.BattlePass).MaxBy(season => season.StartTime)!;
        WaitUntil(last.StartTime);
        var mabel = SignIn("mabel");
        // The mission is finished but never claimed. Its 200 stitches still count at the end, for
        // the letter holds the free rewards of two levels.
        mabel.Do(player => Goals.Count(player, Goal.WinContest, Mission(SeasonWins).Count));
        WaitUntil(last.EndTime);
        Assert.Equal(ErrorCode.ActivityOver, Refusal(() => mabel.Activity.get_battlepass_reward(last.ID, 0, BattlePassRewardType.Free)));
        mabel.Tick();
        Assert.Equal([302, 100001], Letters(mabel).Single().Items.Select(item => item.TemplateID).Order());

        // The bank was slow.
        mabel.Pay("season_ticket");
        // Two ticks, but only one more letter may come.
        mabel.Tick();
        mabel.Tick();
        var score = mabel.Do(player => player.Get<Ribbons>().Of(last.ID).Score);
        // The second letter owes the Primary rewards alone, since the free ones went out with the
        // first.
        var bought = BattlePassRewardTemplate.GetAllLevelRewards(last.ID).Where(level => level.Score <= score).Select(level => level.PrimaryReward!.TemplateID);
        Assert.Equal(bought.Distinct().Order(), Letters(mabel)[^1].Items.Select(item => item.TemplateID).Order());
        Assert.Equal(2, Letters(mabel).Length);
    }

    [Fact]
    public void A_pass_paid_in_the_last_minute_belongs_to_that_season()
    {
        var mabel = InTheLastWeek();
        var season = ActivityMainTemplate.Row(Season);
        WaitUntil(season.EndTime - 30);
        // Paid 30 seconds before the end but delivered 30 seconds after it, when the next season
        // has begun. That season must stay unpaid.
        var paid = mabel.TestStore.pay("season_ticket_plus");
        Wait(60);
        mabel.Tick();
        mabel.Bring(paid, "season_ticket_plus");
        mabel.Tick();
        Assert.Equal(BattlePassRewardType.Free, mabel.Activity.getactivityinfo(2602).battlepass.buyflag);
        var hers = BattlePassRewardTemplate.GetAllLevelRewards(Season).Where(level => level.Score <= BattlePassProduct.HighScore);
        // She has no stitches but those of the pass, so she is owed all tracks of the levels up to
        // that score. Bundle merges equal items as the letter does.
        var prizes = hers.SelectMany(level => Enum.GetValues<BattlePassRewardType>().Select(track => level.RewardOf(track)!));
        Assert.Equal(Post.Bundle(prizes).OrderBy(item => item.TemplateID), Letters(mabel).Single().Items.OrderBy(item => item.TemplateID));
    }

    static Mail[] Letters(TestPlayer player) => player.Letters("BattlePass.SeasonEnd");
}

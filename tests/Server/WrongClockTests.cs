using Hemline.GameServer;

namespace Hemline.Tests;

/// The server's clock was wrong for a while, and somebody has set it right.
public class WrongClockTests : PlayedServer
{
    const int Year = 365 * Calendar.DaySeconds, Once = 1, Airing = 2, FirstDoor = 10011, Gown = 720012, Odette = 1;

    static void Ahead(int seconds, Action play)
    {
        TestServer.Current.Clock.Skip(seconds);
        play();
        TestServer.Current.Clock.Skip(-seconds);
    }

    [Theory, InlineData(61), InlineData(3600), InlineData(Year)]
    public void Nobody_notices_that_it_is_earlier_again(int seconds)
    {
        var mabel = SignIn("mabel");
        Ahead(seconds, Rested);
        Rested();

        // Until nothing is left to tell her.
        void Rested()
        {
            mabel.SignIn();
            for (var beat = 0; beat < 5; beat++) mabel.Tick();
        }
    }

    [Fact]
    public void A_free_draw_comes_back_with_the_day()
    {
        var mabel = SignIn("mabel");
        Ahead(Year, () => mabel.Gacha.action(Airing, Once, tenfree: 1));
        mabel.Gacha.action(Airing, Once, tenfree: 1);
        Assert.Equal(ErrorCode.FreeDrawGone, Refusal(() => mabel.Gacha.action(Airing, Once, tenfree: 1)));
        // What tomorrow has given already, it doesn't give again.
        Ahead(Calendar.DaySeconds, () => mabel.Gacha.action(Airing, Once, tenfree: 1));
        Wait(Calendar.DaySeconds);
        Assert.Equal(ErrorCode.FreeDrawGone, Refusal(() => mabel.Gacha.action(Airing, Once, tenfree: 1)));
    }

    [Fact]
    public void Paid_diamonds_that_seemed_to_have_ended_are_hers_again()
    {
        var mabel = SignIn("mabel");
        mabel.Pay("normal_120");
        var paid = mabel.Count(ItemID.BoughtRuby);
        Ahead(Year, () =>
        {
            mabel.SignIn();
            mabel.Tick();
            Assert.Equal(0, mabel.Count(ItemID.BoughtRuby));
        });
        mabel.Tick();
        Assert.Equal((paid, paid), (mabel.Count(ItemID.BoughtRuby), mabel.SignIn().buy_ruby));
    }

    /// Nobody wins with tickets that she got afterwards.
    [Fact]
    public void What_was_drawn_in_its_time_isnt_drawn_again()
    {
        const int HalfAnHour = 1_800;
        var season = ActivityLotteryTemplate.Row(1);
        WaitUntil(season.BanBuyTime[1] + HalfAnHour);
        var mabel = SignIn("mabel");
        var winners = mabel.Activity.getlotteryrewardlist(season.SeasonID);
        mabel.Do(player => player.Grant(season.LotteryItemID, 10_000_000));
        mabel.Tick();
        Ahead(-2 * HalfAnHour, () => mabel.SignIn());
        mabel.SignIn();
        Assert.Equal(winners, mabel.Activity.getlotteryrewardlist(season.SeasonID));
    }

    [Fact]
    public void Each_season_of_the_arena_still_pays_once()
    {
        var mabel = SignIn("mabel");
        var seasons = PVPSeasonTemplate.All.SkipWhile(season => season.EndTime <= Now).ToArray();
        Compete();
        Ahead(Year, () => mabel.Tick());
        Assert.Single(mabel.Letters("Arena.SeasonEnd"));
        Compete();
        for (var season = 0; season < 3; season++)
        {
            WaitUntil(seasons[season].SendAwardTime);
            mabel.SignIn();
            mabel.Tick();
            Assert.Equal(1 + season, mabel.Letters("Arena.SeasonEnd").Length);
            Compete();
        }

        void Compete()
        {
            mabel.Pvp.match();
            mabel.Pvp.completefight(Odette, mabel.Own(Gown));
        }
    }

    [Fact]
    public void The_tower_keeps_its_medals_and_pays_for_no_door_twice()
    {
        var mabel = SignIn("mabel");
        mabel.Do(player => player.Grant(TrainingHouseItem.QuickTicket, 100));
        mabel.TrainingHouse.quickcomplete(FirstDoor);
        Ahead(Year, () => Assert.Equal(0, mabel.TrainingHouse.get().curlevel));
        Assert.Equal([FirstDoor], mabel.TrainingHouse.get().a_stageids);
        Assert.Equal(ErrorCode.NotThisDoor, Refusal(() => mabel.TrainingHouse.quickcomplete(FirstDoor)));
    }

    [Fact]
    public void Days_of_her_own_are_for_whoever_has_been_away()
    {
        var mabel = SignIn("mabel");
        mabel.Do(player => player.Get<Homecoming>().LastDay = 0);
        mabel.Tick();
        var activity = RecallGiftRewardTemplate.All[0].ActivityID;
        Ahead(Year, () =>
        {
            mabel.SignIn();
            Assert.NotNull(mabel.StateOf<RecallData>(activity));
        });
        Assert.Null(mabel.StateOf<RecallData>(activity));
    }

    /// Where a player has won, it stays so: she has been paid.
    [Theory, InlineData(0, true), InlineData(10_000_000, false)]
    public void A_raffle_is_drawn_in_its_time(int tickets, bool isTakenBack)
    {
        var (mabel, season) = (SignIn("mabel"), ActivityLotteryTemplate.Row(1));
        WaitUntil(season.StartTime);
        mabel.SignIn();
        if (tickets > 0) mabel.Do(player => player.Grant(season.LotteryItemID, tickets));
        Ahead((int)(season.BanBuyTime[^1] - Now), () => mabel.SignIn());
        mabel.Tick();
        Assert.Equal(isTakenBack, mabel.Activity.getlotteryrewardlist(season.SeasonID).Length == 0);
        WaitUntil(season.BanBuyTime[^1]);
        mabel.SignIn();
        Assert.Equal(season.BanBuyTime, mabel.Activity.getlotteryrewardlist(season.SeasonID).Select(winner => winner.timestamp).Distinct());
    }
}

/*
 * Checks that dated things follow the town's clock, and that a change of clock neither takes away
 * nor repeats what has already happened. Calendar.Clocks holds the clocks in order, each valid
 * from its Since on, and the tests replace this shared list as they go. Most of them act under one
 * clock, put another in its place, sign the player in again and compare the answers before and
 * after. Dispose puts the machine's own clock back for whoever runs next.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using Hemline.GameServer;

namespace Hemline.Tests;

/// The town lies anywhere, and its machine may move.
public sealed class TownClockTests : PlayedServer, IDisposable
{
    const int Hour = 3_600, WinterMarket = 966003;
    const string NotOpen = "";

    /// <summary>
    /// Greenwich stays in the list for the time before Now, and the other clock counts only from
    /// here on.
    /// </summary>
    static void DateByTheTown(double hours) => Calendar.Clocks = [new(0, 0), ClockOf(hours, since: Now)];

    public void Dispose() => Calendar.Clocks = [TownClock.OfThisMachine];

    [Theory]
    [InlineData(9)]
    [InlineData(-8)]
    [InlineData(5.5)]
    public void Whatever_is_dated_begins_and_ends_when_the_towns_clock_strikes(double hours)
    {
        // With a single clock there is no change to account for, only a town that lies elsewhere.
        Calendar.Clocks = [ClockOf(hours)];
        // Whatever has a real end must start and end on midnights of the town. Comparing a time
        // with the start of its own day shows that. Those that end at FarAway are left out.
        Assert.Empty(from activity in ActivityMainTemplate.All
                     where activity.EndTime < ActivityMainData.FarAway && !Array.TrueForAll([activity.StartTime, activity.LastEnd], time => time == Calendar.StartOf(Calendar.Today(time)))
                     select activity.ID);
        var mending = LoginPopBaseInfoData.Read("ID,Type,IsEnable,StartTime,EndTime,ImgPath\n1,1,1,1802401200,1802408400,pages/mending.jpg\n").Single();
        // By Greenwich the two stamps are 03:00 and 05:00. The town must read the same hours at
        // +9, -8 and +5.5, so Read has to take them as hours on the town's wall and not as fixed
        // moments.
        Assert.Equal((3, 5), (Calendar.At(mending.StartTime).Hour, Calendar.At(mending.EndTime).Hour));
        // An end is the first moment that no longer belongs to the event. One second earlier it is
        // still the 13th, though EndTime itself is midnight of the 14th.
        Assert.Equal("13 January 2027", Utility.SecondsToDay(ActivityMainTemplate.Row(WinterMarket).EndTime - 1, "d MMMM yyyy"));
    }

    /// An hour after each event or season has begun by Greenwich's clock, the town takes up its own.
    [Theory]
    [InlineData(9)]
    [InlineData(-8)]
    public void What_has_begun_goes_on_when_the_town_gets_another_clock(double hours)
    {
        const int Months = 5;
        DateByGreenwich(hours);
        var mabel = SignIn("mabel");
        foreach (var activity in ActivityMainTemplate.All) mabel.HearOf(activity);
        IEnumerable<IPeriod>[] all = [ActivityMainTemplate.All, PVPSeasonTemplate.All, MyShopSeasonTemplate.All, TrainingHouseSeasonTemplate.All, GachaActivityTemplate.All];
        // 150 days from now.
        var last = Now + Months * 30 * Calendar.DaySeconds;
        // Only starts on a Greenwich midnight are visited, in order, because the clock can't go
        // back. The copy matters: these times depend on Calendar.Clocks, which the loop changes.
        foreach (var start in all.SelectMany(periods => periods).Select(period => period.StartTime).Where(start => Now < start && start < last && start % Calendar.DaySeconds == 0).Distinct().Order().ToArray())
        {
            // The last round left the town's own clock in force, so Greenwich has to be put back
            // before the next start is awaited.
            DateByGreenwich(hours);
            WaitUntil(start + Hour);
            mabel.SignIn();
            // Spending, goals and a payment leave some progress behind, without which there would
            // be little to lose when the clock changes.
            mabel.Do(player =>
            {
                player.Grant(ItemID.FreeRuby, 500);
                player.Pay(ItemID.Ruby, 500);
                foreach (var goal in LimitAchievementActivityTemplate.All.Select(row => row.MissionType).Concat(ActivityMissionTemplate.All.Select(row => row.Type)).Distinct()) Goals.Count(player, goal, 3);
            });
            mabel.Pay("normal_120");
            mabel.Tick();
            var before = HowThingsStand(mabel);

            DateByTheTown(hours);
            mabel.SignIn();
            mabel.Tick();
            // Answers are paired by position. What was refused before may open now, but what was
            // open must answer the same, so a refusal afterwards fails.
            Assert.All(before.Zip(HowThingsStand(mabel)).Where(answers => answers.First != NotOpen), answers => Assert.Equal(answers.First, answers.Second));
        }
    }

    /// East of Greenwich the last hours are gone: it has been midnight there.
    [Fact]
    public void What_is_over_at_once_pays_for_its_last_hours_too()
    {
        DateByGreenwich(9);
        var activity = ActivityMainTemplate.Of(ActivityType.LimitAchievementActivity).First(activity => Now < activity.EndTime);
        // An hour before the end it is 23:00 at Greenwich and 08:00 of the next day at +9. When
        // the town takes up that clock, the event has been over for eight hours.
        WaitUntil(activity.EndTime - Hour);
        var mabel = SignIn("mabel");
        mabel.HearOf(activity);
        mabel.Do(player =>
        {
            // Reaches the goals without claiming anything, so that something is still owed at the
            // end.
            foreach (var goal in LimitAchievementActivityTemplate.All) Goals.Count(player, goal.MissionType, 100);
        });

        DateByTheTown(9);
        mabel.SignIn();
        mabel.Tick();
        Assert.DoesNotContain(ActivityMainTemplate.OpenAt(Now), open => open.ID == activity.ID);
        // Exactly one letter: none would lose what she earned, and two would pay it twice.
        Assert.Single(mabel.Letters("LimitAchievement.Over"));
    }

    [Theory]
    [InlineData(9)]
    [InlineData(-8)]
    public void No_raffle_draws_again_because_the_town_has_another_clock(double hours)
    {
        const int Season = 1;
        DateByGreenwich(hours);
        // Starts an hour after the second BanBuyTime, between two draws.
        WaitUntil(ActivityLotteryTemplate.Row(Season).BanBuyTime[1] + Hour);
        var mabel = SignIn("mabel");
        var winners = mabel.Activity.getlotteryrewardlist(Season);
        // The clock changes twice, first to the given hours and then to +1.
        foreach (var next in new[] { hours, 1 })
        {
            // Earlier clocks stay in the list, so past times are still read by the clock of their
            // day. One that hasn't begun before Now gives way to the new one.
            Calendar.Clocks = [.. Calendar.Clocks.Where(clock => clock.Since < Now), ClockOf(next, Now)];
            mabel.SignIn();
            // The change alone may neither draw again nor alter who has won.
            Assert.Equal(winners, mabel.Activity.getlotteryrewardlist(Season));
            // Looked up after the change, so this is the next draw by the new clock, which the
            // line below expects at the town's noon.
            WaitUntil(ActivityLotteryTemplate.Row(Season).BanBuyTime.First(time => Now < time));
            Assert.Equal(12, Calendar.At(Now).Hour);
            mabel.SignIn();
            // Only winners stamped with this very moment are added. The comparison that follows
            // then shows that the older ones are still there, unchanged and in front.
            winners = [.. winners, .. mabel.Activity.getlotteryrewardlist(Season).Where(winner => winner.timestamp == Now)];
            Assert.Equal(winners, mabel.Activity.getlotteryrewardlist(Season));
            // Moves away from the draw, so that the next clock doesn't begin at the very moment of
            // it.
            Wait(Hour);
        }
    }

    /// What she has paid for can't come out of it again.
    [Fact]
    public void A_box_remembers_what_is_out_when_the_town_gets_another_clock()
    {
        const int Hatbox = 4;
        Calendar.Clocks = [ClockOf(1)];
        var mabel = SignIn("mabel");
        mabel.Do(player => player.Grant(ItemID.FreeRuby, 10_000));
        // Four single draws take something out, and the number of odds left is what must survive
        // the change.
        for (var draw = 0; draw < 4; draw++) mabel.Gacha.action(Hatbox, 1, tenfree: 0);
        var left = mabel.Gacha.getodds(Hatbox).odds.Count;
        Calendar.Clocks = [ClockOf(1), ClockOf(0, Now)];
        mabel.SignIn();
        Assert.Equal(left, mabel.Gacha.getodds(Hatbox).odds.Count);
    }

    [Fact]
    public void A_player_in_another_country_goes_by_the_towns_clock_from_the_title_on()
    {
        const string Zone = "TZ", India = "Asia/Kolkata";
        Assert.SkipWhen(OperatingSystem.IsWindows(), "All programs have the same clock there");
        Assert.SkipUnless(TimeZoneInfo.TryFindSystemTimeZoneById(India, out _), "This machine doesn't know what time it is in India: it needs tzdata");
        var here = Environment.GetEnvironmentVariable(Zone);
        // A new process takes over its parent's environment, so the zone is set just for the start
        // of the server and put back right after it.
        Environment.SetEnvironmentVariable(Zone, India);
        using var server = new ServerProcess(Scratch.Folder(), "--developer", "--settled");
        Environment.SetEnvironmentVariable(Zone, here);

        var game = new PlayedGame(() => LocalGame.Launch(server.Address, GameStart.Delivery, stepped: true, "en"), "UI_Login2");
        game.Wait(3);
        // The clock is known at the title already, before anybody has signed in.
        Assert.Equal([ClockOf(5.5)], Calendar.Clocks);
        // Forgets it again, to show that pressing start brings it too.
        Calendar.Clocks = [TownClock.OfThisMachine];
        game.Tap("UI_Login2/StartButton");
        game.WaitFor("UI_MainCity");
        Assert.Equal([ClockOf(5.5)], Calendar.Clocks);
        Assert.Empty(Loop.Errors);
    }

    [Fact]
    public async Task A_town_remembers_its_clocks()
    {
        var (tokyo, berlin) = (ClockOf(9, Now), ClockOf(1, Now + Hour));
        // The first clock of a new town is taken to have been there from the beginning, so its
        // Since becomes 0.
        Assert.Equal([tokyo with { Since = 0 }], await Open(tokyo));
        SignIn("mabel");
        // The same offset a minute later is no change, and nothing is added.
        Assert.Equal([tokyo with { Since = 0 }], await Open(tokyo with { Since = Now + 60 }));
        // Another offset is added with its own Since, an hour from now.
        Assert.Equal([tokyo with { Since = 0 }, berlin], await Open(berlin));
        // The machine that was in Berlin already had a wrong clock.
        Assert.Equal([tokyo with { Since = 0 }], await Open(tokyo));

        TestServer.Start(town: Path.Combine(GameStart.Folder, "tests", "Server", "earlier", "9ca3e717.db.gz"));
        // This town has a past already, which stays with Greenwich, and Tokyo's clock counts only
        // from Now.
        Assert.Equal([new(0, 0), tokyo], await Open(tokyo));
        // Nor does an empty battery change what has been.
        Assert.Equal([new(0, 0), tokyo], await Open(tokyo with { Since = 1_500_000_000 }));

        static Task<TownClock[]> Open(TownClock here) => Town.Open(TestServer.Current, here);
    }

    /// When something will be is another matter.
    static string[] HowThingsStand(TestPlayer player)
    {
        Func<object>[] all =
        [
            player.Activity.getAllActivityInfo, player.Payment.getactivitypay, player.Gacha.get, player.Pvp.getpvpinfo, player.MyShop.getshopinfo, player.Appreciation.getinfo,
            player.TrainingHouse.get, () => player.Mission.get_activity(id: null),
        ];
        // The questions are asked one by one in here, so a refusal costs only its own answer and
        // the others keep their places.
        return Array.ConvertAll(all, ask =>
        {
            try
            {
                // Ten digits in a row are taken for a time in seconds and blotted out, since
                // 1800000000 may rightly become another moment under another clock.
                return Regex.Replace(JsonSerializer.Serialize(ask()), @"\d{10}", "time");
            }
            catch (Refused)
            {
                return NotOpen;
            }
        });
    }
}

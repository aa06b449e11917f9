/*
 * Runs game and server together and moves the server's clock across the ends and starts of events
 * and seasons, to see what the open windows do. Tests of an ending stop shortly before it, open
 * the windows, then let the last seconds pass in play, so the game itself has to notice. Tests of
 * a new round use SkipTo, which also gives the game time to learn what has begun. Loops over the
 * calendar go by end or start time, because the clock is only meant to move forward.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

/// Whoever is still there when an event ends hears so, and is shown out.
public class EndingTests : PlayedGame
{
    /// <summary>
    /// Has to cover the waits between the skip and the end: the season test spends 5 and 2 seconds
    /// there, besides the time its windows take to open. A smaller number could let the season end
    /// before the window is up.
    /// </summary>
    const uint LastSeconds = 15;

    /// The paper can still be read, the Trunk has other pools, her shop is her own, and a web page isn’t ours.
    static readonly ActivityType[] stay = [ActivityType.Gacha, ActivityType.Pray, ActivityType.ActivityMagazine, ActivityType.MyShopVIPCustomerDiscount, ActivityType.WebURL];

    /// What lies over an event's own window has to go first.
    static readonly Dictionary<ActivityType, string[]> above = new()
    {
        [ActivityType.BattlePass] = [nameof(UI_BattlePass_VipInfo), nameof(UI_BattlePass_ViewReward), nameof(UI_BattlePass_BuyScore)],
        [ActivityType.Dance] = [nameof(UI_DanceRewardExchange)],
    };

    /// What has seasons of its own. She is led back to where something goes on.
    [Theory]
    [InlineData(nameof(UI_TrainingHouse_Main), nameof(UI_TrainingHouse_Main), nameof(UI_MainCity))]
    [InlineData(nameof(UI_TrainingHouse_Main), nameof(UI_TrainingHouse_ChangeEquip), nameof(UI_MainCity))]
    [InlineData(nameof(UI_MyShop_Main), nameof(UI_MyShop_CustomerList), nameof(UI_MyShop_Main))]
    [InlineData(nameof(UI_MyShop_Main), nameof(UI_MyShop_Offline_ChangeEquip), nameof(UI_MyShop_Main))]
    [InlineData(nameof(UI_Appreciation_TopicInfo), nameof(UI_Appreciation_View), nameof(UI_Appreciation_TopicInfo))]
    public void A_season_ends_under_its_open_window(string room, string window, string back)
    {
        UIManager.Open(room);
        WaitFor(room);
        Wait(1);
        // The end is read before the skip, while the season in question is surely the current one.
        var end = room switch
        {
            nameof(UI_TrainingHouse_Main) => TrainingHouseSeasonTemplate.GetCurrentSeason((ulong)Clock.Now)!.EndTime,
            nameof(UI_MyShop_Main) => MyShopManager.Instance.SeasonEndTime,
            _ => AppreciationManager.Instance.Season!.EndTime,
        };
        // The sum is done unsigned and then cast to the signed seconds that Skip takes. With an
        // end at 1000 and the clock at 400 it skips 585 and leaves 15.
        TestServer.Current.Clock.Skip((long)(end - LastSeconds - (ulong)Clock.Now));
        Wait(5);
        // A sample that brings its own Open is preferred; only a window without one is opened by
        // bare name.
        if (Templates.Samples.FirstOrDefault(sample => sample.Window == window) is { Open: { } open }) open();
        else UIManager.Open(window);
        WaitFor(window);
        Wait(2);
        // Whatever greets her lies over it.
        foreach (var greeting in (string[])[nameof(UI_ScreemImage), nameof(UI_Npc_Talk)]) UIManager.Close(greeting);
        // Nothing may be announced yet. Otherwise the box awaited below could be an older one and
        // prove nothing about the end.
        Assert.False(UIManager.IsOpen(nameof(UI_MessageBox)));

        while ((ulong)Clock.Now < end) Wait(0.1);
        // She has to confirm the message before she is led back, and the later check makes sure
        // that no second box follows.
        WaitFor(nameof(UI_MessageBox));
        Tap("UI_MessageBox/BtnOK");
        WaitFor(back);
        Wait(1);
        Assert.False(UIManager.IsOpen(nameof(UI_MessageBox)));
        Assert.Empty(Loop.Errors);
    }

    [Fact]
    public void Every_kind_of_event_ends_under_its_open_window()
    {
        WinAllContests();
        // Kinds in stay count as seen from the start, so the loop passes over them and the
        // comparison at the end still comes out even.
        HashSet<ActivityType> seen = [.. stay];
        // Sorted by end, because each round skips forward to the end of its row.
        foreach (var activity in ActivityMainTemplate.All.Where(activity => !ActivityManager.Stays(activity)).OrderBy(activity => activity.LastEnd))
        {
            // The order of the two conditions matters. A row that ends too soon is dropped before
            // its kind is added to seen, so a later row of that kind can still be tested.
            if (activity.LastEnd < (ulong)Clock.Now + LastSeconds || !seen.Add(activity.Type)) continue;
            TestServer.Current.Clock.Skip((long)(activity.LastEnd - LastSeconds - (ulong)Clock.Now));
            Wait(5);
            UIManager.Open(activity.LoadPrefab, new() { ["ActivityID"] = activity.ID });
            WaitFor(activity.LoadPrefab);
            Wait(1);
            // Whatever greets her lies over it.
            while (UIManager.Windows.LastOrDefault(window => window.Layer == UILayer.Popup) is { } top && top.UIName != activity.LoadPrefab) Key("Escape");
            var popups = above.GetValueOrDefault(activity.Type, []);
            foreach (var popup in popups)
            {
                UIManager.Open(popup);
                WaitFor(popup);
            }
            // Nor does the notice board say any longer that it is on.
            UI_NoticeOpen.Open(new(activity.ID, NoticeEnum.Active, "", "", "", "", 0, Notice_Data.JumpTo(activity), activity.StartTime, activity.LastEnd, []));
            WaitFor(nameof(UI_NoticeOpen));
            popups = [.. popups, nameof(UI_NoticeOpen)];
            while ((ulong)Clock.Now < activity.LastEnd) Wait(0.1);
            // Every window above the event's own adds a second for closing. For a ball that is one
            // popup and the notice, so 3 seconds; for a ribbon three popups and the notice, so 5.
            Wait(1 + popups.Length);
            Assert.True(Loop.Errors.Count == 0, $"{activity.ID}: {string.Join('\n', Loop.Errors)}");
            // Either form of farewell will do: a box that she confirms and that leads home, or a
            // line that rolls past.
            if (Sees("UI_MessageBox/BtnOK"))
            {
                Tap("UI_MessageBox/BtnOK");
                WaitFor("UI_MainCity");
            }
            else Assert.True(Sees("UI_RollMessage/First/Text") || Sees("UI_RollMessage/Second/Text"), $"nobody says that {activity.LoadPrefab} is over");
            Assert.All(popups.Append(activity.LoadPrefab), window => Assert.False(UIManager.IsOpen(window), $"{window} stays open"));
        }
        // Fails if the calendar holds a kind that the loop never reached, for instance because its
        // rows all ended too early.
        Assert.Equal(ActivityMainTemplate.All.Where(activity => !ActivityManager.Stays(activity)).Select(activity => activity.Type).Union(stay).Order(), seen.Order());
    }

    [Fact]
    public void Nobody_is_asked_about_half_a_price_that_has_ended()
    {
        // SkipTo itself waits 15 seconds, so about 15 of these 30 are left when the question is
        // opened. The 30 seconds waited afterwards then run well past the end.
        SkipTo(ActivityComposeTemplate.At((ulong)Clock.Now)!.EndTime - 2 * LastSeconds);
        Templates.Samples.First(sample => sample.Window == nameof(UI_ActivityCompose_Confirm)).Open();
        WaitFor(nameof(UI_ActivityCompose_Confirm));
        Wait(2 * LastSeconds);
        Assert.False(UIManager.IsOpen(nameof(UI_ActivityCompose_Confirm)));
    }

    /// It ends while its first story is told, and the game hasn't asked for it before.
    [Fact]
    public void A_ball_that_has_just_ended_leads_to_no_other_one()
    {
        var ball = ActivityMainTemplate.All.First(activity => activity.Type == ActivityType.Dance);
        SkipTo(ball.LastEnd);
        // The game starts afresh after the ball is over, so it holds nothing of it from before.
        Restart();
        UIManager.Open(nameof(UI_DanceStage));
        Wait(2);
        Assert.False(UIManager.IsOpen(nameof(UI_DanceStage)));
        Assert.True(Sees("UI_MainCity"));
    }

    /// She was there in the last season, and the game has run on since.
    [Fact]
    public void Every_way_into_the_tower_leads_to_its_next_season()
    {
        const int Climb = 19, Threads = 6;
        var ways = new Action[]
        {
            () => UIManager.Open(nameof(UI_TrainingHouse_Main)),
            () => MissionGoal.Go(Climb),
            () => DropWay.Of(Threads).First(way => way.Type == DropWayType.TrainingHouse).Go(null),
            TrainingHouseManager.Instance.Enter,
        };
        // Each way gets a season of its own: the skip at the foot of the loop starts the next one,
        // and the next way is the first to enter it.
        foreach (var way in ways)
        {
            way();
            WaitFor(nameof(UI_TrainingHouse_Main));
            Wait(1);
            var floors = TrainingHouseManager.Instance.MaxLevel;
            // Zero floors would mean that the season was not loaded, and the comparison below
            // would then hold for no reason.
            Assert.NotEqual(0, floors);
            // Whoever is there already stays where she is.
            foreach (var again in ways) again();
            Wait(1);
            Assert.Equal(floors, TrainingHouseManager.Instance.MaxLevel);

            UIManager.GoHome();
            WaitFor(nameof(UI_MainCity));
            SkipTo(TrainingHouseManager.Next!.StartTime);
        }
        Assert.Empty(Loop.Errors);
    }

    /// The stairs on her way back remember how high she stood, and that was another season.
    [Fact]
    public void The_stairs_of_last_season_lead_to_no_floor_of_this_one()
    {
        const int Climbed = 27;
        TestServer.Do(player => player.Get<Tower>().Level = Climbed);
        Open(nameof(UI_TrainingHouse_Main));
        // She stands one floor above the highest she has climbed, so 27 climbed gives 28.
        Assert.Equal(Climbed + 1, UIManager.GetUI<UI_TrainingHouse_Main>()!.Standing);
        // Another screen on top leaves the tower on her way back, with the old floor remembered.
        Open(nameof(UI_PVP_Main));
        SkipTo(TrainingHouseManager.Next!.StartTime);
        Open(nameof(UI_TrainingHouse_Main));
        foreach (var screen in (string[])[nameof(UI_PVP_Main), nameof(UI_TrainingHouse_Main)])
        {
            UIManager.Back();
            WaitFor(screen);
            Wait(1);
        }
        // Two steps back have reached the tower screen opened last season. It must show the first
        // floor, not 28.
        Assert.Equal(1, UIManager.GetUI<UI_TrainingHouse_Main>()!.Standing);
        Assert.True(Sees("UI_TrainingHouse_Main/StageList[59]/Door"));
    }

    [Fact]
    public void The_way_back_passes_over_an_ended_screen_and_no_other()
    {
        foreach (var screen in (string[])[nameof(UI_PVP_Main), nameof(UI_TrainingHouse_Main), nameof(UI_PVP_Main)]) Open(screen);
        // The way back lists the newest screen first: contest, tower, contest, home. Index 2 is
        // thus the contest opened first.
        var first = UIManager.WayBack[2];
        SkipTo(TrainingHouseSeasonTemplate.GetCurrentSeason((ulong)Clock.Now)!.EndTime);
        UIManager.Back();
        Wait(2);
        Assert.Equal([nameof(UI_PVP_Main), nameof(UI_MainCity)], UIManager.WayBack.Select(screen => screen.UIName));
        // Both contest screens bear the same name, so only the identity of Param tells that she is
        // back at the first one and not still at the last.
        Assert.Same(first.Param, UIManager.WayBack[0].Param);
    }

    /// What the game remembers of the last time doesn't keep her from this one.
    [Fact]
    public void Every_kind_of_event_opens_again_when_it_comes_round()
    {
        WinAllContests();
        var times = new Dictionary<ActivityType, int>();
        foreach (var activity in ActivityMainTemplate.All.Where(activity => !ActivityManager.Stays(activity) && activity.Type != ActivityType.WebURL).OrderBy(activity => activity.StartTime))
        {
            // Rows that began while an earlier one was being played are passed over uncounted, so
            // a later row of that kind takes their place. Two entries are enough: the first leaves
            // its traces, and the second must open in spite of them.
            if (activity.StartTime < (ulong)Clock.Now || times.GetValueOrDefault(activity.Type) == 2) continue;
            times[activity.Type] = times.GetValueOrDefault(activity.Type) + 1;
            SkipTo(activity.StartTime);
            ActivityManager.Enter(activity);
            Wait(1.5);
            // The first time may begin with a story.
            if (UIManager.IsOpen(nameof(UI_Story))) UIManager.Close(nameof(UI_Story));
            WaitFor(activity.LoadPrefab);
            UIManager.CloseAll();
            UIManager.GoHome();
            WaitFor(nameof(UI_MainCity));
        }
        // A count of one would mean that the calendar held no further round to try.
        Assert.All(times, kind => Assert.Equal(2, kind.Value));
        Assert.Empty(Loop.Errors);
    }

    /// She has been in all of them, and sits at home when the next season begins.
    [Theory]
    [InlineData(nameof(UI_MyShop_Main), nameof(UI_RareCustomerList))]
    [InlineData(nameof(UI_Appreciation_TopicInfo), nameof(UI_Appreciation_RankList))]
    [InlineData(nameof(UI_PVP_TopicInfo), nameof(UI_PVP_RankList))]
    public void What_ended_with_a_season_opens_in_the_next(string room, string window)
    {
        Open(room);
        UIManager.GoHome();
        WaitFor(nameof(UI_MainCity));
        // Taken once, before the skip, so that the season is chosen by the time at which she went
        // home.
        var now = (ulong)Clock.Now;
        // For the last room a start in the future isn't enough: the current season's
        // StartPraiseTime may itself lie ahead, so that season is excluded by name.
        SkipTo(room switch
        {
            nameof(UI_MyShop_Main) => MyShopSeasonTemplate.All.First(season => season.StartTime > now).StartTime,
            nameof(UI_PVP_TopicInfo) => PVPSeasonTemplate.All.First(season => season.StartTime > now).StartTime,
            _ => AppreciationSeasonTemplate.All.First(season => season.StartPraiseTime > now && season != AppreciationManager.Instance.Season).StartPraiseTime,
        });
        Open(window);
        Assert.True(UIManager.IsOpen(window));
    }

    /// That nobody keeps an event from her.
    void WinAllContests()
    {
        TestServer.Do(player =>
        {
            // Written straight into the server's account; the game only learns of it through the
            // restart that follows.
            foreach (var stage in StageTemplate.All) player.Get<Stages>().Grades[stage.StageID] = (int)StagePingjia.SS;
        });
        Restart();
    }

    void Open(string screen)
    {
        UIManager.Open(screen);
        WaitFor(screen);
        Wait(1);
    }

    /// And until the game has heard what begins then.
    void SkipTo(ulong moment)
    {
        // The game ends up about 15 seconds past the moment, not on it. Whoever needs to arrive
        // before an end must subtract more than that.
        TestServer.Current.Clock.Skip((long)(moment - (ulong)Clock.Now));
        Wait(15);
    }

    /// The calendar goes on for years, and home looks at the wall after every touch.
    [Fact]
    public void What_is_years_away_costs_no_memory_today()
    {
        const int Most = 16 * 1024;
        // The first call is thrown away, so that work done only once, such as compiling the
        // method, doesn't count against the limit of 16384 bytes.
        _ = ActivityManager.HasNews;
        var before = GC.GetAllocatedBytesForCurrentThread();
        _ = ActivityManager.HasNews;
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, Most);
    }
}

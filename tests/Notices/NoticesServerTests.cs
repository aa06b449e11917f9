/*
 * Checks on the server, without a screen, what the notice board, the running headlines and the
 * pictures on the title say, and when they say it. The clock is led through months or years, and
 * at each stop the news are compared with the activities of ActivityMainTemplate.
 * OnlyOnTheLastDayOf is shared by the headline and the title pictures: it takes a question and
 * asks it around the last day of three editions of an event.
 */
namespace Hemline.Tests;

public class NoticesServerTests : PlayedServer
{
    /// An empty or wrong time would count as 0, and a blocking notice keep everybody out from now on.
    [Theory]
    [InlineData("StartTime", "1802358000", true)]
    [InlineData("StartTimq", "1802358000", false)]
    [InlineData("StartTime", "soon", false)]
    [InlineData("StartTime", "", false)]
    [InlineData("StartTime", "180235800", false)]
    [InlineData("StartTime", "1702358000", false)]
    public void A_notice_with_a_typing_error_keeps_nobody_out(string title, string start, bool isRead) =>
        Assert.Equal(isRead, LoginPopBaseInfoData.Read($"ID,Type,IsEnable,{title},EndTime,ImgPath\n1,1,1,{start},1802617200,pages/mending.jpg\n").Any());

    /// Events hang themselves up, so nobody can forget to take one down.
    [Fact]
    public void What_is_on_hangs_on_the_board_with_a_way_there_and_an_end()
    {
        // Twenty-four steps of thirty days make 720 days, so the board is looked at in all
        // seasons.
        const int Month = 30 * 86_400, Months = 24;
        var mabel = SignIn("mabel");
        foreach (var activity in ActivityMainTemplate.All) mabel.HearOf(activity);
        for (var month = 0; month < Months; month++, Wait(Month))
        {
            mabel.SignIn();
            var board = mabel.User.getnotice();
            Assert.All(board.Where(notice => notice.type == NoticeEnum.Active), notice => Assert.True(notice.jump != "" && notice.starttime <= Now && Now < notice.endtime && notice.endtime < ActivityMainData.FarAway, notice.title));
            Assert.All(board.Where(notice => notice.type == NoticeEnum.Rest), notice => Assert.True(notice.starttime <= Now, notice.title));
            Assert.All(board.Where(notice => notice.type == NoticeEnum.Advance), notice => Assert.True(Now < notice.starttime, notice.title));
            var running = ActivityMainTemplate.All.Where(activity => activity.IsOpenAt(Now) && activity.LastEnd < ActivityMainData.FarAway && activity.Type is not (ActivityType.Gacha or ActivityType.Pray)).Select(activity => activity.ID);
            // Both sides are sorted, as the order on the board doesn't matter. Sequences are
            // compared and not sets, so an activity that hangs there twice fails as well, and so
            // does a notice without one, which counts as 0.
            Assert.Equal(running.Order(), board.Where(notice => notice.type == NoticeEnum.Active).Select(notice => notice.Activity?.ID ?? 0).Order());
        }
    }

    [Fact]
    public void The_heartbeat_says_when_there_is_other_news()
    {
        var mabel = SignIn("mabel");
        var next = MarqueeTemplate.All.First(notice => notice.Times.Start > Now);
        var version = Version();
        Assert.NotNull(version);
        Assert.Equal(version, Version());
        Assert.Contains(mabel.Handler.marqueeinfo(), notice => notice.info == next.Text);

        // After the latest end of all headlines none is left to tell of, and the heartbeat carries
        // no number.
        WaitUntil(MarqueeTemplate.All.Max(notice => notice.Times.End));
        Assert.Null(Version());

        int? Version() => mabel.Game.tick(missed: null).m_id;
    }

    /// Every year: the market comes round, and its headline with it.
    [Fact]
    public void Nobody_hears_that_the_market_packs_up_before_its_last_day_or_after()
    {
        var mabel = SignIn("mabel");
        OnlyOnTheLastDayOf(966003, () => mabel.Handler.marqueeinfo().Any(headline => headline.info == "Marquee.WinterMarket" && headline.starttime <= Now && Now < headline.endtime));
    }

    /// A picture can't say another date next year, so each of them belongs to an event.
    [Fact]
    public void The_title_tells_of_an_event_only_on_its_last_day()
    {
        var news = LoginPopBaseInfoData.Read(File.ReadAllText(Path.Combine(House.Delivery, "en", "pages", "notices.csv"))).Where(notice => !notice.IsBlocking).ToArray();
        Assert.NotEmpty(news);
        foreach (var notice in news)
        {
            // Each picture begins again at the first second. Otherwise the years spent on the one
            // before would be missing, and three editions might no longer lie ahead.
            TestServer.Current.Clock.Skip(Clock.FirstSecond - (long)Now);
            OnlyOnTheLastDayOf(notice.Closes, () => notice.Runs(Now));
        }
    }

    /// <summary>
    /// Asks three times for each edition: a minute before its last day, one second into it, and at
    /// the end itself, which no longer belongs to it. The editions are sorted by their end, so the
    /// clock only has to go forward. The question is a function because its answer has to be found
    /// anew each time.
    /// </summary>
    static void OnlyOnTheLastDayOf(int events, Func<bool> isSaid)
    {
        const int Times = 3;
        var all = ActivityMainTemplate.All.Where(activity => Edition.First(activity.ID) == events && activity.LastEnd > Now).OrderBy(activity => activity.LastEnd).Take(Times).ToArray();
        Assert.Equal(Times, all.Length);
        foreach (var activity in all)
        {
            WaitUntil(activity.LastEnd - Calendar.DaySeconds - 60);
            Assert.False(isSaid());
            Wait(61);
            Assert.True(isSaid());
            WaitUntil(activity.LastEnd);
            Assert.False(isSaid());
        }
    }
}

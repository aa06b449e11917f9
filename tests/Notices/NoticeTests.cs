/*
 * Opens notices and passing lines in the running game and checks where they lead, where they lie
 * on the screen and how long they stay. Most tests compare rectangles from PlaceOnScreen, and two
 * that don't overlap leave both things readable. Such a check would also pass for a line that
 * isn't there, so several tests first make sure that it can be seen or has a height. The waits
 * matter, since a line goes away by itself.
 */
namespace Hemline.Tests;

public class NoticeTests : PlayedGame
{
    /// The words come from a server, so they open no more than a player could.
    [Theory]
    [InlineData("UI_Shop", true)]
    [InlineData("UI_Parts", false)]
    [InlineData("HangTag", false)]
    [InlineData("UI_Nowhere|3", false)]
    public void A_notice_leads_only_to_what_players_may_open(string jump, bool leadsThere)
    {
        UI_NoticeOpen.Open(new(1, NoticeEnum.Active, "Tea", "Cake has been sighted.", "", "", 0, jump, 0, 0, []));
        WaitFor("UI_NoticeOpen");
        Tap("UI_NoticeOpen/Btn_Jump");
        Wait(2);
        Assert.Equal(leadsThere, UIManager.IsOpen(jump));
        // A refused jump leaves the player in the main city, and a permitted one takes her away
        // from it, so the two answers are opposites.
        Assert.Equal(leadsThere, !UIManager.IsOpen("UI_MainCity"));
    }

    /// Both kinds of gifts are handed out in one window, by whatever name somebody knows it.
    [Theory]
    [InlineData("UI_ActivitySignIn")]
    [InlineData("UI_ActivityExtendSignIn")]
    [InlineData("UI_Activity|11001")]
    public void A_notice_leads_to_what_is_handed_out(string jump)
    {
        var twoHalves = ActivityMainTemplate.Row(11001);
        // The gifts are handed out only in their season, so the clock goes to 100 seconds after
        // its start. The difference is signed and may also lead back.
        TestServer.Current.Clock.Skip((long)twoHalves.StartTime - Clock.Now + 100);
        Wait(5);
        UI_NoticeOpen.Open(new(1, NoticeEnum.Active, "Half a thread", "The other half is for whoever keeps it.", "", "", 0, jump, 0, 0, []));
        WaitFor("UI_NoticeOpen");
        Tap("UI_NoticeOpen/Btn_Jump");
        WaitFor("UI_ActivitySignIn");
        Assert.Equal(twoHalves.ID, UIManager.GetUI<UI_ActivitySignIn>()!.ActivityID);
    }

    [Fact]
    public void What_is_said_in_passing_can_be_read_beside_the_news()
    {
        MessageBox.ShowRoll("The line is down.");
        UI_SystemNotice.Open("The lamps are lit.", noticeSpeed: 12);
        WaitFor("UI_SystemNotice");
        Wait(0.5);
        Assert.False(Find("UI_RollMessage/First").PlaceOnScreen.IntersectsWith(Find("UI_SystemNotice/MessageBg").PlaceOnScreen));
        // By now the news has run through, and the next line may take the place near the top bar
        // again, less than 144 below its upper edge.
        Wait(20);
        MessageBox.ShowRoll("The line is back.");
        Wait(0.5);
        Assert.True(Find("UI_RollMessage/First").PlaceOnScreen.Top < Find("UI_TopBar").PlaceOnScreen.Top + 144);
    }

    /// It has its place for one room, and the next one has a door there.
    [Fact]
    public void What_is_said_in_passing_makes_room_where_she_goes_next()
    {
        // Long enough to be still there when the next room has opened; a short line might be gone,
        // and there would be nothing to compare.
        MessageBox.ShowRoll("The thread to your window is strung after “One Loud Thing”, and not before it.");
        Wait(0.5);
        Tap("UI_BottomBar/BtnWorkshop");
        WaitFor("UI_Workshop");
        Assert.True(Sees("UI_RollMessage/First"));
        Assert.False(Find("UI_RollMessage/First").PlaceOnScreen.IntersectsWith(Find("UI_Workshop/BtnShop").PlaceOnScreen));
    }

    /// The clothes that it speaks of, what they are worth, and her face.
    [Theory]
    [InlineData("That’s a start. What’s still missing is lit.")]
    [InlineData("That’s a start, and a start is more than the baker had when he went out. What’s still missing is lit.")]
    public void What_is_said_in_passing_covers_nothing_where_she_dresses(string line)
    {
        UI_StageChangeEquip.Open(1010101);
        WaitFor("UI_EquipList");
        Wait(1);
        MessageBox.ShowRoll(line);
        Wait(0.5);
        var said = Find("UI_RollMessage/First").PlaceOnScreen;
        // An empty rectangle meets nothing, and the loop below would pass without a line on the
        // screen.
        Assert.True(said.Height > 0);
        foreach (var thing in new[] { "UI_EquipList/EquipList", "UI_StageChangeEquip/OrbFill", "UI_StageChangeEquip/RivalText", "UI_StageChangeEquip/TopPanel" })
            Assert.False(said.IntersectsWith(Find(thing).PlaceOnScreen), thing);
    }

    [Fact]
    public void A_line_that_comes_while_another_one_goes_leaves_it_readable()
    {
        MessageBox.ShowRoll("The line is down.");
        MessageBox.ShowRoll("The line is back, and so is the goose.");
        // Both lines came at the same moment, and after 2.4 seconds even the short one hasn't gone
        // yet, so First and Second have to share the screen.
        Wait(2.4);
        Assert.True(Sees("UI_RollMessage/First") && Sees("UI_RollMessage/Second"));
        Assert.False(Find("UI_RollMessage/First").PlaceOnScreen.IntersectsWith(Find("UI_RollMessage/Second").PlaceOnScreen));
    }

    /// <summary>
    /// The short line marks both sides of its end, there at 2.5 seconds and gone at 4, when the
    /// longer one still stands. The Japanese line has no spaces, so its time can't come from
    /// counting the words between them.
    /// </summary>
    [Theory]
    [InlineData("The line is down.", 2.5, true)]
    [InlineData("The line is down.", 4, false)]
    [InlineData("The line is down, and the goose who sat on it says that it was like that before.", 4, true)]
    [InlineData("鍵を忘れた方は、三階の窓の下で、もう一度だけ小さな声で歌ってみてください。", 3.5, true)]
    public void A_long_line_stays_until_it_is_read(string line, double seconds, bool isThere)
    {
        MessageBox.ShowRoll(line);
        Wait(seconds);
        Assert.Equal(isThere, Sees("UI_RollMessage/First"));
    }

    [Fact]
    public void Over_a_board_the_news_wait()
    {
        UI_Match3_GameUI.Open(level: 1);
        WaitFor("UI_Match3_GameUI");
        UI_SystemNotice.Open("The lamps are lit.", noticeSpeed: 12);
        // The news are open by now, so if their box can't be seen, it is held back and not merely
        // late.
        WaitFor("UI_SystemNotice");
        Wait(1);
        Assert.False(Sees("UI_SystemNotice/MessageBg"));
    }
}

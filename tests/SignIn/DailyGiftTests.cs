/*
 * Looks at the gift windows in the running game: where they open, when they greet her and what
 * they say. The state is set on the server with Server.Developer, and a Restart makes the game
 * sign in again and read it. Opening, closing and waiting then show what the player would see.
 */
namespace Hemline.Tests;

public class DailyGiftTests : PlayedGame
{
    /// As the game hears it with its next login.
    void Begin(string gifts)
    {
        Finish(Server.Developer.set("DailyGifts", gifts));
        Restart();
    }

    [Fact]
    public void Who_came_for_a_piece_hears_when_she_has_it()
    {
        // Four gifts taken make the fifth, at index 4, the next one, and that is the piece she is
        // looking for.
        Begin("""{"Count": 4}""");
        var socks = SignInTemplate.Row(1).SignDayDatas[4].TemplateID;
        UI_DropWay.Open(socks, targetCount: 1);
        WaitFor("UI_DropWay");
        // The ways to a piece are listed in the order of DropWay.Of, so the entry to tap is found
        // by its type.
        Tap($"UI_DropWay/ContentList[{Array.FindIndex([.. DropWay.Of(socks)], way => way.Type == DropWayType.SignIn)}]");
        WaitFor("UI_SignIn");
        Tap("UI_SignIn/SuitList[0]");
        WaitFor("UI_ItemGet");

        Assert.Equal(Localization.GetText("UI_DropWay.CheckTarget"), Text("UI_RollMessage/First/Text"));
        Assert.Null(UIManager.GetUI<UI_SignIn>()!.checkTarget);
    }

    [Theory, InlineData(0), InlineData(16), InlineData(29)]
    public void It_opens_at_the_gift_of_today(int taken)
    {
        Begin($$"""{"Count": {{taken}}}""");
        UI_SignIn.Open();
        WaitFor("UI_SignIn");
        var (first, last) = ((ListView)Find("UI_SignIn/SignList")).InSight;
        // Gifts are counted from 0, so the number already taken is also the index of today's.
        Assert.InRange(taken, first, last);
    }

    [Theory, InlineData(2, 2), InlineData(6, 3)]
    public void The_week_of_an_activity_opens_at_today_and_its_arrows_go_on_from_there(int taken, int first)
    {
        const int Week = 3002;
        // Moves the clock to an hour before the activity ends, so it is still open with two or
        // with six visits behind her.
        Finish(Server.Developer.clock((uint)((long)ActivityMainTemplate.Row(Week).EndTime - Clock.Now) - 3600));
        Finish(Server.Developer.set("ActivityVisits", $$"""{"All": {"{{Week}}": {"Count": {{taken}}, "LastDay": 0} } }"""));
        Restart();
        // Popups may follow one another after the login, so they are closed one at a time until
        // none is left.
        for (Wait(2); UIManager.Windows.Any(window => window.Layer == UILayer.Popup); Wait(2)) Key("Escape");
        UI_ActivitySignIn.Open(Week);
        WaitFor("UI_ActivitySignIn");
        var days = (ListView)Find("UI_ActivitySignIn/LoopSignList");
        // After two gifts the third, index 2, comes first. After six it is 3 and not 6, as the
        // list stops at its end.
        Assert.Equal(first, days.InSight.First);
        Tap("UI_ActivitySignIn/LeftArrowBtn");
        Wait(1);
        Assert.Equal(first - 1, days.InSight.First);
    }

    [Fact]
    public void Each_morning_it_greets_her_once()
    {
        Assert.False(UIManager.IsOpen("UI_SignIn"));
        Finish(Server.Developer.clock(86_400));
        Restart();
        WaitFor("UI_SignIn");
        // She closes the window without taking the gift, so what keeps it from coming back is the
        // greeting, not the gift.
        Tap("UI_SignIn/BtnClose");

        Tap("UI_MainCity/BtnMission");
        Tap("UI_TopBar/BtnReturn");
        Wait(3);
        Assert.False(UIManager.IsOpen("UI_SignIn"));
        Restart();
        Wait(3);
        Assert.False(UIManager.IsOpen("UI_SignIn"));
    }

    [Fact]
    public void A_night_that_passes_while_she_plays_costs_no_greeting()
    {
        Finish(Server.Developer.clock(86_400));
        // The running game has time to notice the new day, which must not count as having greeted
        // her.
        Wait(5);
        Restart();
        WaitFor("UI_SignIn");
    }

    [Fact]
    public void Her_first_gift_waits_until_she_knows_the_road()
    {
        Finish(Server.Developer.clock(86_400));
        Finish(Server.Developer.set("Profile", """{"GuideMasks": [255, 1, 0, 4]}"""));
        Restart();
        Wait(3);
        Assert.False(UIManager.IsOpen("UI_SignIn"));

        // Only the second mask differs from the one before. The clock is not moved again, so the
        // start without a greeting must not have used up the day's.
        Finish(Server.Developer.set("Profile", """{"GuideMasks": [255, 134217735, 0, 4]}"""));
        Restart();
        WaitFor("UI_SignIn");
    }

    [Fact]
    public void With_too_few_diamonds_a_missed_day_leads_to_the_store_and_costs_nothing()
    {
        Finish(Server.Developer.clock(86_400));
        Begin("""{"Count": 0}""");
        Finish(Server.User.dailycheckin(useruby: null));
        // Lowers only the figures that the game holds, without telling the server: the window
        // itself has to see that they don't suffice.
        Player.Me.Free_Ruby = 0;
        Player.Me.Buy_Ruby = 10;
        UI_SignIn.Open();
        WaitFor("UI_SignIn");
        Tap("UI_SignIn/SignList[1]");
        WaitFor("UI_DiamondBuyHint");
        Tap("UI_DiamondBuyHint/BtnOK");
        Tap("UI_MessageBox/BtnOK");
        WaitFor("UI_DiamondStore");
        Assert.Equal(1, SignManager.Instance.Record.count);
    }

    [Fact]
    public void Between_two_activities_their_window_says_so_and_goes()
    {
        UI_ActivitySignIn.Open();
        Wait(1);
        Assert.False(UIManager.IsOpen("UI_ActivitySignIn"));
        Assert.Equal(Texts.ActivityFinish, Text("UI_RollMessage/First/Text"));
        // The main city must answer to a tap again, with nothing left lying over it.
        Tap("UI_MainCity/BtnNotice1");
    }
}

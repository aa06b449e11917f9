namespace Hemline.Tests;

/// What a newcomer is told, and what can wait.
public class GreetingTests : PlayedGame
{
    const int SecondOfFebruary = 1_555_200, EighthOfFebruary = 2_100_000;

    /// On that day an event begins, and another one hands out something.
    [Theory]
    [InlineData(0x3_FFFC, false)]
    [InlineData(0x3_FFFE, true)]
    public void Until_the_tenth_contest_only_the_daily_gift_greets_her(int learnt, bool isTold)
    {
        Finish(Server.Developer.set("Profile", $$"""{"GuideMasks": [255, 536870911, {{learnt}}, 4]}"""));
        Finish(Server.Developer.clock(EighthOfFebruary));
        Restart();
        WaitFor("UI_SignIn");
        Tap("UI_SignIn/BtnClose");
        Wait(3);
        Assert.Equal(isTold, UIManager.IsOpen("UI_ActivitySignIn"));
    }

    /// A server for friends sells nothing. On the second of February others hear of the cards.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Cards_are_spoken_of_only_where_they_are_sold(bool isSold)
    {
        UpdateManager.Instance.ServerMapping = GameServer.Mapping.For("http://here", GameStart.Delivery, isSold)[ServerInfo.VersionFor("en")];
        Finish(Server.Developer.clock(SecondOfFebruary));
        Wait(4);
        foreach (var other in EventRemindTemplate.DueAt((ulong)Clock.Now).Where(row => row.Type != EventRemindType.VIPCard)) EventRemindManager.SetShownToday(other, true);
        _ = EventRemindManager.Instance.OpenEventRemindPanels();
        Wait(2);
        Assert.Equal((isSold, false), (UIManager.IsOpen("UI_DiamondStore"), UIManager.IsOpen("UI_MessageBox")));
    }

    [Fact]
    public void No_poster_leads_to_a_door_that_is_still_shut()
    {
        Assert.Contains(Posters, poster => poster.LoadPrefab == "UI_Gacha");
        SystemUnlockManager.Instance.Init([]);
        Assert.DoesNotContain(Posters, poster => poster.LoadPrefab == "UI_Gacha");

        // Other ways there say when it opens.
        ActivityManager.Show("UI_Gacha", []);
        Wait(2);
        Assert.False(UIManager.IsOpen("UI_Gacha"));
        Assert.Equal(SystemUnlockManager.Instance.UnlockTip("10"), Text("UI_RollMessage/First/Text"));
    }

    /// Its contests ended yesterday.
    [Fact]
    public void A_counter_stays_on_the_wall_only_for_whoever_has_something_for_it()
    {
        const int OverdueCake = 966004;
        Assert.DoesNotContain(Posters, poster => poster.ID == OverdueCake);
        Finish(Server.Developer.additem(OverdueCake, 1));
        Assert.Contains(Posters, poster => poster.ID == OverdueCake);
    }

    /// The present for her first purchase hangs below all others.
    [Fact]
    public void The_dot_on_the_tab_leads_to_one_that_she_sees()
    {
        UI_Activity.Open();
        WaitFor("UI_Activity");
        Loop.Run(() => Player.Me.FirstPay = FirstPayStatus.Charged);
        Tap("UI_Activity/ToggleCharacter");
        Wait(1);
        Assert.True(WidgetPath.Find($"UI_Activity/ItemList[ID={FirstBuy.Activity}]/Flag", out _, isScrolling: false)?.IsSeen);
    }

    static IEnumerable<ActivityMainData> Posters => ActivityManager.Events.Concat(ActivityManager.OnTheWall);
}

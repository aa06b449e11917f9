/*
 * Plays the bars around the screens: tabs and padlocks, the way back, the filling bar and the
 * countdown of pep. The tests tap by path and then ask UIManager which windows are open, where the
 * first entry of WayBack is the screen she is on. Where the server has a part, its account is
 * changed first and the game restarted. Waits give the windows time to open, so a check right
 * after a tap would come too early.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class BarTests : PlayedGame
{
    [Fact]
    public void A_locked_tab_says_how_it_opens_and_stays_where_it_is()
    {
        Assert.True(Sees("UI_BottomBar/GachaFlag") && Sees("UI_MainCity/MissionFlag"));
        // An empty list shuts every system in the client alone; the account on the server stays as
        // it was.
        SystemUnlockManager.Instance.Init([]);
        Wait(0.1);
        Assert.False(Sees("UI_BottomBar/GachaFlag") || Sees("UI_MainCity/MissionFlag"));
        Tap("UI_BottomBar/BtnGacha");
        Wait(0.5);
        Assert.True(Sees("UI_RollMessage/First"));
        Assert.Equal("UI_MainCity", UIManager.WayBack[0].UIName);
    }

    /// Whatever has been built by now: what looks open leads somewhere, and what doesn't says why.
    [Theory]
    [InlineData("UI_BottomBar/BtnMyShop")]
    [InlineData("UI_BottomBar/BtnWorkshop")]
    [InlineData("UI_BottomBar/BtnPVP")]
    [InlineData("UI_BottomBar/BtnSNS")]
    [InlineData("UI_MainCity/BtnActivty")]
    [InlineData("UI_MainCity/BtnClothingGuide")]
    [InlineData("UI_MainCity/BtnNotice4")]
    [InlineData("UI_Menu/Btn_Album")]
    [InlineData("UI_Menu/Btn_Friend")]
    public void No_door_looks_open_that_isnt(string door)
    {
        // The buttons of the menu can be tapped only once the menu is open.
        if (door.StartsWith("UI_Menu", StringComparison.Ordinal)) Tap("UI_MainCity/BtnNotice1");
        var isShut = Sees($"{door}/Padlock");
        // The message is a window too. It is left out, or the explanation at a shut door would
        // count as something that opened.
        var before = UIManager.Windows.Count(window => window is not UI_RollMessage);
        Tap(door);
        Wait(1);
        Assert.Equal(isShut, Sees("UI_RollMessage/First"));
        if (isShut) Assert.Equal(before, UIManager.Windows.Count(window => window is not UI_RollMessage));
    }

    [Fact]
    public void A_system_whose_opening_got_lost_is_open_the_next_time()
    {
        var system = SystemTemplate.Row("10");
        // The grade has to go as well as the system, because the server opens a system for whoever
        // has the grade of its stage.
        TestServer.Do(player => player.Get<Stages>().Grades.Remove(system.UnlockStageID));
        TestServer.Do(player => player.Get<Systems>().All.Remove(system.ID));
        Restart();
        Assert.False(SystemUnlockManager.Instance.IsSystemUnlock(system.ID));

        // The client reports the opening when the stage is done, and this report is lost. After
        // the restart the system can only be open because the grade is on the server.
        TestServer.Current.Faults.RefuseNext("user/setsystem", ErrorCode.NoAnswer);
        TestServer.Do(player => player.Get<Stages>().Grades[system.UnlockStageID] = 1);
        StageManager.Instance.RefreshStageStatus(new StageStatusData(system.UnlockStageID, StagePingjia.A));
        Wait(1);
        Restart();
        Assert.True(SystemUnlockManager.Instance.IsSystemUnlock(system.ID));
    }

    [Fact]
    public void A_tab_that_leads_nowhere_doesnt_light_up()
    {
        Tap("UI_BottomBar/BtnGacha");
        Wait(1);
        // Holds either way: the tab is lit if its screen came up, and dark if it didn't.
        Assert.Equal(UIManager.IsOpen("UI_Gacha"), ((Toggle)Find("UI_BottomBar/BtnGacha").Children[0]).On);
    }

    [Fact]
    public void Back_from_another_tab_the_light_is_where_it_was()
    {
        UI_Stage.Open();
        WaitFor("UI_Stage");
        UI_Doll.Open();
        WaitFor("UI_Doll");
        Assert.True(IsLit("BtnDoll"));
        Key("Escape");
        WaitFor("UI_Stage");
        Assert.True(IsLit("BtnHome"));

        // The book of clothes has no tabs, and lights none.
        UI_Wardrobe.Open();
        WaitFor("UI_Wardrobe");
        UI_Shop.Open();
        WaitFor("UI_Shop");
        Assert.True(IsLit("BtnHome"));

        bool IsLit(string tab) => ((Toggle)Find($"UI_BottomBar/{tab}").Children[0]).On;
    }

    [Fact]
    public void Two_quick_presses_return_once()
    {
        foreach (var screen in new[] { "UI_Collect", "UI_Mission" })
        {
            UIManager.Open(screen);
            WaitFor(screen);
        }
        // The second press comes 0.2 seconds after the first. If both counted, she would leave
        // UI_Collect as well and end up in the city.
        for (var press = 0; press < 2; press++)
        {
            var button = Find("UI_TopBar/BtnReturn").PlaceOnScreen;
            Pointer.Press(button.MidX, button.MidY);
            Pointer.Release();
            Wait(0.2);
        }
        WaitFor("UI_Collect");
        Assert.Equal("UI_Collect", UIManager.WayBack[0].UIName);
    }

    [Fact]
    public void A_bar_fills_once_for_each_level_and_says_what_is_left()
    {
        var bar = new Progress { Done = 0.5f };
        var left = new List<(int Rounds, double After)>();
        var start = Clock.Time;
        // From 0.5 the bar runs to its end twice and then up to 0.3. The listener hears at each
        // end how many rounds are left, 1 and then 0. Times are rounded to tenths, as frames don't
        // fall on exact moments.
        bar.Fill(2, 0.3f, rounds => left.Add((rounds, Math.Round(Clock.Time - start, 1))));
        Wait(1.3);
        Assert.Equal([(1, 0.1), (0, 0.9)], left);
        Assert.Equal(0.3f, bar.Shown, 0.001f);

        // Nobody needs to listen.
        bar.Fill(1, 0.1f);
        Wait(3);
        Assert.Equal(0.1f, bar.Shown, 0.001f);
    }

    [Fact]
    public void Pep_counts_down_to_the_next_point()
    {
        Tap("UI_TopBar/PowerText");
        var before = SecondsLeft();
        Wait(10);
        Assert.Equal(before - 10, SecondsLeft());

        int SecondsLeft()
        {
            // Keeps only the words that are numbers, minutes before seconds: 4 and 5 make 4 * 60 +
            // 5 = 245.
            var numbers = Text("UI_PowerInfoPanel/PowerTime").Split(' ').Where(word => int.TryParse(word, out _)).Select(int.Parse).ToArray();
            return numbers[0] * 60 + numbers[1];
        }
    }
}

/*
 * Plays the home screen and checks its buttons, news flags and banners, the order in which windows
 * appear, and when touches are blocked. PlayedGame supplies the running game. A test changes the
 * client's state inside Loop.Run, by a manager call or by swapping a table through
 * TableManager.With, then lets time pass with Wait or single frames before it looks. Those pauses
 * are needed because the screen follows the state in later frames.
 */
namespace Hemline.Tests;

public class HomeTests : PlayedGame
{
    [Fact]
    public void The_teahouse_calls_until_she_has_had_enough_and_again_after_midnight()
    {
        for (var food = 0; food < 3; food++) Tap("UI_MainCity/BtnQipao");
        Assert.False(Sees("UI_MainCity/BtnQipao"));

        // The flag stands in for midnight: it is handed to the client directly, without moving the
        // clock.
        SyncManager.Update(SyncFlag.DailyReset);
        Wait(1);
        Assert.True(Sees("UI_MainCity/BtnQipao"));
    }

    /// There is nothing in her bag that she could eat.
    [Fact]
    public void The_teahouse_sends_nobody_out_for_food_who_needs_none()
    {
        Loop.Run(() =>
        {
            foreach (var food in ItemManager.Instance.GetItems(ItemType.Food)) food.Num = 0;
        });
        Wait(0.1);
        Assert.True(Sees("UI_MainCity/BtnQipao"));
        // Food is still gone here and only her power changes, so a full bar alone must hide the
        // button.
        Loop.Run(() => Player.Me.Power = Player.Me.Powerlimit);
        Wait(0.5);
        Assert.False(Sees("UI_MainCity/BtnQipao"));
    }

    [Fact]
    public void What_is_due_at_home_opens_one_after_the_other()
    {
        UI_StageRewardExchange.Open();
        WaitFor("UI_StageRewardExchange");
        UI_Mission.Open();
        WaitFor("UI_Mission");
        // The suit is queued while two windows are open. Leaving the missions brings back the
        // exchange window, and the suit must wait until that is closed as well.
        PlayerManager.Instance.NeedShowSuitIds.Enqueue(1001);
        Tap("UI_TopBar/BtnReturn");

        WaitFor("UI_StageRewardExchange");
        Wait(3);
        Assert.False(UIManager.IsOpen("UI_ShowGetSuit"));
        UIManager.Close("UI_StageRewardExchange");
        WaitFor("UI_ShowGetSuit");
    }

    [Fact]
    public void A_locked_tag_tells_no_news_and_hangs_there_only_if_players_may_know_of_it()
    {
        Assert.True(Sees("UI_MainCity/BtnCollect/CollectFlag"));
        Loop.Run(() => SystemUnlockManager.Instance.Init([]));
        Wait(0.1);
        Assert.Equal((true, false), (Sees("UI_MainCity/BtnCollect"), Sees("UI_MainCity/BtnCollect/CollectFlag")));

        var hidden = new SystemTemplate();
        // Each row is copied with a new DisableType, so the real table keeps its own rows.
        foreach (var system in SystemTemplate.All) hidden.Add(system with { DisableType = SystemDisableType.Hide });
        TableManager.Instance.With([hidden], () =>
        {
            Loop.Run(() => { });
            Wait(0.1);
            Assert.False(Sees("UI_MainCity/BtnCollect"));
        });
    }

    [Fact]
    public void Banners_lead_only_where_she_may_go()
    {
        SystemUnlockManager.Instance.Init([]);
        ActivityManager.UIActivityRemoveEvent.Fire();
        Wait(0.1);
        // The wardrobe is still locked, the teahouse isn't.
        Assert.False(Sees("UI_MainCity/Banners[ID=102]"));
        Assert.True(Sees("UI_MainCity/Banners[ID=101]"));
    }

    [Theory]
    [InlineData(-150, 1)]
    [InlineData(-90, 0)]
    [InlineData(150, -1)]
    public void A_banner_follows_the_finger_from_a_hundred_units_on(int pulled, int turned)
    {
        var banners = (ListView)Find("UI_MainCity/Banners");
        Drag("UI_MainCity/BannerCtrl", pulled, 0);
        Wait(2);
        // In C# a negative left side gives a negative remainder, so the count is added first: with
        // 5 banners a pull of 150 gives (-1 + 5) % 5 = 4, the last one.
        Assert.Equal((turned + banners.Count) % banners.Count, banners.Chosen);
    }

    /// The one in the middle is the last of them.
    [Fact]
    public void Banners_go_on_when_one_of_them_ends()
    {
        var (banners, more) = ((ListView)Find("UI_MainCity/Banners"), new ActivityMainTemplate());
        var last = banners.Count - 1;
        foreach (var activity in ActivityMainTemplate.All) more.Add(activity);
        more.Add(ActivityMainTemplate.All.First() with { ID = 9050001, BannerStartTime = 0 });
        TableManager.Instance.With([more], () =>
        {
            ActivityManager.UIActivityRemoveEvent.Fire();
            // Pulling back from the first banner wraps to the last. With 4 usual banners, last is
            // 3 and the added one has index 4. Once it is gone the choice must fall back to 3, and
            // the next pull goes on to 0.
            Drag("UI_MainCity/BannerCtrl", 150, 0);
            Wait(1);
            Assert.Equal(last + 1, banners.Chosen);
        });

        ActivityManager.UIActivityRemoveEvent.Fire();
        Wait(1);
        Assert.Equal(last, banners.Chosen);
        Drag("UI_MainCity/BannerCtrl", -150, 0);
        Wait(1);
        Assert.Equal(0, banners.Chosen);
    }

    /// There is room for two lines on the cloth, below a name in two.
    [Theory]
    [InlineData("en")]
    [InlineData("ja")]
    public void No_banners_line_is_cut_off(string language)
    {
        const float Cloth = 280, Line = 40;
        // Made for its effect alone: it sets the language that GetText answers in below, so it
        // must come first.
        _ = new PlayedGame(language);
        var banners = ActivityMainTemplate.All.Where(activity => activity.BannerEndTime > 0);
        Assert.DoesNotContain(banners.Select(activity => Localization.GetText(activity.ActivityDescTextIndex)), text =>
        {
            var lines = new TextLines();
            lines.Measure(text, "24/600", Cloth);
            // The text gets 280 by 80, which is two lines of 40.
            lines.SizeIn(new(Cloth, 2 * Line));
            return lines.IsCut;
        });
    }

    [Fact]
    public void An_empty_kitchen_says_so_and_lets_the_player_go() => TableManager.Instance.With([new SalonShopTemplate()], () =>
    {
        UI_SalonShop.Open();
        WaitFor("UI_SalonShop");
        Assert.False(Sees("UI_SalonShop/BtnBuy"));
        Assert.Empty(Loop.Errors);
        Tap("UI_TopBar/BtnReturn");
        WaitFor("UI_MainCity");
    });

    [Fact]
    public void A_locked_button_says_why_and_opens_nothing()
    {
        SystemUnlockManager.Instance.Init([]);
        Wait(1);
        Tap("UI_MainCity/BtnMission");

        Assert.False(UIManager.IsOpen("UI_Mission"));
        Assert.Equal("The town has errands for you after “A Ghost with Manners”.", Text("UI_RollMessage/First/Text"));
    }

    [Fact]
    public void The_scene_changes_behind_the_curtain()
    {
        var home = UIManager.Scene;
        Press("UI_MainCity/BtnHome");
        Pointer.Release();
        // Frames run one at a time so that the checks below see the very frame in which the scene
        // changed. The limit of 600 keeps a scene that never changes from hanging the test.
        for (var frame = 0; frame < 600 && UIManager.Scene == home; frame++) Loop.Frame();

        Assert.Equal(1, Find("UI_Loading").Opacity);
        Assert.True(Pointer.IsBlocked);
        WaitFor("UI_EquipList");
        Assert.False(UIManager.IsOpen("UI_Loading"));
    }

    [Fact]
    public void A_closed_window_moves_out_and_takes_no_touch()
    {
        UI_ChangePlayerName.Open();
        WaitFor("UI_ChangePlayerName");
        var dialog = Find("UI_ChangePlayerName/AnimationRoot");
        UIManager.Close("UI_ChangePlayerName");
        Wait(0.1);

        // A scale between the two ends shows that the window is still on its way out, so the tap
        // below is made while it can be seen.
        Assert.InRange(dialog.Scale, 0.1f, 0.9f);
        Tap("UI_MainCity/BtnMission");
        Assert.True(UIManager.IsOpen("UI_Mission"));
    }

    [Fact]
    public void A_closed_window_blocks_no_touches()
    {
        var window = new BlockingWindow();
        Assert.True(Pointer.IsBlocked);
        window.End();
        Assert.False(Pointer.IsBlocked);
    }

    [Fact]
    public void Waiting_for_no_time_means_the_next_frame()
    {
        var frames = 0;
        Loop.After(0, Again);
        void Again()
        {
            frames++;
            // Asking again from inside the callback must wait for the next frame. If a delay of
            // zero ran within the same frame, the first Frame would never end.
            Loop.After(0, Again);
        }
        Loop.Frame();
        Loop.Frame();
        Assert.Equal(2, frames);
    }

    sealed class BlockingWindow : UIWindow
    {
        /// <summary>
        /// Takes the block in its constructor, so the test can check that End gives it back without
        /// opening a real window.
        /// </summary>
        public BlockingWindow() => Block();
    }

    [Fact]
    public void A_window_that_fails_to_open_gives_touches_back()
    {
        UIManager.Open("UI_EquipList");
        Wait(1);
        Assert.NotEmpty(Loop.Errors);
        Assert.False(UIManager.IsOpen("UI_EquipList"));
        Assert.Equal("This door sticks. Please try it again later.", Text("UI_MessageBox/Content"));

        Tap("UI_MessageBox/BtnOK");
        Tap("UI_MainCity/BtnMission");
        Assert.True(UIManager.IsOpen("UI_Mission"));
    }

    /// Whatever a feature fetches then, by its own wish.
    [Fact]
    public void News_from_the_server_take_no_touch_away()
    {
        UI_Shop.Open();
        WaitFor("UI_Shop");
        // All 64 bits are set, so every kind of news arrives at once.
        SyncManager.Update(ulong.MaxValue);
        Assert.False(Pointer.IsBlocked);
    }

    [Fact]
    public void The_suits_and_the_album_are_two_books()
    {
        Tap("UI_MainCity/BtnNotice1");
        Tap("UI_Menu/Btn_Album");
        Wait(1);
        Assert.False(UIManager.IsOpen("UI_Collect"));
    }

    /// Who writes to us is asked for it.
    [Fact]
    public void Every_door_to_help_names_her_number()
    {
        UI_Menu.Open();
        WaitFor("UI_Menu");
        AssertNamed("UI_Menu/Btn_Consult");
        UIManager.Close("UI_Menu");
        UI_LoadingOptions.Open();
        WaitFor("UI_LoadingOptions");
        AssertNamed("UI_LoadingOptions/BtnService");

        void AssertNamed(string door)
        {
            Tap(door);
            WaitFor("UI_MessageBox");
            Assert.Contains(Player.Me.OpenId, Text("UI_MessageBox/Content"));
            Tap("UI_MessageBox/BtnCancel");
            Wait(0.5);
        }
    }
}

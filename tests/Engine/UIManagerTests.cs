/*
 * Drives the real window manager through a played game and checks what the player ends up seeing.
 * UIManager.Open and its kin only ask for a window; frames must run before it is there, so tests
 * alternate requests with WaitFor or Wait. WayBack holds the screens to return to, newest first,
 * each with its parameters, while popups lie on top and are not part of it. Some tests break a
 * window's template, slow down loads or refuse server calls, and the long random test mixes all of
 * these and mends them before it checks.
 */
namespace Hemline.Tests;

public class UIManagerTests : PlayedGame
{
    /// <summary>
    /// Finds the open window that carries the parameters of the newest entry of the way back.
    /// Single throws if there is none or more than one, so reading this also checks that the way
    /// back and the stage agree.
    /// </summary>
    static string Screen => UIManager.Windows.Single(window => window.UIName is not "UI_Scene" && UIManager.WayBack[0].Param == window.Param).UIName;

    void Open(string name)
    {
        UIManager.Open(name);
        WaitFor(name);
    }

    [Fact]
    public void The_way_back_can_pass_over_several_screens()
    {
        foreach (var name in new[] { "UI_Collect", "UI_Mission", "UI_SalonShop" }) Open(name);
        // The way back is now UI_SalonShop, UI_Mission, UI_Collect, UI_MainCity. Skipping two
        // passes over UI_Mission and UI_Collect.
        UIManager.Return(skipCount: 2);
        WaitFor("UI_MainCity");
        Assert.Equal(["UI_MainCity"], UIManager.WayBack.Select(screen => screen.UIName));
    }

    [Fact]
    public void Extra_parameters_of_a_return_never_replace_what_the_screen_wrote()
    {
        UI_Mission.Open("achievement");
        WaitFor("UI_Mission");
        Open("UI_Collect");
        // Zero skips nothing. "daily" must lose against the "achievement" that the screen was
        // opened with, while "more" is new and is added.
        UIManager.Return(0, new() { ["defaultPanel"] = "daily", ["more"] = 1 });
        WaitFor("UI_Mission");
        Assert.Equal(("achievement", 1), ((string)UIManager.WayBack[0].Param["defaultPanel"]!, (int)UIManager.WayBack[0].Param["more"]!));
    }

    [Fact]
    public void A_queue_goes_on_whenever_its_window_is_closed_or_cant_open()
    {
        BreakTemplate("UI_Collect");
        // Three of the six can't open: two have unknown names and UI_Collect has a broken
        // template. The failures stand first, next to each other and in between, so the queue must
        // move on from each kind without a tap.
        UIManager.OpenQueue([new("UI_NoSuchWindow", []), new("UI_Statute", []), new("UI_PrivacyOrdinance", []), new("UI_NoSuchWindow", []), new("UI_Collect", []), new("UI_Menu", [])]);
        foreach (var name in new[] { "UI_Statute", "UI_PrivacyOrdinance", "UI_Menu" })
        {
            WaitFor(name);
            // The next in the queue may not open before this one is closed.
            Assert.Single(UIManager.Windows, window => window.Layer == UILayer.Popup);
            UIManager.Close(name);
        }
    }

    [Fact]
    public void The_back_key_passes_over_what_only_lies_on_a_screen()
    {
        FittingRoomManager.Instance.DressFreely();
        WaitFor("UI_EquipList");
        // One press must leave both the list and the screen beneath it, not merely close the list.
        UIManager.Back();
        WaitFor("UI_MainCity");
        Assert.Equal("UI_MainCity", Screen);
    }

    [Fact]
    public void Only_a_tab_that_opens_makes_an_end_of_the_way_back()
    {
        Open("UI_SalonShop");
        Open("UI_Mission");
        // A tab that fails must leave the way back as it was, which is why Back still finds
        // UI_SalonShop. After a tab that opens, the earlier UI_SalonShop is forgotten, and the
        // last Back leads home.
        UIManager.OpenTab("UI_NoSuchScreen");
        Wait(0.5);
        Assert.Equal("This door opens a little later.", Text("UI_RollMessage/First/Text"));
        UIManager.Back();
        WaitFor("UI_SalonShop");

        UIManager.OpenTab("UI_Mission");
        WaitFor("UI_Mission");
        // A second tap on it changes nothing: what opens from here leads back here.
        UIManager.OpenTab("UI_Mission");
        Open("UI_SalonShop");
        UIManager.Back();
        WaitFor("UI_Mission");
        UIManager.Back();
        WaitFor("UI_MainCity");
    }

    /// A story can end with anything.
    [Theory]
    [InlineData("UI_NoSuchScreen", "UI_MainCity", false)]
    [InlineData("UI_Menu", "UI_MainCity", true)]
    [InlineData("UI_Mission", "UI_Mission", true)]
    public void The_last_screen_leaves_no_empty_stage(string next, string screen, bool isThere)
    {
        // The story is the only screen, and what follows comes from its callback. An unknown name
        // or a mere popup leaves the stage without a screen, so home must come up by itself;
        // UI_Mission fills it alone.
        UI_Story.Open(StoryType.None, StoryID: 12, closingCallback: () => UIManager.Open(next));
        WaitFor("UI_Story");
        UIManager.Close("UI_Story");
        WaitFor(screen);
        Wait(2);
        Assert.Equal((screen, isThere), (Screen, UIManager.IsOpen(next)));
    }

    [Fact]
    public void The_back_key_lets_nobody_in()
    {
        UIManager.CloseAll();
        UIManager.ClearCacheStack();
        // With an empty way back, Return would open home, as the random test relies on. Back must
        // not, or the key would lead past a login.
        UIManager.Back();
        Wait(1);
        Assert.False(UIManager.IsOpen("UI_MainCity"));
    }

    [Fact]
    public void A_screen_that_fails_leaves_the_player_where_she_was()
    {
        Open("UI_Mission");
        // An unknown name is noticed while UI_Mission still stands, so a passing message is
        // enough.
        UIManager.Open("UI_NoSuchScreen");
        Wait(0.5);
        Assert.Equal("UI_Mission", Screen);
        Assert.Equal("This door opens a little later.", Text("UI_RollMessage/First/Text"));

        // This one fails only when the screen before it has gone.
        BreakTemplate("UI_Collect");
        // Here UI_Mission has to be brought back after it has gone, and the player is told in a
        // box she must confirm.
        UIManager.Open("UI_Collect");
        Wait(3);
        Assert.Equal("UI_Mission", Screen);
        Tap("UI_MessageBox/BtnOK");
    }

    /// It opens, and fails in its own code.
    static void BreakTemplate(string window)
    {
        // Copies the templates into one flat folder, puts a well-formed file with an unknown
        // element in place of one, and loads them all from there. File.Copy doesn't overwrite, so
        // two sources may not share a file name. The break lasts until templates are loaded again.
        var folder = Scratch.Folder();
        foreach (var file in Directory.EnumerateFiles(GameStart.Sources, "*.xml", SearchOption.AllDirectories))
            if (Path.GetFileName(file) != "look.xml") File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        File.WriteAllText(Path.Combine(folder, window + ".xml"), "<window scene='Album'><nonsense/></window>");
        TemplateStore.Load(folder, Templates.Create, Templates.MakeWidget);
    }

    [Fact]
    public void Boxes_that_must_be_read_come_one_after_another()
    {
        // All three are asked for at once, before a frame has run. Each may appear only when the
        // one before it is answered.
        Task<bool>[] answers = [MessageBox.Show2("1", "first"), MessageBox.Show2("2", "second"), MessageBox.Show2("3", "third")];
        foreach (var text in new[] { "first", "second", "third" })
        {
            Wait(1);
            Assert.Equal(text, Text("UI_MessageBox/Content"));
            if (text == "second") UIManager.Back();
            else Tap("UI_MessageBox/BtnOK");
        }
        Wait(1);
        // The back key can't mean anything but what the one button says.
        Assert.All(answers, answer => Assert.True(answer.Result));
    }

    [Fact]
    public void A_window_with_nothing_to_show_closes_without_a_word()
    {
        // Once no items at all, once an item whose number leaves nothing to show. Neither may
        // leave a window or an error behind.
        foreach (var items in new TemplateIDNumber[][] { [], [new(templateid: 1_999_999, num: 1)] })
        {
            UI_ItemGet.Open(items);
            Wait(1);
            Assert.False(UIManager.IsOpen(nameof(UI_ItemGet)));
        }
        Assert.Empty(Loop.Errors);
    }

    [Fact]
    public void Toasts_come_every_two_seconds_and_none_twice()
    {
        // The first minute of a new player brings some of its own.
        Wait(20);
        // Looked at after 0.5, 3 and 7 seconds. At 3 the second place already says "b", so the
        // repeated "a" took no turn of its own.
        foreach (var text in new[] { "a", "a", "b", "a" }) MessageBox.ShowRoll(text);
        Wait(0.5);
        Assert.Equal((true, false), (Sees("UI_RollMessage/First"), Sees("UI_RollMessage/Second")));
        Wait(2.5);
        Assert.Equal(("b", false), (Text("UI_RollMessage/Second/Text"), Sees("UI_RollMessage/First")));
        Wait(4);
        Assert.Equal((false, false), (Sees("UI_RollMessage/First"), Sees("UI_RollMessage/Second")));
    }

    [Fact]
    public void The_spinner_shows_only_long_waits_and_lets_go_of_endless_ones()
    {
        // Given back after 0.1 seconds, this wait must not make the spinner appear afterwards
        // either.
        var quick = UI_APILoading.Wait();
        Wait(0.1);
        quick.Dispose();
        Wait(0.2);
        Assert.False(UIManager.IsOpen("UI_APILoading") || Pointer.IsBlocked);

        var endless = UI_APILoading.Wait();
        Wait(25);
        Assert.True(Sees("UI_APILoading/waitAnimation") && Pointer.IsBlocked);
        // A second wait begins and ends while the first is held. Its end may not free the pointer,
        // since the first still counts.
        using (UI_APILoading.Wait()) Wait(10);
        Assert.True(Pointer.IsBlocked);
        // By now the first wait has lasted 60 seconds and is dropped without being disposed.
        // Disposing it later must do no harm.
        Wait(25);
        Assert.False(UIManager.IsOpen("UI_APILoading") || Pointer.IsBlocked);
        endless.Dispose();
    }

    /// Whatever is opened, closed, interrupted, late or broken in whatever order, the player ends on one screen that takes touches.
    [Theory]
    [InlineData(1, 2000)]

    public void Two_thousand_random_steps_leave_nothing_behind(int seed, int steps)
    {
        string[] screens = ["UI_MainCity", "UI_Mission", "UI_Collect", "UI_SalonShop", "UI_Stage"];
        string[] popups = ["UI_Statute", "UI_PrivacyOrdinance", "UI_Menu", "UI_ChangePlayerName"];
        string[] calls = ["game/tick", "mission/get_dailymission", "mission/get_achievement", "user/setsystem"];
        // The seed fixes the order of steps, so a failure can be played again.
        var random = new Random(seed);
        // Weak references let windows be collected while they are still counted at the end.
        var seen = new List<WeakReference>();
        var broken = new HashSet<string>();
        string Any(string[] names) => names[random.Next(names.Length)];

        for (var step = 1; step <= steps; step++)
        {
            // Each bound is exclusive, so the share of a case is its distance from the bound
            // before: 30 in 100 open a screen, 15 a popup, and only 99 reaches the default.
            switch (random.Next(100))
            {
                case < 30: UIManager.Open(Any(screens)); break;
                case < 45: UIManager.Open(Any(popups)); break;
                case < 55: UIManager.Return(); break;
                case < 60: UIManager.Return(random.Next(4)); break;
                case < 70: UIManager.Back(); break;
                case < 78: UIManager.Close(Any(popups)); break;
                case < 82: UIManager.Close(Any(screens)); break;
                case < 85: FittingRoomManager.Instance.DressFreely(); break;
                case < 88: UIManager.OpenQueue([new(Any(popups), []), new(Any(popups), [])]); break;
                case < 90: UIManager.CloseAll(); break;
                case < 92: UIManager.ClearCacheStack(); break;
                case < 94: MessageBox.Show("a", "b"); break;
                case < 96: Loop.LoadSeconds = random.Next(90) * Loop.FrameSeconds; break;
                case < 97: KelbraService.SecondsOnTheWay = random.Next(3); break;
                case < 98: TestServer.Current.Faults.RefuseNext(Any(calls), ErrorCode.LimitReached); break;
                // Home is left out, because every check and every sign-in must be able to open it.
                case < 99: Break(Any(screens[1..])); break;
                default: Wait(1); break;
            }
            // Between 0 and 29 frames. With few or none, the next step interrupts a window that is
            // still opening or closing.
            for (var frames = random.Next(30); frames > 0; frames--)
            {
                Loop.Frame();
                foreach (var window in UIManager.Windows)
                    if (!seen.Exists(known => known.Target == window)) seen.Add(new(window));
            }
            if (step % 100 == 0) SignInAgain();
            // Begins anew with another server. At such a step the sign-in comes before it and the
            // check after it.
            if (step % 500 == 0) PlayedGame.StartAtHome(TestServer.Start().Answer, stepped: true, "en");
            if (step % 50 == 0) Check(step);
        }

        // The first collection finds objects with finalizers, which must run before the second can
        // free them.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        var left = seen.Count(window => window.IsAlive);
        // Windows still open are rightly alive, and three more are allowed for.
        Assert.True(left <= UIManager.Windows.Count + 3, $"{left} of {seen.Count} windows are still in memory");

        // Goes to the login before mending, so loads and answers that are still late arrive when
        // their session is already over.
        void SignInAgain()
        {
            GameManager.GotoLogin();
            Mend();
            WaitFor("UI_Login2");
            // A box left from before would cover the start button.
            if (UIManager.IsOpen("UI_MessageBox")) Tap("UI_MessageBox/BtnOK");
            Tap("UI_Login2/StartButton");
            WaitFor("UI_MainCity");
        }

        // The name is kept even after the template is mended, because Check accepts only errors
        // that mention a window broken at some time.
        void Break(string window)
        {
            broken.Add(window);
            BreakTemplate(window);
        }

        // Loads are quick again, and all that was late has arrived.
        void Mend()
        {
            (Loop.LoadSeconds, KelbraService.SecondsOnTheWay) = (2 * Loop.FrameSeconds, 0);
            // Undoes BreakTemplate by loading the real templates again.
            GameStart.ReadTemplates();
            Wait(10);
        }

        void Check(int step)
        {
            Mend();
            Assert.False(Pointer.IsBlocked, $"step {step}: no touch gets through");
            Assert.False(UIManager.IsOpen("UI_Loading"), $"step {step}: the curtain is down");
            for (var press = 0; press < 5; press++)
            {
                // Everything can be left with the back key; home asks whether to quit.
                UIManager.Back();
                Wait(3);
            }
            // Empties the stage but keeps the way back, which WalkBack needs. Only afterwards is
            // that cleared too, and then Return must lead home with nothing behind it.
            UIManager.CloseAll();
            WalkBack(step);
            UIManager.CloseAll();
            UIManager.ClearCacheStack();
            UIManager.Return();
            WaitFor("UI_MainCity");
            Assert.Equal(["UI_MainCity"], UIManager.WayBack.Select(screen => screen.UIName));
            Assert.All(Loop.Errors, error => Assert.Contains(broken, name => $"{error}".Contains(name)));
            // Each check thus judges only the errors since the one before.
            Loop.Errors.Clear();
        }

        // Each return opens the screen that the way back names, with its own parameters.
        void WalkBack(int step)
        {
            // Nothing is open after CloseAll, so the first Return brings back the newest entry
            // itself rather than the one behind it.
            foreach (var screen in UIManager.WayBack.Take(4))
            {
                UIManager.Return();
                WaitFor(screen.UIName);
                Assert.True(UIManager.WayBack[0].Param == screen.Param, $"step {step}: {screen.UIName} came back as another");
            }
        }
    }

    [Fact]
    public void A_window_that_has_been_open_before_opens_at_once()
    {
        Open("UI_Mission");
        // Other programs may keep it waiting; what it works itself is counted. Now and then it also tidies its memory.
        Assert.InRange(Enumerable.Range(0, 5).Min(_ => OpenAgain()), 0, 25);

        // Goes home first, so that UI_Mission is really opened again. Counts the processor time of
        // the whole process from the request until the window has its root; the smallest of five
        // rounds must stay within 25 milliseconds.
        double OpenAgain()
        {
            Open("UI_MainCity");
            var before = Environment.CpuUsage.TotalTime;
            UIManager.Open("UI_Mission");
            while (UIManager.GetUI<UI_Mission>() is not { Root: not null }) Loop.Frame();
            return (Environment.CpuUsage.TotalTime - before).TotalMilliseconds;
        }
    }

    [Fact]
    public void Whoever_waits_for_the_rewards_waits_for_the_last_of_them()
    {
        UI_ItemGet.Open([new(ItemID.Gold, 1)]);
        WaitFor("UI_ItemGet");
        // Asked for while the first window is open, so it has to wait its turn. The task taken
        // next may not complete in the gap between the two: after the first tap "×2" is shown and
        // the task is still pending.
        UI_ItemGet.Open([new(ItemID.Gold, 2)]);
        var closed = UIManager.Closed("UI_ItemGet");
        Tap("UI_ItemGet/BtnCloseWindow");
        Wait(1);
        Assert.Equal(("×2", false), (Text("UI_ItemGet/CountText"), closed.IsCompleted));
        Tap("UI_ItemGet/BtnCloseWindow");
        Finish(closed);
    }
}

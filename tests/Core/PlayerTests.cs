/*
 * Plays the game against a test server and checks what the player has and sees after calls,
 * heartbeats and lost answers. Things change either through calls of the game, which Run and Grant
 * wrap, or on the server alone with TestServer.Do, of which the game learns by a heartbeat. Time
 * passes as Wait or Loop.Frame turns the loop, so the length and order of the waits decide what a
 * check finds. The numbers build on a player who starts with 3 tins, 128450 gold and level 8.
 */
using System.Text.Json;
using Hemline.GameServer;

namespace Hemline.Tests;

public class PlayerTests : PlayedGame
{
    const int Tin = 202001, Garden = 202103;

    [Fact]
    public void What_the_server_grants_is_there_within_a_heartbeat()
    {
        Grant(ItemID.Gold, 5_000);
        Grant(Tin, 2);
        Wait(3.5);
        // One heartbeat at least falls within 3.5 seconds: 128450 + 5000 gold, 3 + 2 tins.
        Assert.Equal((133_450, 5), (Player.Me.Gold, ItemManager.Instance.GetItem(Tin)!.Num));
    }

    [Fact]
    public void What_has_run_out_is_counted_no_longer()
    {
        // Both grants end 10 seconds from now. After 3.5 they still count, 3 + 5 = 8 tins; after
        // 13.5 only the 3 without an end are left.
        var end = (ulong)Clock.Now + 10;
        TestServer.Do(player => player.Grant(Tin, 5, end));
        TestServer.Do(player => player.Grant(Garden, 1, end));
        Wait(3.5);
        Assert.Equal((8, true), (Player.Me.GetMoneyValue(Tin), ItemManager.Instance.HaveItem(Garden)));
        Wait(10);
        Assert.Equal((3, false), (Player.Me.GetMoneyValue(Tin), ItemManager.Instance.HaveItem(Garden)));
    }

    /// The computer has slept, and the game's clock with it.
    [Fact]
    public void A_call_with_a_stale_clock_is_made_again_once_that_is_right()
    {
        // The server's clock runs ahead by 400 seconds, so the first call bears a time that is too
        // old. Its repetition has to use one tin, 3 - 1 = 2, and show the player no message.
        TestServer.Current.Clock.Skip(400);
        var tin = ItemManager.Instance.GetItem(Tin)!;
        Finish(Server.User.useitem([tin.Guid, 1]));
        Assert.Equal(2, tin.Num);
        Assert.False(UIManager.IsOpen("UI_MessageBox"));
    }

    [Fact]
    public void Two_equal_calls_of_one_moment_are_two()
    {
        var tin = ItemManager.Instance.GetItem(Tin)!;
        // Both say the same and are sent before either is answered. Taken for one call and its
        // repetition, they would leave 2 tins instead of 1.
        var calls = Task.WhenAll(Server.User.useitem([tin.Guid, 1]), Server.User.useitem([tin.Guid, 1]));
        Finish(calls);
        Assert.Equal(1, tin.Num);
    }

    [Fact]
    public void The_heart_beats_every_three_seconds_while_somebody_looks()
    {
        // Gives the seconds until the answer now awaited has come. The task is taken before the
        // loop, as NextAnswer may be another one after a beat. The loop stops after 10 seconds, so
        // a result of 10 says that nothing came sooner.
        double NextBeat()
        {
            var (start, answer) = (Clock.Time, TickManager.Instance.NextAnswer);
            while (!answer.IsCompleted && Clock.Time < start + 10) Loop.Frame();
            return Clock.Time - start;
        }
        // Called only for its effect: the next measurement then starts right at a beat and not
        // between two.
        NextBeat();
        Assert.Equal(3, NextBeat(), 0.1);
        Loop.HasFocus = false;
        Assert.Equal(10, NextBeat(), 0.1);
        Loop.HasFocus = true;
        Assert.InRange(NextBeat(), 0, 1);
    }

    [Fact]
    public void A_line_that_is_down_is_told_once_and_again_to_who_asks()
    {
        bool IsTold() => Sees("UI_RollMessage/First") || Sees("UI_RollMessage/Second");
        // The first minute of a new player brings toasts of its own.
        Wait(20);
        Run(() => Server.Developer.drop(answers: 1_000));
        Wait(4);
        Assert.True(IsTold());
        Wait(6);
        // Looks at each frame, since a toast could come and go between two single checks.
        for (var end = Clock.Time + 15; Clock.Time < end; Loop.Frame()) Assert.False(IsTold());
        _ = Server.User.getnotice();
        Wait(1);
        Assert.True(IsTold());
    }

    [Fact]
    public void Until_the_server_says_the_time_it_is_the_devices_own()
    {
        var before = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        Loop.Start(stepped: false);
        Assert.InRange(Clock.Now, before, DateTimeOffset.UtcNow.ToUnixTimeSeconds());
    }

    [Fact]
    public void What_is_used_up_leaves_the_bag_once_even_if_the_answer_is_lost()
    {
        var tin = ItemManager.Instance.GetItem(Tin)!;
        Run(() => Server.Developer.drop(answers: 1));
        // The first answer is lost and the call repeated within Run's half second. The server has
        // to recognise the repetition, or only 1 tin would be left.
        Run(() => Server.User.useitem([tin.Guid, 1]));
        Assert.Equal(2, tin.Num);

        Run(() => Server.User.useitem([tin.Guid, 2]));
        Assert.Equal(0, tin.Num);
        Assert.False(ItemManager.Instance.HaveItem(Tin));
        Assert.DoesNotContain(tin, ItemManager.Instance.GetPreViewItems());
    }

    /// Six answers are lost: the game gives up, but the server has opened the tin.
    [Fact]
    public void What_no_answer_told_comes_with_the_next_heartbeat()
    {
        var tin = ItemManager.Instance.GetItem(Tin)!;
        Run(() => Server.Developer.drop(answers: 6));
        var question = Server.User.useitem([tin.Guid, 1]);
        Wait(0.5);
        Assert.True(question.IsCanceled);
        Assert.Equal(3, tin.Num);
        Wait(3);
        // The heartbeat brings both sides of what the server did: one tin less, and the 500 gold
        // that was in it, 128450 + 500.
        Assert.Equal((2, 128_950), (tin.Num, Player.Me.Gold));
    }

    [Fact]
    public void What_a_lost_heartbeat_told_comes_with_the_next_and_only_then()
    {
        var told = 0;
        _ = new Ear(SyncManager.On(SyncFlag.Gift), () => told++);
        Run(() => Server.Developer.drop(answers: 1));
        TestServer.Do(player =>
        {
            player.Grant(ItemID.Gold, 5_000);
            player.Notify(SyncFlag.Gift);
        });
        // Together with the 0.5 seconds of Run this holds one beat, whose answer is the lost one.
        // The beat after it has to bring the gold and the flag again, and later ones mustn't
        // repeat the flag.
        Wait(3);
        Assert.Equal((0, 128_450), (told, Player.Me.Gold));
        Wait(3);
        Assert.Equal((1, 133_450), (told, Player.Me.Gold));
        Wait(6);
        Assert.Equal(1, told);
    }

    /// Features choose their bits apart from each other.
    [Fact]
    public void Every_flag_has_a_bit_of_its_own()
    {
        ulong[] flags = [.. typeof(SyncFlag).GetFields().Select(flag => (ulong)flag.GetRawConstantValue()!)];
        // IsPow2 is false for 0 too, so a flag without a bit fails just as one with two does.
        Assert.All(flags, flag => Assert.True(ulong.IsPow2(flag)));
        Assert.Distinct(flags);
    }

    [Fact]
    public void A_day_begins_anew_once()
    {
        var days = 0;
        _ = new Ear(SyncManager.On(SyncFlag.DailyReset), () => days++);
        Run(() => Server.Developer.clock(86_400));
        Wait(12);
        Assert.Equal(1, days);
    }

    [Fact]
    public void Two_levels_are_celebrated_one_after_the_other()
    {
        // This lifts her from level 8 to 10 at once. The window for 10 has to be there as soon as
        // the one for 9 is closed, without another wait.
        Grant(ItemID.Exp, 400);
        WaitFor("UI_LevelUp");
        Assert.Equal("9", Text("UI_LevelUp/NewLevel"));
        Tap("UI_LevelUp/BtnOK");
        Assert.Equal("10", Text("UI_LevelUp/NewLevel"));
        Tap("UI_LevelUp/BtnOK");
        Assert.False(UIManager.IsOpen("UI_LevelUp"));
        Assert.Equal(10, Player.Me.Level);
    }

    /// If its window comes with a later game, that is when.
    [Fact]
    public void A_stage_opens_its_system_and_the_player_hears_of_it_once_there_is_something_to_see()
    {
        const string Dolls = "26";
        TestServer.Do(player => player.Get<Stages>().Grades[1020105] = 1);
        // For as long as this runs, all systems open the same window. The game has none of this
        // name, so the system stays locked and no toast comes.
        TableManager.Instance.With([SystemsWith("UI_Nowhere")], () =>
        {
            SystemUnlockManager.Instance.CheckSystemUnlock(1020105);
            Wait(1);
            SystemUnlockManager.Instance.CheckNewUnlockSystem(SystemUnlockCheckType.MainCity);
            Wait(1);
            Assert.False(SystemUnlockManager.Instance.IsSystemUnlock(Dolls) || Sees("UI_RollMessage/First"));
        });

        TableManager.Instance.With([SystemsWith(nameof(UI_Mission))], () =>
        {
            // The stage that was checked above is enough, now that the window exists. The next
            // check announces the system and moves it from NewUnlocked to Unlocked.
            Assert.Equal(SystemStatus.NewUnlocked, SystemUnlockManager.Instance.GetSystemStatus(Dolls));
            SystemUnlockManager.Instance.CheckNewUnlockSystem(SystemUnlockCheckType.MainCity);
            Wait(1);
            Assert.Equal((SystemStatus.Unlocked, true), (SystemUnlockManager.Instance.GetSystemStatus(Dolls), Sees("UI_RollMessage/First")));
        });

        static SystemTemplate SystemsWith(string window)
        {
            var systems = new SystemTemplate();
            foreach (var system in SystemTemplate.All) systems.Add(system with { Window = window });
            return systems;
        }
    }

    [Fact]
    public void An_answer_that_comes_after_the_sign_out_reaches_nobody()
    {
        var question = Server.User.useitem([Tin, 1]);
        KelbraService.Instance.SignOut();
        Wait(1);
        Assert.True(question.IsCanceled);
        Assert.Equal(3, ItemManager.Instance.GetItem(Tin)!.Num);
    }

    [Fact]
    public void A_reply_may_lack_what_it_has_and_have_what_it_lacks()
    {
        var answer = Answers.Read<LoginResponseData_Player>("""{"status":0,"data":{"gold":7,"moonlight":[1],"items":null}}""");
        Assert.Equal((7, "", 0), (answer.Data.gold, answer.Data.nickname, answer.Data.items.Length));
        Assert.Empty(Answers.Read<AttachMentList_Data>("""{"data":{}}""").Data.items);
        Assert.Equal("Soup", Answers.Read<Reply>("""{"status":999,"data":{"stoptip":"Soup"}}""").StopTip);
    }

    /// Whoever asked hears that the line is down, and doesn't wait for ever.
    [Theory]
    [InlineData("<html>Please pay for this hotel's network</html>")]
    [InlineData("[]")]
    [InlineData("""{"status":0}""")]
    [InlineData("")]
    public void What_is_no_answer_counts_as_none(string text) => Assert.ThrowsAny<JsonException>(() => Answers.Read<Reply>(text));

    [Theory]
    [InlineData("", "", 0, null, true)]
    [InlineData("2,Item.202105.Way", "1800000000,1900000000", 2, "Item.202105.Way", true)]
    [InlineData("moon,Why", "100,200", 0, "Why", false)]
    [InlineData("1", ",100,,9900000000,", 1, null, true)]
    [InlineData("1", "100", 1, null, false)]
    public void A_background_says_how_and_when_it_can_be_had(string how, string when, int type, string? info, bool isInTime)
    {
        // The first part of how is the type, 0 if it is no number, and the second the info. Empty
        // parts of when are skipped, so ",100,,9900000000," runs from 100 to 9900000000. An empty
        // text sets no limit, but a lone 100 is out of time.
        var item = new BackgroundImageItem(ItemTemplate.Row(Garden) with { ExtParam2 = how, ExtParam3 = when });
        Assert.Equal(((BGUnLockType)type, info, isInTime), (item.UnLockType, item.UnLockInfo, item.IsInValidTime));
    }

    [Fact]
    public void An_event_reaches_a_hundred_listeners_without_taking_memory()
    {
        var (happened, count) = (new Event<int>("tests"), 0);
        var listener = new Crowd(happened, () => count++);
        // This round stays outside the measurement, which is to see no first-time costs. The 600
        // are 6 rounds of 100 listeners: this one and five that TakenBy makes.
        happened.Fire(1);
        Assert.Equal(0, Bytes.TakenBy(() => happened.Fire(1)));
        Assert.Equal(600, count);
        listener.End();
        happened.Fire(1);
        Assert.Equal(600, count);
    }

    sealed class Ear : Scope
    {
        public Ear(Event what, Action code) => Listen(what, code);
    }

    sealed class Crowd : Scope
    {
        public Crowd(Event<int> what, Action code)
        {
            for (var i = 0; i < 100; i++) Listen(what, _ => code());
        }
    }

    void Grant(int item, int num) => Run(() => Server.Developer.additem(item, num));

    /// <summary>
    /// The question must succeed within half a second of game time, or the test fails here. Calls
    /// that are expected to be cancelled are therefore started without it.
    /// </summary>
    void Run(Func<Task> question)
    {
        var answer = question();
        Wait(0.5);
        Assert.True(answer.IsCompletedSuccessfully);
    }
}

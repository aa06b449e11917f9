/*
 * Plays arena duels through the real windows and compares what they show with the fight's result,
 * the bag and the count of fights left. GoToRival leads from the hall to the match window, and
 * Dress goes on from there to a chosen suit, so a test begins at whichever of the two it needs.
 * Balances are read before the tap that changes them. PlaceOf alone is tested without a window.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class ArenaTests : PlayedGame
{
    static PVPManager Arena => PVPManager.Instance;

    void GoToRival()
    {
        UI_PVP_TopicInfo.Open();
        WaitFor("UI_PVP_TopicInfo");
        Wait(1);
        Tap("UI_PVP_TopicInfo/BtnMatch");
        WaitFor("UI_PVP_Match");
        Wait(4);
    }

    /// <summary>
    /// Picks the first saved suit, so the player must have one. No fight is begun yet: callers can
    /// still note balances and music before BtnStartPVP.
    /// </summary>
    void Dress()
    {
        GoToRival();
        Tap("UI_PVP_Match/BtnStartFight");
        WaitFor("UI_EquipList");
        Tap("UI_PVP_ChangeEquip/BtnSuit");
        WaitFor("UI_EquipSuitList");
        Tap("UI_EquipSuitList/SuitList[0]");
        Wait(1);
    }

    [Fact]
    public void What_is_watched_ends_as_the_server_has_judged_and_pays_once()
    {
        Dress();
        var scales = ItemManager.Instance.GetItemNum(PVPManager.Points);
        Tap("UI_PVP_ChangeEquip/BtnStartPVP");
        WaitFor("UI_PVP_Fight");
        // The reference is kept for Repeat, which reads this result again after the window has
        // been left and the game restarted.
        var fight = UIManager.GetUI<UI_PVP_Fight>()!;
        Wait(45);
        Assert.Equal($"{fight.result.user_score:N0}", Text("UI_PVP_Fight/LeftPlayerTotalScoreText"));
        Assert.Equal($"{fight.result.enemy_score:N0}", Text("UI_PVP_Fight/RightPlayerTotalScoreText"));
        // Single also demands that the fight pays exactly one kind of item.
        Assert.Equal(scales + fight.result.items.Single().num, ItemManager.Instance.GetItemNum(PVPManager.Points));
        Assert.Equal(Arena.BattleLimit - 1, Arena.AvailableBattleNum);

        // The next time she needn't dress, nor watch.
        Tap("UI_PVP_Fight/BtnNext");
        WaitFor("UI_PVP_Match");
        Repeat();

        // Nor does the game remember more of it than the server.
        Restart();
        GoToRival();
        Repeat();

        // Needs the match window open. Only her own total is compared, so the test doesn't depend
        // on who the rival is.
        void Repeat()
        {
            Wait(4);
            Tap("UI_PVP_Match/BtnQuickComplete");
            WaitFor("UI_PVP_Fight");
            Wait(1.5);
            Assert.True(Sees("UI_PVP_Fight/FightEnd"));
            Assert.Equal($"{fight.result.user_score:N0}", Text("UI_PVP_Fight/LeftPlayerTotalScoreText"));
        }
    }

    [Fact]
    public void After_a_duel_the_music_from_before_comes_back()
    {
        Dress();
        var before = AudioManager.Instance.CurrentMusicPath;
        Tap("UI_PVP_ChangeEquip/BtnStartPVP");
        WaitFor("UI_PVP_Fight");
        Wait(2);
        Assert.Contains("sound/music/arena", AudioManager.Instance.Playing);
        Tap("UI_PVP_Fight/BtnSkip");
        // She leaves while the music still waits for the jingle.
        while (!Sees("UI_PVP_Fight/FightEnd")) Wait(0.1);
        Wait(0.5);
        Key("Escape");
        WaitFor("UI_PVP_TopicInfo");
        Wait(10);
        // The whole list must equal the one old path, so neither the arena's music nor a jingle
        // may still be playing.
        Assert.Equal([before], AudioManager.Instance.Playing);
    }

    [Fact]
    public void Impatient_fingers_use_one_fight_and_see_one_result()
    {
        Dress();
        // Taken once and pressed by coordinates, so that no lookup of the button can fail while
        // the windows change.
        var start = Find("UI_PVP_ChangeEquip/BtnStartPVP").PlaceOnScreen;
        for (var frame = 0; !UIManager.IsOpen("UI_PVP_Fight") && frame < 300; frame++)
        {
            Pointer.Press(start.MidX, start.MidY);
            Pointer.Release();
            Loop.Frame();
        }
        WaitFor("UI_PVP_Fight");
        Wait(2);
        for (var times = 0; times < 20; times++)
        {
            // Escape stops once the end is seen, since there it would leave the window.
            if (!Sees("UI_PVP_Fight/FightEnd")) Key("Escape");
            Wait(0.1);
        }
        Wait(3);
        Assert.True(Sees("UI_PVP_Fight/FightEnd"));
        Assert.Equal(Arena.BattleLimit - 1, Arena.AvailableBattleNum);
    }

    [Fact]
    public void Whoever_has_no_fight_left_buys_one_for_the_price_that_is_shown()
    {
        TestServer.Do(player => player.Limit("arena fight", 5, Every.Day, 5));
        GoToRival();
        // The price is read first because buying changes it.
        var (diamonds, price) = (Player.Me.Diamond, Arena.CurrentCost);
        Tap("UI_PVP_Match/BtnStartFight");
        WaitFor("UI_DiamondBuyHint");
        Tap("UI_DiamondBuyHint/BtnOK");
        Wait(1);
        Assert.Equal((diamonds - price, 1), (Player.Me.Diamond, Arena.AvailableBattleNum));
        Assert.NotEqual(price, Arena.CurrentCost);
        Tap("UI_PVP_Match/BtnStartFight");
        WaitFor("UI_PVP_ChangeEquip");
    }

    /// Whatever the server says, she isn't left on the steps.
    [Theory]
    [InlineData(ErrorCode.NotOpen)]
    [InlineData(ErrorCode.NoAnswer)]
    public void If_nobody_comes_she_is_back_in_the_hall(int refusal)
    {
        UI_PVP_TopicInfo.Open();
        WaitFor("UI_PVP_TopicInfo");
        Wait(1);
        // Set after the hall has opened, so that it meets the call made by BtnMatch.
        TestServer.Current.Faults.RefuseNext("pvp/match", refusal);
        Tap("UI_PVP_TopicInfo/BtnMatch");
        Wait(3);
        if (UIManager.IsOpen("UI_MessageBox")) Key("Escape");
        WaitFor("UI_PVP_TopicInfo");
    }

    /// <summary>
    /// Up to 1000 the place itself is told, beyond that a percentage kept between 1 and 99: 1500 of
    /// 1500 would be 100 and becomes 99%, 1001 of 1,000,000 is about 0.1 and becomes 1%.
    /// </summary>
    [Theory]
    [InlineData(0, 2000, "Not yet")]
    [InlineData(1000, 2000, "No. 1000")]
    [InlineData(1001, 2000, "50%")]
    [InlineData(1500, 1500, "99%")]
    [InlineData(1001, 1_000_000, "1%")]
    public void Far_down_a_place_is_a_share_of_all(int place, int of, string told) => Assert.Equal(told, UI_PVP_TopicInfo.PlaceOf(place, of));
}

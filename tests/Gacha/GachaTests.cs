/*
 * Plays the draw screens as a player does: the tests open a lobby, calendar or draw window, tap
 * controls by their path, let game time run, then compare texts, open windows and the diamond
 * balance with what should have happened. The balance is read before a draw is tapped and compared
 * once its window or its absence is certain. Lost answers, a skipped clock or a changed account
 * are set up through TestServer in between, while the client goes on running. Two tests pass the
 * screens by and build a GachaDraw directly, to see which suits it reports.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class GachaTests : PlayedGame
{
    /// <summary>
    /// The tests lean on two things in this pool: its ten-draw is free at the start, and its single
    /// draw asks for confirmation and costs 60.
    /// </summary>
    const int SecondBottom = 3;

    /// The opening depends on the day, so the pool is asked for by its number.
    void OpenLobby(int pool)
    {
        UI_Gacha.Open(GachaID: pool);
        WaitFor("UI_Gacha");
        // WaitFor returns as soon as the window is there; the half second lets it settle before a
        // caller taps or reads.
        Wait(0.5);
    }

    [Fact]
    public void Whoever_comes_for_nothing_else_stands_before_what_is_free()
    {
        // The lobby is first left at a pool with nothing free. If the second opening merely went
        // back to the last pool, the test would fail.
        OpenLobby(GachaManager.Instance.GetGachaData().First(pool => !pool.IsAnyFree).GachaID);
        UIManager.GoHome();
        WaitFor("UI_MainCity");
        UI_Gacha.Open();
        WaitFor("UI_Gacha");
        Wait(0.5);
        // Either button may carry the free draw, so both are read and one is enough.
        Assert.Contains(Texts.UI_GachaItemList.Free, (string[])[Text("UI_Gacha/OneDraw/CostNum"), Text("UI_Gacha/TenDraw/CostNum")]);
    }

    [Fact]
    public void Ten_are_shown_one_by_one_and_the_next_ten_at_once()
    {
        OpenLobby(SecondBottom);
        Assert.Equal(Texts.UI_GachaItemList.Free, Text("UI_Gacha/TenDraw/CostNum"));
        // Taken before the free ten, so the same number serves twice: unchanged after the first
        // ten, 600 less after the second.
        var before = Player.Me.Diamond;
        Tap("UI_Gacha/TenDraw/Btn");
        WaitFor("UI_GachaTenDraw");
        // Cards and windows for new things come in an order that depends on the draw, so each
        // second whatever is in front is tapped away. Sixty rounds are the limit, so a show that
        // hangs ends the loop instead of holding up the run.
        for (var taps = 0; taps < 60 && !Sees("UI_GachaTenDraw/End/CancelBtn"); taps++)
        {
            Wait(1);
            if (Sees("UI_ItemGet/BtnCloseWindow")) Tap("UI_ItemGet/BtnCloseWindow");
            else if (Sees("UI_GachaTenDraw/CloseMask")) Tap("UI_GachaTenDraw/CloseMask");
        }
        Assert.Equal(before, Player.Me.Diamond);

        Wait(0.5);
        // The flag has to be set before the retry: it is what sends the second ten straight to
        // UI_GachaTenSkipToResult.
        Tap("UI_GachaTenDraw/End/GachaSkipFlagBtn");
        Tap("UI_GachaTenDraw/End/RetryBtn");
        // The free ten is spent, so this one has to be confirmed and paid for.
        Tap("UI_DiamondBuyHint/BtnOK");
        WaitFor("UI_GachaTenSkipToResult");
        Assert.False(UIManager.IsOpen("UI_GachaTenDraw"));
        // Ten draws at 60 each make 600, and the free ten before them has added nothing.
        Assert.Equal(before - 600, Player.Me.Diamond);

        Wait(0.5);
        // UI_ItemGet comes a little after the result. Back is pressed in that gap, and the tap on
        // BtnCloseWindow below shows that the window came all the same.
        Assert.False(UIManager.IsOpen("UI_ItemGet"));
        // A key that is pressed too soon loses nothing.
        UIManager.Back();
        Wait(1.5);
        Tap("UI_ItemGet/BtnCloseWindow");
        Wait(0.5);
        Tap("UI_GachaTenSkipToResult/End/CancelBtn");
        Wait(1);
        // The flag outlives the result window: a new ten from the lobby skips the single cards
        // too.
        Tap("UI_Gacha/TenDraw/Btn");
        Tap("UI_DiamondBuyHint/BtnOK");
        WaitFor("UI_GachaTenSkipToResult");
    }

    /// Behind the last free draw comes a calendar.
    [Fact]
    public void A_new_piece_waits_while_she_shares_it()
    {
        // Opened with sample content, so no pool, price or free draw plays a part here.
        UI_GachaTenDraw.Open(UI_GachaTenDraw.Sample, isChosen: true);
        WaitFor("UI_GachaTenDraw");
        // Looks every tenth of a second for at most ten seconds. The name is read only afterwards,
        // when the card can be tapped away and is therefore fully shown.
        for (var looks = 0; looks < 100 && !Sees("UI_GachaTenDraw/CloseMask"); looks++) Wait(0.1);
        var name = Text("UI_GachaTenDraw/NameText");
        Tap("UI_GachaTenDraw/ShareBtn");
        WaitFor("UI_Share");
        // Long enough for the show to move on to another card if sharing did not hold it.
        Wait(10);
        Assert.Equal(name, Text("UI_GachaTenDraw/NameText"));
        Assert.DoesNotContain(["ShareBtn", "SkipBtn", "Tap"], button => Sees($"UI_GachaTenDraw/{button}"));

        Tap("UI_Share/BtnBack");
        // Nobody taps during this minute, so the show has to go on by itself once the share window
        // is closed.
        Wait(60);
        // It may have reached its end, or stopped at the window for things received; both prove
        // that it went on.
        Assert.True(Sees("UI_GachaTenDraw/End/ShareBtn2") || UIManager.IsOpen("UI_ItemGet"));
    }

    [Fact]
    public void What_lights_the_door_of_the_Trunk_lights_the_way_to_its_page()
    {
        var pools = GachaManager.Instance.GetGachaData();
        // Finds the first pool whose calendar can be claimed. It must not be the very first pool,
        // because its left neighbour is opened below.
        var calendar = Array.FindIndex(pools, BoxSignInManager.Instance.CanClaim);
        // With nothing free from the calendar onwards, a free draw further right can't be what
        // lights the arrow.
        Assert.DoesNotContain(pools[calendar..], pool => pool.IsAnyFree);
        OpenLobby(pools[calendar - 1].GachaID);
        Assert.True(IsWayLit());
        Tap("UI_Gacha/RightArrowBtn");
        Wait(1);
        // On the calendar's own page the claim no longer lies to the right, so the arrow goes
        // dark.
        Assert.False(IsWayLit());

        // The light is the arrow button's first child, so the order of its children matters here.
        bool IsWayLit() => Find("UI_Gacha/RightArrowBtn").Children[0].IsSeen;
    }

    [Fact]
    public void A_calendar_that_stays_open_past_midnight_hands_out_the_next_day()
    {
        // Single throws unless exactly one running pool has sign-in rewards, so the test needs one
        // calendar and no more.
        var opening = GachaManager.Instance.GetGachaData().Single(pool => pool.Opening.BoxGachaSignInReward.Length > 0 && !pool.IsOver).Opening.ActivityID;
        UI_BoxGachaSignIn.Open(opening);
        WaitFor("UI_BoxGachaSignIn");
        Tap("UI_BoxGachaSignIn/GetBtn");
        WaitFor("UI_ItemGet");
        Wait(1);
        Tap("UI_ItemGet/BtnCloseWindow");
        Wait(0.5);
        Assert.True(Sees("UI_BoxGachaSignIn/CloseBtn"));
        // One day in seconds. The window isn't opened anew: within the next 15 seconds it has to
        // notice the new day by itself, or the second tap on GetBtn brings no reward.
        TestServer.Current.Clock.Skip(86_400);
        Wait(15);
        Tap("UI_BoxGachaSignIn/GetBtn");
        WaitFor("UI_ItemGet");
    }

    /// At any moment, and then the piece is there.
    [Theory]
    [InlineData(0.1)]
    [InlineData(1.5)]
    [InlineData(3)]
    public void Skipping_never_hides_what_came(double after)
    {
        OpenLobby(SecondBottom);
        Tap("UI_Gacha/OneDraw/Btn");
        Tap("UI_DiamondBuyHint/BtnOK");
        WaitFor("UI_GachaOneDraw");
        // The three cases reach the reveal just after its start, in its course and late.
        Wait(after);
        // By the later moments the button may be gone, and then there is nothing left to skip.
        if (Sees("UI_GachaOneDraw/SkipBtn")) Tap("UI_GachaOneDraw/SkipBtn");
        Wait(0.8);
        // A single draw holds one item, so the first is the whole result. The name on the screen
        // and the player's belongings are both held against it.
        var drawn = UIManager.GetUI<UI_GachaOneDraw>()!.draw.Items[0];
        Assert.Equal(drawn.item.Name, Text("UI_GachaOneDraw/NameText"));
        Assert.True(ItemManager.Instance.HaveItem(drawn.item.TemplateID));

        // A window for things received may lie over the card and has to be closed first. After
        // five rounds the loop gives up, and the last assertion tells whether she is back in the
        // lobby.
        for (var taps = 0; taps < 5 && UIManager.IsOpen("UI_GachaOneDraw"); taps++)
        {
            if (Sees("UI_ItemGet/BtnCloseWindow")) Tap("UI_ItemGet/BtnCloseWindow");
            else Tap("UI_GachaOneDraw/CloseMask");
            Wait(0.8);
        }
        Assert.Equal("UI_Gacha", UIManager.WayBack[0].UIName);
    }

    /// The line was down for too long. She draws again, and sees what the first draw has brought.
    [Fact]
    public void A_draw_that_was_never_shown_is_shown_and_not_paid_for_again()
    {
        OpenLobby(SecondBottom);
        var before = Player.Me.Diamond;
        // Six lost answers are more than the client makes up for in the four seconds below: the
        // draw is paid for, but nothing is shown.
        TestServer.Current.Faults.LoseNextAnswers(6);
        Tap("UI_Gacha/OneDraw/Btn");
        Tap("UI_DiamondBuyHint/BtnOK");
        Wait(4);
        // Compared as a pair, so a failure shows both the window and the balance.
        Assert.Equal((false, before - 60), (UIManager.IsOpen("UI_GachaOneDraw"), Player.Me.Diamond));

        Tap("UI_Gacha/OneDraw/Btn");
        Tap("UI_DiamondBuyHint/BtnOK");
        WaitFor("UI_GachaOneDraw");
        // Still 60 less and not 120: the second tap has fetched the first draw instead of making
        // another.
        Assert.Equal(before - 60, Player.Me.Diamond);
    }

    /// The answer is lost twice; the player has drawn once and paid once.
    [Fact]
    public void A_bad_line_neither_doubles_nor_swallows_a_draw()
    {
        OpenLobby(SecondBottom);
        var before = Player.Me.Diamond;
        // Two lost answers are few enough for the client to get over by itself. One tap leads to
        // the reveal, and one price of 60 is taken.
        TestServer.Current.Faults.LoseNextAnswers(2);
        Tap("UI_Gacha/OneDraw/Btn");
        Tap("UI_DiamondBuyHint/BtnOK");
        WaitFor("UI_GachaOneDraw");
        Assert.Equal(before - 60, Player.Me.Diamond);
    }

    /// However plain it is. All others that have grown follow.
    [Fact]
    public void The_suit_for_which_she_draws_comes_first()
    {
        OpenLobby(SecondBottom);
        var wanted = GachaManager.Instance.GetGachaData(SecondBottom)!.Suit!;
        // A lazy query that runs anew at each use, below once for the items and once for the
        // comparison. Suits without pieces are left out, as the first piece of each is drawn.
        var others = SuitTemplate.All.Where(suit => suit != wanted && suit.EquipTemplateIDs.Length > 0).Take(4);
        // The wanted suit is put in last, so it can't come first merely by keeping the order of
        // the items.
        var draw = new GachaDraw(SecondBottom, [.. others.Append(wanted).Select(suit => new TemplateIDNumber(suit.EquipTemplateIDs[0], 1))], new HashSet<int>());
        Assert.Equal(wanted, draw.Suits[0].Suit);
        // Both sides are sorted by ID: the other four must all be there, but their order among
        // themselves is left open.
        Assert.Equal(others.Select(suit => suit.ID).Order(), draw.Suits[1..].Select(grown => grown.Suit.ID).Order());
    }

    /// Half of what the Trunk holds is one of its suits in other colours.
    [Fact]
    public void What_comes_in_other_colours_makes_the_suit_of_those_colours_grow()
    {
        const int CutFromBlue = 1135;
        var blue = SuitTemplate.Row(CutFromBlue);
        // Two pieces and an empty set of numbers: the suit grows from 0 to 2. Comparing with a
        // list of one also rules out that a second suit is reported for the same pieces.
        var draw = new GachaDraw(GachaID: 0, [.. blue.EquipTemplateIDs.Take(2).Select(piece => new TemplateIDNumber(piece, 1))], new HashSet<int>());
        Assert.Equal([new GrownSuit(blue, Before: 0, Now: 2)], draw.Suits);
    }

    [Fact]
    public void A_choice_that_was_left_waits_in_the_lobby()
    {
        // In this pool a single draw ends in a choice, UI_GachaOptionalOneDraw, instead of a
        // finished piece.
        const int Pegs = 5;
        OpenLobby(Pegs);
        Tap("UI_Gacha/OneDraw/Btn");
        Tap("UI_DiamondBuyHint/BtnOK");
        WaitFor("UI_GachaOptionalOneDraw");
        // Read after the draw has been paid for, so the comparison at the end demands that
        // leaving, restarting and choosing cost nothing more.
        var before = Player.Me.Diamond;
        Wait(0.5);
        Tap("UI_GachaOptionalOneDraw/SkipBtn");
        Wait(1);
        // Closed without a choice. The lobby's ChoiceBtn has to lead back to the same open draw.
        UIManager.Close("UI_GachaOptionalOneDraw");
        Wait(1);
        Tap("UI_Gacha/ChoiceBtn");
        WaitFor("UI_GachaOptionalOneDraw");
        // Restarted while the choice is still open, so what follows can't rest on anything the old
        // client remembered.
        Restart();

        UI_Gacha.Open();
        // The lobby itself reminds her after the restart, and OK leads to the choice without a tap
        // on ChoiceBtn.
        WaitFor("UI_MessageBox");
        Tap("UI_MessageBox/BtnOK");
        WaitFor("UI_GachaOptionalOneDraw");
        Tap("UI_GachaOptionalOneDraw/SkipBtn");
        Wait(1);
        // What she has forgotten hides nothing that she reads there.
        Tap("UI_GachaOptionalOneDraw/ConfirmBtn");
        // Nothing was selected, so confirming brings a message and leaves the window open; the
        // selection below needs it.
        Wait(0.5);
        Assert.True(Sees("UI_RollMessage/First"));
        Assert.False(Find("UI_RollMessage/First").PlaceOnScreen.IntersectsWith(Find("UI_GachaOptionalOneDraw/Title").PlaceOnScreen));
        Tap("UI_GachaOptionalOneDraw/SelectItems[1]/SelectBtn");
        Tap("UI_GachaOptionalOneDraw/ConfirmBtn");
        WaitFor("UI_GachaOneDraw");
        Assert.Equal(before, Player.Me.Diamond);
    }

    /// The offer ends before her wish arrives.
    [Fact]
    public void What_was_free_when_she_read_it_never_costs_anything()
    {
        OpenLobby(SecondBottom);
        var (pool, before) = (GachaManager.Instance.GetGachaData(SecondBottom)!, Player.Me.Diamond);
        // Changes the server's record after the lobby was opened, so the client still offers the
        // ten for free while the server no longer grants it.
        TestServer.Do(player => player.Get<GachaBook>().FreeTen[SecondBottom] = pool.Opening.StartTime);
        Tap("UI_Gacha/TenDraw/Btn");
        Wait(1);
        // The server must neither turn the free wish into a paid one nor show a draw.
        Assert.Equal(before, Player.Me.Diamond);
        Assert.False(UIManager.IsOpen("UI_GachaTenDraw"));
    }
}

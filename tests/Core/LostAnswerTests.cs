/*
 * Buys, signs in and transfers over a line that loses answers or is slow, and checks that a
 * repeated call is taken for the same one and paid once. Lose makes a call fail for the game
 * although the server has carried it out. KelbraService.SecondsOnTheWay instead keeps letters
 * travelling until UI_APILoading.Longest has passed and she can touch the game again. Purchases
 * are judged by the difference to the spools and gold noted in the constructor. The last tests
 * turn to windows that wait for answers.
 */
namespace Hemline.Tests;

/// The line swallows the answers to all tries of a call. The server has done it all the same.
public class LostAnswerTests : PlayedGame
{
    /// <summary>
    /// ForSpools and Other are rows of the shop, Spools is the item that the first of them
    /// delivers, for Price in gold. Tries must be as many as one call makes: with fewer lost
    /// answers the last try would succeed and Lose would fail.
    /// </summary>
    const int Tries = 6, ForSpools = 1, Spools = 5, Price = 10, Other = 11;

    readonly int gold, before;

    public LostAnswerTests() => (gold, before) = (Player.Me.Gold, ItemManager.Instance.GetItemNum(Spools));

    int Owned => ItemManager.Instance.GetItemNum(Spools) - before;

    /// <summary>
    /// Takes a function and not a task, because the fault has to be set before the call goes out.
    /// </summary>
    void Lose(Func<Task> call)
    {
        TestServer.Current.Faults.LoseNextAnswers(Tries);
        Assert.Equal(ErrorCode.NoAnswer, Assert.Throws<Refused>(() => Finish(call())).Code);
    }

    static Task<Shop_PurchaseInfo> Buy() => Server.Shop.purchase(ForSpools, ShopType.Hot, num: 1, Price);

    Shop_PurchaseInfo Bought()
    {
        var purchase = Buy();
        Finish(purchase);
        return purchase.Result;
    }

    [Fact]
    public void Whoever_asks_again_sees_what_she_has_bought_and_pays_once()
    {
        Lose(Buy);
        // Gold is taken on the server, behind the game's back. When it shows after four seconds,
        // the game has caught up, and the lost purchase must show along with it: one spool, 10 and
        // 1,000 gold less.
        TestServer.Do(player => player.Pay(ItemID.Gold, 1_000));
        Wait(4);
        Assert.Equal((1, gold - Price - 1_000), (Owned, Player.Me.Gold));

        // The repeated call gets the answer of the first purchase, with the item in it, and
        // changes neither spools nor gold.
        Assert.Equal(Spools, Assert.Single(Bought().items).templateid);
        Assert.Equal((1, gold - Price - 1_000), (Owned, Player.Me.Gold));

        // The answer has reached her now, so the same call is a new wish: two spools for 20 gold.
        Finish(Buy());
        Assert.Equal((2, gold - 2 * Price - 1_000), (Owned, Player.Me.Gold));
    }

    [Fact]
    public void Whoever_has_bought_something_else_since_buys_anew()
    {
        Lose(Buy);
        // Another purchase in between closes the lost one, so the same call afterwards buys a
        // second spool.
        Finish(Server.Shop.purchase(Other, ShopType.Hot, num: 1, GiftShopTemplate.Row(Other).PriceNow));
        Finish(Buy());
        Assert.Equal(2, Owned);
    }

    [Fact]
    public void After_ten_minutes_a_purchase_is_another_one()
    {
        Lose(Buy);
        // One second more than the ten minutes within which a repeated purchase is taken for the
        // lost one.
        TestServer.Current.Clock.Skip(601);
        Wait(4);
        Finish(Buy());
        Assert.Equal(2, Owned);
    }

    /// The game gives a letter up after three minutes, and lets her touch it again after half a one.
    [Theory, InlineData("answered"), InlineData("lost"), InlineData("refused")]
    public void Whoever_is_let_go_meanwhile_and_asks_again_pays_once(string end)
    {
        if (end == "lost") TestServer.Current.Faults.LoseNextAnswers(Tries);
        if (end == "refused") TestServer.Current.Faults.RefuseNext("shop/purchase", ErrorCode.NotEnough);
        KelbraService.SecondsOnTheWay = 2 * UI_APILoading.Longest;
        var first = Buy();
        Wait(UI_APILoading.Longest);
        // She must be able to press again by now, or the second call could not happen in play.
        Assert.False(Pointer.IsBlocked);
        var again = Buy();
        Wait(UI_APILoading.Longest + 1);

        // Only one of them shows her what she has bought.
        Assert.Equal((true, end == "answered"), (first.IsCanceled, again.IsCompletedSuccessfully));
        KelbraService.SecondsOnTheWay = 0;
        // After a lost or refused answer she asks a third time, and whichever call got through,
        // the sum must still be one spool for 10 gold.
        if (end != "answered") Finish(Buy());
        Wait(4);
        Assert.Equal((1, gold - Price), (Owned, Player.Me.Gold));
        Finish(Buy());
        Assert.Equal(2, Owned);
    }

    [Fact]
    public void Whoever_asks_for_more_after_half_a_minute_gets_both()
    {
        KelbraService.SecondsOnTheWay = 2 * UI_APILoading.Longest;
        _ = Buy();
        Wait(UI_APILoading.Longest);
        // The number differs, so this isn't the first purchase repeated: 1 + 2 spools for 30 gold.
        _ = Server.Shop.purchase(ForSpools, ShopType.Hot, num: 2, Price);
        Wait(2 * UI_APILoading.Longest + 1);
        Assert.Equal((3, gold - 3 * Price), (Owned, Player.Me.Gold));
    }

    /// The second time the letter is refused as too old, and goes out once more with the right time.
    [Fact]
    public void A_short_sleep_in_between_costs_nothing()
    {
        Lose(Buy);
        TestServer.Current.Clock.Skip(400);
        Finish(Buy());
        Assert.Equal((1, gold - Price), (Owned, Player.Me.Gold));
    }

    /// Her letter is too old by then, and waits for the next heartbeat. Let go before that, she asks again.
    [Theory, InlineData(400), InlineData(700)]
    public void Whoever_sleeps_over_a_purchase_and_asks_again_pays_once(int seconds)
    {
        const double BeforeTheHeartbeat = 0.5;
        // The clock jumps before the first call and not between the two, so even 700 seconds,
        // beyond the ten minutes, don't make the second call another purchase.
        TestServer.Current.Clock.Skip(seconds);
        KelbraService.SecondsOnTheWay = UI_APILoading.Longest + 0.05;
        _ = Buy();
        // Only the first letter is slow: it arrives 0.05 seconds after she was let go. The second
        // travels without delay.
        KelbraService.SecondsOnTheWay = 0;
        Wait(UI_APILoading.Longest + BeforeTheHeartbeat);
        _ = Buy();
        Wait(2 * UI_APILoading.Longest);
        Assert.Equal((1, gold - Price), (Owned, Player.Me.Gold));
    }

    /// Two sign-ins would send each other back to the title.
    [Fact]
    public void Whoever_presses_Start_again_after_half_a_minute_signs_in_once()
    {
        GameManager.GotoLogin();
        WaitFor("UI_Login2/StartButton");
        Wait(1);
        KelbraService.SecondsOnTheWay = UI_APILoading.Longest + 5;
        // The place is noted once, before the first press, and both presses go to the same spot
        // whatever the screen shows by then.
        var start = Find("UI_Login2/StartButton").PlaceOnScreen;
        for (var press = 0; press < 2; press++)
        {
            Assert.False(Pointer.IsBlocked);
            Pointer.Press(start.MidX, start.MidY);
            Pointer.Release();
            // The second press falls into the first sign-in, whose letter travels five seconds
            // longer than Longest.
            Wait(UI_APILoading.Longest + 0.1);
        }
        KelbraService.SecondsOnTheWay = 0;
        Wait(10);
        Assert.Equal((true, false, false), (UIManager.IsOpen("UI_MainCity"), UIManager.IsOpen("UI_MessageBox"), UIManager.IsOpen("UI_Login2")));
    }

    [Fact]
    public void A_transfer_that_has_worked_is_no_wrong_code_when_she_asks_again()
    {
        const int Moved = 2;
        GameManager.GotoLogin();
        WaitFor("UI_Login2/StartButton");
        var issued = Server.Common.issue(Moved);
        Finish(issued);
        // The code is redeemed as if from a second device. Its first use worked on the server, so
        // the second would find it spent if it weren't recognised as the same call.
        DeviceId.uniqueIdentifier = "another-device";
        Task Use() => Server.Common.usecode(issued.Result.code, issued.Result.password, Moved);
        Lose(Use);
        Finish(Use());
    }

    /// Until then she is told nothing that nobody can know.
    [Theory, InlineData(nameof(UI_Blacklist), "EmptyListTip"), InlineData(nameof(UI_Explore_EventDiary), "Count"), InlineData(nameof(UI_TrainingHouse_Main), "CurLevelText")]
    public void What_an_open_window_asks_for_comes_with_the_line(string window, string told)
    {
        TestServer.Current.Faults.LoseNextAnswers(1_000);
        UIManager.Open(window);
        WaitFor(window);
        Wait(10);
        Assert.False(Sees($"{window}/{told}"));
        // Takes back what is left of the thousand, so the next answer gets through and the window
        // must fill itself without being opened again.
        TestServer.Current.Faults.LoseNextAnswers(0);
        Wait(10);
        Assert.True(Sees($"{window}/{told}"));
    }

    /// A line that swallows every word. What a window has asked for holds her for a moment only.
    [Fact]
    public void A_window_that_waits_for_its_first_answer_can_be_left()
    {
        const double AMoment = 5, Curtain = 1.5, ForEver = 100_000;
        List<string> waited = [], held = [];
        KelbraService.SecondsOnTheWay = ForEver;
        // One sample for each window is enough. The login is left out.
        foreach (var (window, open) in Templates.Samples.DistinctBy(sample => sample.Window).Where(sample => sample.Window != nameof(UI_Login2)))
        {
            open();
            // Runs frames until input is free or the loading window shows, for five seconds at
            // most, so a window that never asks for anything doesn't hang the test.
            for (var end = Clock.Time + AMoment; Pointer.IsBlocked && !UIManager.IsOpen(nameof(UI_APILoading)) && Clock.Time < end;) Loop.Frame();
            // Only a window that shows the loading sign and isn't marked to stay has to let her
            // leave.
            if (UIManager.IsOpen(nameof(UI_APILoading)) && !UIManager.Windows.Any(other => other.UIName == window && other.Stays))
            {
                waited.Add(window);
                Wait(AMoment);
                // On the first visit, what explains the window lies over it.
                for (var press = 0; press < 2 && UIManager.IsOpen(window); press++)
                {
                    UIManager.Back();
                    Wait(Curtain);
                }
                if (UIManager.IsOpen(window)) held.Add(window);
            }
            // Clears up for the next sample: the unanswered call would keep the loading window
            // open, and each round should start from the main city.
            UIManager.Close(window);
            UI_APILoading.ForceClose();
            if (UIManager.IsOpen(nameof(UI_MainCity))) continue;
            UIManager.GoHome();
            Wait(Curtain);
        }
        // Without one window known to wait, the empty list below would prove nothing.
        Assert.Contains(nameof(UI_Gift), waited);
        Assert.Empty(held);
    }
}

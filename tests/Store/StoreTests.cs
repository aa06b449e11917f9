/*
 * Plays the store as a player sees it, tapping through its windows and reading what they show,
 * with a test server behind them. TestServer.Current.For changes her account directly where a test
 * needs an age or earlier payments. OpenSheet leads to the payment window, and Order goes on from
 * there to pay with a chosen test card. Restart begins the game anew, which shows whether a
 * purchase survives an interruption.
 */
namespace Hemline.Tests;

public class StoreTests : PlayedGame
{
    /// The store stays shut, so nobody pays for what she can't have.
    [Theory]
    [InlineData(4_800, true)]
    [InlineData(5_280, false)]
    public void Whoever_has_spent_all_for_her_age_hears_it_before_she_pays(int spent, bool mayBuy)
    {
        // Under16 is stopped from 5,000 a month on: 4,800 lies below that, 5,280 above.
        Finish(TestServer.Current.For(Player.Me.AccountId, (player, world) =>
        {
            player.Get<GameServer.Purchases>().Age = AgeBracket.Under16;
            world.Rows<GameServer.Payment>().Save(new("earlier", player.Id, "normal_120", spent, world.Now));
            return true;
        }));
        UI_DiamondStore.Open();
        WaitFor("UI_DiamondStore");
        Tap("UI_DiamondStore/DiamandList[5]/BtnBuy");
        Wait(1);
        // Exactly one of the two windows may be there: the payment or the message that refuses it.
        Assert.Equal((mayBuy, !mayBuy), (Sees("UI_TestStore"), Sees("UI_MessageBox")));
    }

    [Theory, InlineData(ItemID.Ruby), InlineData(ItemID.BoughtRuby)]
    public void Whoever_has_too_few_diamonds_finds_nothing_in_front_of_the_store(int cost)
    {
        UI_DiamondBuyHint.Open("", 30_000, () => Assert.Fail("She can't pay"), picture: "icons/items/sand", cost: cost);
        WaitFor("UI_DiamondBuyHint");
        Tap("UI_DiamondBuyHint/BtnOK");
        Tap("UI_MessageBox/BtnOK");
        WaitFor("UI_DiamondStore");
        Tap("UI_DiamondStore/DiamandList[1]/BtnBuy");
        // No age has been told in this test, so the question for it is what a working button
        // brings up.
        WaitFor("UI_BuyDiamondAgeSelect");
    }

    [Fact]
    public void A_purchase_finds_whoever_paid_though_another_plays_on_the_same_device()
    {
        var (mabel, before) = (DeviceId.uniqueIdentifier, Player.Me.Diamond);
        Order(TestCard.Slow);
        Sign("rose");
        // Player.Me is rose by now. The comparison holds because both began as newcomers with the
        // same diamonds; any more would be the other's pack.
        Assert.Equal(before, Player.Me.Diamond);
        Assert.False(Sees("UI_StoreThanks"));

        Sign(mabel);
        WaitFor("UI_StoreThanks");
        Assert.Equal(before + StoreTemplate.Row("double_120").Total, Player.Me.Diamond);

        // The account follows the device's identifier, which is why the game has to start again
        // after it changes.
        void Sign(string device)
        {
            DeviceId.uniqueIdentifier = device;
            Restart();
            Wait(6);
        }
    }

    [Fact]
    public void A_lost_answer_to_a_payment_costs_nothing_and_doubles_nothing()
    {
        var before = Player.Me.Diamond;
        // Slows the answers down, so that the restart right after Order can cut one off.
        KelbraService.SecondsOnTheWay = 1;
        Order(TestCard.Good);
        Restart();
        Wait(6);
        // The second restart shows that a purchase already delivered isn't delivered again.
        Restart();
        Wait(6);
        Assert.Equal(before + StoreTemplate.Row("double_120").Total, Player.Me.Diamond);
    }

    [Fact]
    public void While_nothing_is_sold_the_plus_says_so()
    {
        var mapping = UpdateManager.Instance.ServerMapping!;
        UpdateManager.Instance.ServerMapping = mapping with { PaySwitch = false };
        Tap("UI_TopBar/BtnDiamond_Jia");
        Assert.Equal(Texts.UI_Common.StopServer_BuyTips, Text("UI_MessageBox/Content"));
        // Closes the first message, so that the WaitFor below can only be met by a new one.
        Key("Escape");
        UI_DiamondStore.Open();
        WaitFor("UI_MessageBox");
        Assert.False(UIManager.IsOpen("UI_DiamondStore"));
    }

    [Fact]
    public void Whoever_lacks_diamonds_hears_when_the_player_is_back_from_the_store()
    {
        // The task is kept, not waited for: it must stay open while she is in the store and
        // complete once she leaves.
        var visit = Utility.OpenNoDiamondTips();
        WaitFor("UI_MessageBox");
        Tap("UI_MessageBox/BtnOK");
        WaitFor("UI_DiamondStore");
        Assert.False(visit.IsCompleted);
        Key("Escape");
        Wait(1);
        Assert.True(visit.IsCompletedSuccessfully);
    }

    [Fact]
    public void A_long_notice_is_read_page_by_page()
    {
        // 20,001 letters at 10,000 a page make three pages, the last with only the c.
        UI_Captial.Open(new string('a', 10_000) + new string('b', 10_000) + "c");
        WaitFor("UI_Captial");
        Assert.Equal("1/3", Text("UI_Captial/PageNowText"));
        Tap("UI_Captial/RightBtn");
        Tap("UI_Captial/RightBtn");
        Assert.Equal(("3/3", "c"), (Text("UI_Captial/PageNowText"), Text("UI_Captial/DetailText")));
        Assert.False(Find("UI_Captial/RightBtn").Enabled);
    }

    [Fact]
    public void A_player_reads_that_nothing_is_paid_and_has_nothing_to_choose()
    {
        // Outside a rehearsal the sheet offers neither cards nor a way to cancel, and paying leads
        // straight to the thanks.
        TestStore.IsRehearsal = false;
        OpenSheet();
        Assert.Equal((false, false), (Sees("UI_TestStore/Cards"), Sees("UI_TestStore/BtnCancel")));
        Expect("UI_TestStore/PriceText", "¥0");
        Tap("UI_TestStore/BtnPay");
        WaitFor("UI_StoreThanks");
    }

    void Order(TestCard card)
    {
        OpenSheet();
        // The cards are listed in the order of the enum, so its number serves as the index.
        Tap($"UI_TestStore/Cards[{(int)card}]");
        Press("UI_TestStore/BtnPay");
        Pointer.Release();
        Wait(card == TestCard.Slow ? 3 : 1.4);
    }

    void OpenSheet()
    {
        // Without a known age the buy button would ask for it instead of opening the payment
        // sheet.
        Finish(TestServer.Current.For(Player.Me.AccountId, (player, _) => player.Get<GameServer.Purchases>().Age = AgeBracket.Adult));
        UI_DiamondStore.Open();
        WaitFor("UI_DiamondStore");
        Tap("UI_DiamondStore/DiamandList[0]/BtnBuy");
        WaitFor("UI_TestStore");
    }
}

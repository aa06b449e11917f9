/*
 * Plays the shop's windows as a player would, by tapping on paths in the window tree and reading
 * the texts there. UI_Shop.Open shows a shelf and, with a pack's number, goes on to the
 * confirmation. WaitFor and Wait give windows and answers time to arrive before the next look.
 * TestServer refuses single requests or changes the purse behind the game's back.
 */
namespace Hemline.Tests;

public class ShopTests : PlayedGame
{
    const int SwanAtMidnight = 401, Feather = 2, BrassByTheScoop = 201;

    [Fact]
    public void Whoever_is_sent_for_a_piece_finds_it_on_the_counter()
    {
        UI_Shop.Open(ShopType.Blueprint, SwanAtMidnight);
        WaitFor("UI_ShopBuyConfirm");
        Assert.Equal(Items.NameOf(750007), Text("UI_ShopBuyConfirm/Goods/Name"));
        // Both windows are closed first, so that the second try starts from the main city and the
        // earlier confirmation can't be mistaken for a new one.
        Tap("UI_ShopBuyConfirm/Purchase/BtnCancel");
        Tap("UI_TopBar/BtnReturn");
        WaitFor("UI_MainCity");

        UI_Shop.Open(ShopType.Blueprint, itemid: 9_999);
        WaitFor("UI_RollMessage");
        Assert.Equal(Texts.UI_Shop_CannotBuy, Text("UI_RollMessage/First/Text"));
        Assert.False(UIManager.IsOpen("UI_ShopBuyConfirm"));
    }

    /// Otherwise she would read one shelf's name above another one's wares.
    [Fact]
    public void A_shelf_that_cant_be_seen_leaves_the_last_one_open()
    {
        UI_Shop.Open(ShopType.Hot);
        WaitFor("UI_Shop");
        Wait(1);
        // Has to be set before the tap, and meets one request only: the first tap on the tab
        // fails, the second brings the shelf. Until then shopid must keep its old value.
        TestServer.Current.Faults.RefuseNext("shop/get", ErrorCode.NoAnswer);
        Tap("UI_Shop/Tabs[3]");
        Wait(1);
        Assert.Equal(ShopType.Hot, UIManager.GetUI<UI_Shop>()!.shopid);
        Tap("UI_Shop/Tabs[3]");
        Wait(1);
        Assert.Equal(ShopType.Face, UIManager.GetUI<UI_Shop>()!.shopid);
    }

    [Fact]
    public void A_shelf_to_which_she_comes_back_doesnt_hang_on_the_first_one()
    {
        // Here the refusal meets the first request that the window makes. Wares must be on view
        // all the same once the message is closed.
        TestServer.Current.Faults.RefuseNext("shop/get", ErrorCode.NotOpen);
        UI_Shop.Open(ShopType.Face);
        WaitFor("UI_MessageBox");
        Tap("UI_MessageBox/BtnCloseWindow");
        Assert.True(Sees("UI_Shop/Things[0]"));
    }

    [Fact]
    public void Another_shelf_is_seen_from_its_top_and_the_same_one_stays_where_it_is()
    {
        UI_Shop.Open(ShopType.Face);
        WaitFor("UI_Shop");
        Wait(1);
        var things = (ListView)Find("UI_Shop/Things");
        Drag("UI_Shop/Things", 0, -500);
        Wait(3);
        // News about the shop refreshes the shelf that is open, and this must not throw her back
        // to the top.
        SyncManager.On(SyncFlag.GiftShop).Fire();
        Wait(1);
        Assert.True(things.Position > 0);
        Tap("UI_Shop/Tabs[4]");
        Wait(1);
        Assert.Equal(0, things.Position);
    }

    [Fact]
    public void Whoever_buys_brass_reads_how_much_she_has()
    {
        UI_Shop.Open(ShopType.Month, BrassByTheScoop);
        WaitFor("UI_ShopBuyConfirm");
        Assert.Equal(Texts.UI_DressShop.SuoChiShu(Player.Me.Gold), Text("UI_ShopBuyConfirm/Goods/HoldNum"));
    }

    [Fact]
    public void The_count_goes_round_within_what_is_left()
    {
        UI_Shop.Open(ShopType.Hot, Feather);
        WaitFor("UI_ShopBuyConfirm");
        // One less than 1 goes round to 3, all that the day allows, at 3 * 30 = 90. One more than
        // 3 is 1 again.
        Tap("UI_ShopBuyConfirm/Purchase/BuyNum/BtnLess");
        Assert.Equal(("3", "90"), (Text("UI_ShopBuyConfirm/Purchase/BuyNum/NumText"), Text("UI_ShopBuyConfirm/Purchase/PriceLabel")));
        Tap("UI_ShopBuyConfirm/Purchase/BuyNum/BtnMore");
        Assert.Equal("1", Text("UI_ShopBuyConfirm/Purchase/BuyNum/NumText"));
    }

    /// <summary>
    /// Each row has the path of a price tag and the call that opens its window. The part before the
    /// slash is the window's name.
    /// </summary>
    public static TheoryData<string, Action> Tags => new()
    {
        { "UI_SetServeCustomer/UseCoinNum_Rare", () => UI_SetServeCustomer.Open() },
        { "UI_SeedShop/SeedMoney", () => UI_SeedShop.Open() },
        { "UI_ActivitySelectSuitExChange/CostTokenMoney", () => UI_ActivitySelectSuitExChange.Open(1801) },
    };

    [Theory, MemberData(nameof(Tags))]
    public void What_is_too_dear_says_so_before_she_asks(string tag, Action open)
    {
        open();
        WaitFor(tag.Split('/')[0]);
        Wait(1);
        Assert.False(Sees($"{tag}/TooHigh"));
        // Her diamonds go on the server while the window stays open, so the tag has to notice by
        // itself within five seconds.
        TestServer.Do(player => player.Pay(ItemID.Ruby, Player.Me.Diamond));
        Wait(5);
        Assert.True(Sees($"{tag}/TooHigh"));
    }
}

/*
 * Plays the shops through the windows of the game, by opening, tapping and waiting as a player
 * would, and reads the result from the window's room or from a text on the screen. Unlocks and the
 * server mapping are shared by the whole game, so a test changes them before it opens or builds
 * what depends on them.
 */
namespace Hemline.Tests;

public class ExchangeTests : PlayedGame
{
    [Fact]
    public void At_midnight_an_open_shop_has_the_goods_of_the_new_day()
    {
        UI_ClothShop.Open();
        WaitFor("UI_ClothShop");
        var yesterday = Cheaper();
        // The server goes on by one day while the shop stays open; nothing here opens it again, so
        // the new goods must arrive by themselves.
        Finish(Server.Developer.clock(86_400));
        Wait(8);
        // An empty counter would also differ from yesterday's, so it is ruled out first.
        Assert.NotEmpty(Cheaper());
        Assert.NotEqual(yesterday, Cheaper());

        static int[] Cheaper() => [.. UIManager.GetUI<UI_ClothShop>()!.Room.counter.Wares.Where(ware => ware.IsOnSale).Select(ware => ware.Row.TemplateID)];
    }

    [Fact]
    public void Back_at_the_drapers_she_stands_before_what_she_had_in_her_hand()
    {
        UI_ClothShop.Open();
        WaitFor("UI_ClothShop");
        Tap("UI_ClothShop/_ClothTypeList[2]");
        Wait(1);
        Tap("UI_ClothShop/_ClothsList[3]");
        // Remembered before the mission window takes her away, to be compared once the return
        // button has brought her back.
        var held = UIManager.GetUI<UI_ClothShop>()!.Room.Held;
        UI_Mission.Open();
        WaitFor("UI_Mission");
        Tap("UI_TopBar/BtnReturn");
        WaitFor("UI_ClothShop");
        Assert.Equal(held, UIManager.GetUI<UI_ClothShop>()!.Room.Held);
    }

    [Fact]
    public void A_shut_shop_says_what_opens_it()
    {
        // With an empty list nothing is unlocked. The expected message comes from the same door
        // that the tapped shop uses.
        SystemUnlockManager.Instance.Init([]);
        UI_ExchangeShopAll.Open();
        WaitFor("UI_ExchangeShopAll");
        Tap("UI_ExchangeShopAll/MainPanelRect[1]");
        Wait(0.5);
        Assert.False(UIManager.IsOpen("UI_ExChangeShop"));
        var door = ExchangeDoor.Of(ExChangeShopInfo.Contest);
        Assert.Equal(SystemUnlockManager.Instance.UnlockTip(door.System, door.Room), Text("UI_RollMessage/First/Text"));
    }

    [Fact]
    public void Patterns_come_to_the_counter_once_she_can_sew()
    {
        Assert.Contains(ExChangeItemType.Blueprints, Linnea().Kinds);
        SystemUnlockManager.Instance.Init([]);
        Assert.DoesNotContain(ExChangeItemType.Blueprints, Linnea().Kinds);

        // Builds a new counter at each call, so the second look is taken after the unlocks are
        // gone.
        static Counter Linnea() => new(ExChangeBaseTemplate.Row(ExChangeShopInfo.Trunk));
    }

    [Fact]
    public void Without_a_gallery_there_is_no_framer()
    {
        var mapping = UpdateManager.Instance.ServerMapping!;
        Assert.True(ExchangeDoor.Of(ExChangeShopInfo.Gallery).IsThere);
        // The copy differs in one value only. The mapping itself stays as it was and is put back
        // at the end for whatever runs next.
        UpdateManager.Instance.ServerMapping = mapping with { KVDNSwitch = 0 };
        Assert.False(ExchangeDoor.Of(ExChangeShopInfo.Gallery).IsThere);
        UpdateManager.Instance.ServerMapping = mapping;
    }

    [Fact]
    public void Without_its_money_she_hears_where_that_is_earned()
    {
        // She is given none of this shop's money, so the purchase ends in a message instead of a
        // sale.
        UI_ExChangeShop.Open(ExChangeShopInfo.Tower);
        WaitFor("UI_ExChangeShop");
        Tap("UI_ExChangeShop/BuyBtn");
        WaitFor("UI_ExChangeBuy");
        Tap("UI_ExChangeBuy/BtnOK");
        WaitFor("UI_MessageBox");
        Assert.Contains(Localization.GetText("Item.162005.Way"), Text("UI_MessageBox/Content"));
    }
}

/*
 * Moves the server's clock over the moments at which the shop changes by itself, and checks what
 * the open game makes of it. Pass skips time and then waits for the game to notice; a test that
 * has to stop just before a border first skips a reckoned distance and then crosses the border
 * with Pass. Open comes before DressWindow, which starts an offline run with the letter in
 * Shop.TopicData. TestServer.Do changes the player on the server, and Restart follows where the
 * game has to load that change.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

/// The borders of day, run and season, with the game open.
public class ShopClockTests : PlayedGame
{
    const int Interval = 1800;
    const uint Hour = 3600;

    static MyShopManager Shop => MyShopManager.Instance;

    /// So many seconds pass in the world, and the game hears of it with its heartbeat.
    void Pass(uint seconds)
    {
        TestServer.Current.Clock.Skip(seconds);
        Wait(70);
    }

    void Open()
    {
        UIManager.OpenTab("UI_MyShop_Main");
        WaitFor("UI_MyShop_Main");
        Wait(2);
    }

    /// <summary>
    /// Both times are unsigned, so this holds only while the season runs; after its end the
    /// difference would wrap round to a huge number instead of falling below zero.
    /// </summary>
    static uint UntilSeasonsEnd => (uint)(Shop.SeasonEndTime - (ulong)Clock.Now);

    [Fact]
    public void Somebody_rings_the_bell_while_the_player_looks_on()
    {
        // An empty line and an arrival just now give a known start, so the one customer after
        // 1,200 seconds can only be a new one.
        TestServer.Do(player => (player.Get<OwnShop>().Line, player.Get<OwnShop>().LastArrival) = ([], (ulong)Clock.Now));
        Open();
        Assert.False(Sees("UI_MyShop_Main/MyShopCustomer"));
        Pass(1200);
        Assert.Equal(1, Shop.WaitingCustomerCount);
        Assert.True(Sees("UI_MyShop_Main/MyShopCustomer"));
    }

    [Fact]
    public void At_midnight_her_hands_are_rested()
    {
        TestServer.Do(player => player.Limit("customer", 100, Every.Day, 12));
        Open();
        Assert.False(Shop.CanServe);
        // A whole day crosses a midnight at whatever hour the test begins.
        Pass(86_400);
        Assert.Equal(0, Shop.ServeCount);
    }

    [Fact]
    public void A_run_that_ends_before_her_eyes_is_counted_once()
    {
        Open();
        DressWindow();
        Pass(8 * 3600);
        Assert.True(UIManager.IsOpen("UI_MyShop_OfflineResult"));
        // Eight hours are 28,800 seconds, and one customer for every 1,800 of them makes 16.
        Assert.Equal("16", Text("UI_MyShop_OfflineResult/CustomerNumText"));
        Tap("UI_MyShop_OfflineResult/BtnClose");
        // Long enough for the game to hear from the server again, which must not bring the result
        // back.
        Wait(70);
        Assert.False(UIManager.IsOpen("UI_MyShop_OfflineResult"));
        Assert.Equal(MyShopOfflineStatus.None, Shop.OfflineStatus);
    }

    /// She sits at home over breakfast, and somebody has to tell her.
    [Fact]
    public void A_window_that_has_done_its_work_is_seen_from_home()
    {
        Open();
        DressWindow();
        UIManager.OpenTab("UI_MainCity");
        WaitFor("UI_MainCity");
        Assert.Equal(0, Shop.CustomersToServe);
        Pass(9 * 3600);
        Assert.Equal(Shop.WaitingCustomerCount, Shop.CustomersToServe);
        Restart();
        Assert.True(Shop.CustomersToServe > 0);
        TestServer.Do(player => player.Get<OwnShop>().Line = []);
        // The game keeps its own count beside the server's line, so both are emptied. The 1 that
        // remains is the finished window itself.
        Shop.WaitingCustomerCount = 0;
        Assert.Equal(1, Shop.CustomersToServe);
    }

    [Fact]
    public void Whom_to_invite_can_be_chosen_while_the_window_minds_the_shop()
    {
        TestServer.Do(player => player.Get<OwnShop>().Exp = 700);
        Restart();
        Open();
        DressWindow();
        var second = Shop.RareCustomerList.Last(rare => rare.IsUnlocked).Data.RareCustomerId;
        Finish(Shop.SetVipCustomer(second));
        Assert.Equal(second, Shop.VipCustomerid);
    }

    [Fact]
    public void A_season_that_ends_before_the_mirror_leads_back_to_the_shop()
    {
        Open();
        // Ten minutes are left, and the wait takes 70 seconds of them. The 3,600 seconds skipped
        // later end the season while she dresses, and some fifty minutes of the pause are over
        // when she comes back, so the countdown still begins with 02.
        TestServer.Current.Clock.Skip(UntilSeasonsEnd - 600);
        Wait(70);
        Tap("UI_MyShop_Main/BtnOnline");
        WaitFor("UI_MyShop_CustomerList");
        Wait(1);
        Tap("UI_MyShop_CustomerList/BtnOK");
        WaitFor("UI_CustomerNeed");
        Tap("UI_CustomerNeed/BtnStart");
        WaitFor("UI_EquipList");
        Pass(3600);
        Key("Escape");
        Wait(2);
        Assert.True(UIManager.IsOpen("UI_MyShop_Main"));
        Assert.Matches(@"^Open again in 02:\d\d:\d\d$", Text("UI_MyShop_Main/CountDownText"));
    }

    /// On Monday there is another letter, and the window still answers the last one; so does a device that has never seen it.
    [Fact]
    public void What_stands_in_the_window_stays_there_over_the_weeks_end()
    {
        Open();
        UntilAnHourBeforeMonday();
        DressWindow();
        // Kept from before Monday: the letter has to change and the outfit must not.
        var (letter, worn) = (Shop.TopicData, Shop.OfflineEquips);
        Pass(2 * Hour);
        Assert.NotEqual(letter, Shop.TopicData);
        Assert.Equal(worn, Shop.OfflineEquips);
        Assert.Equal(EquipType.LianYiQun, Assert.Single(worn).EquipType);
    }

    /// By that one the window will be judged, so she hears of it before she locks up. The outfit stays with the letter it was for.
    [Fact]
    public void A_letter_that_comes_while_she_dresses_is_read_to_her()
    {
        Open();
        UntilAnHourBeforeMonday();
        var (letter, dress) = (Shop.TopicData!, EquipItemManager.Instance.GetItems().First(equip => equip.EquipType == EquipType.LianYiQun));
        // Opened directly with the old letter, so that the week can change while the question is
        // on the screen.
        UI_MyShop_OfflineConfirm.Open(letter, new(), [dress]);
        WaitFor("UI_MyShop_OfflineConfirm");
        Pass(2 * Hour);
        Assert.Contains(Shop.TopicData!.Name, Text("UI_MyShop_OfflineConfirm/HintText"));
        Tap("UI_MyShop_OfflineConfirm/BtnOK");
        Wait(2);
        Assert.Equal(MyShopOfflineStatus.InProgress, Shop.OfflineStatus);
        Assert.Equal([dress], Shop.GetTopicLastEquips(letter.ID)!);
        Assert.Null(Shop.GetTopicLastEquips(Shop.TopicData!.ID));
    }

    void UntilAnHourBeforeMonday()
    {
        const uint Week = 7 * 86_400;
        // Weeks are counted from the start of the season. Two days into a week, 604,800 - 172,800
        // - 3,600 = 428,400 seconds are skipped. Call it before the last hour of a week, or the
        // unsigned result wraps round.
        TestServer.Current.Clock.Skip(Week - (uint)((ulong)Clock.Now - Shop.SeasonStartTime) % Week - Hour);
        Wait(70);
    }

    [Fact]
    public void When_the_season_ends_the_shop_says_so_and_opens_with_the_next_one()
    {
        Open();
        TestServer.Current.Clock.Skip(UntilSeasonsEnd - 3 * Interval);
        Wait(70);
        DressWindow();
        // The run began an hour and a half before the end, too late for its eight hours, so it is
        // the season that ends it.
        Pass(3 * Interval);
        Assert.False(Shop.IsOpen);
        Assert.Equal(MyShopOfflineStatus.None, Shop.OfflineStatus);
        Tap("UI_MyShop_Main/BtnOnline");
        Assert.Equal(Texts.Common.SeasonEnd, Text("UI_RollMessage/First/Text"));
        Assert.False(UIManager.IsOpen("UI_MyShop_CustomerList"));

        Pass(3 * 3600);
        Assert.True(Shop.IsOpen);
        Assert.Equal(0ul, Shop.Income);
        Wait(2);
        Tap("UI_MyShop_Main/BtnOnline");
        WaitFor("UI_MyShop_CustomerList");
    }

    void DressWindow()
    {
        var dress = EquipItemManager.Instance.GetItems().First(equip => equip.EquipType == EquipType.LianYiQun);
        // The task isn't awaited; the two seconds leave time for the answer, and the assertion
        // stops a test whose run never began.
        _ = Shop.StartOffline(Shop.TopicData!, [dress]);
        Wait(2);
        Assert.Equal(MyShopOfflineStatus.InProgress, Shop.OfflineStatus);
    }
}

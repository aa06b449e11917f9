/*
 * Checks where the game says an item can be had, whether each way leads to the right window, and
 * what hint is given when the item comes only later. DropWay.Of lists the ways in the order of the
 * window's rows, so an index into it is the row to tap; Go(null) follows a way without that
 * window. To open an event, a test moves the server's clock, writes the grade that the event asks
 * for, and restarts the game so that the client knows of it.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class DropWayTests : PlayedGame
{
    /// Paid by the first stop of the road and by later ones.
    static int Piece => StageTemplate.Row(1010101).SS_Reward.Select(reward => reward.TemplateID).First(item => ItemDropTemplate.GetData(item) is { Stages.Length: > 1 });

    /// Below the shops that have it, too.
    static int RowOf(Func<Stage, bool> which) => Array.FindIndex([.. DropWay.Of(Piece)], way => way.Type == DropWayType.Stage && which(new(way.Number)));

    void Open()
    {
        UI_DropWay.Open(Piece);
        WaitFor("UI_DropWay");
    }

    [Fact]
    public void A_stage_that_pays_it_is_a_way_and_a_tap_leads_there()
    {
        int[] stages = ItemDropTemplate.Row(Piece).Stages;
        // First the tables must agree: each stage named as a way really pays the piece.
        Assert.All(stages, id => Assert.Contains(StageTemplate.Row(id).SS_Reward, reward => reward.TemplateID == Piece));

        Open();
        Tap($"UI_DropWay/ContentList[{RowOf(stage => stage.IsUnlock)}]");
        WaitFor("UI_StageInfo");
        // RowOf took the first open stage among the ways, so they have to stand in the same order
        // as in Stages.
        Assert.Equal(stages.First(id => new Stage(id).IsUnlock), UIManager.GetUI<UI_StageInfo>()!.stageID);
    }

    /// The piece is sold by the stall of the winter market, and nowhere else.
    [Fact]
    public void What_an_event_sells_leads_to_its_counter()
    {
        // Hides the class's Piece, which is paid by stages.
        const int Piece = 750025;
        UI_DropWay.Open(Piece);
        WaitFor("UI_DropWay");
        Tap($"UI_DropWay/ContentList[{Array.FindIndex([.. DropWay.Of(Piece)], way => way.Type == DropWayType.Activity)}]");
        WaitFor("UI_ActivityShop");
    }

    /// By then another suit hangs on that page of the Trunk. What lies there in every opening is still to be had.
    [Theory]
    [InlineData(727018, 2, true)]
    [InlineData(720014, 1, false)]
    public void An_opening_that_ends_while_she_reads_is_said_to_have_closed(int piece, int pool, bool hasGone)
    {
        UI_DropWay.Open(piece);
        WaitFor("UI_DropWay");
        // Looked up before the clock moves, since the pool may not be among the ways afterwards.
        var row = Array.FindIndex([.. DropWay.Of(piece)], way => way.Number == pool);
        // Goes exactly to the end of the opening, while the window still shows the old list.
        TestServer.Current.Clock.Skip((long)GachaManager.Instance.GetGachaData(pool)!.Opening.EndTime - Clock.Now);
        Wait(5);
        Tap($"UI_DropWay/ContentList[{row}]");
        WaitFor("UI_Gacha");
        // Sees is asked first because there may be no message to read; another message than the
        // one about closing doesn't count either.
        Assert.Equal(hasGone, Sees("UI_RollMessage/First/Text") && Text("UI_RollMessage/First/Text") == Texts.UI_Gacha.Closed);
    }

    /// The wings hang nowhere but at the ball in May.
    [Fact]
    public void What_only_a_later_event_sells_says_which_and_when()
    {
        const int Wings = 750307;
        TestServer.Do(player => player.Get<Stages>().Grades[ActivityMainTemplate.All.First(activity => activity.Type == ActivityType.Dance).OpenLimit] = (int)StagePingjia.SS);
        Restart();
        Wait(2);
        UI_DropWay.Open(Wings);
        WaitFor("UI_DropWay");
        // Found by what it sells, so the test holds no number of the event.
        var ball = ActivityMainTemplate.All.First(activity => ActivityRewardTemplate.Of(activity).Any(ware => ware.Reward.TemplateID == Wings));
        Assert.Equal(Texts.UI_DropWay.ComesWithEvent(ActivityManager.TitleOf(ball), Utility.LeftTimeToString(ball.StartTime - (ulong)Clock.Now)), UIManager.GetUI<UI_DropWay>()!.Hint);
    }

    /// The draper has these shoes again in May, and the ball in two days.
    [Fact]
    public void Of_several_that_will_have_it_the_soonest_is_named()
    {
        const int Shoes = 722009;
        var ball = ActivityMainTemplate.All.First(activity => activity.Type == ActivityType.Dance);
        TestServer.Do(player => player.Get<Stages>().Grades[ball.OpenLimit] = (int)StagePingjia.SS);
        Restart();
        Wait(2);
        // The test depends on this order: if the draper came first, the hint would rightly name
        // him.
        Assert.True(ball.StartTime < ExChangeItemsTemplate.NextAtDraper(Shoes, (ulong)Clock.Now));
        Assert.Equal(Texts.UI_DropWay.ComesWithEvent(ActivityManager.TitleOf(ball), Utility.LeftTimeToString(ball.StartTime - (ulong)Clock.Now)), DropWay.HintFor(Shoes));
    }

    [Fact]
    public void A_sale_of_whole_suits_is_a_way_until_she_has_had_hers()
    {
        var sale = ActivityMainTemplate.All.First(activity => activity.Type == ActivityType.SelectSuit);
        TestServer.Current.Clock.Skip((long)sale.StartTime - Clock.Now + 3600);
        TestServer.Do(player => player.Get<Stages>().Grades[sale.OpenLimit] = (int)StagePingjia.SS);
        Restart();
        Wait(2);
        var wares = ActivitySelectSuitManager.WaresOf(sale);
        // Asks anew at each call, so the same question can be put before and after the purchase.
        bool LeadsThere() => DropWay.Of(wares[1].Contents.First().TemplateID).Any(way => way.Number == sale.ID);
        Assert.True(LeadsThere());
        // She buys the first suit, but the question is about a piece of the second: one purchase
        // ends the whole sale for her.
        Finish(ActivitySelectSuitManager.Instance.Buy(sale, wares[0]));
        Assert.False(LeadsThere());
    }

    [Theory]
    [InlineData(2121, 750052)]
    [InlineData(501, 750042)]
    [InlineData(2511, 724026)]
    [InlineData(2602, 728001)]
    public void What_an_event_has_as_a_prize_leads_there_while_it_is_on(int id, int piece)
    {
        var activity = ActivityMainTemplate.Row(id);
        bool LeadsThere(int item) => DropWay.Of(item).Any(way => (way.Type, way.Number) == (DropWayType.Activity, id));
        // Both stages are graded for every row, so that the clock alone decides whether the event
        // is on.
        TestServer.Do(player => player.Get<Stages>().Grades[1010109] = player.Get<Stages>().Grades[1010110] = (int)StagePingjia.SS);
        // Before its start the event must not be a way yet, or the check after the skip would say
        // little.
        Assert.False(LeadsThere(piece));
        TestServer.Current.Clock.Skip((long)activity.StartTime - Clock.Now + 3600);
        Restart();
        Wait(2);
        // Brass lies on each of them, and is better earned elsewhere.
        Assert.Equal((true, false), (LeadsThere(piece), LeadsThere(ItemID.Gold)));
        DropWay.Of(piece).First(way => way.Number == id).Go(null);
        // Each event names its own window in LoadPrefab, so one test serves for different kinds.
        WaitFor(activity.LoadPrefab);
    }

    /// The cape is there from Monday to Thursday, and no vat makes it.
    [Fact]
    public void What_the_shop_has_on_other_days_says_when()
    {
        const int Cape = 750048;
        // The hint depends on the day on which the tests begin. On a Friday the cape has just
        // gone, and the next chance is Monday.
        Assert.Equal(DayOfWeek.Friday, Calendar.DayOfWeek((ulong)Clock.Now));
        UI_DropWay.Open(Cape);
        WaitFor("UI_DropWay");
        var monday = GiftShopTemplate.NextOf(Cape, (ulong)Clock.Now)!.Value;
        Assert.Equal(DayOfWeek.Monday, Calendar.DayOfWeek(monday));
        Assert.Equal(Texts.UI_DropWay.ComesToShop(Utility.LeftTimeToString(monday - (ulong)Clock.Now)), UIManager.GetUI<UI_DropWay>()!.Hint);
    }

    /// Feathers, which the toll box takes.
    [Fact]
    public void What_lies_behind_the_doors_of_the_tower_leads_there()
    {
        DropWay.Of(6).First(way => way.Type == DropWayType.TrainingHouse).Go(null);
        WaitFor("UI_TrainingHouse_Main");
    }

    [Fact]
    public void A_shut_stage_says_so_and_leads_nowhere()
    {
        Open();
        // Taken from the same list as the name below, so that the message is compared with the
        // very way that was tapped.
        var row = RowOf(stage => !stage.IsUnlock);
        Tap($"UI_DropWay/ContentList[{row}]");
        Wait(0.5);
        Assert.Equal(Texts.Common.StageNotOpen(DropWay.Of(Piece).ElementAt(row).Name), Text("UI_RollMessage/First/Text"));
        // The other ways can still be tried.
        Assert.Equal((true, false), (UIManager.IsOpen("UI_DropWay"), UIManager.IsOpen("UI_StageInfo")));
    }

    [Theory]
    [InlineData(ShopStatus.EquipStatis)]
    [InlineData(ShopStatus.FaceStatus)]
    public void What_lies_in_the_toll_box_today_is_offered_there(ShopStatus page)
    {
        // Something she doesn't own yet, so that it is offered and the count after buying is
        // exactly 1.
        var item = TollBoxWareTemplate.LyingThere(page, (ulong)Clock.Now).First(ware => !ItemManager.Instance.HaveItem(ware.TemplateID)).TemplateID;
        GoToTollBox(item);
        WaitFor("UI_RandomShopBuy");
        Tap("UI_RandomShopBuy/Purchase/BtnOK");
        Wait(1.5);
        Assert.Equal(1, ItemManager.Instance.GetItemNum(item));

        // Whoever comes again hears that she has had hers.
        UIManager.Close("UI_RandomShopBuy");
        // Leaves the toll box as well, so that the second visit opens it from the start.
        UIManager.Return();
        Wait(1);
        GoToTollBox(item);
        WaitFor("UI_RandomShop");
        // Gives the offer time to come up; looking at once would find it missing in any case.
        Wait(0.5);
        Assert.False(UIManager.IsOpen("UI_RandomShopBuy"));
    }

    /// <summary>
    /// First throws when the item has no such way, so a missing way fails the test right here.
    /// </summary>
    static void GoToTollBox(int item) => DropWay.Of(item).First(way => way.Type == DropWayType.TollBox).Go(null);
}

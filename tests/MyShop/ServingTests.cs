/*
 * Plays the shop through the client's windows, by tapping buttons and reading texts, with a test
 * server behind it. Open puts a line into the saved shop and goes to the counter, Receive leads
 * the customer shown there to the mirror, and Dress puts on what suits her; they only work in that
 * order. Results are checked twice, in what the windows say and in what the server has saved. The
 * waits between taps leave time for answers and for windows to open and close.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class ServingTests : PlayedGame
{
    static MyShopManager Shop => MyShopManager.Instance;
    /// <summary>
    /// Can only be asked while the clothes list is open, that is after Receive; before that there
    /// is no window to take it from.
    /// </summary>
    static ClothesList Drawer => UIManager.GetUI<UI_EquipList>()!.clothes;

    void Open(params int[] line)
    {
        // The line must be in place before the tab opens, because the client fetches it then. The
        // arrival time isn't touched, so others may join behind, and the tests compare only the
        // first two who are left.
        TestServer.Do(player => player.Get<OwnShop>().Line = [.. line]);
        UIManager.OpenTab("UI_MyShop_Main");
        WaitFor("UI_MyShop_Main");
        Wait(2);
        Tap("UI_MyShop_Main/BtnOnline");
        WaitFor("UI_MyShop_CustomerList");
        Wait(1);
    }

    /// From the counter to the mirror.
    MyShopCustomer Receive()
    {
        // Takes whoever is being shown at the counter, not necessarily the first in line. The
        // customer is returned only when the clothes list is open, so that Dress can follow at
        // once.
        Tap("UI_MyShop_CustomerList/BtnOK");
        WaitFor("UI_CustomerNeed");
        Tap("UI_CustomerNeed/BtnStart");
        WaitFor("UI_EquipList");
        return Shop.CurrentCustomer!;
    }

    void Dress(MyShopCustomer customer)
    {
        // Chooses only from what lies in the drawer and for the shop's present level, so the
        // outfit can really be tapped together. The position is looked up before each tap, because
        // the list is addressed by index and not by piece.
        foreach (var piece in Tailor.Dress(customer.TemplateData, Shop.ShopLevel, Drawer.Equips.Select(equip => equip.Template)))
        {
            Tap($"UI_EquipList/EquipList[{Array.FindIndex(Drawer.Equips, equip => equip.Template == piece)}]");
            Wait(0.2);
        }
    }

    /// What made her happy is hers at the counter. If a piece has gone, she has to look at the rest first.
    [Fact]
    public void Of_an_outfit_that_has_lost_a_piece_the_rest_is_offered_at_the_mirror()
    {
        const int Wilma = 1001, Gone = 1;
        var dress = EquipItemManager.Instance.GetItems().First(equip => equip.EquipType == EquipType.LianYiQun).TemplateID;
        // The remembered outfit has to be stored before the shop opens. Its key names the customer
        // and the shop's level, so it is found only for her and at level 1. One piece she owns,
        // the other she doesn't.
        PlayerPrefsEX.SetIntArray($"MyShopManager.SaveBestHistoryDress_ID={Wilma},ShopLevel=1", [30, dress, Gone], isGlobal: false);
        Open(Wilma);
        Tap("UI_MyShop_CustomerList/BtnOK");
        WaitFor("UI_CustomerNeed");
        // The short way at the counter is closed as soon as one piece is missing. At the mirror
        // she is asked first, and agreeing puts on the dress that is left.
        Assert.False(Sees("UI_CustomerNeed/BtnAgain"));
        Tap("UI_CustomerNeed/BtnStart");
        WaitFor("UI_MessageBox");
        Tap("UI_MessageBox/BtnOK");
        Wait(1);
        Assert.Contains(FittingRoomManager.Instance.CurrentCharacterModel!.GetAllEquips(), equip => equip.TemplateID == dress);
    }

    [Fact]
    public void Ten_customers_in_a_row_are_understood_and_pay_what_is_said()
    {
        int[] line = [.. Enumerable.Range(1001, 10)];
        Open(line);
        List<string> said = [];
        foreach (var id in line)
        {
            var customer = Receive();
            Assert.Equal(id, customer.Id);
            Dress(customer);
            // The mirror must promise success before anything is sent; the customer's name tells
            // who failed.
            Assert.True(Sees("UI_MyShop_Online_ChangeEquip/Emotion_Happy"), customer.Name);
            // Noted before the outfit is sent, so that the difference afterwards is just this
            // customer's payment and can be compared with the sum in the window.
            var brass = Player.Me.Gold;
            Tap("UI_MyShop_Online_ChangeEquip/BtnOK");
            WaitFor("UI_MyShop_ServeCustomerResult");
            Wait(5);
            said.Add(Text("UI_MyShop_ServeCustomerResult/FirstWords"));
            Assert.Equal(customer.TemplateData.Tells(ServeResult.Understood), Text("UI_MyShop_ServeCustomerResult/TalkText"));
            Assert.Equal($"{Player.Me.Gold - brass:N0}", Text("UI_MyShop_ServeCustomerResult/MoneyText"));
            Assert.True(Player.Me.Gold > brass);
            Assert.Equal(Texts.UI_MyShop_Info.ShopLevelTextFormat(Shop.ShopLevel), Text("UI_MyShop_ServeCustomerResult/ShopLevelText"));
            // Some have something in their bag, too.
            if (Sees("UI_ItemGet/BtnCloseWindow")) Tap("UI_ItemGet/BtnCloseWindow");
            Wait(0.5);
            Tap("UI_MyShop_ServeCustomerResult/BtnClose");
            Wait(2);
        }
        // With the last one served there is nobody left to receive, and she is back in the main
        // window.
        Assert.True(UIManager.IsOpen("UI_MyShop_Main"));
        // Opening words may repeat only when all have been used: with six of them the first six
        // must differ, and the seventh is free.
        Assert.Distinct(said.Take(MyshopServeTalkTemplate.All.Count));
    }

    [Fact]
    public void A_regular_who_is_understood_leaves_a_parcel()
    {
        Open(1101);
        Dress(Receive());
        Tap("UI_MyShop_Online_ChangeEquip/BtnOK");
        WaitFor("UI_MyShop_ServeCustomerResult");
        Wait(5);
        Tap("UI_MyShop_ServeCustomerResult/BtnPresent");
        WaitFor("UI_Myshop_RareCustomerReward");
        var parcel = Text("UI_Myshop_RareCustomerReward/EquipName");
        Tap("UI_Myshop_RareCustomerReward/BtnReward");
        WaitFor("UI_ItemGet");
        // Closes only the window with what she got. The one behind it must by then offer another
        // piece than the one just taken.
        Key("Escape");
        Wait(1);
        Assert.NotEqual(parcel, Text("UI_Myshop_RareCustomerReward/EquipName"));
        Assert.Contains(EquipItemManager.Instance.GetItems(), equip => equip.Name == parcel);
    }

    /// Whoever couldn't be fetched hasn't been seen, and so isn't meant.
    [Theory]
    [InlineData(false, new[] { 1001, 1003 })]
    [InlineData(true, new[] { 1002, 1003 })]
    public void She_who_is_seen_is_sent_away(bool isRefused, int[] left)
    {
        Open(1001, 1002, 1003);
        // The refusal is ordered after Open, so it doesn't hit the first customer but the step to
        // the right. 1002 then never appears, 1001 stays in view, and it is she who is sent away.
        if (isRefused) TestServer.Current.Faults.RefuseNext("myshop/getcustomer", ErrorCode.NoAnswer);
        Tap("UI_MyShop_CustomerList/BtnRight");
        Wait(1);
        Tap("UI_MyShop_CustomerList/BtnCancel");
        WaitFor("UI_MyshopGiveUpHint");
        Tap("UI_MyshopGiveUpHint/BtnOK");
        Wait(2);
        Assert.Equal(left, TestServer.Saved<OwnShop>().Line.Take(2));
        // The counter must show the next one instead of staying empty.
        Assert.True(Sees("UI_MyShop_CustomerList/CustomerPanel"));
    }

    [Fact]
    public void When_enough_are_served_for_today_somebody_can_still_be_sent_away()
    {
        var most = MyShopLevelTemplate.Row(1).MaxService;
        // Uses up the whole day at once, without serving anybody.
        TestServer.Do(player => player.Limit("customer", most, Every.Day, most));
        Open(1001, 1002, 1003);
        // The refusal has to come here at the counter, before she is dressed for nothing. Sending
        // away isn't a service, so it still works, and 1001 is gone afterwards.
        Tap("UI_MyShop_CustomerList/BtnOK");
        WaitFor("UI_MessageBox");
        Assert.Equal(Localization.GetText($"ErrorCode.{ErrorCode.ServedEnough}"), Text("UI_MessageBox/Content"));
        Key("Escape");
        Wait(1);
        Tap("UI_MyShop_CustomerList/BtnCancel");
        WaitFor("UI_MyshopGiveUpHint");
        Tap("UI_MyshopGiveUpHint/BtnOK");
        Wait(2);
        Assert.Equal([1002, 1003], TestServer.Saved<OwnShop>().Line.Take(2));
    }

    [Fact]
    public void Whoever_has_only_looked_into_the_mirror_still_stands_where_she_stood()
    {
        Open(1001, 1002, 1003);
        // Moves on to the second, because coming back to the first would prove nothing: that is
        // where the counter starts.
        Tap("UI_MyShop_CustomerList/BtnRight");
        Wait(1);
        var name = Text("UI_MyShop_CustomerList/CustomerNameText");
        Receive();
        Key("Escape");
        WaitFor("UI_MyShop_CustomerList");
        Wait(1);
        Assert.Equal(name, Text("UI_MyShop_CustomerList/CustomerNameText"));
    }

    [Fact]
    public void A_refused_outfit_stays_on_and_a_second_press_serves_nobody_else()
    {
        Open(1001, 1002, 1003);
        Dress(Receive());
        // Ordered only when she is dressed, so that it meets the first press. Nobody has been
        // served by it, and her happy face shows that the outfit is still on.
        TestServer.Current.Faults.RefuseNext("myshop/serve", ErrorCode.NoAnswer);
        Tap("UI_MyShop_Online_ChangeEquip/BtnOK");
        Wait(1);
        Assert.True(Sees("UI_MyShop_Online_ChangeEquip/Emotion_Happy"));
        // If both presses were sent, the second would serve 1002, who moves up to the front. The
        // pause below gives such a request time to arrive before the saved line is read.
        TapTwice("UI_MyShop_Online_ChangeEquip/BtnOK");
        WaitFor("UI_MyShop_ServeCustomerResult");
        Wait(5);
        Assert.Equal([1002, 1003], TestServer.Saved<OwnShop>().Line.Take(2));
    }
}

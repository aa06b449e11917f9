using Hemline.GameServer;

namespace Hemline.Tests;

public class ServingTests : PlayedGame
{
    static MyShopManager Shop => MyShopManager.Instance;
    static ClothesList Drawer => UIManager.GetUI<UI_EquipList>()!.clothes;

    void Open(params int[] line)
    {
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
        Tap("UI_MyShop_CustomerList/BtnOK");
        WaitFor("UI_CustomerNeed");
        Tap("UI_CustomerNeed/BtnStart");
        WaitFor("UI_EquipList");
        return Shop.CurrentCustomer!;
    }

    void Dress(MyShopCustomer customer)
    {
        foreach (var piece in Tailor.Dress(customer.TemplateData, Shop.ShopLevel, Drawer.Equips.Select(equip => equip.Template)))
        {
            Tap($"UI_EquipList/EquipList[{Array.FindIndex(Drawer.Equips, equip => equip.Template == piece)}]");
            Wait(0.2);
        }
    }

    [Fact]
    public void Ten_customers_in_a_row_are_understood_and_pay_what_is_said()
    {
        int[] line = [.. Enumerable.Range(1001, 10)];
        Open(line);
        foreach (var id in line)
        {
            var customer = Receive();
            Assert.Equal(id, customer.Id);
            Dress(customer);
            Assert.True(Sees("UI_MyShop_Online_ChangeEquip/Emotion_Happy"), customer.Name);
            var brass = Player.Me.Gold;
            Tap("UI_MyShop_Online_ChangeEquip/BtnOK");
            WaitFor("UI_MyShop_ServeCustomerResult");
            Wait(5);
            Assert.Equal(customer.TemplateData.Tells(ServeResult.Understood), Text("UI_MyShop_ServeCustomerResult/TalkText"));
            Assert.Equal($"{Player.Me.Gold - brass:N0}", Text("UI_MyShop_ServeCustomerResult/MoneyText"));
            Assert.True(Player.Me.Gold > brass);
            // Some have something in their bag, too.
            if (Sees("UI_ItemGet/BtnCloseWindow")) Tap("UI_ItemGet/BtnCloseWindow");
            Wait(0.5);
            Tap("UI_MyShop_ServeCustomerResult/BtnClose");
            Wait(2);
        }
        Assert.True(UIManager.IsOpen("UI_MyShop_Main"));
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
        Key("Escape");
        Wait(1);
        Assert.NotEqual(parcel, Text("UI_Myshop_RareCustomerReward/EquipName"));
        Assert.Contains(EquipItemManager.Instance.GetItems(), equip => equip.Name == parcel);
    }
}

namespace Hemline.Tests;

public class ServingTests : PlayedGame
{
    static MyShopManager Shop => MyShopManager.Instance;
    static ClothesList Drawer => UIManager.GetUI<UI_EquipList>()!.clothes;

    /// From the counter to the mirror.
    MyShopCustomer Receive()
    {
        Tap("UI_MyShop_CustomerList/BtnOK");
        WaitFor("UI_CustomerNeed");
        Tap("UI_CustomerNeed/BtnStart");
        WaitFor("UI_EquipList");
        Wait(0.5);
        if (UIManager.IsOpen("UI_MessageBox")) Tap("UI_MessageBox/BtnCancel");
        return Shop.CurrentCustomer!;
    }

    /// As somebody dresses who watches her face and the price: what she longs for most goes on first.
    void Dress(MyShopCustomer customer)
    {
        var taken = EquipPosition.None;
        var lent = new List<EquipItem>();
        foreach (var piece in Drawer.Equips.Where(customer.LongsFor).OrderByDescending(piece => Worth(customer, piece)).ToArray())
        {
            if (piece.Position.Meets(taken) || customer.Judge([.. lent, piece]).Cost > customer.Money) continue;
            lent.Add(piece);
            taken |= piece.Position;
            Tap($"UI_EquipList/EquipList[{Array.IndexOf(Drawer.Equips, piece)}]");
            Wait(0.2);
        }
    }

    static double Worth(MyShopCustomer customer, EquipItem piece) =>
        piece.Attributes.Sum(virtue => virtue.Value * customer.TemplateData.Attributes.FirstOrDefault(wish => wish.Key == virtue.Id).Value.Value) / Math.Sqrt(piece.Sellprice + 100);

    [Fact]
    public void Ten_customers_are_served_in_a_row()
    {
        UIManager.OpenTab("UI_MyShop_Main");
        WaitFor("UI_MyShop_Main");
        Wait(2);
        Tap("UI_MyShop_Main/BtnOnline");
        WaitFor("UI_MyShop_CustomerList");
        for (var served = 0; served < 10; served++)
        {
            var customer = Receive();
            Dress(customer);
            var brass = Player.Me.Gold;
            Console.WriteLine($"{customer.Name}: {customer.Judge(Lent(customer)).Preview:f2} {customer.Judge(Lent(customer)).Result} {Text("UI_MyShop_Online_ChangeEquip/MoneyText")}");
            Tap("UI_MyShop_Online_ChangeEquip/BtnOK");
            WaitFor("UI_MyShop_ServeCustomerResult");
            Wait(6);
            Assert.Equal(Player.Me.Gold - brass, long.Parse(Text("UI_MyShop_ServeCustomerResult/MoneyText").Replace(",", "")));
            Tap("UI_MyShop_ServeCustomerResult/BtnClose");
            Wait(2);
        }
    }

    static EquipItem[] Lent(MyShopCustomer customer) =>
        [.. CharacterModelManager.Instance.GetCharacterModel(customer)!.GetAllEquips().Where(equip => equip.Guid > 0 && !equip.IsDefaultEquip)];
}

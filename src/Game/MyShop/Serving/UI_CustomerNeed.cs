namespace Hemline;

public partial class UI_CustomerNeed
{
    /// What made her happy with the same wish.
    EquipItem[] lastTime = [];

    static MyShopManager Shop => MyShopManager.Instance;

    /// Another one each time, whoever comes.
    string answer = "";

    protected override string? WhyOver => Shop.WhyOver;

    protected override void OnOpening()
    {
        lastTime = BestDress.Whole(customer);
        answer = Localization.GetText(MyshopServeTalkTemplate.All[InTurn.Next(nameof(UI_CustomerNeed), MyshopServeTalkTemplate.All.Count)].DescIndex);
    }

    /// No mirror, no pins: she puts it on and goes.
    async void ServeAsLastTime()
    {
        using var block = Block();
        var served = await Call(Shop.Serve(customer, lastTime));
        Unfinished.Instance.End(UI_MyShop_Online_ChangeEquip.PurposeOf(customer));
        Array.ForEach(lastTime, customer.EquipOn);
        UI_MyShop_ServeCustomerResult.Open(customer, served, isKnown: true, isAtOnce: true);
    }
}

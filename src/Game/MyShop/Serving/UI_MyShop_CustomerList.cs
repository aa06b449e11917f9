/*
 * Shows the waiting customers one at a time and lets the player leaf through them, hear one out or
 * send her away. Turn and SendAway fetch a customer and hand her to Show, which replaces customer,
 * model and index together. Sending away starts either directly or through the event that the hint
 * window fires.
 */
namespace Hemline;

public partial class UI_MyShop_CustomerList
{
    public static readonly Event GiveUpCustomerEvent = new("UI_MyShop_CustomerList.GiveUpCustomerEvent");

    MyShopCustomer? customer;
    CharacterModel? model;

    static MyShopManager Shop => MyShopManager.Instance;
    RareCustomerData? Rare => customer is { IsRare: true } ? Shop.FindRare(customer.RareCustomerId) : null;
    bool HasCustomer => customer != null;
    bool IsAwaited => !HasCustomer && Shop.WaitingCustomerCount > 0;
    /// <summary>
    /// Indices start at 0: with three waiting, 1 still has a next one and 2 doesn't.
    /// </summary>
    bool HasNext => index < Shop.WaitingCustomerCount - 1;

    /// While she speaks, nobody reads a card.
    bool HasCard => HasCustomer && !UIManager.IsOpen(nameof(UI_CustomerNeed));

    protected override string? WhyOver => Shop.WhyOver;

    protected override void RegisterEvents() => Listen(GiveUpCustomerEvent, SendAway);

    protected override void OnOpening()
    {
        ShopPlace.Show();
        if (Shop.WaitingCustomerCount > 0) Turn(0);
    }

    /// She who is there stays until the other one has come.
    async void Turn(int by)
    {
        // Stops at both ends instead of going round. Somebody must be waiting, since Math.Clamp
        // throws when the upper bound is -1.
        var next = Math.Clamp(index + by, 0, Shop.WaitingCustomerCount - 1);
        Show(await Call(Shop.GetCustomer(next)));
    }

    async void Show(MyShopCustomer next)
    {
        var dressed = Own(new CharacterModel(next, feelings: FightRounds.Feelings));
        using (Block()) await Call(dressed.Shown);
        // The old model ends only after the new one is shown, so the place doesn't stand empty
        // meanwhile.
        model?.End();
        (customer, model, index) = (next, dressed, next.Index);
        AudioManager.Instance.PlaySound("sound/effects/card_turn");
        // The lesson goes on where she left it.
        GuideManager.Instance.Begin("UI_MyShop_CustomerList.Customer");
    }

    void HearHer()
    {
        if (Shop.CanServe) UI_CustomerNeed.Open(customer!);
        else ErrorCodeManager.Instance.Handle(ErrorCode.ServedEnough);
    }

    void AskToGo()
    {
        if (PlayerPrefsEX.GetBool(MyShopManager.MyshopGiveUpShowFlag, isGlobal: false)) SendAway();
        else UI_MyshopGiveUpHint.Open();
    }

    async void SendAway()
    {
        var next = await Call(Shop.GoAway(index));
        // The customer field still holds the one sent away; Show puts the next one there, so her
        // unfinished dressing must be ended before that.
        Unfinished.Instance.End(UI_MyShop_Online_ChangeEquip.PurposeOf(customer!));
        if (next != null)
        {
            Show(next);
            return;
        }
        MessageBox.ShowRoll(Texts.UI_MyShop_Main.NoCustomerHintText);
        UIManager.Return();
    }
}

namespace Hemline;

public partial class UI_MyShop_ServeCustomerResult
{
    /// From here back past the mirror to the line, or past both to the shop.
    const int ToLine = 1, ToShop = 2;

    CharacterModel model = null!;
    string? face;
    int cheers;
    bool hasSeen, hasTold, hasPaid, canLeave;

    static MyShopManager Shop => MyShopManager.Instance;
    static bool HasNext => Shop.WaitingCustomerCount > 0 && Shop.CanServe;

    /// She who has understood the shop, or the other way round, leaves something that waits to be unwrapped.
    RareCustomerData? Friend => customer.IsRare && canLeave ? Shop.FindRare(customer.RareCustomerId) : null;
    bool HasPresent => Friend is { CanClaimReward: true };

    bool IsUnderstood => data.result == ServeResult.Understood;
    static string WayOn => HasNext ? Texts.UI_MyShop_ServeCustomerResult.Next : Texts.UI_MyShop_ServeCustomerResult.Shop;
    public override bool IsAllShown => canLeave;

    string Verdict => data.result switch
    {
        ServeResult.Understood => Texts.UI_MyShop_ServeCustomerResult.Understood,
        ServeResult.Nearly => Texts.UI_MyShop_ServeCustomerResult.Nearly,
        _ => Texts.UI_MyShop_ServeCustomerResult.Missed,
    };

    /// What she says to the mirror. How it went, one only hears the next day.
    string firstWords = "";

    /// The next day. Whoever was understood with the same wish before leaves a note.
    string news = "";

    protected override void OnOpening()
    {
        ShopPlace.Show();
        model = Own(new CharacterModel(customer, feelings: FightRounds.Feelings));
        var talk = MyshopServeTalkTemplate.All[InTurn.Next($"MyShop.{IsUnderstood}", MyshopServeTalkTemplate.All.Count)];
        firstWords = Localization.GetText(IsUnderstood ? talk.WinTalkDescIndex : talk.LoseTalkDescIndex);
        news = isKnown && IsUnderstood ? InTurn.Text("UI_MyShop_ServeCustomerResult.Again.") : customer.TemplateData.Tells(data.result);
    }

    /// She looks at herself first. One should have time to hope, unless she has come for the same again.
    protected override async void OnOpen()
    {
        var pace = isAtOnce ? 0.3 : 1;
        await Seconds(0.5 * pace);
        (hasSeen, face) = (true, IsUnderstood ? FightRounds.Glad : data.result == ServeResult.Nearly ? FightRounds.Pleased : FightRounds.Startled);
        AudioManager.Instance.PlaySound(IsUnderstood ? "sound/effects/customer_pleased" : "sound/effects/customer_puzzled");
        if (IsUnderstood) cheers++;
        await Seconds(0.8 * pace);
        hasTold = true;
        await Seconds(0.9 * pace);
        hasPaid = true;
        await Seconds(0.3 * pace);
        controls.Till.Pay();
        controls.Till.Learn();
        await Seconds(0.6 * pace);
        canLeave = true;
        if (data.items.Length > 0) UI_ItemGet.Open(data.items);
    }

    void GoOn()
    {
        if (canLeave) Leave(HasNext ? ToLine : ToShop);
    }

    /// There may have been no mirror on the way.
    void Leave(int steps) => UIManager.Return(isAtOnce ? steps - 1 : steps);
}

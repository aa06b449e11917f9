namespace Hemline;

public partial class UI_ActivityTotalCost
{
    ActivityTotalCostSealTemplateData[] seals = [];

    /// So many stamps have come down since she took up the card.
    int printed;
    bool isPrinting;

    static ActivityTotalCostManager Manager => ActivityTotalCostManager.Instance;

    ActivityMainData Activity => ActivityMainTemplate.Row(ActivityID);
    SuitData? Suit => SuitTemplate.GetData(Activity.SuitID);
    public StampCard Card => Manager.CardOf(ActivityID) ?? new(ActivityID, 0, []);

    /// How many diamonds the next stamp is away; null on a full card.
    int? ToNextSeal => Array.Find(seals, seal => seal.TargetNum > Card.Spent)?.TargetNum - Card.Spent;

    protected override string? WhyOver => ActivityManager.WhyOver(ActivityID);

    /// Whoever has looked at the suit finds her card again.
    protected override bool ComesBack => true;

    protected override void RegisterEvents() => Listen(ActivityManager.GetAllActivityInfoFinishEvent, Print);

    protected override void OnOpening() => seals = [.. ActivityTotalCostSealTemplate.All.Where(seal => seal.ActivityID == ActivityID)];

    /// She may have spent something since the last heartbeat.
    protected override void OnOpen()
    {
        ActivityManager.Instance.GetAllActivityInfo();
        Print();
    }

    async void Print()
    {
        if (isPrinting) return;
        isPrinting = true;
        while (printed < seals.Count(seal => seal.TargetNum <= Card.Spent))
        {
            printed++;
            AudioManager.Instance.PlaySound("sound/effects/piece_land");
            await Seconds(0.25);
        }
        isPrinting = false;
    }

    public bool IsPrinted(ActivityTotalCostSealTemplateData seal) => Array.IndexOf(seals, seal) < printed;

    public async void Claim(ActivityTotalCostTemplateData row)
    {
        if (Card.CanClaim(row)) await Call(Manager.GetCostRewardData(row));
        else MessageBox.ShowRoll(Texts.UI_ActivityTotalCost.Cannotgetreward);
    }
}

public partial class UI_ActivityTotalCost_SealScrollView_Item
{
    bool IsPrinted => window.IsPrinted(seal);
}

public partial class UI_ActivityTotalCost_GetRewardScrollView_Item
{
    bool IsPaid => window.Card.IsPaid(row);
    bool CanClaim => window.Card.CanClaim(row);
}

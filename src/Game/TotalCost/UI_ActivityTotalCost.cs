namespace Hemline;

public partial class UI_ActivityTotalCost
{
    static ActivityTotalCostManager Manager => ActivityTotalCostManager.Instance;

    ActivityMainData Activity => ActivityMainTemplate.Row(ActivityID);
    SuitData? Suit => SuitTemplate.GetData(Activity.SuitID);
    public StampCard Card => Manager.CardOf(ActivityID) ?? new(ActivityID, 0, []);
    bool IsFull => Card.ToNextSeal == null;

    /// Whoever has looked at the suit finds her card again.
    protected override bool ComesBack => true;

    /// She may have spent something since the last heartbeat.
    protected override void OnOpen() => ActivityManager.Instance.GetAllActivityInfo();

    public async void Claim(ActivityTotalCostTemplateData row)
    {
        if (Card.CanClaim(row)) await Call(Manager.GetCostRewardData(row));
        else MessageBox.ShowRoll(Texts.UI_ActivityTotalCost.Cannotgetreward);
    }
}

public partial class UI_ActivityTotalCost_SealScrollView_Item
{
    bool IsPrinted => window.Card.Spent >= seal.TargetNum;
}

public partial class UI_ActivityTotalCost_GetRewardScrollView_Item
{
    bool IsPaid => window.Card.IsPaid(row);
    bool CanClaim => window.Card.CanClaim(row);
}

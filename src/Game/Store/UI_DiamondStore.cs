/*
 * Offers diamond packs and VIP cards, and lists diamonds that will end. Each pack works out its
 * own bonus text, and each card asks VIPCardManager whether it is held, has a reward waiting and
 * how long it lasts.
 */
namespace Hemline;

public partial class UI_DiamondStore
{
    readonly StoreVIPCardTemplateData[] cards = [.. StoreVIPCardTemplate.All];

    string Rules => toggleVIPCard ? Texts.UI_DiamondStore.CardText : Texts.UI_DiamondStore.AndroidMainText;

    protected override void OnOpen()
    {
        // With payment switched off the store closes again at once and says why.
        if (UpdateManager.Instance.ServerMapping!.PaySwitch) return;
        Close();
        MessageBox.Show(Texts.Common.SystemPrompt, Texts.UI_Common.StopServer_BuyTips);
    }

    async void ShowInvalid()
    {
        var ending = await Call(Server.Payment.getexpireruby());
        if (ending is []) MessageBox.Show(Texts.UI_DiamondStore.NoInvalidDiamondTitle, Texts.UI_DiamondStore.NoInvalidDiamondText);
        else UI_DiamondInvalidTime.Open(ending);
    }
}

public partial class UI_DiamondStore_DiamandList_Item
{
    string Bonus => pack.Free > 0 ? string.Format(Localization.GetText(pack.GiveNumIndex), pack.Free) : "";
}

public partial class UI_DiamondStore_VIPCardItemList_Item
{
    static VIPCardManager Manager => VIPCardManager.Instance;

    int Id => card.VIPCardID;
    StoreTemplateData Product => StoreTemplate.Row(card.ProductID);
    bool IsHeld => Manager.HaveThisVIPCard(Id);
    bool HasReward => Manager.CanGetReward(Id);
    /// <summary>
    /// A held card without a waiting reward counts as collected.
    /// </summary>
    bool HasCollected => IsHeld && !HasReward;
    /// <summary>
    /// The end is made signed before subtracting, so that a card that is over gives a negative
    /// number, which becomes 0.
    /// </summary>
    string LastTime => Texts.UI_DiamondVIPCardItem.LastTime(Left(TimeSpan.FromSeconds(Math.Max(0, (long)Manager.EndOf(Id) - Clock.Now))));

    /// <summary>
    /// The first case that fits wins: 8 days show days alone, 3 days show days and hours, 90
    /// seconds show 1 minute and 30 seconds.
    /// </summary>
    static string Left(TimeSpan left) => left switch
    {
        { Days: >= 7 } => Texts.UI_DiamondVIPCardItem.LastTimeNew4(left.Days),
        { Days: > 0 } => Texts.UI_DiamondVIPCardItem.LastTimeNew3(left.Days, left.Hours),
        { Hours: > 0 } => Texts.UI_DiamondVIPCardItem.LastTimeNew2(left.Hours, left.Minutes),
        _ => Texts.UI_DiamondVIPCardItem.LastTimeNew1(left.Minutes, left.Seconds),
    };
}

/*
 * Shows the first-payment gift on the player's own character, dressed in the gift suit. The
 * payment status steers both buttons' handlers: before a payment Buy opens the store and Claim
 * only shows a hint, afterwards Claim goes to the manager and Buy only hints.
 */
namespace Hemline;

public partial class UI_ActivityFirstBuy
{
    /// As many lie side by side.
    const int PiecesInView = 5;

    CharacterModel model = null!;
    bool isLit;

    /// <summary>
    /// Strictly more: five pieces give false, six give true.
    /// </summary>
    static bool HasMore => FirstBuy.Suit.EquipCount > PiecesInView;
    static bool HasPaid => Player.Me.FirstPay != FirstPayStatus.NotCharge;
    static string Line => HasPaid ? Texts.UI_ActivityFirstBuy.Yours : Texts.UI_ActivityFirstBuy.Line;

    protected override void OnOpening() =>
        model = Own(new CharacterModel(CharacterManager.CreateCharacter(Player.Me.CurrentShowCharacter.Id, FirstBuy.Suit.EquipTemplateIDs)));

    protected override void OnOpen() => isLit = true;

    static void Buy()
    {
        if (HasPaid) MessageBox.ShowRoll(Texts.UI_ActivityFirstBuy.PleaseGetReward, "gift");
        else UI_DiamondStore.Open();
    }

    static void Claim()
    {
        if (HasPaid) UI_ActivityFirstBuyManager.Instance.GetAward();
        else MessageBox.ShowRoll(Texts.UI_ActivityFirstBuy.PleaseCharge, "gift");
    }
}

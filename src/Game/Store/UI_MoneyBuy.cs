/*
 * Asks before diamonds are spent, and runs OkAction only if she has enough.
 */
namespace Hemline;

public partial class UI_MoneyBuy
{
    bool IsShort => Player.Me.Diamond < Count;

    string Holdings => IsShort
        ? Texts.UI_DiamondBuyHint.HaveNumText($"{Player.Me.Diamond:N0}", $"{Player.Me.Buy_Ruby:N0}")
        : Texts.UI_PowerBuy.HaveNumText($"{Player.Me.Diamond:N0}", $"{Player.Me.Buy_Ruby:N0}");

    async void Pay()
    {
        // A visit to the store doesn't lead on to OkAction, even if she now has enough.
        if (IsShort) await Call(Utility.OpenNoDiamondTips());
        else OkAction?.Invoke();
        if (AutoClose) Close();
    }
}

namespace Hemline;

public static partial class Utility
{
    /// Whether she can pay that. If not, she hears what is missing and where it is earned; where diamonds are, the way to the store is shown.
    public static async Task<bool> CanPay(int cost, long price)
    {
        if (Player.Me.GetMoneyValue(cost) >= price) return true;
        if (cost == ItemID.Ruby) await OpenNoDiamondTips();
        else if (cost != ItemID.BoughtRuby) MessageBox.Show(Texts.Common.SystemPrompt, TooLittleOf(cost));
        else if (!UpdateManager.Instance.ServerMapping!.PaySwitch) OpenNoDiamondTipsByPayStop(isPay: true);
        else if (await MessageBox.Ask(Texts.Common.SystemPrompt, Texts.UI_Shop_PayDiamondNotEnough)) UIManager.Open("UI_DiamondStore");
        return false;
    }

    static string TooLittleOf(int cost)
    {
        var text = Texts.UI_Shop_CostNotEnough(Items.NameOf(cost));
        return ItemDropTemplate.GetData(cost) is { DropWayTips: not "" and var way } ? $"{text}\n{Localization.GetText(way)}" : text;
    }
}

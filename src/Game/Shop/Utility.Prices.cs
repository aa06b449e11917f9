namespace Hemline;

public static partial class Utility
{
    public static bool Has(int cost, long price) => Player.Me.GetMoneyValue(cost) >= price;

    /// Whether she can pay that. If not, she hears what is missing and where it is earned; where diamonds are, the way to the store is shown.
    public static bool CanPay(int cost, long price)
    {
        if (Has(cost, price)) return true;
        SayWhatIsMissing(cost);
        return false;
    }

    static async void SayWhatIsMissing(int cost)
    {
        if (cost is ItemID.Ruby or ItemID.BoughtRuby) await OpenNoDiamondTips(isPay: cost == ItemID.BoughtRuby);
        else MessageBox.Show(Texts.Common.SystemPrompt, TooLittleOf(cost));
    }

    static string TooLittleOf(int cost)
    {
        var text = Texts.UI_Shop_CostNotEnough(Items.NameOf(cost));
        return DropWay.SourceOf(cost) is { } source ? $"{text}\n{source}" : text;
    }
}

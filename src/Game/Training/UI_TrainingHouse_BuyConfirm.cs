/*
 * Buys the keys she lacks for a door: MayBuy holds the number against what may still be bought,
 * and Buy closes the window before it shows what came.
 */
namespace Hemline;

public partial class UI_TrainingHouse_BuyConfirm
{
    static TrainingHouseManager Tower => TrainingHouseManager.Instance;

    protected override string? WhyOver => Tower.WhyOver;

    bool MayBuy()
    {
        if (Tower.RemainBuyCount >= expectedNum) return true;
        MessageBox.Show(Texts.Common.SystemPrompt, Texts.UI_TrainingHouse.BuyNotEnough);
        return false;
    }

    async void Buy()
    {
        var keys = await Call(Tower.SendBuyTicket(stageid, expectedNum));
        Close();
        UI_ItemGet.Open(keys);
    }
}

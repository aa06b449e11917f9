namespace Hemline;

public partial class UI_TrainingHouse_BuyConfirm
{
    static TrainingHouseManager Tower => TrainingHouseManager.Instance;

    int Price => expectedNum * TrainingHouseManager.BuyTicketCost;

    async void Buy()
    {
        if (Player.Me.Diamond < Price) await Call(Utility.OpenNoDiamondTips());
        else if (Tower.RemainBuyCount < expectedNum) MessageBox.Show(Texts.Common.SystemPrompt, Texts.UI_TrainingHouse.BuyNotEnough);
        else if (!Tower.IsCurSeasonEnd())
        {
            var keys = await Call(Tower.SendBuyTicket(stageid, expectedNum));
            Close();
            UI_ItemGet.Open(keys);
        }
    }
}

namespace Hemline;

public partial class UI_ExChangeBuy
{
    public static readonly Event BuySuccessEvent = new("BuySuccessEvent");

    Deal deal = null!;

    protected override void OnOpening() => deal = new(ware, TargetCount);

    async void Buy()
    {
        if (ware.Shop.ShopID == ExChangeShopInfo.Tower && !TrainingHouseManager.IsShopOpen)
        {
            MessageBox.Show(Texts.Common.SystemPrompt, Texts.ActivityFinish, okHandler: TrainingHouseManager.GoHome, btnMaskCloseFlag: false, btnCloseFlag: false);
            return;
        }
        if (!await Call(Utility.CanPay(ware.Shop.CostID, deal.Total))) return;
        await Call(deal.Pay());
        BuySuccessEvent.Fire();
    }
}

namespace Hemline;

public partial class UI_ExChangeBuy
{
    public static readonly Event BuySuccessEvent = new("BuySuccessEvent");

    Deal deal = null!;

    protected override void OnOpening() => deal = new(ware, TargetCount);

    /// Whether she can pay, the server says.
    async void Buy()
    {
        if (ware.Shop.ShopID == ExChangeShopInfo.Tower && !TrainingHouseManager.IsShopOpen)
        {
            MessageBox.Show(Texts.Common.SystemPrompt, Texts.ActivityFinish, okHandler: TrainingHouseManager.GoHome, btnMaskCloseFlag: false, btnCloseFlag: false);
            return;
        }
        await Call(deal.Pay());
        BuySuccessEvent.Fire();
    }
}

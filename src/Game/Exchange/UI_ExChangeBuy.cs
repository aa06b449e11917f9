namespace Hemline;

public partial class UI_ExChangeBuy
{
    public static readonly Event BuySuccessEvent = new("BuySuccessEvent");

    Deal deal = null!;

    protected override void OnOpening() => deal = new(ware, TargetCount);

    bool MayBuy()
    {
        if (ware.Shop.ShopID != ExChangeShopInfo.Tower || TrainingHouseManager.IsShopOpen) return true;
        MessageBox.Show(Texts.Common.SystemPrompt, Texts.ActivityFinish, okHandler: UIManager.GoHome, btnMaskCloseFlag: false, btnCloseFlag: false);
        return false;
    }

    async void Buy()
    {
        await Call(deal.Pay());
        BuySuccessEvent.Fire();
    }
}

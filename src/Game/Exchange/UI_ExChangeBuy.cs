namespace Hemline;

public partial class UI_ExChangeBuy
{
    public static readonly Event BuySuccessEvent = new("BuySuccessEvent");

    int num, ownedBefore, moneyBefore;
    bool isBought;

    string Title => isBought ? Texts.UI_ExChangeBuy.Bought : Texts.UI_ExChangeBuy.Title;
    int Most => ware.Row.IsOneOfAKind ? 1 : ExChangeItemTemplateInfo.MostAtOnce;
    long Price => ware.Total(num);
    long BeforeSale => (long)ware.Row.Price * num;
    int Money => Player.Me.GetMoneyValue(ware.Shop.CostID);

    string Held => isBought ? $"{Texts.UI_DressShop.SuoChiShu(ownedBefore)} → {ware.Owned}" : Texts.UI_DressShop.SuoChiShu(ware.Owned);

    string Purse =>
        isBought ? $"{moneyBefore:N0} → {Money:N0}"
        : Money < Price ? $"<color=red>{Money:N0}</color>"
        : $"{Money:N0} → <color=blue>{Money - Price:N0}</color>";

    protected override void OnOpening()
    {
        num = Math.Clamp(TargetCount, 1, Most);
        (ownedBefore, moneyBefore) = (ware.Owned, Money);
    }

    async void Buy()
    {
        if (ware.Shop.ShopID == ExChangeShopInfo.Tower && !TrainingHouseManager.IsShopOpen)
        {
            MessageBox.Show(Texts.Common.SystemPrompt, Texts.ActivityFinish, okHandler: TrainingHouseManager.GoHome, btnMaskCloseFlag: false, btnCloseFlag: false);
            return;
        }
        (ownedBefore, moneyBefore) = (ware.Owned, Money);
        await Call(Server.Shop.exchange(ware.Shop.ShopID, ware.Row.ID, num));
        isBought = true;
        AudioManager.Instance.PlaySound("sound/effects/coins");
        BuySuccessEvent.Fire();
    }
}

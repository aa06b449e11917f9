namespace Hemline;

public partial class UI_ClothShopBuy
{
    public static readonly Event BuyEndRefreshList = new("BuyEndRefreshList");

    Deal deal = null!;

    protected override void OnOpening() => deal = new(ware, TargetCount);

    async void Buy()
    {
        if (Player.Me.Gold < deal.Total)
        {
            MessageBox.Show(Texts.Common.Error, Texts.UI_ClothShopBuy.NoCoinHint);
            return;
        }
        await Call(deal.Pay());
        BuyEndRefreshList.Fire();
    }
}

namespace Hemline;

public partial class UI_ClothShopBuy
{
    public static readonly Event BuyEndRefreshList = new("BuyEndRefreshList");

    Deal deal = null!;

    protected override void OnOpening() => deal = new(ware, TargetCount);

    async void Buy()
    {
        await Call(deal.Pay());
        // However she leaves the shop, she has bought something there.
        if (!GuideManager.Instance.CheckGuideComplete(0, 1)) _ = GuideManager.Instance.SetUpdateGuideMask(0, 1);
        BuyEndRefreshList.Fire();
    }
}

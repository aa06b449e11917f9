/*
 * Asks about buying one ware, pays through a Deal, and tells the listening shop only once the
 * payment hasn't been refused.
 */
namespace Hemline;

public partial class UI_ExChangeBuy
{
    public static readonly Event BuySuccessEvent = new("BuySuccessEvent");

    Deal deal = null!;

    protected override string? WhyOver => ExchangeDoor.WhyOver(ware.Shop.ShopID);

    protected override void OnOpening() => deal = new(ware, TargetCount);

    async void Buy()
    {
        await Call(deal.Pay());
        BuySuccessEvent.Fire();
    }
}

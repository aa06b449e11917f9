/*
 * Invites customers into the shop, either anybody or the chosen regular. Both ways first pass
 * MayTire, which asks the player when the day's limit is reached, and both end in Invite. The
 * regular's way also goes through a price dialog and Pay.
 */
namespace Hemline;

public partial class UI_SetServeCustomer
{
    static MyShopManager Shop => MyShopManager.Instance;
    static MyShopSeasonData Season => Shop.SeasonData!;
    static RareCustomerData? Vip => Shop.FindRare(Shop.VipCustomerid);

    static bool IsHere => Vip != null && Shop.IsWaiting(Vip);
    static string RegularText => Vip == null ? Texts.UI_SetServeCustomer.NobodyText : IsHere ? Texts.UI_SetServeCustomer.IsHere : Texts.UI_SetServeCustomer.RegularText;
    static string RegularDeed => Vip == null ? Texts.UI_RareCustomerList.Assign : Texts.UI_SetServeCustomer.Invite;

    /// On some days a regular can be had for less.
    static int Price => ShopDiscountActivity.Price is > 0 and var discount ? discount : Season.RareInviteItems.Count;
    /// <summary>
    /// With a usual count of 50, a discount of 30 makes this true; a discount of 0 falls back to 50
    /// and makes it false.
    /// </summary>
    static bool IsForLess => Price < Season.RareInviteItems.Count;

    protected override string? WhyOver => Shop.WhyOver;

    async void InviteAnybody()
    {
        // With 3 waiting, 6 served and a maximum of 10, nothing is asked; one more waiting and the
        // player must agree first.
        if (!await MayTire()) return;
        if (Utility.CanPay(Season.NormalInviteItems.TemplateID, Season.NormalInviteItems.Count)) await Invite(isRare: false);
    }

    async void InviteRegular()
    {
        if (Vip == null)
        {
            Close();
            UIManager.Open(nameof(UI_RareCustomerList));
            return;
        }
        if (IsHere) return;
        if (!await MayTire()) return;
        // Taken once, so that Pay can compare what the dialog was opened with to what holds when
        // she confirms.
        var price = Price;
        UI_DiamondBuyHint.Open(
            Texts.UI_SetServeCustomer.PopupDescText(Vip.Data.Name), Season.RareInviteItems.Count, () => Pay(price), picture: Vip.Data.Head,
            countText: Texts.UI_SetServeCustomer.PopupNumText(Shop.ServeCount, Shop.MaxServiceCount), cost: Season.RareInviteItems.TemplateID,
            VIPCustomerDiscountDiamond: ShopDiscountActivity.Price is > 0 and var discount ? discount : null);
    }

    /// She pays what she has been shown, or nothing.
    async void Pay(int price)
    {
        // The discount can change while the dialog is open: opened at 30 and now 50, the
        // invitation is not sent.
        if (price != Price) MessageBox.Show(Texts.Common.SystemPrompt, Texts.ErrorCode._14003);
        else await Invite(isRare: true);
    }

    /// Whoever comes now may have to wait until tomorrow.
    async Task<bool> MayTire() =>
        Shop.WaitingCustomerCount + Shop.ServeCount < Shop.MaxServiceCount || await Call(MessageBox.Ask(Texts.Common.SystemPrompt, Texts.UI_SetServeCustomer.HintText));

    async Task Invite(bool isRare)
    {
        try
        {
            // The discount goes along as it stands, not the price worked out from it; for anybody
            // it is 0.
            await Call(Shop.Invite(isRare, isRare ? ShopDiscountActivity.Price : 0));
        }
        catch (Refused refusal) when (refusal.Code == ErrorCode.LineIsFull)
        {
            // A full line leaves nothing to do here, so the window closes; rethrowing still lets
            // the refusal travel on and skips the bell.
            Close();
            throw;
        }
        AudioManager.Instance.PlaySound("sound/effects/shop_bell");
        MessageBox.ShowRoll(Texts.UI_SetServeCustomer.SetInviteHandler);
        // Until the line is full the window stays open for further invitations.
        if (Shop.WaitingCustomerCount >= Shop.MaxWaitingCustomerCount) Close();
    }
}

/*
 * Asks how many pieces of one shop offer she wants and checks whether she may have them. MayBuy
 * covers the card and the remaining count, while Buy closes the window and passes the number to
 * the caller's callback, or to ShopManager if there is none.
 */
namespace Hemline;

public partial class UI_ShopBuyConfirm
{
    const int MostAtOnce = 999;

    int buyNum = 1;

    GiftShopTemplateData Row => GiftShopTemplate.Row(giftinfo.giftid);
    bool IsLimited => giftinfo.limitcount > 0;
    bool IsSoldOut => IsLimited && giftinfo.remaincount < 1;
    bool IsPack => Row.FixedAward.Length > 1;
    /// <summary>
    /// With 3 left of a limited offer this is 3. With 0 left it is still 1, so the range isn't
    /// empty, and MayBuy turns that purchase down because 0 is less than 1.
    /// </summary>
    int Most => Row.IsOneOfAKind ? 1 : IsLimited ? Math.Max(1, giftinfo.remaincount) : MostAtOnce;
    string Limit => IsLimited ? Texts.UI_Shop_LimitCountTip(giftinfo.remaincount, giftinfo.limitcount) : "";

    /// <summary>
    /// Widened before multiplying, since 999 pieces at some three million each don't fit into an
    /// int.
    /// </summary>
    long TotalPrice => (long)giftinfo.discountprice * buyNum;
    long OriginalPrice => Row.ShowOriginalPrice ? (long)giftinfo.originalprice * buyNum : 0;

    bool MayBuy()
    {
        if (giftinfo.shopid == ShopType.Month && !VIPCardManager.Instance.HaveVIPCard) SayThatItNeedsACard();
        else if (IsLimited && giftinfo.remaincount < buyNum) MessageBox.Show(Texts.Common.SystemPrompt, Texts.UI_Shop_RemainCountNotEnough);
        else return true;
        return false;
    }

    void Buy()
    {
        Close();
        if (confirmcallback != null) confirmcallback(buyNum);
        else ShopManager.Instance.SendPurchase(giftinfo, buyNum);
    }

    async void SayThatItNeedsACard()
    {
        // While paying is switched off she only gets a notice, without the way to the store.
        if (!UpdateManager.Instance.ServerMapping!.PaySwitch) MessageBox.Show(Texts.Common.SystemPrompt, Texts.UI_Shop_VipNotVIPMonth1);
        else if (await Call(MessageBox.Ask(Texts.Common.SystemPrompt, Texts.UI_Shop_VipNotVIPMonth, Texts.UI_Shop_Recharge)))
        {
            Close();
            UIManager.Open("UI_DiamondStore", new() { ["toggleVIPCard"] = true });
        }
    }
}

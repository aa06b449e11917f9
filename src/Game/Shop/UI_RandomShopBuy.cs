namespace Hemline;

public partial class UI_RandomShopBuy
{
    int oldNum, oldHoldNum;
    bool isBought;

    int NowNum => ItemManager.Instance.GetItemNum(ware.Row.TemplateID);
    int NowHoldNum => Player.Me.GetMoneyValue(ware.Cost);

    protected override void OnOpening() => (oldNum, oldHoldNum) = (NowNum, NowHoldNum);

    /// Until the server has answered, no second press gets through. What lay there yesterday isn't offered any longer.
    async void Buy()
    {
        try
        {
            await Call(sell());
        }
        catch (Refused refusal) when (refusal.Code == ErrorCode.OfferHasChanged)
        {
            Close();
            return;
        }
        isBought = true;
        if (ware.IsPack) Close();
    }
}

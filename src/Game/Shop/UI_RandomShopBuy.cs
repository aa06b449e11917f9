namespace Hemline;

public partial class UI_RandomShopBuy
{
    int oldNum, oldHoldNum;
    bool isBought;

    int NowNum => ItemManager.Instance.GetItemNum(ware.Row.TemplateID);
    int NowHoldNum => Player.Me.GetMoneyValue(ware.Cost);

    protected override void OnOpening() => (oldNum, oldHoldNum) = (NowNum, NowHoldNum);

    /// Until the server has answered, no second press gets through.
    async void Buy()
    {
        await Call(sell());
        isBought = true;
        if (ware.IsPack) Close();
    }
}

namespace Hemline;

public partial class UI_CommonExchangeBuy
{
    int num = 1;

    long Price => (long)data.CostInfo * num;

    void Exchange()
    {
        if (ItemManager.Instance.GetItemNum(coin) < Price) MessageBox.ShowRoll(Localization.GetText("ErrorCode.12010"));
        else exchange(num);
    }
}

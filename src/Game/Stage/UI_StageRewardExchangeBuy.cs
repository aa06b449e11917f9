/*
 * Lets the player choose how many to exchange, and passes that number on if her coins suffice.
 */
namespace Hemline;

public partial class UI_StageRewardExchangeBuy
{
    int num = 1;

    int Held => ItemManager.Instance.GetItemNum(coin);
    /// <summary>
    /// Widened before multiplying, as an int product could overflow.
    /// </summary>
    long Price => (long)data.CostInfo * num;
    bool CanPay => Held >= Price;

    void Exchange()
    {
        if (!CanPay)
        {
            MessageBox.ShowRoll(Localization.GetText("ErrorCode.12010"));
            return;
        }
        Close();
        exchange(num);
    }
}

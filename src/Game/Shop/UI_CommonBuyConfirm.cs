/*
 * Lets her choose how many to buy, beginning between 1 and the limit, and hands that number to a
 * callback.
 */
namespace Hemline;

public partial class UI_CommonBuyConfirm
{
    int buyNum;

    long TotalPrice => (long)discountPrice * buyNum;

    protected override void OnOpening() => buyNum = Math.Clamp(expectedNum, 1, Math.Max(1, limitNum));

    void Buy()
    {
        Close();
        confirmcallback(buyNum);
    }
}

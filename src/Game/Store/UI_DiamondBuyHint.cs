/*
 * Runs the given action when she agrees to buy, then closes.
 */
namespace Hemline;

public partial class UI_DiamondBuyHint
{
    void Buy()
    {
        action();
        Close();
    }
}

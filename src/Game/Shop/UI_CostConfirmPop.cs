/*
 * Closes the question about a cost before it runs what she agreed to.
 */
namespace Hemline;

public partial class UI_CostConfirmPop
{
    void Accept()
    {
        Close();
        OKBtnEvent();
    }
}

/*
 * Confirming closes this window first and only then calls OKBtnEvent.
 */
namespace Hemline;

public partial class UI_GachaConfirmPop
{
    void Confirm()
    {
        Close();
        OKBtnEvent();
    }
}

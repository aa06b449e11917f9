namespace Hemline;

public partial class UI_GachaConfirmPop
{
    string Held => $"{Player.Me.GetMoneyValue(price.TemplateID):N0}";

    void Confirm()
    {
        Close();
        OKBtnEvent();
    }
}

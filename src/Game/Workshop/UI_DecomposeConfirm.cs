namespace Hemline;

public partial class UI_DecomposeConfirm
{
    TemplateIDRandomCount[] yield = [];

    protected override void OnOpening() => yield = Spare.Yield(items);

    void Say()
    {
        Close();
        yes();
    }
}

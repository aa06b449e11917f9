/*
 * Shows what the chosen spares would leave, and closes itself before it carries out the yes.
 */
namespace Hemline;

public partial class UI_DecomposeConfirm
{
    TemplateIDRandomCount[] yield = [];

    bool HasRare => Array.Exists(items, spare => spare.Equip.IsRare);

    protected override void OnOpening() => yield = Spare.Yield(items);

    void Say()
    {
        Close();
        yes();
    }
}

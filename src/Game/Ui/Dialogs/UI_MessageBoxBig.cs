/*
 * Closes the box before running the handler of the chosen answer, if it has one.
 */
namespace Hemline;

public partial class UI_MessageBoxBig
{
    void Answer(Action? handler)
    {
        Close();
        handler?.Invoke();
    }
}

/*
 * Closes the window first and then calls yes, so whatever yes opens comes after it.
 */
namespace Hemline;

public partial class ConfirmWork
{
    void Say()
    {
        Window.Close();
        yes();
    }
}

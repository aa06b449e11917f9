/*
 * Closes the gift's window, then runs the action handed to it.
 */
namespace Hemline;

public partial class UI_BirthdayGift
{
    void Take()
    {
        Close();
        take();
    }
}

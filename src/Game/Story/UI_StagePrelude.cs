/*
 * Closes the window by itself 1.8 seconds after it opens.
 */
namespace Hemline;

public partial class UI_StagePrelude
{
    protected override async void OnOpen()
    {
        await Seconds(1.8);
        Close();
    }
}

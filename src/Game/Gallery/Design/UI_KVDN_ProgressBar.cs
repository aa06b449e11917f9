/*
 * Waits for the work it was given and tells how it ended. Failure closes the window with a
 * message; success shows the badge after 0.8 seconds and closes 1.8 seconds later.
 */
namespace Hemline;

public partial class UI_KVDN_ProgressBar
{
    const double BarSeconds = 0.8, JoySeconds = 1.8;

    bool hangs;

    protected override async void OnOpen()
    {
        if (!await Call(work))
        {
            Close();
            MessageBox.ShowRoll(Texts.UI_KVDN_ReleaseFaild);
            return;
        }
        await Seconds(BarSeconds);
        hangs = true;
        AudioManager.Instance.PlaySound("sound/effects/badge_sewn");
        await Seconds(JoySeconds);
        Close();
    }

    /// The work is on its way already.
    static void GoOn() { }
}

/*
 * Plays a sound and closes itself after ShownSeconds, unless Go opens the conversation and closes
 * it sooner.
 */
namespace Hemline;

public partial class UI_SNS_NewMessageTips
{
    const double ShownSeconds = 3.4;

    protected override async void OnOpening()
    {
        AudioManager.Instance.PlaySound("sound/effects/message");
        await Seconds(ShownSeconds);
        Close();
    }

    void Go()
    {
        UI_SNS_SendMessage.Open(data);
        Close();
    }
}

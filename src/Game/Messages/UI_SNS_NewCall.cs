/*
 * Rings in a loop until it closes; answering opens UI_SNS_Call first, and TakeFirstCall waits for
 * both to close.
 */
namespace Hemline;

public partial class UI_SNS_NewCall
{
    const string Ring = "sound/effects/call_ring";

    protected override void OnOpening() => AudioManager.Instance.PlaySpecialSoundLoop(Ring);

    void Answer()
    {
        UI_SNS_Call.Open(data);
        Close();
    }

    protected override void OnClose() => AudioManager.Instance.StopSpecialSoundLoop(Ring);
}

/*
 * Plays a phone call line by line. GoOn either completes the line being typed or hands the next
 * step to Say, which saves it, starts its voice and types it out. The last step also reports the
 * call through SNSManager.
 */
namespace Hemline;

public partial class UI_SNS_Call
{
    const double TypingSeconds = 1;

    readonly long begun = Clock.Now;
    SNSStepData? step;
    int letters;
    bool isOver;

    string Lasted => $"{(Clock.Now - begun) / 60:d2}:{(Clock.Now - begun) % 60:d2}";
    string Speaker => step is { IsHers: true } ? Player.Me.Nickname : Localization.GetText(data.Npc.NameIndex);
    bool IsSaid => letters >= controls.ContentText.Letters;

    protected override void OnOpening() => AudioManager.Instance.PauseMusic();

    protected override void OnOpen() => GoOn();

    /// The first tap shows the whole line, the next one lets it go on.
    void GoOn()
    {
        if (step != null && !IsSaid) letters = int.MaxValue;
        else if (data.Next is [var next, ..]) Say(next);
    }

    async void Say(SNSStepData next)
    {
        (step, letters) = (next, 0);
        data.SaveStepData(next);
        if (next.VoicePath == "") AudioManager.Instance.StopVoice();
        else _ = AudioManager.Instance.PlayVoice(next.VoicePath);
        if (next.IsLastStep)
        {
            isOver = true;
            // Complete joins the saved path before it first waits, so this step has to be saved by
            // now.
            SNSManager.Instance.Complete(data);
        }
        // The text has its length by the next frame.
        await Seconds(0);
        var start = Clock.Time;
        // Ends when a tap raises letters to int.MaxValue, or when a later Say has replaced step.
        while (step == next && !IsSaid)
        {
            // A line takes TypingSeconds whatever its length: after half a second, 20 of 40
            // letters show.
            letters = (int)((Clock.Time - start) / TypingSeconds * controls.ContentText.Letters);
            await Seconds(0);
        }
    }

    protected override void OnClose()
    {
        data.ClearPathData();
        AudioManager.Instance.StopVoice();
        AudioManager.Instance.ResumeMusic();
    }
}

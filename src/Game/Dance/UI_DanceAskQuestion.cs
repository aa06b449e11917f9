namespace Hemline;

/// One of three, and where it stands in its row.
public sealed record DanceAnswer(int Place, string Text);

public partial class UI_DanceAskQuestion
{
    DanceAnswer[] answers = [];
    DanceAnswer? chosen;
    int applause;

    /// What she hasn't said fades away.
    public float Seen(DanceAnswer answer) => chosen == null || chosen == answer ? 1 : 0.3f;

    protected override void OnOpening()
    {
        answers = Dancing.Mix(step.Answers.Select((key, place) => new DanceAnswer(place, Localization.GetText(key))));
        AudioManager.Instance.PlaySound("sound/effects/window_open");
    }

    /// If the line is down, she can answer again.
    public async void Choose(DanceAnswer answer)
    {
        if (chosen != null) return;
        chosen = answer;
        try
        {
            await Call(dance.Choose(step, answer.Place, () => applause++, Close));
        }
        catch (Refused)
        {
            chosen = null;
        }
    }
}

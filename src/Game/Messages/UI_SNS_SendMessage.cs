namespace Hemline;

/// A note on the thread. Without words it marks the end.
public sealed record SNSNote(SNSStepData? Step, bool IsRead);

public partial class UI_SNS_SendMessage
{
    const double Pause = 2, Writing = 2, UntilRead = 1.5, UntilOver = 1;

    readonly List<SNSNote> notes = [];

    /// What she may answer, and what she has picked.
    SNSStepData[] replies = [];
    SNSStepData? picked;
    TaskCompletionSource<SNSStepData> answer = new();
    bool isRaised, isWriting;

    SNSNote[] shown = [];

    public bool IsPicked(SNSStepData reply) => reply == picked;
    public void Pick(SNSStepData reply) => picked = reply;

    protected override async void OnOpening()
    {
        await Call(SNSManager.Instance.GetTalkPath(data));
        notes.AddRange(data.GetOldStepDatas().Select(step => new SNSNote(step, IsRead: true)));
        if (data.Status == SNSDataStatus.Complete) notes.Add(new(null, IsRead: false));
        shown = [.. notes];
        if (data.Status != SNSDataStatus.Complete) Play();
    }

    /// Whoever closes it finds it later as she left it.
    async void Play()
    {
        while (data.Next is { Length: > 0 } next)
        {
            var step = next.Length > 1 ? await Ask(next) : next[0];
            if (!step.IsHers && notes.Count > 0) await Write();
            data.SaveStepData(step);
            Show(new(step, IsRead: false));
            if (!step.IsHers) continue;
            await Seconds(UntilRead);
            notes[^1] = notes[^1] with { IsRead = true };
            shown = [.. notes];
        }
        await Seconds(UntilOver);
        Show(new(null, IsRead: false));
        SNSManager.Instance.Complete(data);
    }

    void Show(SNSNote note)
    {
        notes.Add(note);
        shown = [.. notes];
    }

    async Task Write()
    {
        await Seconds(Pause);
        isWriting = true;
        await Seconds(Writing);
        isWriting = false;
        AudioManager.Instance.PlaySound("sound/effects/message");
    }

    async Task<SNSStepData> Ask(SNSStepData[] choice)
    {
        (replies, picked, answer) = (choice, null, new());
        return await Call(answer.Task);
    }

    void Send()
    {
        if (picked is not { } reply) return;
        (replies, picked, isRaised) = ([], null, false);
        answer.SetResult(reply);
    }
}

public partial class UI_SNS_SendMessage_MessageList_Item
{
    bool IsTheirs => note.Step is { IsHers: false };
    bool IsHers => note.Step is { IsHers: true };
    string Time => note.Step is { Time: > 0 } step ? Utility.SecondsToDateTimeString(step.Time, "HH:mm") : "";
}

namespace Hemline;

/// What hangs on the thread: a line, the twitch before it comes, or the end.
public sealed record SNSNote(SNSStepData? Step, bool IsRead = false, bool IsWriting = false)
{
    public bool IsEnd => Step == null && !IsWriting;
}

public partial class UI_SNS_SendMessage
{
    const double Pause = 2, Writing = 2, UntilRead = 1.5, UntilOver = 1;

    SNSNote[] notes = [];

    /// What she may answer, and what she has picked.
    SNSStepData[] replies = [];
    SNSStepData? picked;
    TaskCompletionSource<SNSStepData> answer = new();
    bool isRaised, isWriting;

    string Answer => picked?.Message ?? (replies.Length > 0 ? Texts.UI_SNS_SendMessage.Answer : Texts.UI_SNS_SendMessage.Listen);

    /// Then the keyboard leads to the answers, and afterwards to what sends one.
    public bool IsToPick => replies.Length > 0 && picked == null;

    /// Until it is over, she reads on or is asked.
    public override bool IsAllShown => replies.Length > 0 || notes is [] or [.., { IsEnd: true }];

    public bool IsPicked(SNSStepData reply) => reply == picked;
    public void Pick(SNSStepData reply) => picked = reply;

    /// The first words came when the list says, whenever she has read them.
    public ulong TimeOf(SNSStepData step) => step == notes[0].Step ? data.Time : step.Time;

    protected override async void OnOpening()
    {
        await Call(SNSManager.Instance.GetTalkPath(data));
        notes = [.. data.GetOldStepDatas().Select(step => new SNSNote(step, IsRead: true))];
        // What is over is read from its first line.
        if (data.Status == SNSDataStatus.Complete) (notes, controls.MessageList.From) = ([.. notes, new(null)], From.Start);
        else Play();
    }

    /// Whoever closes it finds it later as she left it.
    async void Play()
    {
        while (data.Next is { Length: > 0 } next)
        {
            var step = next.Length > 1 ? await Ask(next) : next[0];
            if (!step.IsHers && notes.Length > 0) await Write();
            data.SaveStepData(step);
            notes = [.. notes, new(step)];
            if (!step.IsHers) continue;
            await Seconds(UntilRead);
            notes = [.. notes.SkipLast(1), notes[^1] with { IsRead = true }];
        }
        // Without words there is nothing to end.
        if (notes.Length == 0) return;
        await Seconds(UntilOver);
        notes = [.. notes, new(null)];
        SNSManager.Instance.Complete(data);
    }

    async Task Write()
    {
        await Seconds(Pause);
        notes = [.. notes, new(null, IsWriting: true)];
        isWriting = true;
        await Seconds(Writing);
        notes = notes[..^1];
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
    bool IsHers => note.Step is { IsHers: true };

    /// On one thread several may talk.
    bool IsSomebodyElse => note.Step is { IsHers: false, Npc: { } npc } && npc.ID != window.data.Npc.ID;

    string Words => note.Step is { IsHers: false, Npc: { } npc } step ? $"<color={npc.TalkTextColor}>{step.Message}</color>" : note.Step!.Message;

    string Time => note.Step is not { Time: > 0 } step ? ""
        : IsHers && note.IsRead ? Texts.UI_SNS_SendMessage.Read(Clock(step)) : Clock(step);

    string Clock(SNSStepData step) => Utility.SecondsToDateTimeString(window.TimeOf(step), "HH:mm");
}

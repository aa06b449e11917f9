namespace Hemline;

/// One way to go on.
public sealed record StoryAnswer(string Text, int Target);

// What is said, told and asked, and how the player goes on.
public partial class UI_Story
{
    string speaker = "";
    bool hasLine, isTyping, isWaiting, hasCaption, hasPrelude;
    StoryAnswer[] answers = [];

    /// Ends when it is known how long the line's voice takes.
    Task speaking = Task.CompletedTask;

    /// Ends what the player was waited for: the click, the answer, or the rest of a line.
    TaskCompletionSource waiting = new();

    async Task ShowDialogue(StoryStepData step)
    {
        Light(StoryCells.Int(step.Param6));
        speaker = StoryWords.Speaker(step.Param2);
        if (step.Param3 == "ShakeDialogueTemplate") _ = Shake(controls.StoryTalk_Go);
        await Say(step, StoryCells.Number(step.Param4));
    }

    async Task ShowAside(StoryStepData step)
    {
        speaker = "";
        await Say(step, StoryCells.Number(step.Param3));
    }

    async Task Say(StoryStepData step, float seconds)
    {
        (hasLine, isHurried) = (true, false);
        Story.AutoPlayInterval = StoryManager.ShortestInterval;
        speaking = string.IsNullOrEmpty(step.Param7) ? Task.CompletedTask : Speak($"Audio/chara_voice/{step.Param7}.ogg");
        isTyping = true;
        await Type(controls.TalkText, StoryWords.Line(step.Param1), seconds);
        isTyping = false;
    }

    /// Letter by letter, or all at once as soon as the player taps.
    async Task Type(Text text, string line, float seconds)
    {
        var end = waiting = new();
        text.Text = line;
        var letters = text.Letters;
        var typing = Change(0, letters, Math.Max(seconds, (float)Loop.FrameSeconds), shown =>
        {
            if (!end.Task.IsCompleted) text.Shown = (int)shown;
        });
        await Call(Task.WhenAny(typing, end.Task));
        end.TrySetResult();
        text.Shown = int.MaxValue;
    }

    void ShowAllText() => waiting.TrySetResult();

    /// Whoever reads in comfort hears the voice to its end.
    async Task Speak(string path)
    {
        var seconds = await Call(AudioManager.Instance.PlayVoice(path));
        Story.AutoPlayInterval = Math.Max(seconds, StoryManager.ShortestInterval);
    }

    void ShowCaption(StoryStepData step)
    {
        hasCaption = true;
        controls.CaptionTemplate.Skin = controls.CaptionTemplate.Skin with { Fill = StoryCells.Colour(step.Param2) };
        controls.CaptionText.Text = StoryWords.Line(step.Param1);
        var letters = controls.CaptionText.Letters;
        _ = Change(0, letters, Math.Max(StoryCells.Number(step.Param3), (float)Loop.FrameSeconds), shown => controls.CaptionText.Shown = (int)shown);
    }

    async Task ShowPrelude(StoryStepData step)
    {
        hasPrelude = true;
        UI_StagePrelude.Open(Localization.GetText(step.Param1 ?? ""), Localization.GetText(step.Param2 ?? ""));
        await Call(UIManager.Closed(nameof(UI_StagePrelude)));
        hasPrelude = false;
    }

    // Going on

    async Task WaitForClick(StoryStepData step)
    {
        var end = waiting = new();
        isWaiting = true;
        if (Story.AutoPlay) GoOnAfterAWhile(end);
        await Call(end.Task);
        Clear(effectsOfLine);
        foreach (var figure in cast.Values) figure.EmotionAnchor.Clear();
        AudioManager.Instance.StopVoice();
        if (StoryCells.Int(step.Param1) is > 0 and var next) Story.CurrentIndex = next;
    }

    void GoOn() => waiting.TrySetResult();

    async void GoOnAfterAWhile(TaskCompletionSource click)
    {
        var begin = Clock.Time;
        await Call(speaking);
        await Seconds(begin + Story.AutoPlayInterval - Clock.Time);
        Story.AutoPlayInterval = StoryManager.ShortestInterval;
        if (Story.AutoPlay) click.TrySetResult();
    }

    async Task Ask(StoryStepData step)
    {
        answers = [.. new[] { step.Param2, step.Param3, step.Param4 }.Where(cell => !string.IsNullOrEmpty(cell)).Select(ReadAnswer)];
        if (answers.Length == 0) return;
        AudioManager.Instance.PlaySound("sound/effects/window_open");
        waiting = new();
        await Call(waiting.Task);
    }

    static StoryAnswer ReadAnswer(string? cell) => cell!.Split(',') is [var key, var target] ? new(StoryWords.Line(key), StoryCells.Int(target)) : new(StoryWords.Line(cell), 0);

    /// An answer without a road of its own goes on behind the question.
    public void Choose(StoryAnswer answer)
    {
        if (answers.Length == 0) return;
        if (answer.Target > 0) Story.CurrentIndex = answer.Target;
        waiting.TrySetResult();
    }

    /// After a skip nothing of what was asked stays behind.
    void ForgetWaiting() => (isWaiting, isTyping, answers) = (false, false, []);
}

/*
 * Drives the telling: Tell takes one step after the other from Story, hands it to Do and Start,
 * then rests before the next. Steps with a wait of their own return a task that Tell awaits, while
 * the others run in DoAtOnce and are finished when the call returns. A skip ends the wait for a
 * step; Hurry ends the running rest and those behind it, until Say clears isHurried. Begin has to
 * come before Tell, since it sets the story that Tell reads.
 */
namespace Hemline;

// How a story is told: one step after the other, each until it says that it is done, or until the player skips.
public partial class UI_Story
{
    bool isResting, isHurried;
    TaskCompletionSource rest = new();

    async void Tell()
    {
        while (Story.Next() is { } step)
        {
            // A step that is passed gets neither its delay nor its rest, and Do isn't called for
            // it.
            if (Passes(step)) continue;
            if (step.Delay > 0)
            {
                // Let go at the end of this branch, so it covers the delay and not the step
                // itself.
                using var block = Block();
                await Seconds(step.Delay);
            }
            // WhenAny doesn't stop the task that loses. After a skip the step is merely no longer
            // waited for, so ForgetWaiting has to clear the flags and answers that it left
            // standing.
            await Call(Task.WhenAny(Do(step), Story.Skipped));
            ForgetWaiting();
            await Rest(RestAfter(step));
            // What is written behind the end belongs to another road.
            if (step.Action == StoryActionType.StoryEnd) break;
        }
        if (isPassing) await Seconds(settled - Clock.Time);
        // A dance goes on with the next one.
        Story.AutoPlay &= StoryType == StoryType.Dance;
        // A story without an end leaves nobody before a silent stage.
        isOver |= Story.Steps.Find(Story.CurrentIndex - 1)?.Action != StoryActionType.StoryEnd;
        if (StoryType == StoryType.Dance) DanceManager.Instance.Dance?.HasTold();
    }

    /// What moves on the stage goes on. A tap passes over all rests until the next line.
    async Task Rest(float seconds)
    {
        // A rest of 0 goes on even when hurried; it leaves isResting false.
        if (seconds > 0 && isHurried) return;
        // Needs a new source each time: one that a tap has completed would end this rest at once.
        rest = new();
        isResting = seconds > 0;
        await Call(Task.WhenAny(Seconds(seconds), rest.Task));
        isResting = false;
    }

    void Hurry()
    {
        // The flag is for the rests still to come, the source for the one running now. If that is
        // already over, TrySetResult changes nothing.
        isHurried = true;
        rest.TrySetResult();
    }

    /// A step that fails is passed over; the others still tell the story.
    async Task Do(StoryStepData step)
    {
        try
        {
            // Called inside the try, because work done at once throws before there is a task, as
            // Drawn does for a missing picture.
            await Start(step);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error($"Story {StoryID}, step {step.ID}: {error.Message}");
        }
    }

    /// What goes on by itself returns at once, and the next step begins.
    Task Start(StoryStepData step) => step.Action switch
    {
        StoryActionType.PlayerClick => WaitForClick(step),
        StoryActionType.AskQuestion => Ask(step),
        StoryActionType.ShowDialogue => ShowDialogue(step),
        StoryActionType.ShowAside => ShowAside(step),
        StoryActionType.ShowPrelude => ShowPrelude(step),
        StoryActionType.LoadNpc or StoryActionType.LoadNpcDollAction or StoryActionType.LoadMainCharacter
            or StoryActionType.LoadMainCharacterNoFace => LoadCharacter(step),
        StoryActionType.ChangeCharacterEmotion => ChangeFace(step),
        StoryActionType.CharacterJump => Jump(step),
        StoryActionType.GetCharacter => ShowNewHeroine(step),
        StoryActionType.LoadComic => LoadComic(step),
        _ => Done(() => DoAtOnce(step)),
    };

    static Task Done(Action work)
    {
        work();
        return Task.CompletedTask;
    }

    /// <summary>
    /// An action without a case here does nothing and logs nothing; the telling goes on after its
    /// rest.
    /// </summary>
    void DoAtOnce(StoryStepData step)
    {
        switch (step.Action)
        {
            case StoryActionType.ShowCaption: ShowCaption(step); break;
            case StoryActionType.HideCaption: hasCaption = false; break;

            case StoryActionType.ShowCharacter or StoryActionType.ChangeCharacterAttribute: ChangeCharacter(step); break;
            case StoryActionType.HideCharacter: HideCharacter(step); break;
            case StoryActionType.MoveCharacter: MoveCharacter(step); break;
            case StoryActionType.ScaleCharacter: ScaleCharacter(step); break;
            case StoryActionType.FadeCharacter: FadeCharacter(step); break;
            case StoryActionType.ShowEmotion: ShowEmotion(step, Drawn(step.Param1)); break;

            case StoryActionType.LoadBackground: LoadBackground(step); break;
            case StoryActionType.LoadBackgroundMask: LoadMask(step); break;
            case StoryActionType.HideBackgroundMask: UI_Scene.Change_Scene_BackgroundMask_Event.Fire(null); break;
            case StoryActionType.ChangeScene: UI_SceneForeground.Play_Change_Scene_Animation_Event.Fire(ChangeOf(step)); break;
            case StoryActionType.WhiteFlash: UI_SceneForeground.Play_Scene_WhiteFlash_Animation_Event.Fire(ChangeOf(step)); break;
            case StoryActionType.LoadEffectAction: LoadEffect(step); break;

            case StoryActionType.MoveComic: MoveComic(step); break;
            case StoryActionType.ScaleComic: ScaleComic(step); break;
            case StoryActionType.RotateComic: RotateComic(step); break;
            case StoryActionType.FadeComic: FadeComic(step); break;
            case StoryActionType.ShowComicText: ShowComicText(step); break;
            case StoryActionType.DeleteComic: DeleteComic(step); break;

            case StoryActionType.PlayMusic: PlayMusic(step); break;
            case StoryActionType.PauseMusic: AudioManager.Instance.PauseMusic(); break;
            case StoryActionType.ResumeMusic: AudioManager.Instance.ResumeMusic(); break;
            case StoryActionType.StopMusic: AudioManager.Instance.StopMusic(); break;
            case StoryActionType.PlaySound: PlaySound(step); break;
            // Special sounds take the voice's way too, so the StopVoice in WaitForClick also ends
            // them.
            case StoryActionType.PlayVoice or StoryActionType.PlaySpecialSound: PlayVoice(step); break;

            case StoryActionType.StoryEnd: StoryManager.Story_End_Event.Fire(); break;
        }
    }
}

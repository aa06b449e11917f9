/*
 * Lets a heroine talk before an outing, in one of two ways that mood decides. Without a mood she
 * tells where to go, asking the server if no topic was given, and leads on to packing; with one
 * she says farewell and walks off. OnOpening prepares the model and the farewell, then OnOpen
 * types the line. GoOn first completes the text and moves on only at the next tap.
 */
namespace Hemline;

public partial class UI_ExploreTopic
{
    const double LettersASecond = 40, StepSeconds = 0.18;
    const int StepsToTheDoor = 8, RoomsBetween = 2, WayToTheDoor = 920;

    CharacterModel model = null!;
    /// <summary>
    /// Null until Say begins. Completing it ends the typing early.
    /// </summary>
    TaskCompletionSource? talking;
    string line = "";
    bool isTold, isGoing;

    bool IsLeaving => mood != null;
    string Title => IsLeaving ? heroine.Name : topic?.Name ?? "";
    string Next => IsLeaving ? Texts.UI_ExploreTopic.Farewell : Texts.UI_ExploreTopic.Pack;

    public override bool IsAllShown => isTold;

    protected override void OnOpening()
    {
        model = Own(new CharacterModel(heroine));
        if (mood is { } grade) line = ExploreStartMoodTemplate.GetDescIndex(topic!.ID, grade, heroine.Id);
    }

    protected override async void OnOpen()
    {
        if (!IsLeaving) await AskWhereTo();
        await Say();
    }

    async Task AskWhereTo()
    {
        try
        {
            topic ??= ExploreTopicTemplate.Row((await Call(Server.Explore.getexploretopic())).id);
        }
        catch (Refused)
        {
            // Without a topic there is nothing to say, so the screen goes before the refusal is
            // passed on.
            UIManager.Return();
            throw;
        }
        UI_Scene.Change_Scene_Background_Event.Fire(topic.Scene);
        line = topic.Desc;
    }

    /// Letter by letter, or all at once as soon as the player taps.
    async Task Say()
    {
        var text = controls.TopIcText;
        var end = talking = new();
        text.Text = line;
        var letters = text.Letters;
        // The time grows with the text: 80 letters at 40 a second take 2 seconds.
        var typing = Change(0, letters, letters / LettersASecond, shown =>
        {
            // WhenAny doesn't stop the typing. Without this check it would go on and hide letters
            // again after a tap has shown them all.
            if (!end.Task.IsCompleted) text.Shown = (int)shown;
        });
        await Call(Task.WhenAny(typing, end.Task));
        text.Shown = int.MaxValue;
        isTold = true;
    }

    /// Until somebody has said where to, there is only the way back.
    void GoOn()
    {
        // A second tap may come before isTold is set; TrySetResult bears that, where SetResult
        // would throw.
        if (!isTold) talking?.TrySetResult();
        else if (IsLeaving) WalkOff();
        else UI_Explore_SelectItem.Open(heroine, topic!);
    }

    /// From the door there is no way back but by being met there.
    void GoBack()
    {
        if (IsLeaving) GoOn();
        else UIManager.Return();
    }

    async void WalkOff()
    {
        using (Block())
        {
            isGoing = true;
            AudioManager.Instance.PlaySound("sound/effects/shop_bell");
            // Both last 8 steps of 0.18 seconds, 1.44 in all, so she is at the door with her last
            // step.
            await Call(Task.WhenAll(Move(controls.Way, x: WayToTheDoor, seconds: StepsToTheDoor * StepSeconds, ease: Ease.Linear), Walk()));
        }
        UIManager.Return(RoomsBetween);
    }

    async Task Walk()
    {
        // She goes up on even steps and down on odd ones, so an even number of steps leaves her on
        // the ground. Her tilt runs 2, 2, -2, -2.
        for (var step = 0; step < StepsToTheDoor; step++)
            await Move(controls.Heroine, y: step % 2 == 0 ? -26 : 0, rotation: step % 4 < 2 ? 2 : -2, seconds: StepSeconds);
    }
}

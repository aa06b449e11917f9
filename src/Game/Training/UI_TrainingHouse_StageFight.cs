/*
 * Plays the result of a dressing stage: pieces appear one by one, those in wear first, and each of
 * these sends a spark that raises the medal. OnOpen keeps the time while Fly runs beside it.
 * Finish sets the end state, either when the time is up or when GoBack is called early; isOver
 * then stops whatever still runs. Once it is over, GoBack hands out the rewards and leaves.
 */
namespace Hemline;

public partial class UI_TrainingHouse_StageFight
{
    const string Music = "sound/music/jingle_win";

    readonly Character heroine = CharacterManager.CreateCharacter(Player.Me.CurrentShowCharacter.Id);
    CharacterModel model = null!;

    /// What was found comes first.
    int[] order = [];
    int shown, medal;
    bool hasMedal, isOver, isPaid;

    int Piece(int number) => order.ElementAtOrDefault(number);

    protected override void OnOpening()
    {
        order = [.. wear, .. equips.Except(wear)];
        model = Own(new CharacterModel(heroine, outfit));
        // Pieces that are missing from wear are shown in black.
        foreach (var piece in equips.Except(wear)) model.SetShade(piece, Shade.Black);
    }

    protected override async void OnOpen()
    {
        AudioManager.Instance.PlaySound("sound/effects/curtain_open");
        await Seconds(1.5);
        Widget[] sparks = [controls.EffectLine1, controls.EffectLine2, controls.EffectLine3];
        // At most three pieces get a turn, one for each spark.
        for (var piece = 0; piece < Math.Min(order.Length, sparks.Length) && !isOver; piece++)
        {
            shown++;
            AudioManager.Instance.PlaySound("sound/effects/toast");
            // Not awaited: the next piece appears after half a second, while this spark needs four
            // to land.
            if (piece < wear.Length) Fly(sparks[piece], piece + 1);
            await Seconds(0.5);
        }
        hasMedal = true;
        // The last spark started half a second ago and flies for 2 + 2 seconds, so it lands before
        // this wait ends.
        await Seconds(5.2);
        Finish();
    }

    /// From the piece down to the medal, which it turns into the next one.
    async void Fly(Widget spark, int step)
    {
        await Seconds(2);
        if (isOver) return;
        spark.Opacity = 1;
        await Call(Task.WhenAll(Move(spark, x: 0, seconds: 2, ease: Ease.InOutQuad), Move(spark, y: 1130, seconds: 2, ease: Ease.InQuart)));
        spark.Opacity = 0;
        if (!isOver) Reach(step);
    }

    void Reach(int step)
    {
        medal = step;
        AudioManager.Instance.PlaySound($"sound/effects/match_{step + 2}");
    }

    void Finish()
    {
        // OnOpen still gets here after an early GoBack; the end must not play twice.
        if (isOver) return;
        (isOver, hasMedal, shown) = (true, true, equips.Length);
        foreach (var spark in new Widget[] { controls.EffectLine1, controls.EffectLine2, controls.EffectLine3 }) spark.Opacity = 0;
        // Skips to the last medal if sparks were still on their way: with three in wear and medal
        // at 1, it reaches 3 at once.
        if (medal < wear.Length) Reach(wear.Length);
        AudioManager.Instance.PlaySound(Music);
    }

    void GoBack()
    {
        if (isOver) Leave();
        else Finish();
    }

    /// Past the dressing door, whose riddle is solved, to the stairs.
    async void Leave()
    {
        if (!isPaid && rewards.Length > 0)
        {
            // Set before the wait, so that another call doesn't open the rewards again.
            isPaid = true;
            UI_ItemGet.Open(rewards);
            await Call(UIManager.Closed(nameof(UI_ItemGet)));
        }
        UIManager.Return(1);
    }
}

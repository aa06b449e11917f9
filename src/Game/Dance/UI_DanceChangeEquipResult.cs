/*
 * Plays the dance after the server has judged it, so nothing here changes how it ends. OnOpen runs
 * one turn, then a second turn or a stumble, then the jingle and the window with the award. Only
 * after that does canLeave let GoOn through, which hands the end and the outfit back to Dancing
 * for the story and the next step.
 */
namespace Hemline;

public partial class UI_DanceChangeEquipResult
{
    /// Half the way between the two, and how much smaller the one is who dances behind.
    const float Apart = 220, Behind = 0.9f, Lean = 4;
    /// <summary>
    /// In seconds. Straightening up takes a third more, so a whole Turn lasts 0.6 + 0.2 = 0.8.
    /// </summary>
    const double HalfTurn = 0.6;

    CharacterModel model = null!;
    bool hasEnded, canLeave, hasLeft;

    bool IsPraised => hasEnded && isWon;
    string Words => isWon ? Texts.UI_DanceChangeEquipResult.WinWords : Texts.UI_DanceChangeEquipResult.LoseWords;
    string Mood => $"{dance.Partner.NpcPrefab}-{(!hasEnded ? "calm" : isWon ? "joy" : "surprised")}";

    public override bool IsAllShown => canLeave;

    protected override void OnOpening()
    {
        model = Own(new CharacterModel(Player.Me.CurrentShowCharacter, outfit));
        (controls.Partner.OffsetX, controls.Heroine.OffsetX) = (-Apart, Apart);
    }

    protected override async void OnOpen()
    {
        await Turn();
        if (isWon) await Turn();
        else await Stumble();
        hasEnded = true;
        AudioManager.Instance.PlaySound(isWon ? "sound/music/jingle_win" : "sound/music/jingle_lose");
        await Seconds(1);
        // An end without an award opens no window, since there would be nothing to close.
        if (end.Award.Length > 0)
        {
            UI_ItemGet.Open([.. end.Award.Select(award => new TemplateIDNumber(award.TemplateID, award.Count))]);
            await Call(UIManager.Closed(nameof(UI_ItemGet)));
        }
        canLeave = true;
    }

    /// They change places, and the partner goes behind her.
    async Task Turn()
    {
        AudioManager.Instance.PlaySound("sound/effects/tap");
        var (partner, heroine) = (controls.Partner, controls.Heroine);
        // She leans by the side she starts from: at 220 it is -4 for her and 4 for the partner,
        // and on the way back the other way round.
        var lean = heroine.OffsetX > 0 ? -Lean : Lean;
        // These two aren't awaited, so that they run beside the scaling below, whose two halves
        // last just as long.
        _ = Move(heroine, x: partner.OffsetX, rotation: lean, seconds: HalfTurn, ease: Ease.InOutSine);
        _ = Move(partner, x: heroine.OffsetX, rotation: -lean, seconds: HalfTurn, ease: Ease.InOutSine);
        await Move(partner, scale: Behind, seconds: HalfTurn / 2);
        await Move(partner, scale: 1, seconds: HalfTurn / 2);
        _ = Move(heroine, rotation: 0, seconds: HalfTurn / 3);
        await Move(partner, rotation: 0, seconds: HalfTurn / 3);
    }

    /// Somebody's foot stood where somebody else's was going.
    async Task Stumble()
    {
        _ = Move(controls.Heroine, x: 0, seconds: 0.2);
        await Move(controls.Partner, x: 0, seconds: 0.2);
        AudioManager.Instance.PlaySound("sound/effects/wrong");
        _ = Shake(controls.Partner);
        await Shake(controls.Heroine);
        // The first turn has already changed their sides, so they part to where it had put them
        // and not to where they began.
        _ = Move(controls.Heroine, x: -Apart, seconds: 0.3);
        await Move(controls.Partner, x: Apart, seconds: 0.3);
    }

    void GoOn()
    {
        if (!canLeave || hasLeft) return;
        // A second call would tell the story again and replace the completion for which the first
        // one waits.
        hasLeft = true;
        dance.GoOn(end, outfit);
    }
}

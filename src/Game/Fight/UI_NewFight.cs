/*
 * Stages a contest between the player's character and a rival, while NewStageFightManager sets its
 * course. Opening builds the manager and both models, and the fight starts once they are dressed
 * or the wait is over. The manager's events then drive each round: Announce names it, CountUp runs
 * up the points, TakePoints clears them away. End fetches the verdict and shows the result or
 * leaves. The handlers are asynchronous and can overlap, so they share round, isCounting and
 * isOver to know where the contest stands.
 */
namespace Hemline;

public partial class UI_NewFight
{
    const string Music = "sound/music/contest", Counting = "sound/effects/score_count";
    const double LatestFigure = 5, LineSeconds = 3.5;

    /// The points run up at one speed, so whoever has more runs on alone.
    const double RunUp = 1.4;
    const float ResultHeight = 736;

    NewStageFightManager fight = null!;
    CharacterModel heroine = null!, rival = null!;
    FightRound? round;
    FinishFight_Data? result;
    int played, leftCheers, rightCheers;
    bool hasEntered, isCounting, isOver;
    string line = "";

    /// <summary>
    /// Before the first round played is 0 and this still gives 1. Clamp throws if there are no
    /// rounds, so the fight needs at least one.
    /// </summary>
    int RoundNumber => Math.Clamp(played, 1, fight.Rounds.Length);
    bool IsHerSkill => round?.Kind == FightRoundKind.Skill;
    /// <summary>
    /// Only to be asked while a round is on, as round is null before the first, between rounds and
    /// after the end.
    /// </summary>
    string Sign => FightRounds.Sign(round!);
    string RoundName => FightRounds.Name(round!);

    protected override void RegisterEvents()
    {
        Listen(NewStageFightManager.PlayCharacterEnterEvent, Enter);
        Listen(NewStageFightManager.RoundAttbuteUpdateEvent, Announce);
        Listen(NewStageFightManager.PlayRoundAnimationEvent, CountUp);
        Listen(NewStageFightManager.UpdateTotalScoreEvent, _ => TakePoints());
        Listen(NewStageFightManager.RoundAttbuteCloseEvent, () => round = null);
        Listen(NewStageFightManager.PlayWinLoseAnimationEvent, End);
    }

    protected override void OnOpening()
    {
        AudioManager.Instance.PlayMusic(stage.StageInfo.BGMPath is { Length: > 0 } own ? own : Music);
        // Put on before the manager and the model are built from the character. OnClose sets
        // EquipSolution1 again.
        if (character is Character dressed) dressed.CurrentEquipSolution = dressed.EquipSolution2;
        fight = Own(new NewStageFightManager(stage, character, skills));
        heroine = Own(new CharacterModel(character) { HiddenPlaces = FightRounds.Scenery });
        rival = Own(new CharacterModel(stage.Monster) { HiddenPlaces = FightRounds.Scenery });
        (expBefore, roleExpBefore) = (Player.Me.Exp, RoleExp);
    }

    /// The curtain rises. Nobody walks on before both are dressed, but a drawing that never comes doesn't stop the contest.
    protected override async void OnOpen()
    {
        AudioManager.Instance.PlaySound("sound/effects/curtain_open");
        var dressed = Task.WhenAll(heroine.Shown, rival.EquipReplaceMany([], stage.Monster.CurrentEquipSolution!.EquipItems));
        // WhenAny ends with whichever comes first, the figures or 5 seconds. It doesn't pass on a
        // failure in dressing either, so the fight starts all the same.
        await Call(Task.WhenAny(dressed, Loop.Seconds(LatestFigure)));
        fight.StartFight();
    }

    protected override void OnClose()
    {
        // The window can close in the middle of a count, and the loop would sound on.
        AudioManager.Instance.StopSpecialSoundLoop(Counting);
        AudioManager.Instance.ResumeMusic();
        if (character is Character dressed) dressed.CurrentEquipSolution = dressed.EquipSolution1;
    }

    async void Enter()
    {
        hasEntered = true;
        line = stage.Monster.Say("intro", character);
        await Seconds(LineSeconds);
        line = "";
    }

    // A round

    void Announce(FightRound next)
    {
        (round, played) = (next, next.Index + 1);
        AudioManager.Instance.PlaySound("sound/effects/toast");
    }

    async void CountUp(FightRound now)
    {
        // TakePoints left both figures shrunk and transparent after the round before, so size and
        // opacity are set back first.
        var (own, other) = (controls.PlayerMainStyleScore, controls.MonsterMainStyleScore);
        (own.Scale, other.Scale, own.Opacity, other.Opacity) = (1, 1, 1, 1);
        isCounting = true;
        line = "";
        AudioManager.Instance.PlaySpecialSoundLoop(Counting);
        // One run serves both figures, each stopped at its own score: with 800 against 500, at 600
        // they show 600 and 500. The end is at least 1, so the run has a length even when both
        // have 0.
        await Change(0, Math.Max(1, Math.Max(now.Left, now.Right)), RunUp, points =>
        {
            own.Text = InWords(now, Math.Min(now.Left, (long)points));
            other.Text = InWords(now, Math.Min(now.Right, (long)points));
        }, Ease.InOutQuad);
        AudioManager.Instance.StopSpecialSoundLoop(Counting);
        // End may have come during the count, by a skip for instance. Then this round gets no
        // cheer and no animation over the result.
        if (isOver) return;

        if (now.IsLeftAhead) leftCheers++;
        else rightCheers++;
        AudioManager.Instance.PlaySound(SoundOf(now));
        var (ahead, behind) = now.IsLeftAhead ? (own, other) : (other, own);
        await Call(Task.WhenAll(
            Move(ahead, scale: 1.25f, seconds: 0.3, ease: Ease.OutBack), Move(behind, scale: 0.8f, opacity: 0.6f, seconds: 0.3),
            Shake(now.IsLeftAhead ? controls.RightModel : controls.LeftModel, units: 8)));
    }

    static string InWords(FightRound round, long points) => round.Kind == FightRoundKind.Attribute ? $"{points:N0}" : $"+{points:N0}";

    /// <summary>
    /// Skill is tested first, so such a round sounds the same whoever is ahead.
    /// </summary>
    static string SoundOf(FightRound round) => round switch
    {
        { Kind: FightRoundKind.Skill } => "sound/effects/skill_1",
        { IsLeftAhead: true } => "sound/effects/match_3",
        _ => "sound/effects/skill_2",
    };

    /// They fall into the scores below, and the bars grow.
    async void TakePoints()
    {
        AudioManager.Instance.PlaySound("sound/effects/layer_filled");
        await Call(Task.WhenAll(
            Move(controls.PlayerMainStyleScore, scale: 0.2f, opacity: 0, seconds: 0.3, ease: Ease.InQuad),
            Move(controls.MonsterMainStyleScore, scale: 0.2f, opacity: 0, seconds: 0.3, ease: Ease.InQuad)));
        // Cleared only after the figures have faded.
        isCounting = false;
    }

    // The end

    void Skip()
    {
        if (!isOver) fight.SkipToEnd();
    }

    void GoBack()
    {
        // Until leaving is allowed, the back key skips to the end, but not before the characters
        // have entered.
        if (canLeave) Leave();
        else if (hasEntered) Skip();
    }

    /// <summary>
    /// Sets isOver before the first wait, so a running CountUp stops at its check and Skip does
    /// nothing more.
    /// </summary>
    async void End(bool isWon)
    {
        (isOver, isCounting, round, played) = (true, false, null, fight.Rounds.Length);
        AudioManager.Instance.StopSpecialSoundLoop(Counting);
        await Seconds(0.6);
        // Null means that the fight is over for the server or that the player gave up asking. No
        // result is shown then.
        if (await AskForVerdict() is not { } verdict)
        {
            StageManager.Instance.ShowStageInfoFlag = false;
            UIManager.Return(2);
            return;
        }
        // The panel moves away first, and only then is the result set.
        await Move(controls.FightInfo, y: -ResultHeight, seconds: 0.4);
        result = verdict;
        if (isWon) Celebrate(verdict);
        else Comfort(verdict);
    }

    /// The outfit has been judged from its first minute on, so the player can ask again without paying again, or leave without the answer.
    async Task<FinishFight_Data?> AskForVerdict()
    {
        while (true)
        {
            try
            {
                // Each turn of the loop asks with the same runcode. Only a refusal is caught;
                // other failures leave the loop.
                return await Call(fight.EndFight(runcode));
            }
            catch (Refused refusal)
            {
                // Asking again can't help here, so the player isn't asked.
                if (refusal.Code == ErrorCode.FightOver) return null;
                if (!await Call(MessageBox.Show2(Texts.Common.SystemPrompt, Texts.UI_NewFight.NoVerdict, UI_MessageBox.Buttons.OKCancel,
                    Texts.UI_NewFight.AskAgain, Texts.UI_NewFight.Leave))) return null;
            }
        }
    }
}

namespace Hemline;

public partial class UI_NewFight
{
    const string Music = "sound/music/contest", Counting = "sound/effects/score_count";
    const double LatestFigure = 5, LineSeconds = 3.5;
    const float ResultHeight = 736;

    /// How far it is from her place to the middle, and from the rival's out of sight.
    const float ToMiddle = 278, Out = 760;

    /// The first rounds weigh most, and are written large.
    const int MainRounds = 2;
    const float Small = 0.85f, Large = 1.15f;

    internal NewStageFightManager fight = null!;
    CharacterModel heroine = null!, rival = null!;
    FightRound? round;
    FinishFight_Data? result;
    int played, leftCheers, rightCheers, skillCheers;
    bool hasEntered, isCounting, isDecision, isOver;
    string line = "", call = "";
    string? feeling, rivalFeeling;

    int RoundNumber => Math.Clamp(played, 1, fight.Rounds.Length);
    bool IsHerSkill => round?.Kind == FightRoundKind.Skill;

    /// The more she has practised, the more there is to see.
    int SkillSparks => character.SkillLevel switch { < 30 => 16, < 60 => 32, _ => 56 };
    string Sign => FightRounds.Sign(round!, character);
    string RoundName => FightRounds.Name(round!);

    protected override void OnOpening()
    {
        AudioManager.Instance.PlayMusic(stage.StageInfo.BGMPath is { Length: > 0 } own ? own : Music);
        if (character is Character dressed) dressed.CurrentEquipSolution = dressed.EquipSolution2;
        LevelUpManager.Instance.Teller = this;
        fight = Own(new NewStageFightManager(stage, character, skills));
        Listen(fight.PlayCharacterEnterEvent, Enter);
        Listen(fight.RoundAttbuteUpdateEvent, Announce);
        Listen(fight.PlayRoundAnimationEvent, CountUp);
        Listen(fight.UpdateTotalScoreEvent, TakePoints);
        Listen(fight.RoundAttbuteCloseEvent, CloseRound);
        Listen(fight.PlayWinLoseAnimationEvent, End);
        heroine = Own(new CharacterModel(character, FightRounds.Scenery, FightRounds.Feelings));
        rival = Own(new CharacterModel(stage.Monster, FightRounds.Scenery, FightRounds.Feelings));
        (expBefore, roleExpBefore, level) = (Player.Me.Exp, RoleExp, Player.Me.Level);
        UI_Scene.Change_Scene_Background_Event.Fire(stage.StageInfo.StageBackground);
    }

    /// The curtain rises. Nobody walks on before both are dressed, but a drawing that never comes doesn't stop the contest.
    protected override async void OnOpen()
    {
        AudioManager.Instance.PlaySound("sound/effects/curtain_open");
        var dressed = Task.WhenAll(heroine.Shown, rival.EquipReplaceMany([], stage.Monster.CurrentEquipSolution!.EquipItems));
        await Call(Task.WhenAny(dressed, Loop.Seconds(LatestFigure)));
        fight.StartFight();
    }

    protected override void OnClose()
    {
        AudioManager.Instance.StopSpecialSoundLoop(Counting);
        AudioManager.Instance.ResumeMusic();
        if (character is Character dressed) dressed.CurrentEquipSolution = dressed.EquipSolution1;
    }

    async void Enter()
    {
        hasEntered = true;
        Explain("Entry");
        line = stage.Monster.Say("intro", character);
        await Seconds(LineSeconds);
        line = "";
    }

    // A round

    void Announce(FightRound next)
    {
        (round, played) = (next, next.Index + 1);
        AudioManager.Instance.PlaySound("sound/effects/toast");
        call = FightCaller.BeforeDecision(fight, next, character.Name, stage.Monster.Name) ?? "";
        isDecision = call != "";
    }

    async void CountUp(FightRound now)
    {
        var (own, other) = (controls.PlayerMainStyleScore, controls.MonsterMainStyleScore);
        (own.Scale, other.Scale, own.Opacity, other.Opacity) = (SizeOf(now, character), SizeOf(now, stage.Monster), 1, 1);
        isCounting = true;
        AudioManager.Instance.PlaySpecialSoundLoop(Counting);
        await Race(now);
        AudioManager.Instance.StopSpecialSoundLoop(Counting);
        if (isOver) return;

        if (IsHerSkill) skillCheers++;
        else if (now.IsLeftAhead) leftCheers++;
        else rightCheers++;
        AudioManager.Instance.PlaySound(SoundOf(now));
        (feeling, rivalFeeling) = now.IsLeftAhead ? (FightRounds.Glad, FightRounds.Startled) : (FightRounds.Startled, FightRounds.Glad);
        var (ahead, behind) = now.IsLeftAhead ? (own, other) : (other, own);
        var (winner, loser) = now.IsLeftAhead ? (controls.LeftModel, controls.RightModel) : (controls.RightModel, controls.LeftModel);
        await Call(Task.WhenAll(
            Move(ahead, scale: ahead.Scale * 1.25f, seconds: 0.3, ease: Ease.OutBack), Move(behind, scale: behind.Scale * 0.8f, opacity: 0.6f, seconds: 0.3),
            Shake(loser, units: 8), Hop(winner)));
        Explain($"{now.Kind}");
    }

    /// What happens for the first time. The contest waits meanwhile.
    static void Explain(string moment) => GuideManager.Instance.Begin($"{nameof(UI_NewFight)}.{moment}");

    /// Side by side as far as the weaker one gets, slower and slower; then whoever has more runs off.
    async Task Race(FightRound now)
    {
        float least = Math.Min(now.Left, now.Right), most = Math.Max(now.Left, now.Right);
        if (least > 0)
        {
            await Change(0, least * 0.85f, 0.7, Show, Ease.InOutQuad);
            await Change(least * 0.85f, least, 0.6, Show);
        }
        await Change(least, most, most > least ? 0.45 : 0, Show, Ease.OutQuad);

        void Show(float points)
        {
            controls.PlayerMainStyleScore.Text = InWords(now, Math.Min(now.Left, (long)points));
            controls.MonsterMainStyleScore.Text = InWords(now, Math.Min(now.Right, (long)points));
        }
    }

    async Task Hop(Widget figure)
    {
        await Move(figure, y: -26, seconds: 0.14);
        await Move(figure, y: 0, seconds: 0.2, ease: Ease.InQuad);
    }

    static string InWords(FightRound round, long points) => round.Kind == FightRoundKind.Attribute ? $"{points:N0}" : $"+{points:N0}";

    /// The more pieces of suits somebody wears, the larger is written what she gets for them.
    static float SizeOf(FightRound round, CharacterBase who) => round.Kind switch
    {
        FightRoundKind.Attribute => round.Index < MainRounds ? 1 : Small,
        FightRoundKind.Suit => who.CurrentEquipSolution?.EquipItems.Count(equip => equip.SuitID > 0) switch { > 6 => Large, >= 4 => 1, _ => Small },
        _ => 1,
    };

    /// With each round that the player wins the tune goes up.
    string SoundOf(FightRound round) => round switch
    {
        { Kind: FightRoundKind.Skill } => "sound/effects/skill_1",
        { IsLeftAhead: true } => $"sound/effects/match_{Math.Min(leftCheers, 5)}",
        _ => "sound/effects/skill_2",
    };

    /// They fall into the scores below, and the bars grow.
    async void TakePoints(FightRound now)
    {
        AudioManager.Instance.PlaySound("sound/effects/layer_filled");
        await Call(Task.WhenAll(
            Move(controls.PlayerMainStyleScore, scale: 0.2f, opacity: 0, seconds: 0.3, ease: Ease.InQuad),
            Move(controls.MonsterMainStyleScore, scale: 0.2f, opacity: 0, seconds: 0.3, ease: Ease.InQuad)));
        isCounting = false;
        await Seconds(0.3);
        if (isOver) return;
        call = FightCaller.After(fight, now, character.Name, stage.Monster.Name);
        (feeling, rivalFeeling) = fight.LeftShowTotalScore >= fight.RightShowTotalScore
            ? (FightRounds.Pleased, FightRounds.Annoyed) : (FightRounds.Annoyed, FightRounds.Pleased);
    }

    void CloseRound() => (round, isDecision, call, feeling, rivalFeeling) = (null, false, "", null, null);

    // The end

    /// Whoever hasn't seen a whole contest yet, won or lost, wouldn't know what she skips.
    static bool MaySkip => GuideManager.Instance.CheckGuideComplete(25, 1) || StageManager.Instance.GetAllStageStatus().Any(status => status.totalcount > 0 && StageTemplate.Row(status.id).IsFight);

    void Skip()
    {
        if (!MaySkip) MessageBox.ShowRoll(Texts.UI_NewFight.CannotSkipFight);
        else if (!isOver) fight.SkipToEnd();
    }

    void GoBack()
    {
        if (canLeave) Leave();
        else if (hasEntered) Skip();
    }

    async void End(bool isWon)
    {
        CloseRound();
        line = "";
        (isOver, isCounting, played) = (true, false, fight.Rounds.Length);
        (feeling, rivalFeeling) = isWon ? (FightRounds.Glad, FightRounds.Sad) : (FightRounds.Sad, FightRounds.Glad);
        AudioManager.Instance.StopSpecialSoundLoop(Counting);
        var answer = AskForVerdict();
        await Call(Task.WhenAll(answer, TakePlaces()));
        if (answer.Result is not { } verdict)
        {
            StageStart.Leave(stage.ID);
            return;
        }
        await Move(controls.FightInfo, y: -ResultHeight, seconds: 0.4);
        result = verdict;
        if (IsWon) Celebrate(verdict);
        else Comfort(verdict);
    }

    /// Win or lose, the stage is the player's now.
    async Task TakePlaces()
    {
        await Seconds(0.8);
        await Call(Task.WhenAll(Move(controls.LeftModel, x: ToMiddle, seconds: 0.5, ease: Ease.InOutQuad), Move(controls.RightModel, x: Out, seconds: 0.5, ease: Ease.InQuad)));
    }

    /// The outfit has been judged from its first minute on, so the player can ask again without paying again, or leave without the answer.
    async Task<FinishFight_Data?> AskForVerdict()
    {
        while (true)
        {
            try
            {
                return await Call(fight.EndFight(runcode));
            }
            catch (Refused refusal)
            {
                if (refusal.Code == ErrorCode.FightOver) return null;
                if (!await Call(MessageBox.Show2(Texts.Common.SystemPrompt, Texts.UI_NewFight.NoVerdict, UI_MessageBox.Buttons.OKCancel,
                    Texts.UI_NewFight.AskAgain, Texts.UI_NewFight.Leave))) return null;
            }
        }
    }
}

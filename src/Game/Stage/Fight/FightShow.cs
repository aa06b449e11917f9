namespace Hemline;

/// Makes a contest something to watch: what is seen of it on the stage, and what is heard.
public sealed class FightShow : Mover
{
    /// Two share the stage, so there is no room for scenery. Whoever sits at her feet comes along, and is judged, too.
    const EquipPosition LeftAtHome = CharacterModel.Scenery & ~EquipPosition.WaWa;

    const string Counting = "sound/effects/score_count";
    const double JingleSeconds = 5;

    /// Nobody waits longer for a drawing.
    public const double LatestFigure = 5;

    /// How far it is from her place to the middle, and from the rival's out of sight.
    const float ToMiddle = 278, Out = 760;

    /// The first rounds weigh most, and are written large.
    const int MainRounds = 2;
    const float Small = 0.85f, Large = 1.15f;

    /// Something is seen for the first time: the entry, and each kind of round.
    public readonly Event<string> Moment = new("FightShow.Moment");

    readonly CharacterBase heroine, rival;
    int played;
    bool isCounting;

    public FightShow(FightManager fight, CharacterBase heroine, CharacterBase rival, string? player = null)
    {
        (Fight, this.heroine, this.rival) = (Own(fight), heroine, rival);
        Player = player ?? heroine.Name;
        Heroine = Own(new CharacterModel(heroine, LeftAtHome, FightRounds.Feelings));
        Rival = Own(new CharacterModel(rival, LeftAtHome, FightRounds.Feelings));
        Listen(fight.PlayCharacterEnterEvent, Enter);
        Listen(fight.RoundAttbuteUpdateEvent, Announce);
        Listen(fight.PlayRoundAnimationEvent, CountUp);
        Listen(fight.UpdateTotalScoreEvent, TakePoints);
        Listen(fight.RoundAttbuteCloseEvent, CloseRound);
        Listen(fight.PlayWinLoseAnimationEvent, End);
    }

    /// Where it is seen.
    public FightStage Stage { get; set; } = null!;

    public FightManager Fight { get; }

    /// Who competes: in the arena she herself, elsewhere her heroine.
    public string Player { get; }
    public CharacterModel Heroine { get; }
    public CharacterModel Rival { get; }
    public FightRound? Round { get; private set; }
    /// What the caller says.
    public string Line { get; set; } = "";
    public string? Feeling { get; set; }
    public string? RivalFeeling { get; private set; }
    public int LeftCheers { get; set; }
    public int RightCheers { get; private set; }
    public int SkillCheers { get; private set; }
    public int RivalSkillCheers { get; private set; }
    public bool HasEntered { get; private set; }
    public bool IsAlone { get; private set; }
    public bool IsDecision { get; private set; }
    public bool IsOver { get; private set; }

    public int RoundNumber => Math.Clamp(played, 1, Fight.Rounds.Length);
    public bool IsCounting => isCounting && !IsLeftOut(Round?.Left);
    public bool IsRivalCounting => isCounting && !IsLeftOut(Round?.Right);
    public string Sign => FightRounds.Sign(Round!, heroine);
    public string RoundName => FightRounds.Name(Round!);

    /// The more she has practised, the more there is to see.
    public int SkillSparks => Sparks(heroine);
    public int RivalSkillSparks => Sparks(rival);

    static int Sparks(CharacterBase who) => who.SkillLevel switch { < 30 => 16, < 60 => 32, _ => 56 };

    /// Whoever has no skill only looks on.
    bool IsLeftOut(long? points) => Round?.Kind == FightRoundKind.Skill && points == 0;

    /// The curtain rises. Nobody walks on before both are dressed, but a drawing that never comes doesn't stop the contest.
    public async void Begin()
    {
        AudioManager.Instance.PlaySound("sound/effects/curtain_open");
        var dressed = Task.WhenAll(Heroine.Shown, Rival.EquipReplaceMany([], rival.CurrentEquipSolution!.EquipItems));
        await Call(Task.WhenAny(dressed, Loop.Seconds(LatestFigure)));
        Fight.StartFight();
    }

    /// Whoever doesn't want to watch finds her alone on the stage, and everything decided.
    public async void BeginAtTheEnd()
    {
        (HasEntered, IsAlone) = (true, true);
        await Seconds(0);
        Fight.SkipToEnd();
    }

    public override void End()
    {
        AudioManager.Instance.StopSpecialSoundLoop(Counting);
        base.End();
    }

    void Enter()
    {
        HasEntered = true;
        Moment.Fire("Entry");
    }

    void Announce(FightRound next)
    {
        (Round, played) = (next, next.Index + 1);
        AudioManager.Instance.PlaySound("sound/effects/toast");
        Line = FightCaller.BeforeDecision(Fight, next, Player, rival.Name) ?? "";
        IsDecision = Line != "";
    }

    async void CountUp(FightRound now)
    {
        var (own, other) = (Stage.PlayerMainStyleScore, Stage.MonsterMainStyleScore);
        (own.Scale, other.Scale, own.Opacity, other.Opacity) = (SizeOf(now, heroine), SizeOf(now, rival), 1, 1);
        isCounting = true;
        AudioManager.Instance.PlaySpecialSoundLoop(Counting);
        await Race(now);
        AudioManager.Instance.StopSpecialSoundLoop(Counting);
        if (IsOver) return;

        Cheer(now);
        AudioManager.Instance.PlaySound(SoundOf(now));
        (Feeling, RivalFeeling) = now.IsLeftAhead ? (FightRounds.Glad, FightRounds.Startled) : (FightRounds.Startled, FightRounds.Glad);
        var (ahead, behind) = now.IsLeftAhead ? (own, other) : (other, own);
        var (winner, loser) = now.IsLeftAhead ? (Stage.LeftModel, Stage.RightModel) : (Stage.RightModel, Stage.LeftModel);
        await Call(Task.WhenAll(
            Move(ahead, scale: ahead.Scale * 1.25f, seconds: 0.3, ease: Ease.OutBack), Move(behind, scale: behind.Scale * 0.8f, opacity: 0.6f, seconds: 0.3),
            Shake(loser, units: 8), Hop(winner)));
        Moment.Fire($"{now.Kind}");
    }

    void Cheer(FightRound now)
    {
        if (now.Kind == FightRoundKind.Skill)
        {
            if (now.Left > 0) SkillCheers++;
            if (now.Right > 0) RivalSkillCheers++;
        }
        else if (now.IsLeftAhead) LeftCheers++;
        else RightCheers++;
    }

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
            Stage.PlayerMainStyleScore.Text = InWords(now, Math.Min(now.Left, (long)points));
            Stage.MonsterMainStyleScore.Text = InWords(now, Math.Min(now.Right, (long)points));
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
        { IsLeftAhead: true } => $"sound/effects/match_{Math.Min(LeftCheers, 5)}",
        _ => "sound/effects/skill_2",
    };

    /// They fall into the scores below, and the bars grow.
    async void TakePoints(FightRound now)
    {
        AudioManager.Instance.PlaySound("sound/effects/layer_filled");
        await Call(Task.WhenAll(
            Move(Stage.PlayerMainStyleScore, scale: 0.2f, opacity: 0, seconds: 0.3, ease: Ease.InQuad),
            Move(Stage.MonsterMainStyleScore, scale: 0.2f, opacity: 0, seconds: 0.3, ease: Ease.InQuad)));
        isCounting = false;
        await Seconds(0.3);
        if (IsOver) return;
        Line = FightCaller.After(Fight, now, Player, rival.Name);
        (Feeling, RivalFeeling) = Fight.LeftShowTotalScore >= Fight.RightShowTotalScore
            ? (FightRounds.Pleased, FightRounds.Annoyed) : (FightRounds.Annoyed, FightRounds.Pleased);
    }

    void CloseRound() => (Round, IsDecision, Line, Feeling, RivalFeeling) = (null, false, "", null, null);

    void End(bool isWon)
    {
        CloseRound();
        (IsOver, isCounting, played) = (true, false, Fight.Rounds.Length);
        (Feeling, RivalFeeling) = isWon ? (FightRounds.Glad, FightRounds.Sad) : (FightRounds.Sad, FightRounds.Glad);
        AudioManager.Instance.StopSpecialSoundLoop(Counting);
    }

    /// Win or lose, the stage is the player's now.
    public async Task TakePlaces()
    {
        await Seconds(0.8);
        await Call(Task.WhenAll(Move(Stage.LeftModel, x: ToMiddle, seconds: 0.5, ease: Ease.InOutQuad), Move(Stage.RightModel, x: Out, seconds: 0.5, ease: Ease.InQuad)));
    }

    /// The scores rise, and what came of it has room below them.
    public Task MakeRoom(float height) => Move(Stage.FightInfo, y: -height, seconds: 0.4);

    /// The music waits for it.
    public async void PlayJingle(string path)
    {
        AudioManager.Instance.PauseMusic();
        AudioManager.Instance.PlaySound(path);
        await Seconds(JingleSeconds);
        AudioManager.Instance.ResumeMusic();
    }
}

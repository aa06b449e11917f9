using SkiaSharp;

namespace Hemline;

/// One goal as its counter shows it. Rest is below 0 if there was more than asked for.
public sealed class GoalShown(TargetType type, int rest, bool hasCages = true)
{
    public TargetType Type => type;
    public int Rest { get; set; } = rest;
    public int Left => Math.Max(0, Rest);
    public string Picture => Board.PictureOf(type, hasCages);

    public static GoalShown[] Of(GameBoard board) =>
        [.. board.Targets.Select(target => new GoalShown(target.Type, target.Rest, board.Layout.Has(Layers.Cage)))];
}

public partial class UI_Match3_GameUI
{
    /// No payload: somebody has been taught on this board.
    public static readonly Event GuideDoneEvent = new("UI_Match3_GameUI.GuideDoneEvent");

    const int LastNote = 5, LastMoves = 5, LastTicks = 3;
    const double PraiseLasts = 1, GoalsMove = 0.8, GoalsRest = 1;
    const string Music = "sound/music/tower", LastMusic = "sound/music/tower_last", Ticking = "sound/effects/bomb_tick";

    static readonly string[] praises = [.. from praise in (string[])["", "Yeah", "Good", "Great", "Fantastic"] select $"UI_Match3_GameUI.{praise}"];
    static readonly string[] notes = [.. from number in Enumerable.Range(0, LastNote + 1) select $"match_{number}"];

    /// By their names.
    static readonly Dictionary<string, string> sounds = [];

    GameBoard board = null!;
    GoalShown[] goals = [];
    int[] starScores = [];
    int moves, score, stars;
    bool isIntroduced, isBonus, isSkipped;
    string praise = "";
    double praiseEnds;
    Action endPraise = null!, endTurn = null!;

    int ThreeStars => starScores[^1];

    /// Several boards give the same lesson. Its texts begin with the number of the first of them.
    string GuideSaveKey => $"UI_Match3_GameUI.Guide_{board.Layout.Guide[0].NpcKey / 10}";

    float PlaceOf(int star) => 640f * starScores[star] / ThreeStars - 30;

    protected override void RegisterEvents() => Listen(GuideDoneEvent, () => PlayerPrefsEX.SetBool(GuideSaveKey, true, isGlobal: false));

    protected override void OnOpening()
    {
        UI_Scene.Change_Scene_Background_Event.Fire(controls.BackgroundPath);
        (controls.Board.Swapped, controls.Board.Touched) = (Swap, Touch);
        (controls.Board.Cued, controls.Board.CounterOf) = (Answer, CounterOf);
        (endPraise, endTurn) = (EndPraise, EndTurn);
        SetOut();
    }

    protected override void OnOpen() => Introduce();

    /// The same board, with other luck.
    public void StartAgain()
    {
        SetOut();
        Introduce();
    }

    void SetOut()
    {
        var layout = new BoardLayout(LevelTemplate.Row(level));
        var luck = seed != 0 ? seed : layout.Seed != 0 ? layout.Seed : (Loop.IsStepped ? new Random(1) : Random.Shared).Next();
        // With these two numbers a game that somebody tells of can be played again.
        Log.Info($"[Match3] load level id={level}, seed={luck}");
        board = new(layout, luck);
        // Whoever tries again doesn't want the luck that she has lost with.
        seed = 0;
        (moves, score, stars, starScores) = (board.MovesLeft, 0, 0, layout.StarScores);
        goals = GoalShown.Of(board);
        (praise, isBonus, isSkipped) = ("", false, false);
        TrainingHouseStatisticManager.Instance.ResetStatistic();
        PlayMusic();
    }

    /// What the board asks for comes down and goes again. Then somebody may have something to teach.
    async void Introduce()
    {
        using (Block())
        {
            isIntroduced = true;
            await Seconds(GoalsMove + GoalsRest);
            isIntroduced = false;
            await Seconds(GoalsMove);
        }
        controls.Board.AwaitMove();
        if (board.Layout.Guide.Count > 0 && !PlayerPrefsEX.GetBool(GuideSaveKey, isGlobal: false)) UI_Match3_Guide.Open(controls.Board);
    }

    void Swap(int from, int to)
    {
        var isFree = Armed == TrainingHouseItem.FreeMove;
        var turn = board.Swap(from, to, isForced: isFree);
        if (isFree && turn.IsMade) Spend();
        Play(turn);
    }

    void Play(Turn turn)
    {
        controls.Board.Play(turn);
        AudioManager.Instance.StopSpecialSoundLoop(Ticking);
        Loop.After(turn.Seconds, endTurn);
    }

    void EndTurn()
    {
        if (!Ended && IsTicking) AudioManager.Instance.PlaySpecialSoundLoop(Ticking);
    }

    bool IsTicking
    {
        get
        {
            if (board.State != Match3GameState.Playing) return false;
            foreach (var cell in board.Layout.Cells)
                if (board[cell] is { Type: PieceType.TimeBomb, Time: <= LastTicks }) return true;
            return false;
        }
    }

    /// A touch that is meant for no piece.
    bool Touch(int cell)
    {
        if (isBonus)
        {
            isSkipped = true;
            controls.Board.Skip();
        }
        return isBonus || IsAiming && Aim(cell);
    }

    void PlayMusic()
    {
        var (path, other) = moves <= LastMoves ? (LastMusic, Music) : (Music, LastMusic);
        if (AudioManager.Instance.CurrentMusicPath == other) AudioManager.Instance.CrossMusic(path);
        else if (AudioManager.Instance.CurrentMusicPath != path) AudioManager.Instance.PlayMusic(path);
    }

    SKPoint CounterOf(TargetType? type)
    {
        // Asked for everything that flies, in every frame: so it must allocate nothing.
        var index = 0;
        while (index < goals.Length && goals[index].Type != type) index++;
        var place = (index == goals.Length ? null : controls.TargetList.RowOf(index)?.Root)?.PlaceOnScreen ?? controls.Moves.PlaceOnScreen;
        return new(place.MidX, place.Top + 44);
    }

    /// What the board plays is also counted and heard. In a long cascade there is something in most frames, so it must allocate nothing.
    void Answer(Cue cue)
    {
        switch (cue.Kind)
        {
            case CueKind.Moves:
                moves = cue.Value;
                if (!isBonus) PlayMusic();
                break;
            case CueKind.Score: Score(cue.Value); break;
            case CueKind.Count: Count((TargetType)cue.To, cue.Value); break;
            // Only a move that is taken back has a second half.
            case CueKind.Move when cue.Piece != 0: Sound(cue.Time == 0 ? "swap" : "swap_back"); break;
            case CueKind.Land: Sound("piece_land"); break;
            case CueKind.Combo: Sound(notes[Math.Min(LastNote, cue.Value)]); break;
            case CueKind.Create when cue.Seconds > 0: Sound("special"); break;
            // A move that was left over has arrived.
            case CueKind.Become when isBonus: Sound("special"); break;
            case CueKind.Beam or CueKind.Blast or CueKind.Lightning: Sound("blast"); break;
            case CueKind.TakeWing:
                Sound("piece_fly");
                Remember(cue.Type);
                break;
            case CueKind.Vanish when cue.Type is PieceType.Ingredient or PieceType.Spiral: Sound(cue.Type == PieceType.Spiral ? "snail_home" : "cat_home"); break;
            case CueKind.Vanish when cue.Type != PieceType.Marmalade: Remember(cue.Type); break;
            case CueKind.Layer when cue.To == (int)Layers.Chocolate && (cue.Value & cue.To) != 0: Sound("chocolate_grow"); break;
            case CueKind.Layer: Sound(CellLayer.Of((Layers)cue.To).Sound); break;
            case CueKind.Bonus:
                isBonus = true;
                TrainingHouseStatisticManager.Instance.OnMoveBonus();
                break;
            case CueKind.Praise: Praise(praises[cue.Value]); break;
            case CueKind.NoMoreMatch: Praise("UI_Match3_GameUI.NoMoreMatch"); break;
            case CueKind.Win: Win(); break;
            case CueKind.Lose: Lose(hasRung: cue.Cell != Grid.None); break;
        }
    }

    void Count(TargetType type, int more)
    {
        foreach (var goal in goals)
        {
            if (goal.Type != type) continue;
            goal.Rest += more;
            if (more < 0 && goal.Rest == 0) Sound("goal");
        }
    }

    void Score(int total)
    {
        score = total;
        var now = 0;
        while (now < starScores.Length && total >= starScores[now]) now++;
        if (now > stars) Sound("twinkle");
        stars = Math.Max(stars, now);
    }

    /// Special pieces that have gone off.
    static void Remember(PieceType type)
    {
        TrainingHouseStatistic? what = type switch
        {
            PieceType.MultiColor => TrainingHouseStatistic.MultiColor,
            PieceType.Marmalade => TrainingHouseStatistic.Marmalade,
            PieceType.Package => TrainingHouseStatistic.Package,
            PieceType.RowStriped or PieceType.ColumnStriped => TrainingHouseStatistic.Striped,
            _ => null,
        };
        if (what is { } counted) TrainingHouseStatisticManager.Instance.AddStatistic(counted);
    }

    void Sound(string name)
    {
        if (name == "" || isSkipped) return;
        if (!sounds.TryGetValue(name, out var path)) sounds[name] = path = "sound/effects/" + name;
        AudioManager.Instance.PlaySound(path, notWithin: 0.2);
    }

    void Praise(string key)
    {
        (praise, praiseEnds) = (Localization.GetText(key), Clock.Time + PraiseLasts);
        Loop.After(PraiseLasts, endPraise);
    }

    /// Another one may have come meanwhile.
    void EndPraise()
    {
        if (Clock.Time >= praiseEnds - Loop.Rounding) praise = "";
    }
}

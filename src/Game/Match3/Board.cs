using SkiaSharp;

namespace Hemline;

/// Shows a game of match-3 and plays its turns back. Nothing is decided here: a turn says what happens when.
public sealed partial class Board : Widget, IMoving, IPulled
{
    const double HintWaits = 2;

    readonly Actor[] actors = new Actor[GameBoard.MostPieces];
    readonly Layers[] layers = new Layers[Grid.Size];

    /// When the layers of a cell last changed: new ones grow.
    readonly double[] changed = new double[Grid.Size];
    readonly List<BigItem> finds = [];

    GameBoard? game;
    Turn turn = new();
    double started, quiet;
    int next;
    bool isMoving;

    /// Tells the window what it may want to say or sound.
    public Action<Cue>? Cued { get; set; }

    /// Where the counter of a goal stands on the screen; null is that of the moves.
    public Func<TargetType?, SKPoint> CounterOf { get; set; } = _ => default;

    /// Until the player can make her next move.
    public bool IsPlaying => next < turn.Cues.Count || Clock.Time < started + turn.Seconds;

    public GameBoard? Game
    {
        get => game;
        set
        {
            if (game == value) return;
            game = value;
            if (value != null) SetOut(value);
            LayOutAgain();
        }
    }

    BoardLayout Layout => game!.Layout;

    void SetOut(GameBoard shown)
    {
        Array.Clear(actors);
        sparks.Clear();
        finds.Clear();
        finds.AddRange(shown.BigItems);
        (turn, next, started) = (new(), 0, Clock.Time);
        foreach (var cell in shown.Layout.Cells)
        {
            layers[cell] = shown.LayersAt(cell);
            var piece = shown[cell];
            if (piece.Exists) actors[piece.Id] = Actor.At(cell, piece.Type, piece.Color, piece.Time);
        }
        AddCells();
        ShowHint(shown.Hint);
        Go();
    }

    /// By which tours and lessons point at a cell: "3,5" is the fourth from the left, the sixth from above.
    void AddCells()
    {
        Clear();
        foreach (var cell in Layout.Cells) Add(new Box { Name = $"{Grid.X(cell)},{Grid.Y(cell)}" });
    }

    protected override void ArrangeInside(SKRect inside)
    {
        if (game == null) return;
        Measure(inside.Size);
        for (var number = 0; number < Children.Count; number++)
        {
            var cell = Layout.Cells[number];
            Children[number].Arrange(SKRect.Create(corner.X + Grid.X(cell) * unit, corner.Y + Grid.Y(cell) * unit, unit, unit));
        }
    }

    /// As large as there is room, in the middle.
    void Measure(SKSize room)
    {
        unit = MathF.Min(room.Width / Layout.Width, room.Height / Layout.Height);
        corner = new((room.Width - unit * Layout.Width) / 2, (room.Height - unit * Layout.Height) / 2);
    }

    /// The rest of the turn is over at once.
    public void Skip() => started = Math.Min(started, Clock.Time - turn.Seconds - Actor.BounceSeconds);

    /// The player hasn't been able to look at the board until now.
    public void AwaitMove() => ShowHint(hint);

    /// Where these cells are on the screen.
    public SKRect PlaceOf(params ReadOnlySpan<int> cells)
    {
        var place = SKRect.Empty;
        foreach (var cell in cells)
        {
            var one = Children[Array.IndexOf(Layout.Cells, cell)].PlaceOnScreen;
            place = place.IsEmpty ? one : SKRect.Union(place, one);
        }
        return place;
    }

    public void Play(Turn played)
    {
        (turn, next, started) = (played, 0, Clock.Time);
        ShowHint([]);
        Go();
    }

    void Go()
    {
        if (isMoving) return;
        isMoving = true;
        Motions.Add(this);
    }

    bool IMoving.Move(double seconds)
    {
        var time = Clock.Time - started;
        while (next < turn.Cues.Count && turn.Cues[next].Time <= time + Loop.Rounding)
        {
            var cue = turn.Cues[next++];
            Begin(cue, started + cue.Time);
            if (Cued != null) Loop.Run(Cued, cue);
            if (next == turn.Cues.Count) ShowHint(turn.Hint);
        }
        return isMoving = IsBusy || hint.Length > 0;
    }

    bool IsBusy => IsPlaying || Clock.Time < quiet || held != 0;

    /// Only the hint still beats.
    bool IMoving.CanRest => !IsBusy;

    /// Something is to be seen until then, though the player may go on.
    void Lasts(double end) => quiet = Math.Max(quiet, end);

    void Free(int found) => finds.RemoveAll(find => find.Cell == found);

    void Begin(in Cue cue, double at)
    {
        ref var actor = ref actors[cue.Piece];
        Lasts(at + cue.Seconds + Actor.BounceSeconds);
        switch (cue.Kind)
        {
            case CueKind.Move: actor.Go(cue.To, at, cue.Seconds, Motion.Swap); break;
            case CueKind.Create:
                actor = Actor.At(cue.Cell, cue.Type, cue.Color, 0);
                if (cue.Seconds > 0)
                {
                    actor.Born = at;
                    Spark(SparkKind.Burst, at, 0.5, cue.Cell, cue.Color, 1);
                }
                break;
            case CueKind.Fall:
                actor.Go(cue.To, at, cue.Seconds, Motion.Fall);
                actor.Way = cue.Value;
                break;
            case CueKind.Vanish:
                actor.Vanish(at, cue.Seconds, cue.To);
                if (cue.To == Grid.None) Spark(SparkKind.Burst, at + 0.06, 0.55, cue.Cell, cue.Color, 0);
                break;
            case CueKind.Become: (actor.Type, actor.Color, actor.Time, actor.Changed) = (cue.Type, cue.Color, cue.Value, at); break;
            case CueKind.TakeWing: actor.Go(cue.Cell, at, cue.Seconds, Motion.Circle); break;
            case CueKind.Fly: actor.Go(cue.To, at, cue.Seconds, Motion.Fly); break;
            case CueKind.Refresh:
                actor.Refresh(at, cue.Seconds, cue.Color);
                break;
            case CueKind.Layer:
                var layer = (Layers)cue.To;
                if ((layers[cue.Cell] & layer) != 0 && CellLayer.Top(layers[cue.Cell]) is { } broken) Spark(SparkKind.Shards, at, 0.6, cue.Cell, path: broken.Picture);
                (layers[cue.Cell], changed[cue.Cell]) = ((Layers)cue.Value, at);
                break;
            case CueKind.Find: Free(cue.Cell); break;
            case CueKind.Collect:
                Collect(cue, at);
                // It isn't lost: it is on its way.
                if (cue.Piece != 0) actor.IsThere = false;
                break;
            case CueKind.Throw: Spark(SparkKind.Thrown, at, cue.Seconds, cue.Cell, path: cue.Value == 1 ? "icons/items/boost-pincushion" : "icons/items/boost-unpicker"); break;
            case CueKind.Trail: Spark(SparkKind.Trail, at, cue.Seconds, cue.To); break;
            case CueKind.Beam:
                Spark(SparkKind.Beam, at, cue.Seconds + 0.25, cue.Cell, cue.Color, cue.Value);
                Shake(at, 5);
                break;
            case CueKind.Blast:
                Spark(SparkKind.Ring, at, 0.45, cue.Cell, cue.Color);
                Shake(at, 12);
                break;
            case CueKind.Lightning:
                Spark(SparkKind.Lightning, at, cue.Seconds, cue.Cell, to: cue.To);
                Shake(at, 6);
                break;
            case CueKind.Lose when cue.Cell != Grid.None:
                Spark(SparkKind.Ring, at, 0.6, cue.Cell, PieceColor.None);
                Shake(at, 20);
                break;
            case CueKind.Combo: if (cue.Value >= 3) Shake(at, Math.Min(12, 2 * cue.Value)); break;
        }
    }
}

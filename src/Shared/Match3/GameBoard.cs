namespace Hemline;

public enum Match3GameState { Playing, Win, Lose }

/// One game on one board. Every move is worked out to its end at once and told as a Turn, so it comes out the same whether or not anybody watches.
public sealed partial class GameBoard
{
    /// More than ever live and die within a second, so a number isn't used again while its last owner is still seen.
    public const int MostPieces = 1024;

    static readonly Dictionary<PieceType, int> itemScores = new()
    {
        [PieceType.Plain] = 20,
        [PieceType.MultiColor] = 200,
        [PieceType.Marmalade] = 80,
        [PieceType.Package] = 120,
        [PieceType.RowStriped] = 80,
        [PieceType.ColumnStriped] = 80,
        [PieceType.Ingredient] = 300,
        [PieceType.TimeBomb] = 100,
        [PieceType.Spiral] = 60,
    };

    readonly Piece[] pieces = new Piece[Grid.Size];
    readonly Layers[] layers;
    readonly Queue<int> freeIds = new(Enumerable.Range(1, MostPieces - 1));
    readonly Match3Random luck;

    /// For what is only seen. What counts doesn't depend on it.
    readonly Match3Random looks;

    Turn turn = new();

    /// The moment of the turn that is worked out now.
    double now;

    /// The same layout can be played again and again.
    public GameBoard(BoardLayout layout, int seed)
    {
        (Layout, luck, looks) = (layout, new(seed), new(~seed));
        layers = [.. layout.Layers];
        Array.Fill(pieces, Piece.None);
        Targets = [.. layout.Targets];
        BigItems = [.. layout.BigItems];
        MovesLeft = layout.Moves;
        CountWhatIsThere();
        FillField();
    }

    public BoardLayout Layout { get; }
    public LevelTarget[] Targets { get; }

    /// Those that nobody has found yet.
    public List<BigItem> BigItems { get; }
    public Match3GameState State { get; private set; }
    public int MovesLeft { get; private set; }
    public int TotalScore { get; private set; }
    public int StarCount => Layout.StarScores.Count(score => TotalScore >= score);

    /// A move that the player could make now.
    public int[] Hint { get; private set; } = [];

    public Piece this[int cell] => pieces[cell];
    public Layers LayersAt(int cell) => layers[cell];
    public bool IsWon => Targets.All(target => target.Left == 0);

    // What a cell allows

    bool Has(int cell, Layers layer) => (layers[cell] & layer) != 0;
    bool LetsMove(int cell) => !Has(cell, Layers.Hole | CellLayer.Filling | CellLayer.Holding);
    bool CanMoveIn(int cell) => !pieces[cell].Exists && LetsMove(cell);
    bool CanMoveOut(int cell) => pieces[cell].Exists && LetsMove(cell);

    /// Whether the player may move this piece there.
    public bool CanSwitch(int from, int to) => CanMoveOut(from) && CanMoveOut(to);

    // The beginning

    void CountWhatIsThere()
    {
        foreach (var cell in Layout.Cells)
        {
            // Jelly is to be spread over the whole board.
            if (!Has(cell, Layers.SteelBlock)) Expect(TargetType.Jelly);
            if (Has(cell, Layers.Jelly)) Collect(TargetType.Jelly);
            foreach (var layer in CellLayer.All)
                if (Has(cell, layer.Bit)) Expect(layer.Target);
            if (Layout.Preset[cell].Type == PieceType.Spiral) Expect(TargetType.SpiralItem);
        }
        foreach (var _ in BigItems) Expect(TargetType.BigItem);
    }

    void FillField()
    {
        foreach (var cell in Layout.Cells)
        {
            if (Has(cell, CellLayer.Filling)) continue;
            var preset = Layout.Preset[cell];
            Put(cell, preset.Color == PieceColor.None ? new() { Color = RandomColor() } : preset);
        }
        RemoveReadyMatches();
        FindFirstMove();
    }

    int RandomColor() => luck.RandomRange(0, Layout.Colors);

    ref Piece Put(int cell, Piece piece)
    {
        pieces[cell] = piece with { Id = freeIds.Dequeue(), Time = piece.Type == PieceType.TimeBomb ? Layout.BombTime : 0 };
        return ref pieces[cell];
    }

    /// Its number goes to the end of the queue.
    Piece Take(int cell)
    {
        var piece = pieces[cell];
        freeIds.Enqueue(piece.Id);
        pieces[cell] = Piece.None;
        return piece;
    }

    // What counts

    LevelTarget? TargetOf(TargetType type) => Array.Find(Targets, target => target.Type == type);

    void Expect(TargetType type)
    {
        if (TargetOf(type) is { } target) target.GoalCount++;
    }

    void Collect(TargetType type)
    {
        if (TargetOf(type) is { } target) target.CollectedCount++;
    }

    void AddScore(int points)
    {
        if (points == 0) return;
        TotalScore += points;
        Tell(new(CueKind.Score, now, Value: TotalScore));
    }

    void ChangeMoves(int by)
    {
        MovesLeft = Math.Max(0, MovesLeft + by);
        Tell(new(CueKind.Moves, now, Value: MovesLeft));
    }

    void Tell(Cue cue) => turn.Add(cue);
}

namespace Hemline.Tests;

/// Plays a board as somebody who looks before she moves: at the goals, at what makes special pieces, and rather low down, where more follows.
/// Her mood says how much better a move must be to be surely preferred.
public sealed class CarefulPlayer
{
    const double Wanted = 3, InTheWay = 1, Low = 0.05, Urgent = 20;

    /// What makes no match is worth nothing, and the rest what comes of it.
    const double Star = 15, Package = 9, Stripes = 6, Wings = 5, Pair = 10, StarPair = 40, TwoStars = 60;

    /// For a cat, a step aside is as good as so many down.
    const int StepAside = 3;

    readonly GameBoard board;
    readonly Random luck;
    readonly double mood;
    readonly int[] wayOut = new int[Grid.Size];

    /// What it would bring to hit a cell now.
    readonly double[] gains = new double[Grid.Size];

    /// The move that is looked at, and all that it would hit.
    int from, to;
    readonly HashSet<int> hit = [];

    public CarefulPlayer(GameBoard board, Random luck, double mood)
    {
        (this.board, this.luck, this.mood) = (board, luck, mood);
        MeasureWaysOut();
    }

    BoardLayout Layout => board.Layout;

    public (int From, int To) ChooseMove()
    {
        WeighCells();
        return board.PossibleMoves().MaxBy(move => Worth(move.From, move.To) + mood * luck.NextDouble());
    }

    // What a cell is worth

    void WeighCells()
    {
        foreach (var cell in Layout.Cells) gains[cell] = GainFrom(cell) + Low * Grid.Y(cell);
        foreach (var find in board.BigItems)
            foreach (var cell in find.Cells)
                if (Has(cell, CellLayer.Breakable)) gains[cell] += Wanted;
        foreach (var cell in Layout.Cells)
            if (board[cell].Type == PieceType.Ingredient)
                for (var below = Layout.Next[cell]; below != Grid.None && wayOut[below] < wayOut[cell]; below = Layout.Next[below]) gains[below] += Wanted;
    }

    double GainFrom(int cell)
    {
        var (layer, piece) = (CellLayer.Top(board.LayersAt(cell)), board[cell]);
        var gain = layer is { Lasts: false } ? WorthOf(layer.Target) : 0;
        if (layer is { IsThin: false }) return gain;
        if (piece.Type == PieceType.TimeBomb) return gain + Urgent / piece.Time;
        return IsWanted(LevelTarget.Of(piece)) ? gain + Wanted : gain;
    }

    bool Has(int cell, Layers layer) => (board.LayersAt(cell) & layer) != 0;
    bool IsWanted(TargetType goal) => Array.Exists(board.Targets, target => target.Type == goal && target.Left > 0);
    double WorthOf(TargetType goal) => IsWanted(goal) ? Wanted : InTheWay;

    /// From each exit back to where cats may come from.
    void MeasureWaysOut()
    {
        Array.Fill(wayOut, int.MaxValue);
        var open = new PriorityQueue<int, int>(Layout.Cells.Where(cell => Has(cell, Layers.IngredientExit)).Select(cell => (cell, 0)));
        while (open.TryDequeue(out var cell, out var steps))
        {
            if (wayOut[cell] <= steps) continue;
            wayOut[cell] = steps;
            if (Layout.Previous[cell] != Grid.None) open.Enqueue(Layout.Previous[cell], steps + 1);
            foreach (var way in Grid.Directions)
                if (!Layout.IsHole(cell + way)) open.Enqueue(cell + way, steps + StepAside);
        }
    }

    // What a move is worth

    double Worth(int from, int to)
    {
        (this.from, this.to) = (from, to);
        hit.Clear();
        var worth = StepsGained(from, to) + StepsGained(to, from);
        var (one, other) = (board[from], board[to]);
        if (one.Type == PieceType.MultiColor) worth += WorthOfStar(other);
        else if (other.Type == PieceType.MultiColor) worth += WorthOfStar(one);
        else if (one.IsBonusItem && other.IsBonusItem)
        {
            SetOff(PieceType.RowStriped, to);
            SetOff(PieceType.ColumnStriped, to);
            worth += Pair;
        }
        else
        {
            worth += Match(from) + Match(to);
            foreach (var cell in hit.ToArray()) SetOff(After(cell).Type, cell);
        }
        return worth + hit.Sum(cell => gains[cell]);
    }

    double StepsGained(int start, int end) =>
        board[start].Type == PieceType.Ingredient && wayOut[start] < int.MaxValue ? Wanted * (wayOut[start] - wayOut[end]) : 0;

    double WorthOfStar(Piece other)
    {
        if (other.Type == PieceType.MultiColor) return TwoStars;
        if (other.IsBonusItem) return StarPair;
        foreach (var cell in Layout.Cells)
            if (board[cell].Color == other.Color) hit.Add(cell);
        return hit.Count;
    }

    Piece After(int cell) => board[cell == from ? to : cell == to ? from : cell];

    /// What comes together around a cell, and what is made of it.
    double Match(int cell)
    {
        var color = After(cell).Color;
        if (!After(cell).CanMatch) return 0;
        bool Fits(int other) => After(other).Color == color;
        List<int> Line(int way)
        {
            var line = new List<int>();
            for (var next = cell + way; Fits(next); next += way) line.Add(next);
            for (var next = cell - way; Fits(next); next -= way) line.Add(next);
            return line;
        }

        var (across, down, isSquare) = (Line(Grid.Right), Line(Grid.Down), false);
        if (across.Count >= 2) Hit(across);
        if (down.Count >= 2) Hit(down);
        for (var i = 0; i < 4; i++)
        {
            var (one, other) = (cell + Grid.Directions[i], cell + Grid.Directions[(i + 1) % 4]);
            if (!Fits(one) || !Fits(other) || !Fits(one + other - cell)) continue;
            isSquare = true;
            Hit([one, other, one + other - cell]);
        }
        if (hit.Count > 0) Hit([cell]);
        return Math.Max(across.Count, down.Count) switch
        {
            >= 4 => Star,
            >= 2 when across.Count >= 2 && down.Count >= 2 => Package,
            3 => Stripes,
            _ => isSquare ? Wings : 0,
        };
    }

    /// These go, and what gives way beside them.
    void Hit(List<int> cells)
    {
        foreach (var cell in cells)
        {
            hit.Add(cell);
            foreach (var way in Grid.Directions)
                if (CellLayer.Top(board.LayersAt(cell + way)) is { BreaksFromBeside: true } || board[cell + way].Type == PieceType.Spiral) hit.Add(cell + way);
        }
    }

    void SetOff(PieceType type, int cell)
    {
        foreach (var other in Layout.Cells)
        {
            var (aside, down) = (Math.Abs(Grid.X(other) - Grid.X(cell)), Math.Abs(Grid.Y(other) - Grid.Y(cell)));
            if (type switch { PieceType.RowStriped => down == 0, PieceType.ColumnStriped => aside == 0, PieceType.Package => aside <= 1 && down <= 1, _ => false }) hit.Add(other);
        }
    }
}

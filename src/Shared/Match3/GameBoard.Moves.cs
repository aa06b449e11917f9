namespace Hemline;

// Which moves are left, and what is done when there are none.
public sealed partial class GameBoard
{
    const int Tries = 100;
    const int U = Grid.Up, R = Grid.Right, D = Grid.Down, L = Grid.Left;

    /// A piece comes from that side into a gap beside others of its colour.
    static readonly (int From, int[] Cells)[] possibleMoves =
    [
        (L, [L, R, 2 * R]), (R, [L, 2 * L, R]), (U, [D, 2 * D, U]), (D, [U, 2 * U, D]),
        (D, [L, 2 * L, D]), (U, [L, 2 * L, U]), (D, [R, 2 * R, D]), (U, [R, 2 * R, U]),
        (R, [R, U, 2 * U]), (L, [L, U, 2 * U]), (R, [R, D, 2 * D]), (L, [L, D, 2 * D]),
        (D, [L, U, U + L, D]), (R, [L, U, U + L, R]), (L, [R, U, U + R, L]), (D, [R, U, U + R, D]),
        (U, [L, D, D + L, U]), (R, [L, D, D + L, R]), (L, [R, D, D + R, L]), (U, [R, D, D + R, U]),
        (L, [L, D, U]), (R, [R, D, U]), (U, [L, U, R]), (D, [L, D, R]),
    ];

    /// The cells to point at, of the first move found; empty if there is none. A match of colours comes before two special pieces.
    int[] FindPossibleMove()
    {
        for (var color = 0; color < Layout.Colors; color++)
            foreach (var cell in Layout.Cells)
            {
                if (!CanMoveOut(cell)) continue;
                foreach (var (from, cells) in possibleMoves)
                    if (AreAllOf(color, cell, cells) && CanMoveOut(cell + from)) return [.. cells.Select(other => cell + other)];
            }
        foreach (var cell in Layout.Cells)
            foreach (var way in Grid.Directions)
                if (CanSwitch(cell, cell + way) && Combination(cell, cell + way) != null) return [cell, cell + way];
        return [];
    }

    bool AreAllOf(int color, int cell, int[] others)
    {
        foreach (var other in others)
            if (pieces[cell + other].Color != color) return false;
        return true;
    }

    /// Every move that the player could make now.
    public IEnumerable<(int From, int To)> PossibleMoves()
    {
        foreach (var cell in Layout.Cells)
            foreach (var to in (int[])[cell + R, cell + D])
            {
                if (!CanSwitch(cell, to)) continue;
                Exchange(cell, to);
                var isGood = Combination(cell, to) != null || Connect(cell) || Connect(to);
                Exchange(cell, to);
                if (isGood) yield return (cell, to);
            }
    }

    void Exchange(int one, int other) => (pieces[one], pieces[other]) = (pieces[other], pieces[one]);

    /// Nothing goes by itself before the first move.
    void RemoveReadyMatches()
    {
        foreach (var cell in Layout.Cells)
        {
            var tried = 0;
            while (pieces[cell] is { Type: PieceType.Plain, IsPreset: false } && Connect(cell))
            {
                tried |= 1 << pieces[cell].Color;
                int[] untried = [.. Enumerable.Range(0, Layout.Colors).Where(color => (tried & 1 << color) == 0)];
                if (untried.Length == 0) break;
                pieces[cell].Color = untried[luck.RandomRange(0, untried.Length)];
            }
        }
    }

    /// Where no colours can help, the game goes on without a hint: helpers and the way out are still there.
    bool Recolour(bool withPreset)
    {
        for (var i = 0; i < Tries; i++)
        {
            foreach (var cell in Layout.Cells)
                if (pieces[cell] is { Exists: true, Type: PieceType.Plain } piece && (withPreset || !piece.IsPreset)) pieces[cell].Color = RandomColor();
            RemoveReadyMatches();
            if ((Hint = FindPossibleMove()).Length > 0) return true;
        }
        return false;
    }

    void FindFirstMove()
    {
        Hint = FindPossibleMove();
        if (Hint.Length == 0) Recolour(withPreset: true);
    }

    // In the midst of the game everybody sees it

    const double TipLasts = 1, TipRests = 0.2, Shrinks = 0.333;

    void FindNextMove()
    {
        if ((Hint = FindPossibleMove()).Length > 0) return;
        if (turn.ComboCount >= 3) now += TipLasts + TipRests;
        Tell(new(CueKind.NoMoreMatch, now, Seconds: TipLasts));
        now += TipLasts;
        if (!Recolour(withPreset: false)) Recolour(withPreset: true);
        foreach (var cell in Layout.Cells)
            if (pieces[cell] is { Exists: true, Type: PieceType.Plain } piece)
                Tell(new(CueKind.Refresh, now, piece.Id, cell, Seconds: 2 * Shrinks, Type: piece.Type, Color: piece.Color));
        now += 2 * Shrinks;
    }
}

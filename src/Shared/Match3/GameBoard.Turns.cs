namespace Hemline;

// A turn from the move to the moment at which the player can make the next one.
public sealed partial class GameBoard
{
    /// One way of a swap. Before what has fallen together goes, it is seen to lie there.
    const double SwapSeconds = 0.2, Rests = 0.12;
    const double BlastWaits = 0.45, TrailEvery = 0.3, TrailsLast = 2.4, TrailFlies = 0.5;

    bool mayChocolateGrow;

    /// The player moves a piece to a neighbouring cell. A forced move stands without a match, and costs nothing.
    public Turn Swap(int from, int to, bool isForced = false)
    {
        Begin();
        if (State != Match3GameState.Playing || !CanSwitch(from, to)) return turn;
        TellSwap(from, to);
        Exchange(from, to);
        var matches = Combination(from, to) is { } pair ? [pair] : FindMatches([to, from], isSwap: true);
        if (matches.Count == 0 && !isForced)
        {
            TellSwap(from, to);
            Exchange(from, to);
            return End();
        }
        if (!isForced) ChangeMoves(-1);
        foreach (var cell in (int[])[to, from])
            if (IsAtItsExit(cell)) TellThatItLeaves(Take(cell), cell);
        Resolve(matches, isForced);
        return End();
    }

    /// A helper that the player lays on a piece: that piece goes, with all around it if the helper is large.
    public Turn Blast(int cell, bool isArea)
    {
        Begin();
        if (State != Match3GameState.Playing || pieces[cell] is not { CanDestroy: true, Type: not PieceType.MultiColor }) return turn;
        Tell(new(CueKind.Throw, now, Cell: cell, Seconds: BlastWaits, Value: isArea ? 1 : 0));
        now += BlastWaits;
        Tell(new(CueKind.Blast, now, Cell: cell, Value: isArea ? 1 : 0));
        int[] around = isArea ? [.. Grid.Around.Select(way => cell + way).Where(other => pieces[other].Type != PieceType.MultiColor)] : [];
        Resolve([new(isArea ? MatchType.Boost_ExploreArea : MatchType.Boost_Bomb, pieces[cell].Color, [cell, .. around])], isBoost: true);
        return End();
    }

    public void AddMoves(int moves) => MovesLeft += moves;

    void Begin() => (turn, now, arrived) = (new(), 0, 0);

    Turn End()
    {
        turn.Seconds = now;
        turn.Hint = State == Match3GameState.Playing ? Hint : [];
        return turn;
    }

    void TellSwap(int from, int to)
    {
        foreach (var (cell, other) in ((int, int)[])[(from, to), (to, from)])
            Tell(new(CueKind.Move, now, pieces[cell].Id, cell, other, SwapSeconds));
        now += SwapSeconds;
    }

    void Resolve(List<Match> matches, bool isBoost)
    {
        turn.IsMade = true;
        mayChocolateGrow = true;
        Cascade(matches);
        now = Math.Max(now, arrived);
        if (IsWon)
        {
            GiveMoveBonus();
            State = Match3GameState.Win;
            Tell(new(CueKind.Win, now));
        }
        else if (MovesLeft == 0) Lose();
        else GoOn(isBoost);
    }

    /// Matches, falls, and looks for what has come together by that.
    void Cascade(List<Match> matches)
    {
        do
        {
            if (matches.Count > 0)
            {
                Tell(new(CueKind.Combo, now, Cell: matches[0].Cells[0], Value: ++turn.ComboCount));
                Destroy(matches);
            }
            FreeBigItems();
            ApplyGravity();
            Array.Clear(affected);
            foreach (var cell in Layout.Cells) (pieces[cell].IsJustCreated, pieces[cell].IsMarmaladeTarget) = (false, false);
            matches = FindMatches(Layout.CellsFromBelow, isSwap: false);
            if (matches.Count > 0) now += Rests;
        }
        while (matches.Count > 0);
    }

    void FreeBigItems()
    {
        for (var i = BigItems.Count - 1; i >= 0; i--)
        {
            var item = BigItems[i];
            if (item.Cells.Any(cell => Has(cell, CellLayer.Breakable))) continue;
            BigItems.RemoveAt(i);
            Tell(new(CueKind.Find, now, Cell: item.Cell, Value: Layout.BigItems.IndexOf(item)));
            CollectFrom(item.Cell, TargetType.BigItem);
        }
    }

    void GoOn(bool isBoost)
    {
        if (!isBoost && CountDown() is > 0 and var bomb)
        {
            Lose(bomb);
            return;
        }
        if (!isBoost && mayChocolateGrow) GrowChocolate();
        if (turn.ComboCount >= 3) Tell(new(CueKind.Praise, now, Value: turn.ComboCount switch { >= 8 => 4, 7 => 3, >= 5 => 2, _ => 1 }));
        FindNextMove();
    }

    void Lose(int bomb = Grid.None)
    {
        State = Match3GameState.Lose;
        Tell(new(CueKind.Lose, now, Cell: bomb));
    }

    /// Where a time bomb has gone off, if one has.
    int CountDown()
    {
        var over = Grid.None;
        foreach (var cell in Layout.Cells)
        {
            if (pieces[cell].Type != PieceType.TimeBomb) continue;
            if (--pieces[cell].Time < 1) over = cell;
            TellWhatItIs(cell);
        }
        return over;
    }

    /// By one cell, after a turn that has broken none of it.
    void GrowChocolate()
    {
        var grown = Layout.Cells.Where(cell => Has(cell, Layers.Chocolate)).ToList();
        while (grown.Count > 0)
        {
            var cell = luck.Pick(grown);
            var beside = new[] { U, D, L, R }.Select(way => cell + way)
                .Where(other => !Has(other, Layers.Hole | CellLayer.Filling) && pieces[other].Type == PieceType.Plain).ToList();
            if (beside.Count == 0)
            {
                grown.Remove(cell);
                continue;
            }
            var taken = luck.Pick(beside);
            if (pieces[taken].Exists) Tell(new(CueKind.Vanish, now, Take(taken).Id, taken));
            layers[taken] |= Layers.Chocolate;
            Tell(new(CueKind.Layer, now, Cell: taken, To: (int)Layers.Chocolate, Value: (int)layers[taken]));
            Expect(TargetType.Chocolate);
            Tell(new(CueKind.Count, now, To: (int)TargetType.Chocolate, Value: 1));
            return;
        }
    }

    /// Moves that are left over turn pieces into striped ones, and everything special goes off, until nothing special is left.
    void GiveMoveBonus()
    {
        while (true)
        {
            Tell(new(CueKind.Bonus, now));
            SendMoves();
            int[] special = [.. Layout.Cells.Where(cell => pieces[cell].IsBonusItem)];
            if (special.Length == 0) return;
            Cascade([new(MatchType.GameWinBonus, RandomColor(), special)]);
            now = Math.Max(now, arrived);
        }
    }

    void SendMoves()
    {
        var plain = Layout.Cells.Where(cell => pieces[cell] is { Exists: true, Type: PieceType.Plain }).ToList();
        var (start, flights) = (now, Math.Min(MovesLeft, plain.Count));
        // Who has many moves left doesn't wait longer for it.
        var every = Math.Min(TrailEvery, TrailsLast / Math.Max(1, flights));
        for (var i = 0; i < flights; i++)
        {
            var cell = luck.Pick(plain);
            plain.Remove(cell);
            now = start + i * every;
            ChangeMoves(-1);
            Tell(new(CueKind.Trail, now, To: cell, Seconds: TrailFlies));
            now += TrailFlies;
            Transform(cell, RandomStripes());
        }
    }
}

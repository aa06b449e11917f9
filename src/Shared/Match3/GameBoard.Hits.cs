/*
 * Carries out matches and the chain of effects they start. Reach notes in a list what a hit
 * strikes and marks the cells as affected; Hit then takes those layers and pieces away. Special
 * pieces queue their effects with Later, and Destroy works through that queue until it is empty,
 * so one effect can set off the next. All cues take their time from now, which Destroy sets to the
 * moment of each action and in the end to when the last piece or beam has gone.
 */
namespace Hemline;

// What a match destroys, and what that sets off. All of it happens at its own moment, in the order of time.
public sealed partial class GameBoard
{
    const double PieceGoes = 0.2, SpiralGoes = 0.1, LineWaits = 0.2, PackageWaits = 1 / 60.0, LightningLasts = 0.2;
    const double SlowestFlight = 0.4, FastestFlight = 0.6;

    /// A layer of a cell, or the piece with that number on it.
    readonly record struct Struck(int Cell, CellLayer? Layer, int Piece = 0);

    /// <summary>
    /// PriorityQueue promises no order among equal priorities, so Order settles it: of two actions
    /// due at the same time, the one queued first runs first.
    /// </summary>
    readonly PriorityQueue<Action, (double Time, int Order)> later = new();

    /// No cell is hit twice before pieces fall again.
    readonly bool[] affected = new bool[Grid.Size];
    int order;

    /// When the last of what goes just now has gone, and when the last goal has reached its counter.
    double gone, arrived;

    void Later(double seconds, Action what) => later.Enqueue(what, (now + seconds, order++));
    /// <summary>
    /// Queues nothing; it only puts off the end that Destroy waits for.
    /// </summary>
    void Lasts(double seconds) => gone = Math.Max(gone, now + seconds);

    void Destroy(List<Match> matches)
    {
        gone = now;
        foreach (var match in matches) Destroy(match);
        while (later.TryDequeue(out var what, out var due))
        {
            now = due.Time;
            what();
        }
        // The last action may have begun something that outlasts it, such as a piece that takes
        // 0.2 seconds to vanish. Flights to the counters are not waited for here; arrived keeps
        // their end.
        now = Math.Max(now, gone);
    }

    void Destroy(Match match)
    {
        // Settled before the first hit changes anything. In an ordinary match one cell with jelly
        // is enough to spread it to the others.
        var jelly = match.Type switch
        {
            MatchType.GameWinBonus => false,
            // A helper spreads what it was laid on.
            MatchType.Boost_ExploreArea => Has(match.Cells[0], Layers.Jelly),
            _ => match.Cells.Any(cell => Has(cell, Layers.Jelly)),
        };
        // Relies on the order of MatchType: whatever lies between these two is handled as a pair.
        if (match.Type is >= MatchType.Bonus_MultiColor_MultiColor and <= MatchType.Bonus_Marmalade_Marmalade)
        {
            DestroyPair(match, jelly);
            return;
        }

        var struck = new List<Struck>();
        foreach (var cell in match.Cells) Reach(cell, jelly, struck);
        Hit(struck, match.Color, jelly);
        // The reward is made after Hit, because Hit knows struck pieces by their number and would
        // miss one whose place had already been filled. Without a reward for this type, or without
        // a place, the match ends here.
        if (!rewards.TryGetValue(match.Type, out var type) || PlaceForReward(match) is var place && place == Grid.None) return;

        turn.Gather(now, [.. struck.Select(one => one.Piece)], place);
        Create(place, type, type == PieceType.MultiColor ? PieceColor.MultiColor : match.Color);
    }

    void Create(int cell, PieceType type, int color)
    {
        // While IsJustCreated is set, neither Reach nor Hit touches the piece, so the effects
        // still queued spare it.
        var piece = Put(cell, new() { Type = type, Color = color, IsJustCreated = true });
        Tell(new(CueKind.Create, now, piece.Id, cell, cell, PieceGoes, Type: type, Color: color));
    }

    /// What one hit in a cell strikes: its uppermost layer, the piece if nothing shields it, and what gives way beside a piece that goes.
    void Reach(int cell, bool jelly, List<Struck> struck)
    {
        if (Has(cell, Layers.Hole)) return;
        var before = struck.Count;
        // Stands before the test of affected, so jelly spreads even over a cell that was already
        // hit. If a cell is noted twice, HitLayer passes over the second.
        if (jelly && !Has(cell, Layers.Jelly | Layers.SteelBlock)) struck.Add(new(cell, CellLayer.Jelly));
        if (affected[cell]) return;

        var layer = CellLayer.Top(layers[cell]);
        if (layer is { Lasts: false }) struck.Add(new(cell, layer));
        // Ice goes together with its piece: under double ice one hit takes Ice2 and the piece, and
        // Ice1 stays. A cage, web or box takes the hit alone.
        if (layer is null or { IsThin: true } && pieces[cell] is { CanDestroy: true, IsJustCreated: false } piece)
        {
            struck.Add(new(cell, null, piece.Id));
            ReachBeside(cell, struck);
        }
        // Where nothing was struck, as in an empty cell without layers, the cell stays open to a
        // later hit.
        if (struck.Count > before) Affect(cell);
    }

    /// <summary>
    /// Reaches one cell far and no further: what is struck here does not strike its own neighbours.
    /// Each is marked at once, so a box beside two matched cells loses one layer, not two.
    /// </summary>
    void ReachBeside(int cell, List<Struck> struck)
    {
        foreach (var way in (ReadOnlySpan<int>)[Grid.Up, Grid.Down, Grid.Right, Grid.Left])
        {
            var beside = cell + way;
            if (affected[beside] || Has(beside, Layers.Hole)) continue;
            var layer = CellLayer.Top(layers[beside]);
            if (layer is { BreaksFromBeside: true }) struck.Add(new(beside, layer));
            else if (layer is null or { IsThin: true } && pieces[beside].Type == PieceType.Spiral) struck.Add(new(beside, null, pieces[beside].Id));
            else continue;
            Affect(beside);
        }
    }

    void Affect(int cell)
    {
        affected[cell] = true;
        LoseSight(cell);
    }

    /// <summary>
    /// The colour is that of whatever hits, and a MultiColor struck by it takes all pieces of that
    /// colour. A special piece standing on jelly spreads it even if the hit brought none. With
    /// isPlain, pieces go without their special effect.
    /// </summary>
    void Hit(List<Struck> struck, int color, bool jelly, bool isPlain = false)
    {
        foreach (var (cell, layer, piece) in struck)
        {
            if (layer != null) HitLayer(cell, layer);
            // Something else may have been faster.
            else if (pieces[cell].Id == piece && !pieces[cell].IsJustCreated) HitPiece(cell, color, jelly || Has(cell, Layers.Jelly), isPlain);
        }
    }

    void HitLayer(int cell, CellLayer layer)
    {
        var isSpread = layer == CellLayer.Jelly;
        // Jelly must be missing to be added, any other layer present to be taken; only then does
        // ^= turn the bit the right way. A box of three has 64 + 128 + 256 = 448; a hit takes 256
        // and leaves 192, which Top reads as a box of two.
        if (Has(cell, layer.Bit) == isSpread) return;
        layers[cell] ^= layer.Bit;
        if (layer.Bit == Layers.Chocolate) mayChocolateGrow = false;
        Tell(new(CueKind.Layer, now, Cell: cell, To: (int)layer.Bit, Value: (int)layers[cell]));
        AddScore(layer.Score);
        CollectFrom(cell, layer.Target, isSeen: !isSpread);
    }

    /// Goals are counted at once, and seen to be counted when what is collected has flown there.
    void CollectFrom(int cell, TargetType type, bool isSeen = true, int piece = 0)
    {
        if (TargetOf(type) is not { } target) return;
        Collect(type);
        // The two constants are divisors, so the smaller gives the longer flight: 0.5 / 0.4 is
        // 1.25 seconds, 0.5 / 0.6 about 0.83.
        var seconds = isSeen ? 0.5 / looks.RandomRange(SlowestFlight, FastestFlight) : 0;
        if (isSeen) Tell(new(CueKind.Collect, now, piece, cell, Seconds: seconds, Value: (int)type));
        Tell(new(CueKind.Count, now + seconds, To: (int)type, Value: -1));
        arrived = Math.Max(arrived, now + seconds);
    }

    Piece Remove(int cell, double seconds)
    {
        var piece = Take(cell);
        Tell(new(CueKind.Vanish, now, piece.Id, cell, Seconds: seconds, Type: piece.Type, Color: piece.Color));
        CollectFrom(cell, LevelTarget.Of(piece), piece: piece.Id);
        AddScore(itemScores[piece.Type]);
        Lasts(seconds);
        LoseSight(cell);
        return piece;
    }

    void HitPiece(int cell, int color, bool jelly, bool isPlain)
    {
        // Read before Remove, which empties the cell.
        var type = pieces[cell].Type;
        if (type == PieceType.Marmalade && !isPlain)
        {
            TakeWing(cell, jelly);
            return;
        }
        var piece = Remove(cell, type == PieceType.Spiral ? SpiralGoes : PieceGoes);
        if (isPlain) return;
        if (piece.IsStriped) ClearLine(cell, type, piece.Color, jelly);
        else if (type == PieceType.Package) Explode(cell, piece.Color, jelly);
        else if (type == PieceType.MultiColor) Strike(cell, [.. Layout.Cells.Where(other => pieces[other].Exists && pieces[other].Color == color)], color, jelly);
    }

    // What special pieces do

    void ClearLine(int cell, PieceType type, int color, bool jelly)
    {
        // Any type but ColumnStriped clears a row.
        var isColumn = type == PieceType.ColumnStriped;
        Tell(new(CueKind.Beam, now, Cell: cell, Seconds: LineWaits, Value: isColumn ? 1 : 0, Color: color));
        Lasts(LineWaits);
        Later(LineWaits, () =>
        {
            // The line is read when the wait is over, so it meets the board as it is by then. On a
            // board 8 wide, a row from 3,5 runs from 0,5 to 7,5 and leaves out 3,5 itself; holes
            // and steel do not stop it.
            var (first, step, count) = isColumn ? (Grid.At(Grid.X(cell), 0), Grid.Down, Layout.Height) : (Grid.At(0, Grid.Y(cell)), Grid.Right, Layout.Width);
            for (var i = 0; i < count; i++)
                if (first + i * step != cell) HitCell(first + i * step, color, jelly);
        });
    }

    void HitCell(int cell, int color, bool jelly)
    {
        var struck = new List<Struck>();
        Reach(cell, jelly, struck);
        Hit(struck, color, jelly);
    }

    /// <summary>
    /// All cells are reached before the first is hit, so what the blast takes does not uncover more
    /// for the same blast.
    /// </summary>
    void Explode(int cell, int color, bool jelly) => Later(PackageWaits, () =>
    {
        Tell(new(CueKind.Blast, now, Cell: cell, Color: color));
        var struck = new List<Struck>();
        foreach (var way in Grid.Around) Reach(cell + way, jelly, struck);
        Hit(struck, color, jelly);
    });

    /// Lightnings run to these cells, and when they are over, all of that goes.
    void Strike(int cell, int[] cells, int color, bool jelly, bool isPlain = false, PieceType? become = null)
    {
        // Unlike ClearLine, this reaches its cells now and hits them 0.2 seconds later. Cells
        // marked meanwhile are spared by other effects, and Hit checks the number of each piece in
        // case it has gone.
        var struck = new List<Struck>();
        foreach (var other in cells)
        {
            Tell(new(CueKind.Lightning, now, Cell: cell, To: other, Seconds: LightningLasts));
            if (become is { } type && pieces[other].Type == PieceType.Plain) Transform(other, type is PieceType.RowStriped or PieceType.ColumnStriped ? RandomStripes() : type);
            Reach(other, jelly, struck);
            // Even from a cage it goes off.
            if (become != null && !struck.Any(one => one.Piece == pieces[other].Id)) struck.Add(new(other, null, pieces[other].Id));
        }
        // Where the lightning starts only layers are added to the list, not the piece: HitPiece,
        // for one, has removed it before calling.
        var own = new List<Struck>();
        Reach(cell, jelly, own);
        struck.AddRange(own.Where(one => one.Layer != null));
        Lasts(LightningLasts);
        Later(LightningLasts, () => Hit(struck, color, jelly, isPlain));
    }

    PieceType RandomStripes() => luck.RandomRange(0, 2) == 0 ? PieceType.RowStriped : PieceType.ColumnStriped;

    void Transform(int cell, PieceType type)
    {
        // Changed in place, the piece keeps its number, by which Hit will look for it.
        pieces[cell].Type = type;
        pieces[cell].IsPreset = false;
        TellWhatItIs(cell);
    }

    void TellWhatItIs(int cell)
    {
        var piece = pieces[cell];
        Tell(new(CueKind.Become, now, piece.Id, cell, Value: piece.Time, Type: piece.Type, Color: piece.Color));
    }
}

/*
 * Plays random moves on a GameBoard until the game is over, and rebuilds the board from the cues
 * alone to compare the two. The constructor copies the first state, then Play takes turns with
 * TryAnything and hands each to Follow. Follow goes on from where the last turn left the copy, so
 * no turn may be left out. One seed drives both the board and the choices, and it is named in the
 * errors so that a game can be played again.
 */
namespace Hemline.Tests;

/// Plays a board without thinking, and looks whether each turn tells all that has happened.
public sealed class BoardPlayer
{
    readonly Random luck;
    readonly int seed;
    /// <summary>
    /// A piece that goes is taken out of told but not out of cellOf, so told alone says which
    /// pieces there are.
    /// </summary>
    readonly Dictionary<int, Piece> told = [];
    readonly Dictionary<int, int> cellOf = [];
    readonly Layers[] layers = new Layers[Grid.Size];
    readonly Dictionary<int, int> rests;
    int moves, score;

    public BoardPlayer(BoardLayout layout, int seed)
    {
        (this.seed, luck, Board) = (seed, new(seed), new(layout, seed));
        (moves, score) = (Board.MovesLeft, Board.TotalScore);
        // Keyed by type, so a level may name each goal only once; a second one of the same type
        // would throw here.
        rests = Board.Targets.ToDictionary(target => (int)target.Type, target => target.Rest);
        foreach (var cell in layout.Cells)
        {
            layers[cell] = Board.LayersAt(cell);
            if (Board[cell] is { Exists: true } piece) (told[piece.Id], cellOf[piece.Id]) = (piece, cell);
        }
    }

    public GameBoard Board { get; }
    public int Turns { get; private set; }

    /// In seconds on the screen, without the one that ends the game.
    public double LongestTurn { get; private set; }

    /// Any swap, whether it matches or not; what she is shown if she finds none; now and then a helper.
    public BoardPlayer Play()
    {
        while (Board.State == Match3GameState.Playing)
        {
            if (Board.Hint.Length == 0) throw new InvalidOperationException($"seed {seed}: no move is left");
            // A swap that is taken back isn't counted as a turn, but it is followed all the same,
            // because its cues have to bring both pieces home.
            var turn = TryAnything();
            Turns += turn.IsMade ? 1 : 0;
            Follow(turn);
            if (Board.State == Match3GameState.Playing) LongestTurn = Math.Max(LongestTurn, turn.Seconds);
        }
        return this;
    }

    Turn TryAnything()
    {
        if (luck.Next(40) == 0 && Board.Blast(Any(), isArea: luck.Next(2) == 0) is { IsMade: true } blast) return blast;
        // The neighbour may lie off the board or refuse to move; such a swap gives no cues and
        // another is tried. After twelve of them a move that is known to work is taken, so that
        // the game goes on.
        for (var tries = 0; tries < 12; tries++)
        {
            var from = Any();
            var turn = Board.Swap(from, from + Grid.Directions[luck.Next(4)], isForced: luck.Next(200) == 0);
            if (turn.Cues.Count > 0) return turn;
        }
        var (one, other) = Board.PossibleMoves().First();
        return Board.Swap(one, other);
    }

    int Any() => Board.Layout.Cells[luck.Next(Board.Layout.Cells.Length)];

    /// Moves the pieces as they are told to. That must end with the board that the game has.
    void Follow(Turn turn)
    {
        var time = 0.0;
        foreach (var cue in turn.Cues)
        {
            // Cues must come in the order of their time; several at the same moment are fine.
            if (cue.Time < time) throw new InvalidOperationException($"seed {seed}: {cue} comes too late");
            time = cue.Time;
            switch (cue.Kind)
            {
                case CueKind.Create: (told[cue.Piece], cellOf[cue.Piece]) = (new() { Id = cue.Piece, Type = cue.Type, Color = cue.Color }, cue.To); break;
                case CueKind.Move or CueKind.Fall: cellOf[cue.Piece] = cue.To; break;
                case CueKind.TakeWing or CueKind.Vanish: told.Remove(cue.Piece); break;
                case CueKind.Become or CueKind.Refresh: told[cue.Piece] = told[cue.Piece] with { Type = cue.Type, Color = cue.Color }; break;
                // A layer cue brings all that the cell has afterwards, as do those for moves and
                // score. A count cue brings only the change, and its To holds the type of a goal
                // instead of a cell.
                case CueKind.Layer: layers[cue.Cell] = (Layers)cue.Value; break;
                case CueKind.Count when rests.ContainsKey(cue.To): rests[cue.To] += cue.Value; break;
                case CueKind.Moves: moves = cue.Value; break;
                case CueKind.Score: score = cue.Value; break;
            }
        }
        if ((moves, score) != (Board.MovesLeft, Board.TotalScore)) throw new InvalidOperationException($"seed {seed}: moves or score aren't what was told");
        if (Board.Targets.Any(target => rests[(int)target.Type] != target.Rest)) throw new InvalidOperationException($"seed {seed}: the goals aren't what was told");
        var there = 0;
        foreach (var cell in Board.Layout.Cells)
        {
            var piece = Board[cell];
            there += piece.Exists ? 1 : 0;
            // Layers are compared on each cell, pieces only where the game has one.
            if (layers[cell] != Board.LayersAt(cell) || piece.Exists && (!told.TryGetValue(piece.Id, out var seen) || (cellOf[piece.Id], seen.Type, seen.Color) != (cell, piece.Type, piece.Color)))
                throw new InvalidOperationException($"seed {seed}: {BoardLayout.Name(cell)} has {layers[cell]} and {piece.Type} {piece.Color}, not what was told");
        }
        // The loop above can't see a piece that was told but is no longer there. If one Vanish
        // were missing, told would hold one more than the board.
        if (there != told.Count) throw new InvalidOperationException($"seed {seed}: {told.Count} pieces were told, {there} are there");
    }
}

/*
 * Lets pieces fall into the gaps and refills the board from its entries, first in the cells
 * themselves and only then as cues. ApplyGravity repeats CreateNewItems and FallOneStep until
 * neither changes anything, and both write into one Fall per moving piece, found by its number
 * through fallOf. From these it works out when each fall begins and ends, and moves now to the end
 * of the last. Ingredients that reach their exit are taken off at once, wait in leaving, and are
 * counted at the moment they arrive.
 */
namespace Hemline;

// How the board fills again: the whole way of every piece is known before the first one moves.
public sealed partial class GameBoard
{
    /// New pieces come in one after another.
    const double EntersAfter = 0.15;

    sealed class Fall(int piece, int from, double delay)
    {
        public int Piece => piece;
        public int From => from;
        public double Delay => delay;
        public List<int> Way { get; } = [];
        public bool Leaves;
    }

    readonly List<Fall> falls = [];
    readonly Fall?[] fallOf = new Fall?[MostPieces];
    readonly double[] delays = new double[Grid.Size];

    void ApplyGravity()
    {
        falls.Clear();
        Array.Clear(fallOf);
        foreach (var entry in Layout.Entries) delays[entry] = 0;
        // The single | runs both on each pass, new pieces first, so CanSlideInto already finds
        // what an entry has brought. Take three empty cells below each other, the entry on top and
        // no way aside: pass 1 brings A and moves it down one, pass 2 brings B and moves both,
        // pass 3 adds C, pass 4 changes nothing. Their ways are 3, 2 and 1 cells long, their
        // delays 0, 0.15 and 0.3.
        while (CreateNewItems() | FallOneStep()) { }

        var landed = now;
        foreach (var fall in falls)
        {
            var seconds = Falling.Seconds(fall.Way.Count);
            Tell(new(CueKind.Fall, now + fall.Delay, fall.Piece, fall.From, fall.Way[^1], seconds, turn.AddSteps(fall.Way)));
            if (!fall.Leaves) Tell(new(CueKind.Land, now + fall.Delay + seconds, fall.Piece, fall.Way[^1]));
            landed = Math.Max(landed, now + fall.Delay + seconds);
        }
        // In order of arrival, as each one scores and is collected at its own moment. The times
        // are reckoned from now, which must still be the start of the fall here.
        if (leaving.Count > 0)
            foreach (var (fall, seconds) in falls.Where(fall => fall.Leaves).Select(fall => (fall, fall.Delay + Falling.Seconds(fall.Way.Count))).OrderBy(one => one.Item2))
                Leave(fall, now + seconds);
        now = landed;
    }

    bool CreateNewItems()
    {
        var any = false;
        foreach (var entry in Layout.Entries)
        {
            if (!CanMoveIn(entry)) continue;
            var before = entry - Layout.Gravity[entry];
            var piece = Put(entry, new() { Color = RandomColor(), IsJustCreated = true });
            Tell(new(CueKind.Create, now + delays[entry], piece.Id, before, entry, Type: piece.Type, Color: piece.Color));
            // The entry itself is the first step, so a piece that stops there has a way too, and
            // ApplyGravity can read its last cell.
            WayOf(piece.Id, before, delays[entry]).Way.Add(entry);
            delays[entry] += EntersAfter;
            any = true;
        }
        return any;
    }

    /// <summary>
    /// The start and the delay count only at a piece's first step; later calls return the Fall it
    /// already has. A piece that was on the board before begins without delay.
    /// </summary>
    Fall WayOf(int piece, int from, double delay = 0)
    {
        if (fallOf[piece] is { } fall) return fall;
        falls.Add(fall = new(piece, from, delay));
        return fallOf[piece] = fall;
    }

    /// From the lowest piece of each way to the highest, so a whole column can move together.
    bool FallOneStep()
    {
        var any = false;
        foreach (var exit in Layout.Exits)
            for (var cell = exit; cell != Grid.None; cell = Layout.Previous[cell])
                if (CanMoveOut(cell) && FindWayDown(cell) is > 0 and var to && !HasPassed(pieces[cell].Id, to))
                {
                    any = true;
                    var fall = WayOf(pieces[cell].Id, cell);
                    fall.Way.Add(to);
                    (pieces[to], pieces[cell]) = (pieces[cell], Piece.None);
                    // An ingredient is taken off within the pass, so its cell is free for whatever
                    // follows. Leave finds it again by its number.
                    if (!IsAtItsExit(to)) continue;
                    fall.Leaves = true;
                    leaving[fall.Piece] = Take(to);
                }
        return any;
    }

    /// Where one region falls another way than the next, a piece could slide to and fro between them for ever.
    bool HasPassed(int piece, int cell) => fallOf[piece] is { } fall && (fall.From == cell || fall.Way.Contains(cell));

    /// <summary>
    /// Straight on comes first, along Next, which may lead through a pocket to a distant cell.
    /// Otherwise it goes one step on and one aside: with gravity down, first to the lower left,
    /// then to the lower right.
    /// </summary>
    int FindWayDown(int cell)
    {
        var next = Layout.Next[cell];
        if (next != Grid.None && CanMoveIn(next)) return next;
        var gravity = Layout.Gravity[cell];
        var aside = Math.Abs(gravity) == Grid.Down ? Grid.Left : Grid.Up;
        if (CanSlideInto(cell + gravity + aside)) return cell + gravity + aside;
        return CanSlideInto(cell + gravity - aside) ? cell + gravity - aside : Grid.None;
    }

    /// Not where something can still come straight down.
    bool CanSlideInto(int cell)
    {
        if (!CanMoveIn(cell)) return false;
        // A cell that lets nothing move ends the search, since whatever stands beyond it cannot
        // come down.
        for (var above = Layout.Previous[cell]; above != Grid.None && LetsMove(above); above = Layout.Previous[above])
            if (pieces[above].Exists) return false;
        return true;
    }

    // Who has come down to an exit leaves the board

    readonly Dictionary<int, Piece> leaving = [];

    bool IsAtItsExit(int cell) => pieces[cell].Type == PieceType.Ingredient && Has(cell, Layers.IngredientExit);

    void Leave(Fall fall, double time)
    {
        leaving.Remove(fall.Piece, out var piece);
        // Tell and CollectFrom read now, so it is set to the arrival for this one piece and put
        // back for the next.
        var start = now;
        now = time;
        TellThatItLeaves(piece, fall.Way[^1]);
        now = start;
    }

    /// <summary>
    /// Takes nothing off the board; FallOneStep has done that long before Leave calls this.
    /// </summary>
    void TellThatItLeaves(Piece piece, int cell)
    {
        Tell(new(CueKind.Vanish, now, piece.Id, cell, Seconds: PieceGoes, Type: piece.Type, Color: piece.Color));
        CollectFrom(cell, LevelTarget.Of(piece), piece: piece.Id);
        AddScore(itemScores[piece.Type]);
    }
}

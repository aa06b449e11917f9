/*
 * Sends a struck marmalade to another cell and hits that one. TakeWing takes it off the board and
 * queues Aim, which chooses a cell with FindTarget and queues Land; Land strikes the cell and sets
 * off what the piece carried. These steps wait in the same queue as the other effects, so the
 * board may change between them. If the chosen cell is struck meanwhile, LoseSight makes the flyer
 * aim again.
 */
namespace Hemline;

// Marmalades take wing and look for whatever brings the player nearer to her goals.
public sealed partial class GameBoard
{
    const double Circles = 0.4, Approaches = 0.4, TurnsRound = 1 / 60.0;

    /// <summary>
    /// Jelly says whether its landing spreads jelly. Target is Grid.None while it circles or turns
    /// round. Aims rises with each choice and each loss of a target, so a queued landing can tell
    /// whether it still holds.
    /// </summary>
    sealed class Flyer(Piece piece, int home, bool jelly)
    {
        public Piece Piece => piece;
        public int Home => home;
        public bool Jelly => jelly;
        public int Target = Grid.None, Aims;
    }

    readonly List<Flyer> flyers = [];

    void TakeWing(int cell, bool jelly)
    {
        var piece = Take(cell);
        Tell(new(CueKind.TakeWing, now, piece.Id, cell, Seconds: Circles, Type: piece.Type, Color: piece.Color));
        CollectFrom(cell, LevelTarget.Of(piece));
        AddScore(itemScores[piece.Type]);
        var flyer = new Flyer(piece, cell, jelly);
        flyers.Add(flyer);
        Later(Circles, () => Aim(flyer));
    }

    void Aim(Flyer flyer)
    {
        flyer.Target = FindTarget(flyer);
        var aim = ++flyer.Aims;
        if (flyer.Target == Grid.None)
        {
            // With no cell to go to, it vanishes at once and hits nothing.
            Land(flyer);
            return;
        }
        // Keeps FindTarget from giving the same piece to a second flyer.
        pieces[flyer.Target].IsMarmaladeTarget = true;
        Tell(new(CueKind.Fly, now, flyer.Piece.Id, flyer.Home, flyer.Target, Approaches));
        Later(Approaches, () =>
        {
            // Suppose it aims at 1.0 with Aims at 1 and is to land at 1.4. If the cell is struck
            // at 1.2, Aims becomes 2, and the new choice at about 1.217 makes it 3; this landing
            // remembers 1 and does nothing.
            if (flyer.Aims == aim) Land(flyer);
        });
    }

    /// Whoever was on the way there turns to something else.
    void LoseSight(int cell)
    {
        foreach (var flyer in flyers)
        {
            if (flyer.Target != cell) continue;
            // Cleared at once, so a second call for the same cell, as from Affect and then Remove,
            // does not queue another Aim.
            flyer.Target = Grid.None;
            flyer.Aims++;
            Later(TurnsRound, () => Aim(flyer));
        }
    }

    void Land(Flyer flyer)
    {
        // Must come before HitCell, which can lead to LoseSight for this very cell: a flyer still
        // in the list would then aim once more after landing.
        flyers.Remove(flyer);
        var (piece, target) = (flyer.Piece, flyer.Target);
        Tell(new(CueKind.Vanish, now, piece.Id, target, Seconds: PieceGoes, Type: piece.Type, Color: piece.Color));
        Lasts(PieceGoes);
        if (target == Grid.None) return;
        HitCell(target, piece.Color, flyer.Jelly);
        if (piece.Carried == PieceType.Package) Explode(target, piece.Color, flyer.Jelly);
        else if (piece.Carried != PieceType.Plain) ClearLine(target, piece.Carried, piece.Color, flyer.Jelly);
    }

    /// <summary>
    /// Wishes stand in order of rank: the first that any free cell fulfils decides, and luck picks
    /// among its cells. A goal with nothing left adds no wish of its own. The last wish takes every
    /// cell, so Grid.None comes back only when none is free.
    /// </summary>
    int FindTarget(Flyer flyer)
    {
        bool IsBeside(int cell, Func<int, bool> what) => !Has(cell, CellLayer.Filling) && Grid.Directions.Any(way => what(cell + way));
        bool IsLonely(int cell) => Has(cell, CellLayer.Holding) || !Grid.Directions.Any(way => !Has(cell + way, Layers.Hole));
        bool IsBesideChocolate(int cell) => IsBeside(cell, beside => Has(beside, Layers.Chocolate));
        // A hit takes the highest bit first, so Block1 is there until a box is gone, and this one
        // bit finds boxes of any strength. Ice1 does the same for ice.
        bool IsBesideBlock(int cell) => IsBeside(cell, beside => Has(beside, Layers.Block1));
        bool IsBesideSpiral(int cell) => IsBeside(cell, beside => pieces[beside].Type == PieceType.Spiral);
        bool IsOnIce(int cell) => Has(cell, Layers.Ice1);
        bool IsDry(int cell) => !Has(cell, Layers.Jelly);

        var wishes = new List<Func<int, bool>> { cell => pieces[cell].Type == PieceType.TimeBomb };
        void Wish(TargetType goal, params ReadOnlySpan<Func<int, bool>> what)
        {
            if (TargetOf(goal) is { Left: > 0 }) wishes.AddRange(what);
        }

        if (Targets.Any(target => target is { Type: TargetType.Ingredient1 or TargetType.Ingredient2, Left: > 0 })) wishes.Add(IsBelowIngredient);
        if (Has(flyer.Home, Layers.Jelly)) Wish(TargetType.Jelly, cell => IsDry(cell) && Has(cell, CellLayer.Holding));
        Wish(TargetType.Jelly, IsDry);
        Wish(TargetType.Chocolate, IsBesideChocolate);
        Wish(TargetType.Cage, IsLonely);
        Wish(TargetType.Ice, IsOnIce);
        Wish(TargetType.Block, IsBesideBlock);
        Wish(TargetType.SpiralItem, cell => pieces[cell].Type == PieceType.Spiral && Has(cell, Layers.Cage), IsBesideSpiral);
        wishes.AddRange([IsLonely, IsBesideChocolate, IsBesideBlock, IsBesideSpiral, IsOnIce, _ => true]);

        int[] free = [.. Layout.CellsFromBelow.Where(cell =>
            pieces[cell] is { CanDestroy: true, IsJustCreated: false, IsMarmaladeTarget: false, Type: not PieceType.MultiColor } && !affected[cell])];
        foreach (var wish in wishes)
            if (free.Where(wish).ToList() is [_, ..] wished) return luck.Pick(wished);
        return Grid.None;
    }

    /// The first thing that bars the way of something that has to come down.
    bool IsBelowIngredient(int cell)
    {
        // Empty cells are passed over: with an ingredient in row 2 and nothing in row 3, the piece
        // in row 4 of a column falling down is the one in its way.
        var above = Layout.Previous[cell];
        while (above != Grid.None && !pieces[above].Exists) above = Layout.Previous[above];
        return above != Grid.None && pieces[above].Type == PieceType.Ingredient;
    }
}

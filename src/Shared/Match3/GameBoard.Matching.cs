namespace Hemline;

// Which pieces go together.
public sealed partial class GameBoard
{
    /// Bonus is where a better piece would like to stand; Origin is where the player has moved one, if it was she.
    sealed record Match(MatchType Type, int Color, int[] Cells, int Bonus = Grid.None, int Origin = Grid.None);

    static readonly Dictionary<MatchType, PieceType> rewards = new()
    {
        [MatchType.Five_H] = PieceType.MultiColor,
        [MatchType.Five_V] = PieceType.MultiColor,
        [MatchType.Five_L] = PieceType.Package,
        [MatchType.Five_T] = PieceType.Package,
        [MatchType.Four_H] = PieceType.ColumnStriped,
        [MatchType.Four_V] = PieceType.RowStriped,
        [MatchType.Four_S] = PieceType.Marmalade,
    };

    // One search after another marks cells with its own number, so nothing has to be wiped.
    readonly int[] groupOf = new int[Grid.Size], takenIn = new int[Grid.Size];
    readonly List<int> group = [];
    int groups, searches;

    /// All matches that can be found from these cells. No piece belongs to two.
    List<Match> FindMatches(int[] cells, bool isSwap)
    {
        var found = new List<Match>();
        searches++;
        foreach (var cell in cells)
            if (takenIn[cell] != searches && Connect(cell)) Divide(isSwap ? cell : Grid.None, found);
        return found;
    }

    /// Gathers what is connected with this cell by lines of three and squares of one colour.
    bool Connect(int start)
    {
        groups++;
        group.Clear();
        AddAround(start);
        for (var i = 0; i < group.Count; i++) AddAround(group[i]);
        if (group.Count == 0) return false;
        Add(start);
        return true;
    }

    void AddAround(int cell)
    {
        if (!pieces[cell].CanMatch) return;
        var color = pieces[cell].Color;
        bool Fits(int other) => pieces[other].Color == color;

        foreach (var way in Grid.Directions)
            if (Fits(cell + way) && Fits(cell + 2 * way)) Add(cell + way, cell + 2 * way);
        if (Fits(cell + Grid.Up) && Fits(cell + Grid.Down)) Add(cell + Grid.Up, cell + Grid.Down);
        if (Fits(cell + Grid.Right) && Fits(cell + Grid.Left)) Add(cell + Grid.Right, cell + Grid.Left);
        for (var i = 0; i < 4; i++)
        {
            var (one, other) = (Grid.Directions[i], Grid.Directions[(i + 1) % 4]);
            if (Fits(cell + one) && Fits(cell + other) && Fits(cell + one + other)) Add(cell + one, cell + other, cell + one + other);
        }
    }

    void Add(params ReadOnlySpan<int> cells)
    {
        foreach (var cell in cells)
        {
            if (groupOf[cell] == groups) continue;
            groupOf[cell] = groups;
            group.Add(cell);
        }
    }

    /// Cuts the group into shapes, the best first.
    void Divide(int origin, List<Match> found)
    {
        foreach (var (type, shapes) in Shape.ByWorth)
            foreach (var cell in group)
                if (takenIn[cell] != searches && Array.Find(shapes, shape => IsThere(shape, cell)) is { } shape)
                    found.Add(Claim(type, shape, cell, origin));
    }

    bool IsThere(Shape shape, int cell)
    {
        foreach (var other in shape.Others)
            if (groupOf[cell + other] != groups || takenIn[cell + other] == searches) return false;
        return true;
    }

    Match Claim(MatchType type, Shape shape, int cell, int origin)
    {
        int[] cells = [cell, .. shape.Others.Select(other => cell + other)];
        foreach (var one in cells) takenIn[one] = searches;
        return new(type, pieces[cell].Color, cells, cell + shape.Bonus, origin);
    }

    /// Where the player has moved a piece, or where the shape says; if a cage holds a piece there, anywhere in the match.
    int PlaceForReward(Match match)
    {
        if (match.Cells.Contains(match.Origin) && CanMoveIn(match.Origin)) return match.Origin;
        return CanMoveIn(match.Bonus) ? match.Bonus : Array.Find(match.Cells, CanMoveIn) is > 0 and var free ? free : Grid.None;
    }

    /// Two special pieces that have changed places; the first one leads.
    Match? Combination(int from, int to)
    {
        var (one, other) = (pieces[to], pieces[from]);
        var (first, second) = Rank(one) >= Rank(other) ? (to, from) : (from, to);
        var (main, partner) = (pieces[first], pieces[second]);
        MatchType? type = (main.Type, partner.Type) switch
        {
            (PieceType.MultiColor, PieceType.MultiColor) => MatchType.Bonus_MultiColor_MultiColor,
            (PieceType.MultiColor, PieceType.Package) => MatchType.Bonus_MultiColor_Package,
            (PieceType.MultiColor, PieceType.Marmalade) => MatchType.Bonus_MultiColor_Marmalade,
            (PieceType.MultiColor, PieceType.RowStriped or PieceType.ColumnStriped) => MatchType.Bonus_MultiColor_Striped,
            (PieceType.MultiColor, PieceType.Plain or PieceType.TimeBomb) => MatchType.Bonus_MultiColor_None,
            (PieceType.Package, PieceType.Package) => MatchType.Bonus_Package_Package,
            (PieceType.Package, PieceType.RowStriped or PieceType.ColumnStriped) => MatchType.Bonus_Package_Striped,
            (PieceType.Package, PieceType.Marmalade) => MatchType.Bonus_Package_Marmalade,
            (PieceType.RowStriped or PieceType.ColumnStriped, PieceType.RowStriped or PieceType.ColumnStriped) => MatchType.Bonus_Striped_Striped,
            (PieceType.RowStriped or PieceType.ColumnStriped, PieceType.Marmalade) => MatchType.Bonus_Striped_Marmalade,
            (PieceType.Marmalade, PieceType.Marmalade) => MatchType.Bonus_Marmalade_Marmalade,
            _ => null,
        };
        return type == null ? null : new(type.Value, main.Color, [first, second], Bonus: to);
    }

    static int Rank(Piece piece) => piece.Type switch
    {
        PieceType.MultiColor => 4,
        PieceType.Package => 3,
        PieceType.RowStriped or PieceType.ColumnStriped => 2,
        PieceType.Marmalade => 1,
        _ => 0,
    };
}

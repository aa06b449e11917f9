/*
 * Carries out what happens when the player swaps two pieces that Combination has made into a
 * Match. DestroyPair chooses by match type: a MultiColor leader is removed and Strike gets a list
 * of cells, while other pairs end in Hit, by way of HitBoth or ClearThreeByThree, some after their
 * pieces are changed. All of it works on the live board, so the order of reading and changing
 * matters.
 */
namespace Hemline;

// Two special pieces that the player has brought together.
public sealed partial class GameBoard
{
    void DestroyPair(Match match, bool jelly)
    {
        // Combination puts the higher rank first, or at equal rank the cell moved to; the cases
        // below rely on that.
        var (first, second) = (match.Cells[0], match.Cells[1]);
        var partner = pieces[second];
        switch (match.Type)
        {
            case MatchType.Bonus_MultiColor_MultiColor:
                RemoveLeader(first);
                Strike(first, [.. Layout.Cells.Where(cell => pieces[cell].Exists)], match.Color, jelly, isPlain: true);
                break;
            case MatchType.Bonus_MultiColor_None:
                RemoveLeader(first);
                Strike(first, [.. Layout.Cells.Where(cell => pieces[cell].Color == partner.Color)], partner.Color, jelly);
                break;
            case MatchType.Bonus_MultiColor_Package or MatchType.Bonus_MultiColor_Marmalade or MatchType.Bonus_MultiColor_Striped:
                RemoveLeader(first);
                // The partner isn't Plain, so its cell must be named beside the plain pieces of
                // its colour.
                Strike(first, [.. Layout.Cells.Where(cell => cell == second || pieces[cell].Type == PieceType.Plain && pieces[cell].Color == partner.Color)],
                    partner.Color, jelly, become: partner.Type);
                break;
            case MatchType.Bonus_Package_Striped:
                ClearThreeByThree(match, jelly);
                break;
            case MatchType.Bonus_Striped_Striped:
                // A cross through the cell where they meet, whichever way they had been striped.
                var isSideways = Math.Abs(first - second) == Grid.Right;
                // Side by side, as 100 and 101, the second's row also runs through the first cell,
                // which adds its column; for 100 and 116 the roles change. So the lines cross at
                // first.
                Transform(first, isSideways ? PieceType.ColumnStriped : PieceType.RowStriped);
                Transform(second, isSideways ? PieceType.RowStriped : PieceType.ColumnStriped);
                HitBoth(match, jelly);
                break;
            case MatchType.Bonus_Striped_Marmalade or MatchType.Bonus_Package_Marmalade:
                // What flies takes the other's power along.
                pieces[second].Carried = pieces[first].Type;
                HitBoth(match, jelly);
                break;
            default:
                HitBoth(match, jelly);
                break;
        }
    }

    void RemoveLeader(int cell) => Remove(cell, LightningLasts);

    void HitBoth(Match match, bool jelly)
    {
        var struck = new List<Struck>();
        foreach (var cell in match.Cells)
        {
            Reach(cell, jelly, struck);
            // The blast of the one doesn't keep the other from going off.
            if (!struck.Any(one => one.Piece == pieces[cell].Id)) struck.Add(new(cell, null, pieces[cell].Id));
        }
        Hit(struck, match.Color, jelly);
    }

    /// Three columns and three rows.
    void ClearThreeByThree(Match match, bool jelly)
    {
        var struck = new List<Struck>();
        void Add(int cell, PieceType type)
        {
            // At the board's edge fewer lines are cleared.
            if (!Layout.IsInside(cell)) return;
            // These become stripes and wait for the Hit at the end; elsewhere the line is cleared
            // directly.
            if (pieces[cell] is { Exists: true, Type: PieceType.Plain } || match.Cells.Contains(cell))
            {
                Transform(cell, type);
                struck.Add(new(cell, null, pieces[cell].Id));
            }
            else ClearLine(cell, type, match.Color, jelly);
            Reach(cell, jelly, struck);
        }

        Add(match.Bonus, PieceType.ColumnStriped);
        foreach (var way in (ReadOnlySpan<int>)[Grid.Left, Grid.Right]) Add(match.Bonus + way, PieceType.ColumnStriped);
        foreach (var way in (ReadOnlySpan<int>)[Grid.Up, Grid.Down]) Add(match.Bonus + way, PieceType.RowStriped);
        // The centre piece can hold one type and already has the column. With Bonus at 100, the
        // columns run through 99 to 101, the rows through 84, 100 and 116.
        ClearLine(match.Bonus, PieceType.RowStriped, match.Color, jelly);
        Hit(struck, match.Color, jelly);
    }
}

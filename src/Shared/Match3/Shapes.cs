namespace Hemline;

public enum MatchType
{
    Five_H = 1, Five_V, Five_L, Five_T, Four_H, Four_V, Four_S, Three_H, Three_V,
    Bonus_MultiColor_MultiColor, Bonus_MultiColor_Package, Bonus_MultiColor_Marmalade, Bonus_MultiColor_Striped, Bonus_MultiColor_None,
    Bonus_Package_Package, Bonus_Package_Striped, Bonus_Package_Marmalade, Bonus_Striped_Striped, Bonus_Striped_Marmalade, Bonus_Marmalade_Marmalade,
    Boost_ExploreArea, Boost_Bomb, GameWinBonus,
}

/// A shape around one of its cells: where the others are, counted from there, and where the better piece goes.
sealed record Shape(int[] Others, int Bonus)
{
    /// What is worth most is looked for first, so that no match takes the pieces of a better one.
    public static readonly (MatchType Type, Shape[] Shapes)[] ByWorth =
    [
        (MatchType.Five_H, Of(_ => 2, (0, 0), (1, 0), (2, 0), (3, 0), (4, 0))),
        (MatchType.Five_V, Of(_ => 2, (0, 0), (0, 1), (0, 2), (0, 3), (0, 4))),
        (MatchType.Five_L, [
            .. Of(_ => 2, (0, 0), (0, 1), (0, 2), (1, 2), (2, 2)), .. Of(_ => 2, (2, 0), (2, 1), (2, 2), (1, 2), (0, 2)),
            .. Of(_ => 2, (0, 0), (1, 0), (2, 0), (2, 1), (2, 2)), .. Of(_ => 2, (2, 0), (1, 0), (0, 0), (0, 1), (0, 2))]),
        (MatchType.Five_T, [
            .. Of(_ => 1, (0, 0), (1, 0), (2, 0), (1, 1), (1, 2)), .. Of(_ => 1, (0, 2), (1, 2), (2, 2), (1, 1), (1, 0)),
            .. Of(_ => 2, (0, 1), (1, 1), (2, 1), (2, 0), (2, 2)), .. Of(_ => 2, (2, 1), (1, 1), (0, 1), (0, 0), (0, 2))]),
        (MatchType.Four_H, Of(anchor => Math.Clamp(anchor, 1, 2), (0, 0), (1, 0), (2, 0), (3, 0))),
        (MatchType.Four_V, Of(anchor => Math.Clamp(anchor, 1, 2), (0, 0), (0, 1), (0, 2), (0, 3))),
        (MatchType.Four_S, Of(anchor => anchor, (0, 0), (1, 0), (1, 1), (0, 1))),
        (MatchType.Three_H, Of(anchor => anchor, (0, 0), (1, 0), (2, 0))),
        (MatchType.Three_V, Of(anchor => anchor, (0, 0), (0, 1), (0, 2))),
    ];

    /// The same shape, seen from each of its cells.
    static Shape[] Of(Func<int, int> bonus, params (int X, int Y)[] cells)
    {
        int From(int anchor, int cell) => (cells[cell].Y - cells[anchor].Y) * Grid.Down + cells[cell].X - cells[anchor].X;
        return [.. cells.Select((_, anchor) => new Shape(
            [.. Enumerable.Range(0, cells.Length).Where(cell => cell != anchor).Select(cell => From(anchor, cell))], From(anchor, bonus(anchor))))];
    }
}

namespace Hemline;

/// A cell is a number. One step to the side is one more, a step down is 16 more, and around the board lie enough holes for every question.
public static class Grid
{
    public const int Most = 11, Fewest = 3;
    public const int Up = -16, Right = 1, Down = 16, Left = -1, None = -1;
    const int Margin = 4;
    public const int Size = (Most + 2 * Margin) * Down;

    public static readonly int[] Directions = [Up, Right, Down, Left];

    /// All eight, as a blast reaches them.
    public static readonly int[] Around = [Up, Down, Left, Right, Up + Left, Up + Right, Down + Left, Down + Right];

    /// A step as it is seen.
    public static (int X, int Y) Step(int way) => way switch { Up => (0, -1), Right => (1, 0), Left => (-1, 0), _ => (0, 1) };

    public static int At(int x, int y) => (y + Margin) * Down + x;

    /// The board's left neighbours lie at the end of the row above.
    public static int X(int cell) => (cell & 15) > Most ? (cell & 15) - 16 : cell & 15;
    public static int Y(int cell) => (cell - X(cell)) / Down - Margin;
}

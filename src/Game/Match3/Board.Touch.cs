using SkiaSharp;

namespace Hemline;

// The player's finger: she takes a piece and pulls it over its neighbour.
public sealed partial class Board
{
    const float Far = 0.707f, Gives = 0.4f;

    int held, heldCell;
    SKPoint start, pulled;

    public bool HasTaken { get; private set; }

    /// She wants to move a piece to a neighbouring cell.
    public Action<int, int>? Swapped { get; set; }

    /// A finger has come down on that cell, or on none. Whoever says true wants no piece to be pulled.
    public Func<int, bool>? Touched { get; set; }

    /// While somebody teaches, only the first two of these cells can change places, and the others are lit with them.
    /// Empty while she talks, null when nobody teaches.
    public int[]? Taught
    {
        get;
        set
        {
            field = value;
            // What will match beats at once. The piece that makes room for it doesn't.
            lesson = value is [var moved, _, _, ..] ? [moved, .. value[2..]] : value;
            hinted = Clock.Time;
            Screen.IsOld = true;
        }
    }

    /// Grid.None beside the board.
    int CellAt(SKPoint finger)
    {
        var (x, y) = ((int)MathF.Floor((finger.X - corner.X) / unit), (int)MathF.Floor((finger.Y - corner.Y) / unit));
        return x >= 0 && y >= 0 && x < Layout.Width && y < Layout.Height && !Layout.IsHole(Grid.At(x, y)) ? Grid.At(x, y) : Grid.None;
    }

    void IHeld.Take(SKPoint finger)
    {
        LetGo();
        HasTaken = false;
        if (game == null) return;
        var cell = CellAt(finger);
        if (Touched?.Invoke(cell) == true || IsPlaying || cell == Grid.None || !game[cell].Exists || !IsAllowed(cell)) return;
        (held, heldCell, start, HasTaken) = (game[cell].Id, cell, finger, true);
        Go();
    }

    /// It gives way a little, and once it is pulled far enough, it goes.
    void IHeld.Follow(SKPoint finger)
    {
        if (held == 0) return;
        var (x, y) = ((finger.X - start.X) / unit, (finger.Y - start.Y) / unit);
        var isSideways = Math.Abs(x) > Math.Abs(y);
        var to = heldCell + (isSideways ? Math.Sign(x) * Grid.Right : Math.Sign(y) * Grid.Down);
        var canGo = game!.CanSwitch(heldCell, to) && IsAllowed(to);
        var most = canGo ? Gives : Gives / 4;
        pulled = isSideways ? new(Math.Clamp(x * Gives, -most, most), 0) : new(0, Math.Clamp(y * Gives, -most, most));
        if (!canGo || x * x + y * y < Far * Far || Math.Abs(x) == Math.Abs(y)) return;
        var from = heldCell;
        actors[held].PutAt(Grid.X(from) + pulled.X, Grid.Y(from) + pulled.Y);
        LetGo();
        Swapped?.Invoke(from, to);
    }

    bool IsAllowed(int cell) => Taught is not [var from, var to, ..] || cell == from || cell == to;

    void IHeld.LetGo() => LetGo();
    void LetGo() => (held, pulled) = (0, default);
}

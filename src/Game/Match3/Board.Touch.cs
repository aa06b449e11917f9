using SkiaSharp;

namespace Hemline;

// The player's finger: she takes a piece and pulls it over its neighbour.
public sealed partial class Board
{
    const float Far = 0.707f, Gives = 0.4f;

    int held;
    int heldCell;
    SKPoint start, pulled;

    /// She wants to move a piece to a neighbouring cell.
    public Action<int, int>? Swapped { get; set; }

    /// Grid.None beside the board.
    public int CellAt(SKPoint onScreen)
    {
        if (game == null || unit == 0) return Grid.None;
        var at = InCells(onScreen);
        var (x, y) = ((int)MathF.Round(at.X), (int)MathF.Round(at.Y));
        return x >= 0 && y >= 0 && x < Layout.Width && y < Layout.Height && !Layout.IsHole(Grid.At(x, y)) ? Grid.At(x, y) : Grid.None;
    }

    public void Press(SKPoint onScreen)
    {
        LetGo();
        if (IsPlaying || CellAt(onScreen) is var cell && cell == Grid.None || !game![cell].Exists) return;
        (held, heldCell, start) = (game[cell].Id, cell, onScreen);
        Go();
    }

    /// It gives way a little, and once it is pulled far enough, it goes.
    public void Pull(SKPoint onScreen)
    {
        if (held == 0) return;
        var (x, y) = ((onScreen.X - start.X) / unit, (onScreen.Y - start.Y) / unit);
        var isSideways = Math.Abs(x) > Math.Abs(y);
        var to = heldCell + (isSideways ? Math.Sign(x) * Grid.Right : Math.Sign(y) * Grid.Down);
        var canGo = game!.CanSwitch(heldCell, to);
        var most = canGo ? Gives : Gives / 4;
        pulled = isSideways ? new(Math.Clamp(x * Gives, -most, most), 0) : new(0, Math.Clamp(y * Gives, -most, most));
        if (!canGo || x * x + y * y < Far * Far || Math.Abs(x) == Math.Abs(y)) return;
        var from = heldCell;
        actors[held].PutAt(Grid.X(from) + pulled.X, Grid.Y(from) + pulled.Y);
        LetGo();
        Swapped?.Invoke(from, to);
    }

    public void LetGo() => (held, pulled) = (0, default);
}

using SkiaSharp;

namespace Hemline;

/// Finds windows that hide everything below them, and still let a finger through to it.
static class HiddenTouches
{
    const int Columns = 9, Rows = 16, Solid = 250;

    public static string? Under(UIWindow window)
    {
        // A full screen has taken the place of all that lay there.
        if (window.Settings.Scene != null) return null;
        using var seen = new SKBitmap(Columns, Rows);
        using var canvas = new SKCanvas(seen);
        canvas.Scale(Columns / Screen.Width, Rows / Screen.Height);
        Painter.Draw(canvas, window.Root, 0, 0);
        if (Array.Exists(seen.Pixels, pixel => pixel.Alpha < Solid)) return null;
        for (var row = 0; row < Rows; row++)
        {
            for (var column = 0; column < Columns; column++)
            {
                var (x, y) = ((column + 0.5f) * Screen.Width / Columns, (row + 0.5f) * Screen.Height / Rows);
                var hit = Pointer.Hit(x, y)?.Top;
                if (hit != window.Root && !UIManager.Windows.SkipWhile(other => other != window).Any(above => above.Root == hit))
                    return $"a finger at {x:0}, {y:0} goes through to what nobody sees";
            }
        }
        return null;
    }
}

using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// Reads what the cells of a step hold. An empty cell is 0; places grow upwards in them, and turns go against the clock.
static class StoryCells
{
    public static int Int(string? cell) => int.TryParse(cell, CultureInfo.InvariantCulture, out var value) ? value : 0;
    public static float Number(string? cell) => float.TryParse(cell, CultureInfo.InvariantCulture, out var value) ? value : 0;

    /// Counted from where the thing would stand, to the right and downwards.
    public static Vector2 Place(string? cell) => Numbers(cell) is [var x, var y, ..] ? new(x, -y) : default;

    public static float Scale(string? cell) => Numbers(cell) is [var width, ..] ? width : 1;

    /// Only the turn within the picture.
    public static float Turn(string? cell) => Numbers(cell) is [_, _, var angle, ..] ? -angle : 0;

    /// Red, green, blue, and how strong, if it isn't fully.
    public static SKColor Colour(string? cell)
    {
        var digits = (cell ?? "").TrimStart('#');
        return SKColor.TryParse(digits.Length == 8 ? digits[6..] + digits[..6] : digits, out var colour) ? colour : SKColors.White;
    }

    /// The movements of the game by their number; out-quad where it says nothing.
    public static Ease Curve(int code) => code is >= 1 and <= 31 ? (Ease)(code - 1) : Ease.OutQuad;

    static float[] Numbers(string? cell) => [.. (cell ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries).Select(Number)];
}

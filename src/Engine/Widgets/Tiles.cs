/*
 * Lays out the shown children line by line; measuring and arranging share the same helpers, so
 * both come to the same heights for the same width.
 */
using SkiaSharp;

namespace Hemline;

/// Its children side by side, in columns of one width. What is hidden leaves no gap.
public sealed class Tiles : Widget
{
    public int Columns { get; set => Set(ref field, value); } = 2;

    IEnumerable<Widget[]> Lines => Children.Where(child => child.Show).Chunk(Columns);

    float WidthIn(float room) => (room - Gap * (Columns - 1)) / Columns;

    /// <summary>
    /// Each line adds a Gap and the last is taken off; without lines that leaves -Gap, hence the
    /// floor of 0.
    /// </summary>
    protected override SKSize MeasureInside(float room) => new(room, Math.Max(0, Lines.Sum(line => HeightOf(line, room) + Gap) - Gap));

    float HeightOf(Widget[] line, float room) => line.Max(child => child.Measure(WidthIn(room)).Height);

    protected override void ArrangeInside(SKRect inside)
    {
        var (width, y) = (WidthIn(inside.Width), inside.Top);
        foreach (var line in Lines)
        {
            // The tallest child sets the height of its whole line.
            var height = HeightOf(line, inside.Width);
            foreach (var (column, child) in line.Index()) child.Arrange(SKRect.Create(inside.Left + column * (width + Gap), y, width, height));
            y += height + Gap;
        }
    }
}

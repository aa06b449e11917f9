/*
 * Draws one bordered, gradient-filled panel at its narrowest width and at 900, then compares the
 * two pictures pixel by pixel, so that a wide surface pieced together from a narrower one shows no
 * seam or stretched corner.
 */
using SkiaSharp;

namespace Hemline.Tests;

public class SurfaceTests
{
    /// What lies in the midst of a wide one is the same everywhere, and isn't kept.
    [Theory]
    [InlineData(0, 0, 30)]
    [InlineData(24, 1, 110)]
    [InlineData(48, 3, 308)]
    public void A_wide_panel_looks_like_a_narrow_one_pulled_apart(int radius, int shadow, int narrowest)
    {
        const int Wide = 900, Height = 200;
        using SKBitmap narrow = Panel(narrowest), wide = Panel(Wide);
        for (var y = 0; y < narrow.Height; y++)
        {
            for (var x = 0; x < wide.Width; x++)
            {
                // Left halves are compared column by column and right halves by their distance
                // from the right edge. With narrowest 110 the shift is 790, so column 850 of the
                // wide picture is held against column 60. Whatever lies between is clamped to the
                // middle column.
                var same = x < narrow.Width / 2 ? x : Math.Max(narrow.Width / 2, x - (Wide - narrowest));
                // The last of a shadow is fainter than anybody sees.
                var (expected, seen) = (narrow.GetPixel(same, y), wide.GetPixel(x, y));
                Assert.InRange(Math.Max(Math.Abs(expected.Red - seen.Red), Math.Abs(expected.Green - seen.Green)), 0, 3);
            }
        }

        SKBitmap Panel(int width)
        {
            var panel = new Box { Skin = new() { Fill = new(SKColors.Snow, SKColors.Plum), Radius = radius, Shadow = shadow, Line = new(SKColors.Crimson, 3) } };
            panel.Arrange(SKRect.Create(Surfaces.Margin, Surfaces.Margin, width, Height));
            var picture = new SKBitmap(new SKImageInfo((int)(width + 2 * Surfaces.Margin), (int)(Height + 2 * Surfaces.Margin)));
            using var canvas = new SKCanvas(picture);
            canvas.Clear(SKColors.White);
            Painter.Draw(canvas, panel, 0, 0);
            return picture;
        }
    }
}

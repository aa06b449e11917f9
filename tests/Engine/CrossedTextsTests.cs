/*
 * Draws a small window with two lines, and perhaps a cushion, and compares what CrossedTexts finds
 * in it with the expected fault.
 */
using SkiaSharp;

namespace Hemline.Tests;

public class CrossedTextsTests
{
    /// Two lines in one window; a cushion may lie between them.
    [Theory]
    [InlineData(0, 60, null, null)]
    [InlineData(0, 0, null, "\"Taken.\" stands on \"The lanterns have gone home.\"")]
    [InlineData(200, 0, null, "\"Taken.\" stands on \"The lanterns have gone home.\"")]
    [InlineData(600, 0, null, null)]
    [InlineData(0, 0, 600f, null)]
    [InlineData(0, 60, 120f, "\"The lanterns have gone home.\" is partly hidden by Cushion")]
    public void Words_that_stand_on_others_are_found(float x, float y, float? cushion, string? fault)
    {
        Look.Load(GameStart.Sources);
        var root = new Box { Name = "Window", IsLayoutRoot = true };
        root.Add(new Text { Text = "The lanterns have gone home.", At = At.Top | At.Left });
        // Added between the two texts, so it covers the first and lies under the second. At 600
        // wide it hides the first line wholly, which is no fault; at 120 it cuts through it, which
        // is one.
        if (cushion != null) root.Add(new Box { Name = "Cushion", At = At.Top | At.Left, Width = cushion, Height = 80, Skin = new() { Fill = SKColors.White } });
        root.Add(new Text { Text = "Taken.", At = At.Top | At.Left, X = x, Y = y });
        root.Arrange(new(0, 0, Screen.Width, Screen.Height));
        using var surface = SKSurface.Create(new SKImageInfo((int)Screen.Width, (int)Screen.Height));
        Painter.Draw(surface.Canvas, root, 0, 0);

        // No fault expected means an empty list.
        Assert.Equal(fault is null ? [] : [fault], CrossedTexts.In(root));
    }
}

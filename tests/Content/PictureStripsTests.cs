/*
 * Checks that cutting a large picture into strips, and fading a box without a layer, leave no
 * visible trace. Pictures are compared byte by byte: a difference of 1 is allowed where they are
 * packed or blended anew, and none where two readers open the same file.
 */
using Hemline.ContentBuilding;
using SkiaSharp;

namespace Hemline.Tests;

/// Large pictures are delivered in strips, which nobody may see.
public sealed class PictureStripsTests : PlayedGame
{
    const string Scenery = "heroine/layers/scenery/meadow-from-inside";

    [Theory]
    [InlineData(1080, 1903)]
    [InlineData(60, 40)]
    public void A_picture_comes_back_as_it_was(int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        using var shader = SKShader.CreateLinearGradient(default, new(width, height), [SKColors.Transparent, SKColors.Crimson, SKColors.Gold], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        surface.Canvas.DrawPaint(paint);
        var cutting = new Cutting("petal", surface.Snapshot(), 0, 0, width, height);
        var before = PixelsOf(cutting.Image);
        var sheet = Sheet.Of("petals", [cutting], Sheet.Lossless);
        // 1080 by 1903 makes 2,055,240 pixels and must give several strips; 60 by 40 makes 2,400
        // and must stay whole.
        Assert.Equal(width * height > 1_000_000, PictureStrips.In(sheet.WebP).Count > 1);
        Assert.InRange(before.Zip(PixelsOf(sheet.Cut().Single().Image), (one, other) => Math.Abs(one - other)).Max(), 0, 1);
    }

    /// As the game reads it on all cores, and as the builder does one strip after the other.
    [Fact]
    public void The_game_puts_its_strips_together_again()
    {
        var place = PictureTemplate.GetData(Scenery)!;
        var file = File.ReadAllBytes(new ContentStore(GameStart.Delivery, "en").FileOf(place.Sheet));
        Assert.InRange(PictureStrips.In(file).Count, 2, 8);
        // Both sides decode the same file, so they must agree exactly.
        Assert.Equal(PixelsOf(new Sheet(place.Sheet, [place], file).Cut().Single().Image), PixelsOf(Pictures.Reader(Scenery).Image));
    }

    [Fact]
    public void A_picture_fades_as_it_would_in_a_layer()
    {
        using var alone = Draw(new Box { Skin = new() { Fill = SKColors.Crimson }, Opacity = 0.5f });
        var holder = new Box { Skin = new() { Fill = SKColors.Crimson }, Opacity = 0.5f };
        // The empty child draws nothing of its own, but makes the holder more than a single box to
        // fade.
        holder.Add(new Box());
        using var layered = Draw(holder);
        Assert.InRange(alone.Bytes.Zip(layered.Bytes, (one, other) => Math.Abs(one - other)).Max(), 0, 1);
    }

    /// <summary>
    /// A widget has no size until it is arranged. The white ground lets a wrong opacity show, and
    /// the caller disposes of the picture.
    /// </summary>
    static SKBitmap Draw(Widget widget)
    {
        widget.Arrange(SKRect.Create(40, 40));
        var picture = new SKBitmap(40, 40);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.White);
        Painter.Draw(canvas, widget, 0, 0);
        return picture;
    }

    /// <summary>
    /// Works for pictures held in memory, as there are no pixels to peek at otherwise. The bytes
    /// are copied because the span ends with the picture.
    /// </summary>
    static byte[] PixelsOf(SKImage image)
    {
        using var pixels = image.PeekPixels();
        return pixels.GetPixelSpan().ToArray();
    }
}

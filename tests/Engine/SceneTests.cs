using SkiaSharp;

namespace Hemline.Tests;

public sealed class SceneTests : PlayedGame
{
    /// Planes that shift, or one picture: the player must not see when the one becomes the other.
    [Theory]
    [InlineData("scenes/seaside", 1080, 1920)]
    [InlineData("scenes/map", 984, 272)]
    public void A_place_looks_the_same_whether_it_lives_or_rests(string path, int width, int height)
    {
        using SKBitmap alive = Draw(path, width, height, sway: 1e-6f), atRest = Draw(path, width, height, sway: 0);
        var difference = alive.Bytes.Zip(atRest.Bytes, (one, other) => Math.Abs(one - other)).Average();
        Assert.InRange(difference, 0, 2);
        Assert.InRange(alive.Pixels.Distinct().Count(), 100, int.MaxValue);
    }

    static SKBitmap Draw(string path, int width, int height, float sway)
    {
        var scene = new Scene { Path = path, Sway = sway };
        scene.Arrange(SKRect.Create(width, height));
        var picture = new SKBitmap(width, height);
        using var canvas = new SKCanvas(picture);
        scene.Draw(canvas, scene.Place);
        while (!Pictures.AllAreHere) Loop.Frame();
        scene.Draw(canvas, scene.Place);
        return picture;
    }
}

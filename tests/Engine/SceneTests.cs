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

    /// A place of eleven megabytes, and one picture, whole in a corner of a list, and where nothing has a size yet.
    [Theory]
    [InlineData("scenes/seaside", 248, 312)]
    [InlineData("scenes/seaside", 0, 0)]
    [InlineData("banners/story-1", 300, 200)]
    [InlineData("banners/story-1", 0, 0)]
    public void What_is_much_too_large_for_its_place_is_had_smaller_and_never_coarser_than_it_is_seen(string path, int width, int height)
    {
        var picture = new Picture { Path = path };
        while (picture.Loaded(new(width, height)) == null) Loop.Frame();
        var (small, whole) = (picture.Loaded(new(width, height))!, Read(path));
        Assert.InRange(small.Image.Width, Math.Max(2, width), whole.Image.Width / 2 + 1);
        Assert.Equal((float)whole.Image.Width / whole.Image.Height, (float)small.Image.Width / small.Image.Height, 0.05f);
    }

    static LoadedPicture Read(string path)
    {
        while (Pictures.Get(path) == null) Loop.Frame();
        return Pictures.Get(path)!;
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

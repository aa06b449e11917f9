/*
 * Checks how pictures are loaded, sized and handed to the graphics card, and that a scene looks
 * the same in both ways of drawing it. Loading goes on while frames pass, so the helpers run
 * Loop.Frame until Pictures has what they asked for. GraphicsCard shares its room and the turns of
 * a frame among large pictures; asking it with Takes, HasSmall or GetsRoom is itself what counts
 * as a use, so the order of the calls matters.
 */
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
        // The tiny sway moves nothing by a visible amount, but isn't 0, so the planes are drawn.
        // The mean difference of a byte may be 2 of 255.
        var difference = alive.Bytes.Zip(atRest.Bytes, (one, other) => Math.Abs(one - other)).Average();
        Assert.InRange(difference, 0, 2);
        // Two empty pictures would be equal, too; a hundred colours show that something was drawn.
        Assert.InRange(alive.Pixels.Distinct().Count(), 100, int.MaxValue);
    }

    /// A place of eleven megabytes, and one picture, whole in a corner of a list, in a window that isn't large, and where nothing has a size yet.
    [Theory]
    [InlineData("scenes/seaside", 248, 312)]
    [InlineData("scenes/seaside", 0, 0)]
    [InlineData("banners/story-1", 300, 200)]
    [InlineData("banners/story-1", 720, 800)]
    [InlineData("banners/story-1", 200, 700)]
    [InlineData("banners/story-1", 0, 0)]
    public void What_is_too_large_for_its_place_is_had_hardly_larger_than_that_and_never_coarser_than_it_is_seen(string path, int width, int height)
    {
        var picture = new Picture { Path = path };
        while (picture.Loaded(new(width, height)) == null) Loop.Frame();
        var (small, whole) = (picture.Loaded(new(width, height))!, Read(path));
        // The width at which the picture covers its place in both directions: one that is twice as
        // wide as high needs 400 for a place of 300 by 200.
        var needed = Math.Max(width, height * whole.Image.Width / whole.Image.Height);
        // One pixel less is rounding. For a place without a size needed is 0, so the limits are 2
        // pixels and a twelfth of the whole width.
        Assert.InRange(small.Image.Width, Math.Max(2, needed - 1), Math.Max(whole.Image.Width / 12, needed * 1.25f));
        Assert.Equal((float)whole.Image.Width / whole.Image.Height, (float)small.Image.Width / small.Image.Height, 0.05f);
    }

    [Fact]
    public void Large_pictures_that_come_together_are_seen_one_after_the_other()
    {
        Loop.Start(stepped: false);
        Loop.Frame();
        SKImage[] pictures = [Large(), Large()];
        bool[] Seen() => Array.ConvertAll(pictures, GraphicsCard.Takes);
        Screen.IsOld = false;
        // Both are asked for in the same frame, in this order: the first uses up the turn, and the
        // second marks the screen as old, so that another frame comes for it.
        Assert.Equal([true, false], Seen());
        Assert.True(Screen.IsOld);
        Loop.Frame();
        Assert.Equal([true, true], Seen());

        // However long nothing else comes. Later others may have taken their place.
        Loop.Frame(seconds: 600);
        Assert.Equal([true, true], Seen());
        GiveMuch();
        Loop.Frame();
        // They have lost their room, and it begins as above: one in this frame, the other later.
        Assert.Equal([true, false], Seen());
    }

    /// Or a piece from the Trunk would be gone for a moment whenever much else has come.
    [Fact]
    public void What_is_made_smaller_stays_as_long_as_it_is_seen()
    {
        Loop.Start(stepped: false);
        using var surface = SKSurface.Create(new SKImageInfo(16, 16));
        SKImage[] pictures = [Large(), Large()];
        while (!GraphicsCard.HasSmall(surface.Canvas, pictures)) Loop.Frame();
        for (var i = 0; i < 20; i++)
        {
            Loop.Frame();
            GraphicsCard.GetsRoom(Large());
            // Asking in each frame is what keeps them, while as many others come as GiveMuch
            // brings.
            Assert.True(GraphicsCard.HasSmall(surface.Canvas, pictures));
        }
    }

    [Fact]
    public void A_picture_that_needs_another_size_is_seen_as_before_until_that_has_its_turn()
    {
        Loop.Start(stepped: false);
        var picture = new Picture { Path = "banners/story-1" };
        foreach (var side in new[] { 300, 1000 })
        {
            while (picture.Loaded(new(side, side)) == null || !Pictures.AllAreHere) Loop.Frame();
            Loop.Frame();
            Assert.True(IsSeen(side));
        }
        GiveMuch();
        // A draw can't wait for loading, so something has to be painted at once, whatever the
        // others have displaced.
        Assert.True(IsSeen(300));

        bool IsSeen(int side)
        {
            using var pixels = new SKBitmap(side, side);
            using var canvas = new SKCanvas(pixels);
            picture.Draw(canvas, SKRect.Create(side, side));
            return pixels.GetPixel(side / 2, side / 2).Alpha > 0;
        }
    }

    /// In the last frame, too.
    static void GiveMuch()
    {
        for (var i = 0; i < 20; i++)
        {
            Loop.Frame();
            GraphicsCard.GetsRoom(Large());
        }
    }

    /// <summary>
    /// A new image with each call, so that nothing kept for an earlier one can serve it.
    /// </summary>
    static SKImage Large()
    {
        using var surface = SKSurface.Create(new SKImageInfo(1100, 1100));
        return surface.Snapshot();
    }

    static LoadedPicture Read(string path)
    {
        while (Pictures.Get(path) == null) Loop.Frame();
        return Pictures.Get(path)!;
    }

    /// <summary>
    /// The first drawing finds out which pictures the scene needs and asks for them; the second,
    /// when they are here, is the one that counts. The caller disposes the bitmap.
    /// </summary>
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

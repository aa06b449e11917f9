using SkiaSharp;

namespace Hemline.Tests;

/// A window that is wider than the game.
public sealed class WideWindowTests : PlayedGame, IDisposable
{
    const int Width = 960, Height = 540;

    public WideWindowTests() => Screen.Fit(Width, Height);

    public void Dispose() => Screen.Fit((int)Screen.Width, (int)Screen.Height);

    [Fact]
    public void What_covers_the_game_covers_what_lies_beside_it()
    {
        var home = Light();
        UI_Menu.Open();
        WaitFor("UI_Menu");
        Wait(0.5);
        Assert.InRange(Light(), 0.2 * home, 0.6 * home);

        UI_PlayVideo.Open("films/first-morning");
        WaitFor("UI_PlayVideo");
        Wait(0.5);
        Assert.InRange(Light(), 0, 0.3 * home);
    }

    /// The game is less than a pixel too low for it. Neither the hem of home nor a film shows what lies behind.
    [Fact]
    public void No_line_of_another_colour_is_left_at_the_lower_edge()
    {
        const int Wide = 409, High = 728;
        const double Likeness = 60;
        Screen.Fit(Wide, High);
        using var surface = SKSurface.Create(new SKImageInfo(Wide, High));
        AssertNoLine();
        UI_PlayVideo.Open("films/first-morning");
        WaitFor("UI_PlayVideo");
        AssertNoLine();

        void AssertNoLine()
        {
            Screen.Draw(surface.Canvas);
            using var pixels = surface.PeekPixels();
            var (last, above) = (Brightness(pixels.GetPixelColor(Wide / 2, High - 1)), Brightness(pixels.GetPixelColor(Wide / 2, High - 2)));
            Assert.InRange(last, above - Likeness, above + Likeness);
        }
    }

    /// How bright it is far out on the left and on the right.
    static double Light()
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height));
        Screen.Draw(surface.Canvas);
        while (!Pictures.AllAreHere) Loop.Frame();
        Screen.Draw(surface.Canvas);
        using var pixels = surface.PeekPixels();
        return new[] { 40, Width - 40 }.Average(x => Enumerable.Range(1, 9).Average(part => Brightness(pixels.GetPixelColor(x, Height * part / 10))));
    }

    static double Brightness(SKColor colour) => colour.Red + colour.Green + colour.Blue;
}

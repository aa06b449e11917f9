using SkiaSharp;

namespace Hemline.Tests;

/// A game that is left open all day mustn't grow.
public sealed class MemoryTests : PlayedGame
{
    /// Its pictures, panels and figures hang on a window, so whoever keeps it keeps all of them.
    [Fact]
    public void Nothing_is_left_of_a_window_that_has_closed()
    {
        const int Windows = 10;
        var all = Templates.Samples.DistinctBy(sample => sample.Window).ToArray();
        // A room that is being furnished waits for her, and a contest tells of new levels: these windows have to go all the same.
        (string Name, WeakReference Window)[] closed =
        [
            .. all.Where((sample, number) => number % (all.Length / Windows) == 0 || sample.Window is nameof(UI_VisitGallery_Design) or nameof(UI_NewFight)).Select(sample => (sample.Window, Show(sample.Window, sample.Open))),
        ];
        // Whichever came last is still remembered.
        Show(all[1].Window, all[1].Open);
        UI_MainCity.Open();
        WaitFor("UI_MainCity");
        Wait(1);
        // What is still being read beside the game may hold one for a moment.
        for (var round = 0; round < 20 && closed.Any(one => one.Window.IsAlive); round++)
        {
            Wait(0.1);
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }
        Assert.Equal("", string.Join(", ", closed.Where(one => one.Window.IsAlive).Select(one => one.Name)));

        WeakReference Show(string name, Action open)
        {
            open();
            WaitFor(name);
            Screen.Render().Dispose();
            var window = new WeakReference(UIManager.Windows.Last(window => window.UIName == name));
            UIManager.Close(name);
            return window;
        }
    }

    /// Each window has panels of its own sizes.
    [Fact]
    public void Panels_that_nobody_shows_any_more_are_forgotten()
    {
        var first = Panel(0);
        for (var number = 1; number < 100 && first.IsAlive; number++)
        {
            Panel(number);
            if (number % 10 == 0) GC.Collect();
        }
        Assert.False(first.IsAlive);

        static WeakReference Panel(int number) => new(Surfaces.Get(new Skin { Fill = SKColors.White }, new(Screen.Width, Screen.Height - number)));
    }
}

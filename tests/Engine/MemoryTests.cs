using SkiaSharp;

namespace Hemline.Tests;

/// A game that is left open all day mustn't grow.
public sealed class MemoryTests : PlayedGame
{
    /// In kilobytes. What is kept of pictures is now more and now less; twenty windows that stayed would be three times as much.
    const long Objects = 500, Whole = 60_000;

    [Fact]
    public void Twenty_windows_take_no_more_the_third_time_than_the_second()
    {
        const int Windows = 20;
        var all = Templates.Samples.DistinctBy(sample => sample.Window).ToArray();
        var samples = all.Where((_, number) => number % (all.Length / Windows) == 0).ToArray();
        var (objects, whole) = (new long[3], new long[3]);
        for (var round = 0; round < 3; round++)
        {
            foreach (var (name, open) in samples)
            {
                open();
                Wait(1);
                for (var picture = 0; picture < 3; picture++, Wait(0.1)) Screen.Render().Dispose();
                UIManager.Close(name);
                UI_MainCity.Open();
                WaitFor("UI_MainCity");
            }
            GC.Collect();
            GC.WaitForPendingFinalizers();
            (objects[round], whole[round]) = (GC.GetTotalMemory(forceFullCollection: true) >> 10, Environment.WorkingSet >> 10);
        }
        Assert.InRange(objects[2], 0, objects[1] + Objects);
        Assert.InRange(whole[2], 0, whole[1] + Whole);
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

        static WeakReference Panel(int number) => new(Surfaces.Surface(new Skin { Fill = SKColors.White }, new(Screen.Width, Screen.Height - number)));
    }
}

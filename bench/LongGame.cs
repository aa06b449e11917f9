/*
 * Opens the game's windows one after another and reads how much memory is held afterwards, in two
 * ways. Grow plays a short selection twice in a window that its caller provides and returns the
 * second reading as a multiple of the first, leaving the verdict to the caller. Measure makes its
 * own window, goes through all samples for the given number of rounds and prints a line every so
 * often, without a verdict.
 */
using System.Diagnostics;

namespace Hemline.Bench;

/// What the game holds in memory while somebody looks at one window after the other.
public static class LongGame
{
    const int WindowsBetweenLines = 50;
    const double SecondsInWindow = 4, SecondsBetweenPictures = 0.1;

    /// How many times as much the game takes after it has shown the same windows again: objects, and all in all.
    public static (double Objects, double All) Grow(NativeWindow window, PlayedGame game)
    {
        const int Rounds = 3, EveryWindow = 20;
        var samples = Templates.Samples.DistinctBy(sample => sample.Window).Where((_, number) => number % EveryWindow == 0).ToArray();
        // The first pass is the base, so what it loads once and keeps is in both readings; a ratio
        // near 1 means that the repeat added little.
        var (first, then) = (Play(), Play());
        return (then.Objects / first.Objects, then.All / first.All);

        (double Objects, double All) Play()
        {
            for (var round = 0; round < Rounds; round++)
            {
                foreach (var (name, open) in samples)
                {
                    open();
                    game.WaitFor(name);
                    for (var picture = 0; picture < 3; picture++)
                    {
                        window.Draw();
                        game.Wait(SecondsBetweenPictures);
                    }
                    UIManager.Close(name);
                    UI_MainCity.Open();
                    game.WaitFor("UI_MainCity");
                    window.Draw();
                }
            }
            GC.Collect();
            // Objects with finalizers are freed only after these have run, so the forced
            // collection in the next line is needed to leave them out of the count.
            GC.WaitForPendingFinalizers();
            return (GC.GetTotalMemory(forceFullCollection: true), Environment.WorkingSet);
        }
    }

    public static int Measure(int rounds)
    {
        using var window = new NativeWindow(720, 1280);
        var game = new PlayedGame();
        var (samples, start) = (Templates.Samples.DistinctBy(sample => sample.Window).ToArray(), Clock.Time);
        for (var opened = 0; opened < rounds * samples.Length; opened++)
        {
            // Prints at 0 for a base, then every 50 windows. A window is looked at for 4 seconds
            // and the city for 1, so the lines are some 250 seconds apart.
            if (opened % WindowsBetweenLines == 0) Tell(opened);
            var (name, open) = samples[opened % samples.Length];
            open();
            Look(SecondsInWindow);
            UIManager.Close(name);
            UI_MainCity.Open();
            Look(1);
        }
        Tell(rounds * samples.Length);
        return 0;

        void Look(double seconds)
        {
            for (var end = Clock.Time + seconds; Clock.Time < end; game.Wait(SecondsBetweenPictures)) window.Draw();
        }

        void Tell(int opened)
        {
            using var process = Process.GetCurrentProcess();
            Console.WriteLine($"{(Clock.Time - start) / 60:F0} minutes, {opened} windows: {process.WorkingSet64 >> 20} MB, "
                + $"{GC.GetTotalMemory(forceFullCollection: false) >> 20} of them objects, {window.BytesOnCard >> 20} on the card");
        }
    }
}

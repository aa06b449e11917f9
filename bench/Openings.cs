namespace Hemline.Bench;

/// Which windows hold up the game when they are opened for the first time, in a real window at a server of its own.
static class Openings
{
    const double MostMilliseconds = 33;

    public static int Measure(params string[] names) => Dressing.AtHome(window =>
    {
        var (opened, late) = (0, 0);
        foreach (var (name, open) in Templates.Samples.DistinctBy(sample => sample.Window).Where(sample => names is [] || names.Contains(sample.Window)))
        {
            open();
            Dressing.Until(window, () => false, seconds: 1.2);
            opened++;
            var isLate = Dressing.LongestSeen > MostMilliseconds;
            if (isLate) late++;
            if (isLate || names.Length > 0) Dressing.Tell(name);
            UIManager.Close(name);
            UI_MainCity.Open();
            Dressing.Until(window, () => false, seconds: 0.3);
            Dressing.Forget();
        }
        Console.WriteLine($"{late} of {opened} windows had a frame of more than {MostMilliseconds} ms");
    });
}

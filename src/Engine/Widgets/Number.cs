using System.Globalization;

namespace Hemline;

/// An amount that runs to its new value before the player's eyes. Its text is the new value at once.
public sealed class Number : Widget, IMoving
{
    const double Seconds = 0.6;

    double shown, from, time;
    bool isRunning;

    internal override string ShownText => isRunning ? InWords(shown) : Text;

    public long Value
    {
        get;
        set
        {
            if (field == value && Text != "") return;
            // The first value is no news.
            var isNews = Text != "";
            field = value;
            Text = InWords(value);
            if (isNews) Run();
            else shown = value;
        }
    }

    static string InWords(double value) => Math.Round(value).ToString("N0", CultureInfo.InvariantCulture);

    void Run()
    {
        (from, time) = (shown, 0);
        if (isRunning) return;
        isRunning = true;
        Motions.Add(this);
    }

    bool IMoving.Move(double seconds)
    {
        time += seconds;
        var done = Math.Min(1, time / Seconds);
        shown = from + (Value - from) * done * (2 - done);
        isRunning = done < 1;
        LayOutAgain();
        return isRunning;
    }
}

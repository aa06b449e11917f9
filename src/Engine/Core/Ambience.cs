namespace Hemline;

/// What moves without end behind the game, as a place that sways. Few frames are enough for it, and none when nobody is looking, or a machine without a graphics card is busy all day.
public static class Ambience
{
    const double SecondsBetweenPictures = 3 * Loop.FrameSeconds, RestsAfter = 60;

    static double touched, next;
    static bool goesOn;

    /// Stands still during a rest, so that nothing jumps when the player comes back.
    public static double Time { get; private set; }

    /// Nobody has touched anything for a minute, or she looks at something else.
    public static bool Rests => !Loop.HasFocus || Clock.Time - touched > RestsAfter;

    /// Asked for while drawing, by whatever will look a little different soon.
    public static void GoOn() => goesOn = true;

    /// The player is there.
    public static void Wake() => touched = Clock.Time;

    internal static void Restart() => (Time, touched, next, goesOn) = (0, 0, 0, false);

    internal static void Frame(double seconds)
    {
        if (Rests) return;
        Time += seconds;
        if (!goesOn || Time < next - Loop.Rounding) return;
        (next, goesOn) = (Time + SecondsBetweenPictures, false);
        Screen.IsOld = true;
    }
}

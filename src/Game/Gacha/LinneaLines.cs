namespace Hemline;

/// What Linnea says at the Trunk. She has some lines for every occasion, and takes turns.
public static class LinneaLines
{
    static int turn;

    public static string Before(Fineness what) => Say("Before", what);
    public static string After(Fineness what) => Say("After", what);

    static string Say(string when, Fineness what) => Localization.OneOf($"Linnea.{when}.{what}", turn++ / 2);
}

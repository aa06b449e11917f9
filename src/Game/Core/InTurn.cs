namespace Hemline;

/// Several ways to say the same: each is heard once before any comes again, also on another day.
public static class InTurn
{
    /// From 0 on.
    public static int Next(string what, int count)
    {
        var next = PlayerPrefsEX.GetInt($"InTurn.{what}", isGlobal: false) % count;
        PlayerPrefsEX.SetInt($"InTurn.{what}", next + 1, isGlobal: false);
        return next;
    }

    /// The next of the texts whose keys begin like that and end with a number.
    public static string Text(string beginning) => Localization.OneOf(beginning, Next(beginning, Localization.CountOf(beginning)));
}

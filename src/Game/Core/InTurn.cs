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
}

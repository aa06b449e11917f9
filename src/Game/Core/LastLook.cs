namespace Hemline;

/// What has come in since the last day on which the player looked at it.
public static class LastLook
{
    static int Today => (int)Calendar.Today((ulong)Clock.Now);

    /// The day, what she saw on it, and what she had seen before.
    static int[] Seen(string key) => PlayerPrefsEX.GetIntArray(key, isGlobal: false);

    /// She looks now. First is what counts as seen if she never has.
    public static int CountNew(string key, int number, int first)
    {
        var before = Seen(key) is [var day, var last, var earlier] ? day == Today ? earlier : last : first;
        PlayerPrefsEX.SetIntArray(key, [Today, number, before], isGlobal: false);
        return number - before;
    }

    /// Once a day is often enough to hear of it.
    public static bool HasNew(string key, int number) => Seen(key) is [var day, var last, _] ? number > last && day != Today : number > 0;
}

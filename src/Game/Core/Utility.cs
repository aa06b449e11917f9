using System.Globalization;
using System.Text;

namespace Hemline;

/// Small sums and texts that many features need.
public static partial class Utility
{
    /// "1 d 2 h 5 min": what is left, with a started minute counting as a whole one.
    public static string LeftTimeToString(ulong totalSeconds, string left = "", string right = "")
    {
        if (totalSeconds == 0) return Texts.UI_Common.ActivityAlreadyOver;
        var minutes = totalSeconds / 60 + (totalSeconds % 60 > 0 ? 1UL : 0);
        var text = new StringBuilder(left);
        if (minutes / 1440 is > 0 and var days) text.Append(Texts.UI_Common.Days(days));
        if (minutes / 60 % 24 is > 0 and var hours) text.Append(Texts.UI_Common.Hours(hours));
        if (minutes % 60 is > 0 and var rest) text.Append(Texts.UI_Common.Minites(rest));
        return text.ToString().TrimEnd() + right;
    }

    /// A moment by the player's own clock, written as the pattern says: "yyyy/MM/dd HH:mm".
    public static string SecondsToDateTimeString(ulong totalSeconds, string? format = null) =>
        Clock.OnTheWallAt(totalSeconds).ToString(format ?? Texts.UI_Common.DayPattern, CultureInfo.InvariantCulture);

    /// The day of a moment, by the town's clock, as the player's language writes it: 15 January 2027, 2027年1月15日.
    public static string SecondsToDay(ulong totalSeconds, string? format = null) => Calendar.At(totalSeconds).ToString(format ?? Texts.UI_Common.DayPattern, CultureInfo.InvariantCulture);

    /// When something begins: today and tomorrow with its hour, unless that is midnight.
    public static string SecondsToStart(ulong start)
    {
        var day = Clock.OnTheWallAt(start);
        var hour = day.ToString("HH:mm", CultureInfo.InvariantCulture);
        return (day.Date - Clock.OnTheWallAt((ulong)Clock.Now).Date).Days switch
        {
            0 => hour,
            1 when day.TimeOfDay > TimeSpan.Zero => Texts.UI_Common.Tomorrow(hour),
            _ => SecondsToDay(start),
        };
    }

    /// From the first day to the last. What ends at midnight has its last day before.
    public static string SecondsToDays(ulong start, ulong end) => Texts.UI_Common.FromTo(SecondsToDay(start), SecondsToDay(end - 1));

    /// Two decimals and a unit: 1.50KB.
    public static string GetFileSizeString(ulong total)
    {
        var size = total / 1024f;
        string[] units = ["KB", "MB", "GB"];
        var unit = 0;
        for (; size >= 1024 && unit < units.Length - 1; unit++) size /= 1024;
        return size.ToString("f2", CultureInfo.InvariantCulture) + units[unit];
    }

    /// The value of a curve at that key. Before its first point and after its last it stays level.
    public static int Lerp(LerpPoint<int, int>[] points, int key) => (int)Between(points, key, point => point.Key, point => point.Value);
    public static float Lerp(LerpPoint<int, float>[] points, int key) => (float)Between(points, key, point => point.Key, point => point.Value);

    /// Between its points this one gives whole numbers.
    public static float Lerp(LerpPoint<float, float>[] points, float key)
    {
        var value = (float)Between(points, key, point => point.Key, point => point.Value);
        return key < points.Min(point => point.Key) || key >= points.Max(point => point.Key) ? value : MathF.Truncate(value);
    }

    static double Between<T>(T[] points, double key, Func<T, double> keyOf, Func<T, double> valueOf)
    {
        var sorted = points.OrderBy(keyOf).ToArray();
        var next = Array.FindIndex(sorted, point => keyOf(point) > key);
        if (next == 0) return valueOf(sorted[0]);
        if (next < 0) return valueOf(sorted[^1]);
        var (before, after) = (sorted[next - 1], sorted[next]);
        var way = (key - keyOf(before)) / (keyOf(after) - keyOf(before));
        return valueOf(before) + (valueOf(after) - valueOf(before)) * way;
    }

    /// A player's face: one of those that everybody has, or the picture that she has sent.
    public static string GetPlayerHeadIconPath(string hashKey, string openID) => hashKey switch
    {
        "" or "@1" or "@4" => "portraits/head/odette",
        "@2" => "portraits/head/marisol",
        "@3" => "portraits/head/linnea",
        _ => $"{Player.Me.HeadServer.download}/{Uri.EscapeDataString(hashKey)}/{Uri.EscapeDataString(openID)}.jpg",
    };

    /// Puts the names of the four heroines in the place of {0} to {3}, and the player's own in that of {4}.
    public static string PickInPlayerAndVeylaNameFromContent(string text)
    {
        var names = CharacterTemplate.All.Take(4).Select(heroine => Player.Me.NameOf(heroine.Id));
        return string.Format(CultureInfo.InvariantCulture, text, [.. names, Player.Me.Nickname]);
    }
}

using System.Globalization;

namespace Hemline;

/// Small sums and texts that many features need.
public static class Utility
{
    /// Two decimals and a unit: 1.50KB.
    public static string GetFileSizeString(ulong total)
    {
        var size = total / 1024f;
        string[] units = ["KB", "MB", "GB"];
        var unit = 0;
        for (; size >= 1024 && unit < units.Length - 1; unit++) size /= 1024;
        return size.ToString("f2", CultureInfo.InvariantCulture) + units[unit];
    }
}

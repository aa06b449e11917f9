using System;
using System.Collections.Generic;
using System.Linq;
using System.Xml.Linq;

namespace Hemline.Generators;

/// Something in a template that can't be meant: where it stands, and how it is mended.
sealed class Slip(XObject place, string message) : Exception(message)
{
    public XObject Place => place;

    /// ", did you mean 'height'?", or nothing if nothing is like it.
    public static string Suggestion(string wrong, IEnumerable<string> known)
    {
        // Letters are left out more often than mistaken for others.
        var nearest = known.OrderBy(right => Distance(wrong, right)).ThenByDescending(right => right.Length).FirstOrDefault();
        return nearest == null || Distance(wrong, nearest) > Math.Max(2, wrong.Length / 2) ? "" : $", did you mean '{nearest}'?";
    }

    /// How many letters must be added, taken away or changed.
    static int Distance(string from, string to)
    {
        var row = Enumerable.Range(0, to.Length + 1).ToArray();
        for (var i = 1; i <= from.Length; i++)
        {
            var diagonal = row[0];
            row[0] = i;
            for (var j = 1; j <= to.Length; j++)
            {
                var changed = diagonal + (from[i - 1] == to[j - 1] ? 0 : 1);
                diagonal = row[j];
                row[j] = Math.Min(changed, Math.Min(row[j], row[j - 1]) + 1);
            }
        }
        return row[to.Length];
    }
}

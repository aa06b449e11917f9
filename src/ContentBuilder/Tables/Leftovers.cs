/*
 * Warns of looks and text keys whose names occur nowhere in the game's sources. Find gathers the
 * files, and Looks and Texts each collect the names in use before they test what is defined. Both
 * compare plain text found by patterns, so a name in a comment counts as use too.
 */
using System.Text.RegularExpressions;

namespace Hemline.ContentBuilding;

/// Texts and looks that no window, code or table names any more.
static partial class Leftovers
{
    public static IEnumerable<Fault> Find(ContentFolder content)
    {
        SourceFile[] game = [.. content.In("src/Game", ".cs").Concat(content.In("src/Game", ".xml"))];
        // The look files are kept apart, or each look would be found in its own definition.
        var looks = game.ToLookup(file => Path.GetFileName(file.Name) == "look.xml");
        return Looks(looks[true], looks[false]).Concat(Texts(content, [.. game, .. content.In("content", ".csv")]));
    }

    static IEnumerable<Fault> Looks(IEnumerable<SourceFile> looks, IEnumerable<SourceFile> game)
    {
        var names = game.SelectMany(file => Quoted().Matches(file.Text)).Select(found => found.Groups[1].Value).ToHashSet();
        foreach (var file in looks)
            foreach (Match look in Look().Matches(file.Text))
                if (!names.Contains(look.Groups[2].Value))
                    yield return file.Fault(look.Index, $"nobody wears <{look.Groups[1].Value} look=\"{look.Groups[2].Value}\">: delete it", isWarning: true);
    }

    /// Whoever names "ErrorCode." and adds a number names them all.
    static IEnumerable<Fault> Texts(ContentFolder content, SourceFile[] users)
    {
        HashSet<string> names = [], starts = [];
        foreach (var file in users)
        {
            // Shop.Buy.Length also adds Shop.Buy and Shop, so a key counts as named when a member
            // is called on it. Without a dot left, the name becomes empty and the loop ends.
            foreach (Match found in Name().Matches(file.Text))
                for (var name = found.Value; name != ""; name = name[..Math.Max(0, name.LastIndexOf('.'))]) names.Add(name);
            foreach (Match found in Start().Matches(file.Text)) starts.Add(found.Groups[1].Value);
        }
        foreach (var file in content.In("src/Game", "/texts.csv"))
            foreach (Match line in Key().Matches(file.Text))
            {
                var key = line.Groups[1].Value;
                // A key is in use if it is written out, if code names it as a member of Texts
                // (Shop.3-day as Texts.Shop._3_day), or if it begins with a collected start.
                if (!names.Contains(key) && !names.Contains("Texts." + InCode(key)) && !starts.Any(start => key.StartsWith(start, StringComparison.Ordinal)))
                    yield return file.Fault(line.Index, $"nobody shows '{key}': delete it", isWarning: true);
            }
    }

    /// As the class Texts calls it.
    static string InCode(string key) => string.Join('.', OtherSign().Replace(key, "_").Split('.').Select(part => char.IsDigit(part[0]) ? "_" + part : part));

    /// <summary>
    /// The closing sign is only looked at, not consumed, so it can open the next name: "wide dark"
    /// gives both words.
    /// </summary>
    [GeneratedRegex("""["' ]([\w-]+)(?=["' ])""")]
    private static partial Regex Quoted();

    [GeneratedRegex("""<(\w+) look="([^"]+)["]""")]
    private static partial Regex Look();

    [GeneratedRegex(@"[A-Za-z_][\w.-]*")]
    private static partial Regex Name();

    /// <summary>
    /// From $"Landing.{floor}" this takes Landing. with its dot, which covers Landing.1 and
    /// Landing.2.
    /// </summary>
    [GeneratedRegex("""["']([A-Za-z_][\w.]*[._])["'{]""")]
    private static partial Regex Start();

    [GeneratedRegex(@"^(?!key,)([\w.-]+),", RegexOptions.Multiline)]
    private static partial Regex Key();

    [GeneratedRegex(@"[^\w.]")]
    private static partial Regex OtherSign();
}

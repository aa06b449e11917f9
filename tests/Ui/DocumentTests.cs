/*
 * Compares the names in the guides with all the words in the sources, tests and tables. It gathers
 * the known words into one set, then picks the code out of each guide and reports every name that
 * isn't in the set, with the guide it stands in. A renamed class therefore fails here until the
 * guides follow.
 */
using System.Text.RegularExpressions;

namespace Hemline.Tests;

/// A name that only a guide still has costs a newcomer an hour.
public partial class DocumentTests
{
    static readonly string root = Path.GetFullPath(Path.Combine(GameStart.Sources, "..", ".."));

    /// The feature that a newcomer makes up, and what others have named.
    static readonly string[] notOurs = ["UI_Hello", "HelloModule", "HelloManager", "HelloDoor", "Username", "ASPNETCORE_FORWARDEDHEADERS_ENABLED"];

    [Fact]
    public void What_the_guides_call_by_name_is_there()
    {
        // The path is read along with the text, so the names of files and folders are known too.
        // Built folders are left out, or old output would keep a dead name alive.
        var known = notOurs.Concat(
            from folder in (string[])["src", "tests", "bench", "content/tables"]
            from file in Directory.EnumerateFiles(Path.Combine(root, folder), "*", SearchOption.AllDirectories).Append(Path.Combine(root, "Directory.Build.props"))
            where Path.GetExtension(file) is ".cs" or ".xml" or ".csv" or ".txt" or ".props" && !Built().IsMatch(file)
            from word in Word().Matches(file + File.ReadAllText(file))
            select word.Value).ToHashSet();
        // Only names with both capitals and small letters are checked: TestPlayer is, while src or
        // README isn't.
        Assert.Empty(
            from guide in (string[])[.. Directory.GetFiles(Path.Combine(root, "docs"), "*.md"), Path.Combine(root, "README.md"), Path.Combine(root, "content", "README.md")]
            from code in Code().Matches(File.ReadAllText(guide))
            from name in Word().Matches(code.Value)
            where name.Value.Any(char.IsUpper) && name.Value.Any(char.IsLower) && !known.Contains(name.Value)
            select $"{Path.GetFileName(guide)}: {name.Value}");
    }

    [GeneratedRegex(@"[/\\](bin|obj)[/\\]")]
    private static partial Regex Built();

    /// A name that goes on with … stands for several.
    [GeneratedRegex(@"\b[A-Za-z_]\w+\b(?!…)")]
    private static partial Regex Word();

    /// <summary>
    /// The fenced blocks come first in the pattern, so that their backticks aren't taken for short
    /// pieces of code.
    /// </summary>
    [GeneratedRegex(@"```.*?```|`[^`\n]+`", RegexOptions.Singleline)]
    private static partial Regex Code();
}

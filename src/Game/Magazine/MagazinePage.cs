using System.Text.RegularExpressions;

namespace Hemline;

public partial class MagazinePage
{
    /// How far the line with the first letter stands above its column, so that both columns begin at the same height.
    const int FirstLetter = 54, Raised = 28;

    (string Text, TwoColumns Words) read = ("", new("", "", ""));

    string Letters => Words.IsShort ? "large" : "body";

    /// They are set anew only when the page changes.
    TwoColumns Words
    {
        get
        {
            var text = Localization.GetText($"Magazine.{issue.Issue}.Page{page}");
            if (text != read.Text) read = (text, TwoColumns.Set(text, FirstLetter));
            return read.Words;
        }
    }
}

/// An article in two columns: whoever is asked is introduced across both, and the first letter is a large one.
public sealed partial record TwoColumns(string Lead, string Left, string Right, bool IsShort = false)
{
    /// Up to here it has room for larger letters.
    const int Short = 760;

    const string Between = "\n\n", Introduction = "<color=quiet>";

    /// What a paragraph takes beside its letters: its last line is half empty, and one is left out below.
    const int PerParagraph = 45;

    public static TwoColumns Set(string text, int firstLetter)
    {
        var paragraphs = text.Split(Between);
        var lead = paragraphs.Length > 1 && paragraphs[0].StartsWith(Introduction) ? paragraphs[0] : "";
        if (lead != "") paragraphs = paragraphs[1..];
        var all = paragraphs.Sum(Weight);
        var left = Enumerable.Range(1, paragraphs.Length).MinBy(count => Math.Abs(2 * paragraphs[..count].Sum(Weight) - all));
        return new(lead, FirstLetter().Replace(string.Join(Between, paragraphs[..left]), $"$1<size={firstLetter}><color=mulberry>$2</color></size>", 1), string.Join(Between, paragraphs[left..]), all < Short);
    }

    /// Japanese letters are twice as wide.
    static int Weight(string paragraph) => PerParagraph + paragraph.Sum(letter => letter > '\u2E80' ? 2 : 1);

    /// Behind tags and quotation marks.
    [GeneratedRegex("^((?:<[^>]+>)*[“「『（]?)(.)")]
    private static partial Regex FirstLetter();
}

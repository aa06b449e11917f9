/*
 * Prepares a long text for reading by making its headings bold, and keeps the result until text is
 * another string object.
 */
using System.Text.RegularExpressions;

namespace Hemline;

public partial class LongPage
{
    string? marked;
    string page = "";

    string Page
    {
        get
        {
            if (!ReferenceEquals(marked, text)) (marked, page) = (text, Heading.Replace(Localization.Plain(text.ReplaceLineEndings("\n")), "<b>$0</b>"));
            return page;
        }
    }

    /// <summary>
    /// A heading starts the text or follows an empty line, doesn't end in a full stop, and has a
    /// filled line right below: in "Rules\nBe kind." it is "Rules".
    /// </summary>
    [GeneratedRegex(@"(?<=^|\n\n)[^\n]*[^\n.。](?=\n[^\n])")]
    private static partial Regex Heading { get; }
}

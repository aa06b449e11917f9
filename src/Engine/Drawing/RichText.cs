using SkiaSharp;

namespace Hemline;

/// How a letter looks. Without a colour it takes the ink of its widget.
readonly record struct LetterStyle(float Size, int Weight, SKColor? Colour);

/// The letters of a text without its tags, and from which letter on they look how.
/// The tags are &lt;b&gt;, &lt;color=red&gt;, &lt;color=#9E3159&gt; and &lt;size=36&gt;, each with its end. Whatever else stands there is shown as it is.
sealed class RichText
{
    const int Bold = 700, BoldInBold = 800;

    /// Nobody sees it, and no tag has it.
    internal const char Guard = '\u200B';

    readonly List<(int From, LetterStyle Style)> spans = [];

    public string Letters { get; private set; } = "";
    public IReadOnlyList<(int From, LetterStyle Style)> Spans => spans;

    public RichText Read(string text, LetterStyle plain, bool hasTags)
    {
        spans.Clear();
        spans.Add((0, plain));
        Letters = hasTags && text.Contains('<') ? ReadTags(text, plain) : text;
        return this;
    }

    string ReadTags(string text, LetterStyle plain)
    {
        var letters = new System.Text.StringBuilder(text.Length);
        var around = new Stack<(string Tag, LetterStyle Style)>([("", plain)]);
        for (var at = 0; at < text.Length; at++)
        {
            var end = text[at] == '<' ? text.IndexOf('>', at) : -1;
            if (end > 0 && Apply(text[(at + 1)..end], around))
            {
                spans.Add((letters.Length, around.Peek().Style));
                at = end;
            }
            else if (text[at] != Guard) letters.Append(text[at]);
        }
        return letters.ToString();
    }

    static bool Apply(string tag, Stack<(string Tag, LetterStyle Style)> around)
    {
        var style = around.Peek().Style;
        if (tag.StartsWith('/'))
        {
            if (around.Peek().Tag != tag[1..]) return false;
            around.Pop();
            return true;
        }
        var parts = tag.Split('=', 2);
        LetterStyle? inside = parts switch
        {
            ["b"] => style with { Weight = style.Weight < Bold ? Bold : BoldInBold },
            ["color", var name] when Look.FindColour(name) is { } colour => style with { Colour = colour },
            ["size", var size] when float.TryParse(size, System.Globalization.CultureInfo.InvariantCulture, out var units) && units > 0 => style with { Size = units },
            _ => null,
        };
        if (inside is not { } next) return false;
        around.Push((parts[0], next));
        return true;
    }
}

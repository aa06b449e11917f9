using System.Text;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Hemline.ContentBuilding;

/// What would stand there as a gap, or as a tag that nobody can read.
sealed partial class Lettering(ContentFolder content)
{
    static readonly SKFont latin = new(SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "Fonts", "OpenSans-Regular.ttf")));

    /// The one that we recommend. Any other font has its letters by luck: the next machine shows a gap.
    public static readonly SKFont? Japanese = new[] { "M PLUS 1", "M PLUS 1p" }
        .Select(family => SKFontManager.Default.MatchFamily(family)).OfType<SKTypeface>()
        .Select(face => new SKFont(face)).FirstOrDefault(face => face.ContainsGlyph('あ'));

    /// The game's own colours: <colours blush="#F9E4E4" …/>.
    readonly HashSet<string> colours =
    [
        "white", "none",
        .. content.In("src/Game", "look.xml").SelectMany(file => Colours().Matches(file.Text)).SelectMany(list => Name().Matches(list.Value)).Select(name => name.Groups[1].Value),
    ];

    readonly HashSet<Rune> good = [];

    public static bool IsColour(string text) => text.StartsWith('#') && SKColor.TryParse(text, out _);

    public IEnumerable<string> FaultsOf(string text)
    {
        foreach (Match tag in Tag().Matches(text))
            if (tag.Groups[1].Value is var colour && !IsColour(colour) && !colours.Contains(colour))
                yield return $"'{colour}' is no colour: write one like #C4607E, or a name from look.xml";
        if (Japanese == null) yield break;
        foreach (var letter in text.EnumerateRunes())
            if (!Rune.IsControl(letter) && !good.Contains(letter))
            {
                if (latin.ContainsGlyph(letter.Value) || Japanese.ContainsGlyph(letter.Value)) good.Add(letter);
                else yield return $"no font of the game has the letter '{letter}'";
            }
    }

    [GeneratedRegex("<colours [^>]*>")]
    private static partial Regex Colours();

    [GeneratedRegex(@"(\w+)=""")]
    private static partial Regex Name();

    [GeneratedRegex("<color=([^>]*)>")]
    private static partial Regex Tag();
}

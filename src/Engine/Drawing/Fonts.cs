/*
 * Finds a font that can draw a given letter at a given size and weight. Read splits a type into
 * size and weight; Of lets FaceOf choose the typeface and At make the font from it. What is found
 * stays in static dictionaries, so a search or a file costs time only once. Fonts are shared
 * between callers, who must neither change nor dispose of them.
 */
using SkiaSharp;

namespace Hemline;

/// The letters of the game: Open Sans and M PLUS 1, and what the system has for letters that both lack.
public static class Fonts
{
    /// <summary>
    /// Letters below this come from the game's own face without a look at its glyphs.
    /// </summary>
    const int FirstForeign = 0x250;

    /// Where the game was built without M PLUS 1: what Windows, macOS and Linux have, the most similar first.
    static readonly string[] japanese =
    [
        "M PLUS 1", "M PLUS 1p", "M+ 1p", "M PLUS Rounded 1c", "Yu Gothic UI", "Meiryo", "Hiragino Sans",
        "Noto Sans CJK JP", "Noto Sans JP", "Source Han Sans JP", "IPAexGothic", "VL PGothic", "TakaoPGothic",
    ];

    static readonly Dictionary<string, (float, int)> types = [];
    static readonly Dictionary<int, SKTypeface> own = [];
    /// <summary>
    /// Null is kept, too, so that a search that found nothing isn't repeated for that weight.
    /// </summary>
    static readonly Dictionary<int, SKTypeface?> ofJapanese = [];
    static readonly Dictionary<(int Letter, int Weight), SKTypeface> ofOthers = [];
    static readonly Dictionary<(SKTypeface Face, float Size), SKFont> fonts = [];
    static bool hasComplained;

    /// The type sizes of look.xml: "28/700" is 28 units high and bold.
    public static (float Size, int Weight) Read(string type)
    {
        if (types.TryGetValue(type, out var known)) return known;
        var cut = type.IndexOf('/');
        // Without a slash the cut is -1 and the slice throws.
        return types[type] = (Look.Number(type[..cut]), int.Parse(type[(cut + 1)..]));
    }

    /// The font that has this letter.
    public static SKFont Of(float size, int weight, int letter = 'a') => At(size, FaceOf(weight, letter));

    static SKFont At(float size, SKTypeface face)
    {
        if (fonts.TryGetValue((face, size), out var font)) return font;
        return fonts[(face, size)] = new(face, size) { Subpixel = true, Edging = SKFontEdging.Antialias };
    }

    /// <summary>
    /// Goes from the cheapest answer to the dearest: own face, Japanese face, then a search of the
    /// system for this one letter.
    /// </summary>
    static SKTypeface FaceOf(int weight, int letter)
    {
        if (!own.TryGetValue(weight, out var face)) own[weight] = face = Read(weight);
        if (letter < FirstForeign || Has(face, letter)) return face;

        if (!ofJapanese.TryGetValue(weight, out var ja)) ofJapanese[weight] = ja = FindJapanese(weight);
        if (ja != null && Has(ja, letter)) return ja;

        if (ofOthers.TryGetValue((letter, weight), out var other)) return other;
        // If the system has nothing either, the own face is remembered for this letter, so it
        // isn't searched for again.
        return ofOthers[(letter, weight)] = SKFontManager.Default.MatchCharacter(null, Style(weight), ["ja", "zh"], letter) ?? face;
    }

    /// A damaged installation shows its texts in whatever the system has.
    static SKTypeface Read(int weight)
    {
        var file = FileOf("OpenSans", weight, "ttf");
        if (SKTypeface.FromFile(file) is { } face) return face;
        Loop.Report(new FileNotFoundException($"The font {file} can't be read; the system's own stands in for it"));
        return SKFontManager.Default.MatchFamily(null, Style(weight)) ?? SKTypeface.Default;
    }

    static string FileOf(string family, int weight, string kind)
    {
        // A weight in between takes the next heavier file: 650 gets Bold, 800 ExtraBold.
        var name = weight switch { <= 400 => "Regular", <= 600 => "SemiBold", <= 700 => "Bold", _ => "ExtraBold" };
        return Path.Combine(AppContext.BaseDirectory, "Fonts", $"{family}-{name}.{kind}");
    }

    static SKTypeface? FindJapanese(int weight)
    {
        // The game's own file is taken as it is; a family of the system must also have あ.
        if (SKTypeface.FromFile(FileOf("Mplus1", weight, "otf")) is { } ours) return ours;
        foreach (var family in japanese)
            if (SKFontManager.Default.MatchFamily(family, Style(weight)) is { } face && Has(face, 'あ')) return face;
        var any = SKFontManager.Default.MatchCharacter(null, Style(weight), ["ja"], 'あ');
        // This runs once for each weight, but the warning is given only once.
        if (any == null && !hasComplained)
        {
            hasComplained = true;
            Log.Warn("There is no Japanese font on this machine. On Debian and Ubuntu: sudo apt install fonts-mplus");
        }
        return any;
    }

    /// <summary>
    /// Whether a glyph exists doesn't depend on the size, so one size serves for asking and its
    /// font is reused.
    /// </summary>
    static bool Has(SKTypeface face, int letter) => At(28, face).ContainsGlyph(letter);

    static SKFontStyle Style(int weight) => new(weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
}

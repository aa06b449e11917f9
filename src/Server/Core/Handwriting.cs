using System.Globalization;
using System.Text;

namespace Hemline.GameServer;

/// What a player writes for others to read: a name, or what she says of herself.
static class Handwriting
{
    const int Joiner = 0x200D;

    /// These pass for letters and signs, and nobody sees them.
    const string Blanks = "\u034F\u115F\u1160\u17B4\u17B5\u2800\u3164\uFFA0";

    public static bool IsFit(string text) => IsLegible([.. text.EnumerateRunes()]) && !NgTemplate.IsRefused(text);

    /// Nothing in it hides, or breaks or turns the line in which it stands.
    static bool IsLegible(Rune[] signs)
    {
        for (var i = 0; i < signs.Length; i++)
            if (Hides(signs[i]) && !(signs[i].Value == Joiner && JoinsPictures(signs, i)) || IsVariant(signs[i]) && !(i > 0 && IsSeen(signs[i - 1]))) return false;
        return true;
    }

    static bool Hides(Rune sign) => Blanks.Contains(sign.ToString(), StringComparison.Ordinal)
        || Rune.GetUnicodeCategory(sign) is UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator;

    /// A woman, a joiner and a rocket are an astronaut. Her skin or the form of a sign may stand between.
    static bool JoinsPictures(Rune[] signs, int i) => i > 0 && i + 1 < signs.Length && Rune.GetUnicodeCategory(signs[i + 1]) == UnicodeCategory.OtherSymbol
        && (IsVariant(signs[i - 1]) || Rune.GetUnicodeCategory(signs[i - 1]) is UnicodeCategory.OtherSymbol or UnicodeCategory.ModifierSymbol);

    /// Chooses a form of the sign before it: a red heart, an old way to write a name, a Mongolian letter.
    static bool IsVariant(Rune sign) => sign.Value is (>= 0xFE00 and <= 0xFE0F) or (>= 0xE0100 and <= 0xE01EF) or (>= 0x180B and <= 0x180D) or 0x180F;

    static bool IsSeen(Rune sign) => !Rune.IsWhiteSpace(sign) && !IsVariant(sign) && !Hides(sign);
}

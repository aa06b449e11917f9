/*
 * Holds the words that rate outfits and picks them by type. Two checks go over the written rows
 * and blame faulty lines: one looks each tag up in the conflict table, the other measures colours
 * against white.
 */
using System.Globalization;

namespace Hemline;

public enum AffixDataType { Attribute = 1, Tag, ColorTag }

/// A word by which outfits are judged.
[Table("affix.txt")]
public sealed record AffixData(
    int Id, AffixDataType Type, [Names("text")] string NameIndex, [Column("BGColour"), Names("colour")] string Color, [Blank, Names("affix")] int Opposite,
    [Column("SearchIcon1"), Names("picture")] string SearchIcon_Off, [Column("SearchIcon2"), Names("picture")] string SearchIcon_On,
    int Order, [Names("picture")] string FightIcon, [Column("EnglishName"), Names("text")] string EnglishNameIndex);

public sealed partial class AffixTemplate
{
    /// On white paper.
    const double LeastContrast = 4.5;

    /// A new list, which the caller may change.
    public static List<AffixData> GetAffixDatas(AffixDataType type) => [.. All.Where(affix => affix.Type == type)];

    [Sense]
    static void ClashOrNot(IWritten written)
    {
        var clashes = written.Get<EquipConflictTemplate>();
        // With no conflict rows at all, every tag would be blamed, so the check is skipped.
        if (clashes.Rows.Count == 0) return;
        // A tag needs both: a topic's tag picks the line, a piece's tag the column. One line
        // without the column is enough for blame.
        foreach (var (tag, line) in written.Rows<AffixData>().Where(read => read.Row.Type != AffixDataType.Attribute))
            if (clashes.Find(tag.Id) == null) line.Blame("Id", "equip_conflict.csv has no line for it");
            else if (clashes.Rows.Any(row => !row.ConflictValues.ContainsKey(tag.Id))) line.Blame("Id", "equip_conflict.csv has no column for it");
    }

    /// Topics write these words in their colours.
    [Sense]
    static void CanBeRead(IWritten written)
    {
        // White has light 1, hence 1.05 on top. Grey 808080 has light 0.22, so 1.05 / 0.27 = 3.9
        // is blamed; 666666 gives 5.7 and passes. A colour that isn't hexadecimal is passed over.
        foreach (var (affix, line) in written.Rows<AffixData>())
            if (int.TryParse(affix.Color.TrimStart('#'), NumberStyles.HexNumber, null, out var colour) && 1.05 / (LightOf(colour) + 0.05) < LeastContrast)
                line.Blame("BGColour", "nobody can read that on white paper: take a darker one");
    }

    /// As eyes see it, from 0 to 1.
    static double LightOf(int colour)
    {
        double Part(int shift) => Math.Pow((colour >> shift & 0xFF) / 255.0, 2.2);
        return 0.2126 * Part(16) + 0.7152 * Part(8) + 0.0722 * Part(0);
    }
}

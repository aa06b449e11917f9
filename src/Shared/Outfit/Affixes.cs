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
    [Sense]
    static void ClashOrNot(IWritten written)
    {
        var clashes = written.Get<EquipConflictTemplate>();
        foreach (var (tag, line) in written.Rows<AffixData>().Where(read => read.Row.Type != AffixDataType.Attribute))
            if (clashes.Find(tag.Id) == null) line.Blame("Id", "equip_conflict.csv has no line for it");
            else if (clashes.Rows.Any(row => !row.ConflictValues.ContainsKey(tag.Id))) line.Blame("Id", "equip_conflict.csv has no column for it");
    }

    /// A new list, which the caller may change.
    public static List<AffixData> GetAffixDatas(AffixDataType type) => [.. All.Where(affix => affix.Type == type)];
}

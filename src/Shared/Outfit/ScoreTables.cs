using System.Collections.Concurrent;

namespace Hemline;

/// What a grade letter is worth.
[Table("equip_attribute_grade.txt")]
public sealed record EquipAttributeGradeData(string Grade, Fraction Value);

/// What a piece of a kind is worth, and how much a clash in it hurts.
[Table("equip_base_score.txt")]
public sealed record EquipBaseScoreData(EquipType Type, int BaseScore, Fraction Conflict);

[Table("equip_star.txt")]
public sealed record EquipStartAddScoreData(int EquipStar, Fraction StarAddPercent);

/// By the size of the largest group of worn pieces of one suit.
[Table("equip_suit_addscore.txt")]
public sealed record EquipSuitAddScoreData(int SuitItemCount, [Column("ScoreAddPercent")] Fraction ScoreAddPrecent);

/// By the number of worn pieces that carry a topic's tag.
[Table("equip_tag_addscore.txt")]
public sealed record EquipTagAddScoreData(int TagItemCount, Fraction ScoreAddPercent);

/// How badly each tag of a piece clashes with one tag of a topic. Its table is a matrix: a line for a topic's tag, a column for a piece's.
public sealed record EquipConflictTemplateData(int TagID, Dictionary<int, float> ConflictValues);

public sealed class EquipConflictTemplate : BaseTemplate<int, EquipConflictTemplateData>
{
    public override string[] GetFileName() => ["equip_conflict.txt"];
    public override ConfigSerializer<EquipConflictTemplateData> Serializer { get; } = new EquipConflictTemplateDataSerializer();
    protected override int KeyOf(EquipConflictTemplateData row) => row.TagID;
}

/// The figures of the score, as the rule asks for them. What a table lacks counts as nothing, and is logged once.
sealed class ScoreTables
{
    static readonly ConcurrentDictionary<(string, int, int), bool> missing = [];
    static readonly EquipBaseScoreData nothing = new(EquipType.None, 0, default);

    readonly EquipAttributeGradeTemplate grades = TableManager.Instance.GetTable<EquipAttributeGradeTemplate>();
    readonly EquipBaseScoreTemplate bases = TableManager.Instance.GetTable<EquipBaseScoreTemplate>();
    readonly EquipStartAddScoreTemplate stars = TableManager.Instance.GetTable<EquipStartAddScoreTemplate>();
    readonly EquipConflictTemplate conflicts = TableManager.Instance.GetTable<EquipConflictTemplate>();

    public decimal Grade(string grade) => grades.Find(grade) is { } row ? (decimal)row.Value.Value : 0;

    public EquipBaseScoreData Base(EquipType type) =>
        bases.Find(type) ?? Missing(nothing, "can not find the base score config for equip type", (int)type);

    public decimal Stars(int stars) => this.stars.Find(stars) is { } row ? (decimal)row.StarAddPercent.Value : Missing(1, "can not find the star config for", stars);

    public float TagAdd(int count) =>
        EquipTagAddScoreTemplate.GetData(count) is { } row ? row.ScoreAddPercent : Missing(0, "can not find the tag config for", count);

    public decimal SuitAdd(int count) => EquipSuitAddScoreTemplate.GetData(count) is { } row ? (decimal)row.ScoreAddPrecent.Value : 1;

    /// The topic's tag comes first: the matrix needn't be symmetric.
    public float Conflict(int topic, int own) =>
        conflicts.Find(topic) is not { } row ? Missing(0, "can not find the conflict config for", topic)
        : row.ConflictValues.TryGetValue(own, out var value) ? value
        : Missing(0, "can not find the conflict config for", topic, own);

    static T Missing<T>(T otherwise, string message, int a, int b = 0)
    {
        if (missing.TryAdd((message, a, b), true)) Console.Error.WriteLine(b == 0 ? $"{message} {a}" : $"{message} {a}-{b}");
        return otherwise;
    }
}

public sealed class EquipConflictTemplateDataSerializer : ConfigSerializer<EquipConflictTemplateData>
{
    protected override byte NewestVersion => 0;

    public override EquipConflictTemplateData FromCsv(CsvLine line)
    {
        line.Read(line.Titles[0], out int tag);
        var values = new Dictionary<int, float>();
        foreach (var title in line.Titles.Skip(1))
        {
            line.Read(title, out Fraction value);
            if (int.TryParse(title, out var other)) values[other] = value;
            else line.Blame(title, $"'{title}' is no tag: each column of this table is headed by the number of one");
        }
        return new(tag, values);
    }

    public override void ToCsv(CsvWriter line, EquipConflictTemplateData row)
    {
        line.Write("TagID", row.TagID);
        foreach (var (tag, value) in row.ConflictValues) line.Write(tag.ToString(), new Fraction(value));
    }

    protected override EquipConflictTemplateData Load(byte version, BinaryReader file)
    {
        var tag = file.ReadInt32();
        var values = new Dictionary<int, float>();
        for (var left = file.ReadInt32(); left > 0; left--) values[file.ReadInt32()] = file.ReadSingle();
        return new(tag, values);
    }

    protected override void Write(BinaryWriter file, EquipConflictTemplateData row)
    {
        file.Write(row.TagID);
        file.Write(row.ConflictValues.Count);
        foreach (var (tag, value) in row.ConflictValues)
        {
            file.Write(tag);
            file.Write(value);
        }
    }
}

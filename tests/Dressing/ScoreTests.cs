using System.Globalization;

namespace Hemline.Tests;

/// The score of outfits, against figures that were worked out on paper.
public sealed class ScoreTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("hemline").FullName;

    public ScoreTests()
    {
        Write<EquipAttributeGradeTemplate>("Grade,Value\nS,20000\nA,10000\nB,30000\nX,12345");
        Write<EquipBaseScoreTemplate>("Type,BaseScore,Conflict\n2,100,5000\n3,100,250000\n4,100,40000\n10,50,2000");
        Write<EquipStartAddScoreTemplate>("EquipStar,StarAddPercent\n1,10000\n3,11000\n5,15000");
        Write<EquipSuitAddScoreTemplate>("SuitItemCount,ScoreAddPercent\n2,11000\n3,12000");
        Write<EquipTagAddScoreTemplate>("TagItemCount,ScoreAddPercent\n1,1000\n2,1500\n15,5000");
        Write<EquipConflictTemplate>("whatever,7,8,9\n7,0,0,5000\n8,0,0,2000");
        TableManager.Instance.Use(new(folder, "en"));
    }

    /// A piece is "id type stars attribute:grade,… tag,… suit"; a skill "attribute*factor" or "tag+fraction".
    [Theory]
    // 2 × 100 × 1 × 1.5 = 300 and 75; 82.5 and 123.75. The dress leads tag 7: × 1.12. (336 + 82.5 + 84 + 123.75) / 1.25 × 1.1.
    [InlineData("1:1 2:0.5", "7:0.2", "1002:0.5", "1001 2 5 1:S,2:A 7,9 300|1002 10 3 1:A,2:B - 300", "", "551.1")]
    // The same with skills: they never enter the total, but having some is worth 10.
    [InlineData("1:1 2:0.5", "7:0.2", "1002:0.5", "1001 2 5 1:S,2:A 7,9 300|1002 10 3 1:A,2:B - 300", "1*1.2 7+0.05", "561.1")]
    [InlineData("1:1", "7:0.2", "", "", "", "0")]
    [InlineData("1:1", "7:0.2", "", "", "5*3", "10")]
    // Without tags in the topic nothing clashes, and one piece makes no suit.
    [InlineData("1:1", "", "", "1001 2 5 1:S 7,9 300", "", "300")]
    // The float nearest to 0.3 counts as 0.3: 1.2345 × 100 × 0.3.
    [InlineData("1:0.3", "", "", "1 2 1 1:X - 0", "", "37.035")]
    // 25 × 0.5 = 12.5 would divide by 13.5, but 10 is the most. Tag 9 isn't asked for.
    [InlineData("1:1", "7:0", "", "1 3 1 1:S 9 0", "", "20")]
    // 4 × 0.5 = 2, so a third: 100 / 3, cut after the last digit that a decimal holds.
    [InlineData("1:1", "7:0", "", "1 4 1 1:A 9 0", "", "33.333333333333333333333333333")]
    // Whoever leads two tags gets both factors: 200 × (1 + 0.1 × 1.2) × (1 + 0.1 × 1.5).
    [InlineData("1:1", "7:0.2 8:0.5", "", "1 2 1 1:S 7,8 0", "", "257.6")]
    // Suits of two, three and three: 8 × 100 × 1.2.
    [InlineData("1:1", "", "", "1 2 1 1:A - 5|2 2 1 1:A - 5|3 2 1 1:A - 6|4 2 1 1:A - 6|5 2 1 1:A - 6|6 2 1 1:A - 7|7 2 1 1:A - 7|8 2 1 1:A - 7", "", "960")]
    // Nothing is known of type 9, of grade Z, or of six stars: 0, 0 and a factor of 1.
    [InlineData("1:1", "", "", "1 9 1 1:S - 0|2 2 1 1:Z - 0|3 2 6 1:S - 0", "", "200")]
    // No table says what three pieces with a tag are worth: nothing more than the pieces.
    [InlineData("1:1", "7:1", "", "1 2 1 1:A 7 0|2 2 1 1:A 7 0|3 2 1 1:A 7 0", "", "300")]
    // A piece without the attribute adds nothing; one that isn't on the list earns no bonus.
    [InlineData("2:1", "", "9:0.5", "1 2 1 1:S - 0|2 2 1 2:S - 0", "", "200")]
    public void An_outfit_scores_what_the_rule_gives_by_hand(string attributes, string tags, string bonus, string equips, string skills, string total) =>
        Assert.Equal(Number(total), Judge(attributes, tags, bonus, equips, skills).GetTotalScore());

    [Fact]
    public void Skills_add_to_their_attribute_and_only_the_first_of_two_counts()
    {
        var score = Judge("1:1 2:0.5", "7:0.2", "1002:0.5", "1001 2 5 1:S,2:A 7,9 300|1002 10 3 1:A,2:B - 300", "1*1.2 7+0.05 1*9");

        // 360 × 1.18 + 99 = 523.8, and 88.5 + 123.75; both / 1.25.
        Assert.Equal((334.8m, 84.24m), (score.GetAttributeScore(1, enableSkill: false), score.GetSkillAdd(1)));
        Assert.Equal((166.2m, 3.6m), (score.GetAttributeScore(2, enableSkill: false), score.GetSkillAdd(2)));
        Assert.Equal((1.25m, 1.1m, 50.1m), (score.Conflict, score.SuitAdd, score.GetSuitAddScore()));
    }

    [Fact]
    public void Of_sixteen_pieces_with_a_tag_the_worst_earns_nothing_for_it()
    {
        var equips = string.Join('|', Enumerable.Range(1, 16).Select(id => $"{id} 2 1 1:{(id == 4 ? "A" : "S")} 7 0"));
        // 15 × 200 × (1 + 0.5) and 100.
        Assert.Equal(4600, Judge("1:1", "7:0", "", equips, "").GetTotalScore());
    }

    [Fact]
    public void A_skill_can_lift_a_piece_among_the_best_and_push_another_out()
    {
        var equips = string.Join('|', Enumerable.Range(1, 15).Select(id => $"{id} 2 1 1:S 7 0")) + "|16 2 1 2:A 7 0";
        var score = Judge("1:1 2:1", "7:0", "", equips, "2*3");

        // 15 × 200 × 1.5 and 100. With the skill the last one has 300, and the fifteenth of the others earns nothing for its tag.
        Assert.Equal((4500, 100), (score.GetAttributeScore(1, enableSkill: false), score.GetAttributeScore(2, enableSkill: false)));
        Assert.Equal((14 * 300 + 200 - 4500, 450 - 100), (score.GetSkillAdd(1), score.GetSkillAdd(2)));
    }

    static ScoreCalculator Judge(string attributes, string tags, string bonus, string equips, string skills) =>
        new(Pairs(attributes), Pairs(tags), bonus == "" ? null : Pairs(bonus), equips.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(Piece),
            skills == "" ? null : [.. skills.Split(' ').Select(Skill.Parse)]);

    static KeyValuePair<int, float>[] Pairs(string text) =>
        [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(pair => pair.Split(':')).Select(pair => KeyValuePair.Create(int.Parse(pair[0]), (float)Number(pair[1])))];

    static IEquip Piece(string text)
    {
        var parts = text.Split(' ');
        var line = new CsvFile("", $"TemplateID;EquipType;Quality;DressAttribute;Tags;SuitID\n{parts[0]};{parts[1]};{parts[2]};\"{parts[3].Replace(',', ';').Replace(':', ',')}\";\"{parts[4].Trim('-').Replace(',', ';')}\";{parts[5]}");
        return new EquipItemTemplateDataSerializer().FromCsv(line.Lines().Single());
    }

    static decimal Number(string text) => decimal.Parse(text, CultureInfo.InvariantCulture);

    void Write<T>(string csv) where T : ITable, new()
    {
        var table = new T();
        table.ReadCsv(new("", csv));
        var file = new ContentStore(folder, "en").TableFile(table.GetFileName()[0]);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, table.ToBinary());
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    sealed record Skill(int AttributeAdd, int TagAdd, float AddCount) : ISkillBonus
    {
        public static Skill Parse(string text) => text.Split('*') is [var attribute, var factor]
            ? new(int.Parse(attribute), 0, (float)Number(factor))
            : new(0, int.Parse(text.Split('+')[0]), (float)Number(text.Split('+')[1]));
    }
}

using System.Diagnostics;

namespace Hemline.Bench;

/// What dressing costs.
static class Outfits
{
    const int Pieces = 20, Rounds = 100_000;

    public static int Measure()
    {
        TableManager.Instance.Use(new(GameStart.Delivery, "en"));
        Console.WriteLine($"score of {Pieces} pieces: {Microseconds(skills: null):F1} µs, with skills {Microseconds([new(5, 0, 1.1f), new(0, 17, 0.02f)]):F1} µs");
        return 0;
    }

    /// A new calculator each time, as a dressing room needs it, and what its preview shows.
    static double Microseconds(Skill[]? skills)
    {
        EquipItemTemplateData[] worn = [.. EquipItemTemplate.All.Where(row => row.Tags.Length > 0).DistinctBy(row => row.EquipType).Take(Pieces)];
        KeyValuePair<int, float>[] attributes = [new(5, 1.2f), new(1, 1), new(10, 0.8f)], tags = [new(17, 0.5f), new(16, 0.3f)];
        var clock = new Stopwatch();
        for (var round = -Rounds / 10; round < Rounds; round++)
        {
            if (round == 0) clock.Start();
            var score = new ScoreCalculator(attributes, tags, bonusEquips: null, worn, skills);
            score.GetTotalScore();
            foreach (var (attribute, _) in attributes) score.GetSkillAdd(attribute);
        }
        return clock.Elapsed.TotalMicroseconds / Rounds;
    }

    sealed record Skill(int AttributeAdd, int TagAdd, float AddCount) : ISkillBonus;
}

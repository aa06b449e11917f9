/*
 * Times two costs of dressing: computing a score, and getting a changed figure to be shown.
 * Measure loads the tables first, as both parts pick their clothes from them, then prints the
 * averages from Microseconds and hands over to Change. Change dresses one figure after another
 * through Time, which drives the game's frames itself and notes the work of each in the shared
 * list work. Nothing is judged; the exit code is 0.
 */
using System.Diagnostics;

namespace Hemline.Bench;

/// What dressing costs.
static class Outfits
{
    const int Pieces = 20, Rounds = 100_000;

    /// What the game's own thread did, in milliseconds.
    static readonly List<double> work = [];

    public static int Measure()
    {
        TableManager.Instance.Use(new(GameStart.Delivery, "en"));
        Console.WriteLine($"score of {Pieces} pieces: {Microseconds(skills: null):F1} µs, with skills {Microseconds([new(5, 0, 1.1f), new(0, 17, 0.02f)]):F1} µs");
        Change();
        return 0;
    }

    /// From the tap to the moment in which she is seen in it.
    static void Change()
    {
        const int Changes = 30, Tried = 40;
        Loop.Start(stepped: false);
        Pictures.Use(new(GameStart.Delivery, "en"));
        var (whole, one, sizes, luck) = (new List<double>(), new List<double>(), new List<long>(), new Random(7));
        EquipItemTemplateData[] all = [.. EquipItemTemplate.All.Where(row => !row.IsDefaultEquip && row.RoleSpecific == 0)];
        for (var change = 0; change < Changes; change++)
        {
            // The fixed seed gives the same order in each run over the same tables. The first 40
            // pieces are worn and all[40] is the one added afterwards, so at least 41 rows are
            // needed.
            luck.Shuffle(all);
            CharacterModel heroine = null!;
            whole.Add(Time(() => (heroine = new(CharacterManager.CreateCharacter(change % 4 + 1), all.Take(Tried).Select(row => new EquipItem(row)))).Shown));
            one.Add(Time(() => heroine.EquipReplaceMany([], [new(all[Tried])])));
            sizes.Add(FigurePictures.Get(heroine.Layers, heroine.Face).Result.Bytes);
            heroine.End();
        }
        Console.WriteLine($"a whole outfit: {Describe(whole)}; one piece more: {Describe(one)}");
        Console.WriteLine($"the game's own work in a frame meanwhile: {Describe(work)}");
        Console.WriteLine($"a dressed figure: {sizes.Average() / 1e6:F1} MB, largest {sizes.Max() / 1e6:F1} MB; the process {Environment.WorkingSet / 1e6:F0} MB");
    }

    static double Time(Func<Task> change)
    {
        var clock = Stopwatch.StartNew();
        var seen = change();
        // The call itself makes the first entry, then each frame adds one; the pauses of Sleep are
        // in the returned time but not in work.
        work.Add(clock.Elapsed.TotalMilliseconds);
        while (!seen.IsCompleted)
        {
            var start = clock.Elapsed;
            Loop.Frame();
            work.Add((clock.Elapsed - start).TotalMilliseconds);
            Thread.Sleep(1);
        }
        return clock.Elapsed.TotalMilliseconds;
    }

    /// <summary>
    /// For 30 times the median is the element at index 15, the higher of the two middle ones.
    /// </summary>
    static string Describe(List<double> times) => $"median {times.Order().ElementAt(times.Count / 2):F1} ms, longest {times.Max():F1} ms";

    /// A new calculator each time, as a dressing room needs it, and what its preview shows.
    static double Microseconds(Skill[]? skills)
    {
        EquipItemTemplateData[] worn = [.. EquipItemTemplate.All.Where(row => row.Tags.Length > 0).DistinctBy(row => row.EquipType).Take(Pieces)];
        KeyValuePair<int, float>[] attributes = [new(5, 1.2f), new(1, 1), new(10, 0.8f)], tags = [new(17, 0.5f), new(16, 0.3f)];
        var clock = new Stopwatch();
        // Rounds -10,000 to -1 run untimed as a warm-up. The clock starts at 0, so dividing by
        // Rounds covers just the 100,000 that were measured.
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

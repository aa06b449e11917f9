using System.Numerics;

namespace Hemline.ContentBuilding;

/// Turns the contests, as writers describe them, into stages on the map, their rivals and what they pay.
sealed class CampaignReader(ContentFolder content, Texts texts, EquipItemTemplate clothes)
{
    const string Folder = "content/words/campaign/";
    const int Season = 1, ChapterSize = 10_000, FirstChapter = 1_010_000, SectionSize = 100, HardStages = 1_000_000;
    const float TagWeight = 0.5f;

    /// Pieces of the writers' own answers count half as much again: whoever thinks as they do is ahead, and who has other ideas isn't lost.
    const float AnswerBonus = 0.5f;
    const int Whole = 10_000, OftenFound = 3_000, RarelyFound = 1_500;

    /// The road between two stages is marked by so many stitches.
    const int Stitches = 4;

    Dictionary<string, int> affixes = [];
    readonly Dictionary<string, int> figures = new() { ["odette"] = 1, ["marisol"] = 2, ["linnea"] = 3, ["imani"] = 4 };

    public StageTemplate Stages { get; } = new();
    public MonsterTemplate Rivals { get; } = new();

    public void Read()
    {
        affixes = AffixTemplate.All.ToDictionary(affix => affix.NameIndex[(affix.NameIndex.IndexOf('.') + 1)..], affix => affix.Id);
        var people = content.ReadIfThere(Folder + "rivals.csv", new RivalTemplateDataSerializer());
        foreach (var (person, line) in people) AddLines(person, line);

        var contests = content.ReadIfThere(Folder + "stages.csv", new ContestTemplateDataSerializer());
        var roads = content.ReadIfThere(Folder + "road.csv", new RoadTemplateDataSerializer()).ToLookup(read => read.Row.chapter, read => new Vector2(read.Row.x, read.Row.y));
        foreach (var map in contests.GroupBy(read => (read.Row.chapter, read.Row.difficulty)))
        {
            Read<ContestData>[] stops = [.. map.OrderBy(read => read.Row.id)];
            Vector2[] road = [.. roads[map.Key.chapter]];
            if (road.Length < 2)
            {
                stops[0].Line.Blame("chapter", $"content/words/campaign/road.csv has no places for chapter {map.Key.chapter}");
                continue;
            }
            // The last stretch of the road leads on to the next chapter.
            var length = (road.Length - 2f) / Math.Max(1, stops.Length - 1);
            foreach (var (index, (contest, line)) in stops.Index())
            {
                var rival = people.FirstOrDefault(read => read.Row.rival == contest.rival && read.Row.heroine == "")?.Row;
                if (rival == null)
                {
                    line.Blame("rival", Suggestion.Missing("rival", contest.rival, people.Select(read => read.Row.rival)));
                    continue;
                }
                Rivals.Add(new(contest.id, $"rival.{contest.rival}", Level: 1, SkillLevel: 0, figures[rival.figure], Numbers(contest.rival_outfit),
                    Skills: [], new(contest.rival_strength)));
                Vector2[] way = index == 0 ? [] : [.. Enumerable.Range(1, Stitches).Select(stitch => At(road, length * (index - 1 + stitch / (Stitches + 1f))))];
                Stages.Add(Stage(contest, line, At(road, length * index), way, stops, index));
            }
        }
    }

    void AddLines(RivalData person, CsvLine line)
    {
        var key = $"rival.{person.rival}" + (person.heroine == "" ? "" : $".{person.heroine}");
        foreach (var (what, english, japanese) in new[]
        {
            ("", person.name_en, person.name_ja), (".wearer", person.worn_by_en, person.worn_by_ja), (".intro", person.intro_en, person.intro_ja),
            (".win", person.win_en, person.win_ja), (".lose", person.lose_en, person.lose_ja),
        })
            if (english != "") texts.Add(key + what, english, japanese, line);
    }

    StageData Stage(ContestData contest, CsvLine line, Vector2 place, Vector2[] way, Read<ContestData>[] stops, int index)
    {
        var key = $"stage.{contest.id}";
        texts.Add($"{key}.name", contest.name_en, contest.name_ja, line);
        texts.Add($"{key}.topic", contest.topic_en, contest.topic_ja, line);
        texts.Add($"{key}.hint", contest.hint_en, contest.hint_ja, line);

        var isHard = contest.difficulty == "hard";
        int[][] ways = [.. contest.ways.Split('|').Select(Numbers)];
        // What one wins here helps in the contest after it.
        var next = index + 1 < stops.Length ? Numbers(stops[index + 1].Row.ways.Split('|')[^1]) : ways[^1];
        TemplateIDCountRate gold = new(ItemID.Gold, isHard ? 300 : 120, Whole), more = gold with { Count = gold.Count * 3 / 2 };
        TemplateIDCountRate[] found = [.. next.Take(2).Select(item => new TemplateIDCountRate(item, 1, OftenFound))];
        TemplateIDCountRate[] rare = [.. next.Skip(2).Take(2).Select(item => new TemplateIDCountRate(item, 1, RarelyFound))];

        var stage = new StageData(
            contest.id, Season, FirstChapter + (contest.chapter - 1) * ChapterSize, contest.id / SectionSize, $"{key}.name", $"{key}.topic",
            contest.story_before, contest.story_after, contest.id, StageType.Fight, isHard ? StageDifficulty.Hard : StageDifficulty.Normal,
            Weights(contest.attributes, line), [.. Names(contest.tags).Select(tag => KeyValuePair.Create(Affix(tag, "tags", line), new Fraction(TagWeight)))],
            StageScore: [], BonusEquips: [.. ways.SelectMany(way => way).Distinct().Select(item => KeyValuePair.Create(item, new Fraction(AnswerBonus)))],
            ClearTips: $"{key}.hint", CharacterId: 0, Power: isHard ? 12 : 6, Limit: isHard ? 3 : -1,
            MaxResetCount: isHard ? 2 : 0, ResetCost: isHard ? [KeyValuePair.Create(1, 20), KeyValuePair.Create(2, 40)] : [], F_Reward: [], A_Reward: [gold, found[0]], S_Reward: [gold, .. found],
            SS_Reward: [more, .. found, .. rare], A_RecommendEquips: ways[0], $"{key}.hint", SS_RecommendEquips: ways[^1], $"{key}.hint",
            Unlocks(contest, isHard, stops, index), place, StageNum: index + 1, PlayerExp: isHard ? 20 : 10, RoleExp: isHard ? 20 : 10, $"{key}.name", way,
            $"scenes/{contest.place}", $"sound/music/{contest.music}", First_Reward: [.. next.Select(item => new TemplateIDCount(item, 1)), new(ItemID.FreeRuby, 10)],
            TitleName: "", TitleNameIndex: "", StageInfoNpcID: 0, StageDesc: "");
        return stage with { StageScore = Grades(stage, contest, ways, line) };
    }

    /// Each contest opens the next. A hard one also waits for the easy one that it appeals against.
    static int[] Unlocks(ContestData contest, bool isHard, Read<ContestData>[] stops, int index)
    {
        if (index > 0) return [stops[index - 1].Row.id];
        if (isHard) return [FirstChapter + (contest.chapter - 1) * ChapterSize + SectionSize * 2 + 6];
        return contest.chapter == 1 ? [] : [FirstChapter + (contest.chapter - 2) * ChapterSize + SectionSize * 2 + 6];
    }

    /// The writers' own answers say what is good: to beat the rival is an A, to come near the weakest of them an SS.
    KeyValuePair<StagePingjia, int>[] Grades(StageData stage, ContestData contest, int[][] ways, CsvLine line)
    {
        decimal Points(int[] outfit) => stage.Judge([.. outfit.Select(clothes.Find).OfType<EquipItemTemplateData>()]).GetTotalScore();
        var rival = Points(Numbers(contest.rival_outfit)) * (decimal)contest.rival_strength;
        if (rival <= 0) line.Blame("rival_outfit", "it earns nothing here, so everybody wins");
        var answer = ways.Min(Points);
        if (answer <= rival) line.Blame("ways", $"one of these outfits loses: it has {answer:F0} points, the rival {rival:F0}");

        var room = Math.Max(answer - rival, rival / 4);
        return [new(StagePingjia.A, (int)rival), new(StagePingjia.S, (int)(rival + room * 0.45m)), new(StagePingjia.SS, (int)(rival + room * 0.9m))];
    }

    KeyValuePair<int, Fraction>[] Weights(string cell, CsvLine line) =>
        [.. Names(cell).Select(part => part.Split(':')).Select(part => KeyValuePair.Create(Affix(part[0], "attributes", line), new Fraction(Cells.Of<float>().Parse(part[1]))))];

    int Affix(string name, string column, CsvLine line)
    {
        if (affixes.TryGetValue(name, out var id)) return id;
        line.Blame(column, Suggestion.Missing("attribute or tag", name, affixes.Keys));
        return 0;
    }

    static string[] Names(string cell) => cell.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    static int[] Numbers(string cell) => [.. Names(cell).Select(int.Parse)];

    /// A place on the road, so many stops from its foot. Between the stops it runs in a soft curve.
    static Vector2 At(Vector2[] road, float stops)
    {
        var from = Math.Clamp((int)stops, 0, road.Length - 2);
        var t = stops - from;
        Vector2 Stop(int index) => road[Math.Clamp(index, 0, road.Length - 1)];
        var (a, b, c, d) = (Stop(from - 1), Stop(from), Stop(from + 1), Stop(from + 2));
        var place = (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t) / 2;
        return new(MathF.Round(place.X), MathF.Round(place.Y));
    }
}

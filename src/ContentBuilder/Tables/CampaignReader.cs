using System.Numerics;
using System.Text.RegularExpressions;

namespace Hemline.ContentBuilding;

/// Turns the contests, as writers describe them, into stages on the map, their rivals and what they pay.
sealed partial class CampaignReader(ContentFolder content, Texts texts, EquipItemTemplate clothes)
{
    const string Folder = "content/words/campaign/", Events = "content/words/feasts/contests.csv";
    const int Season = 1, ChapterSize = 10_000, FirstChapter = 1_010_000, SectionSize = 100, HardStages = 1_000_000;
    const float TagWeight = 0.5f;

    /// Pieces of the writers' own answers count half as much again: whoever thinks as they do is ahead, and who has other ideas isn't lost.
    const float AnswerBonus = 0.5f;

    /// What the guide takes her to buy for a contest counts there as much as a dress: whoever has it wins, and without it that is hard.
    const float BoughtBonus = 10;
    const int Whole = 10_000, HalfTheTime = 5_000, OftenFound = 3_000, RarelyFound = 1_500;

    /// What an event asks of whoever wants to take part in its contests, and how the first of them is numbered.
    const int BeforeEvents = 1_010_110, EventSize = 1_000, LastOfEvent = 8;

    /// The road between two stages is marked by so many stitches.
    const int Stitches = 4;

    /// At least so many pieces come with a first win, for sure.
    const int Prizes = 2;

    /// A suit that lacks no more than this is finished before another one begins.
    const int NearlyWhole = 2;

    /// So far an idea has to come before she adds anything.
    const decimal HalfWay = 0.5m;

    Read<ContestData>[] contests = [];
    Dictionary<string, int> affixes = [];
    ILookup<int, TemplateIDCount> beginnings = Array.Empty<TemplateIDCount>().ToLookup(_ => 0);

    /// What others hold out to her for weeks, or for money, and who does. No contest gives it away before.
    Dictionary<int, string> promised = [];

    /// What everybody has who has come so far: her first wardrobe, and the prizes since.
    HashSet<int> hers = [];

    readonly Dictionary<string, int> figures = new() { ["odette"] = 1, ["marisol"] = 2, ["linnea"] = 3, ["imani"] = 4, ["septima-holt"] = 5 };

    /// Of everybody whom the town knows, by the name that their texts have.
    Dictionary<string, string> Portraits => field ??= NPCTemplate.All.Select(person => (person.NameIndex, Picture: person.HalfIcon))
        .Concat(CharacterTemplate.All.Select(heroine => (heroine.NameIndex, Picture: heroine.HalfIconIndex)))
        .Select(one => (Name: one.NameIndex[(one.NameIndex.IndexOf('.') + 1)..].ToLowerInvariant(), one.Picture)).DistinctBy(one => one.Name)
        .ToDictionary(one => one.Name, one => one.Picture);

    public StageTemplate Stages { get; } = new();
    public MonsterTemplate Rivals { get; } = new();
    public SureWardrobe Sure { get; private set; } = null!;

    /// What events ask by turns, by the number of the contest that is in the table.
    readonly Dictionary<int, List<StageData>> turns = [];

    /// What it is when its event comes round for that time. The turns go there and back again, so that what is asked in the heat always is.
    public StageData InTurn(StageData contest, int turn)
    {
        if (!turns.TryGetValue(contest.StageID, out var all)) return contest;
        var last = all.Count - 1;
        return all[last - Math.Abs(last - turn % Math.Max(1, 2 * last))];
    }

    public void Read()
    {
        affixes = AffixTemplate.All.ToDictionary(affix => affix.NameIndex[(affix.NameIndex.IndexOf('.') + 1)..], affix => affix.Id);
        var people = content.ReadIfThere(Folder + "rivals.csv", new RivalTemplateDataSerializer());
        foreach (var (person, line) in people)
        {
            AddLines(person, line);
            if (person.heroine == "" && !Portraits.ContainsKey(person.person))
                line.Blame("person", Suggestion.Missing("person", person.person, Portraits.Keys));
        }

        promised = Promises().DistinctBy(promise => promise.Piece).ToDictionary(promise => promise.Piece, promise => promise.By);
        contests = content.ReadIfThere(Folder + "stages.csv", new ContestTemplateDataSerializer());
        // What would make her finer at breakfast the draper has, and the one loud thing to which the guide takes her.
        int[] luggage = [.. NewcomerTemplate.All.Where(luggage => luggage.IsHers).Select(luggage => luggage.Item), .. contests.SelectMany(read => Bought(read.Row))];
        Sure = new(clothes, Stages, luggage);
        hers = [.. luggage];
        if (contests is [var first, ..]) hers.UnionWith(Ways(first.Row)[0]);
        beginnings = content.ReadIfThere(Folder + "beginnings.csv", new BeginningTemplateDataSerializer()).Where(read => IsThere(read.Line, "item"))
            .ToLookup(read => read.Row.contest, read => new TemplateIDCount(read.Row.item, read.Row.num));
        var roads = content.ReadIfThere(Folder + "road.csv", new RoadTemplateDataSerializer()).ToLookup(read => read.Row.chapter, read => new Vector2(read.Row.x, read.Row.y));
        HashSet<string> beaten = [];
        Read<EventContestData>[] events = [.. content.ReadIfThere(Events, new EventContestTemplateDataSerializer()).Where(HasActivity)];
        var partings = content.ReadIfThere(Folder + "partings.csv", new PartingTemplateDataSerializer());
        foreach (var (parting, line) in partings) texts.Add($"stage.{parting.contest}.lose", parting.en, parting.ja, line);
        foreach (var map in contests.Concat(events.Select(read => new Read<ContestData>(OfEvent(read.Row), read.Line))).GroupBy(read => (read.Row.chapter, read.Row.difficulty, Turn: TurnOf(read.Row))))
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
                foreach (var title in new[] { "rival_outfit", "ways", "finest" }) IsThere(line, title);
                var rival = people.FirstOrDefault(read => read.Row.rival == contest.rival && read.Row.heroine == "")?.Row;
                if (rival == null)
                {
                    line.Blame("rival", Suggestion.Missing("rival", contest.rival, people.Select(read => read.Row.rival)));
                    continue;
                }
                if (!beaten.Add(contest.rival) && !partings.Any(read => read.Row.contest == contest.id))
                    line.Blame("rival", $"{rival.name_en} has lost before, and would say the same again. content/words/campaign/partings.csv needs last words for {contest.id}");
                Vector2[] way = index == 0 ? [] : [.. Enumerable.Range(1, Stitches).Select(stitch => At(road, length * (index - 1 + stitch / (Stitches + 1f))))];
                var stage = Stage(contest, line, At(road, length * index), way, index, IsEvent(contest) ? [BeforeEvents] : Unlocks(contest, stops, index));
                Rivals.Add(new(contest.id, $"rival.{contest.rival}", Level: 1, SkillLevel: 0, figures[rival.figure], Numbers(contest.rival_outfit),
                    Skills: [], new((float)RivalScale(stage, contest)), Portraits.GetValueOrDefault(rival.person, "")));
                var following = contests.SkipWhile(read => read.Row != contest).Skip(1).Select(read => read.Row).FirstOrDefault();
                if (!IsEvent(contest)) Stages.Add(OfCampaign(stage, contest, line, index, following ?? contest));
                else AddInTurn(OfEvent(stage, index));
            }
        }
    }

    static bool HasActivity(Read<EventContestData> read)
    {
        if (ActivityMainTemplate.GetData(read.Row.chapter) != null) return true;
        read.Line.Blame("chapter", Suggestion.Missing("activity", $"{read.Row.chapter}", ActivityMainTemplate.All.Select(activity => $"{activity.ID}")));
        return false;
    }

    /// Whatever is no item is named here, and left out by all who read these cells.
    bool IsThere(CsvLine line, string title)
    {
        string[] missing = [.. Names(line[title]).Where(name => name != "|" && !(int.TryParse(name, out var item) && IsItem(item)))];
        foreach (var name in missing) line.Blame(title, Suggestion.Missing("item", name, clothes.Keys));
        return missing.Length == 0;
    }

    static bool IsItem(int item) => EquipItemTemplate.GetData(item) != null || ItemTemplate.GetData(item) != null;

    void AddLines(RivalData person, CsvLine line)
    {
        var key = $"rival.{person.rival}" + (person.heroine == "" ? "" : $".{person.heroine}");
        foreach (var (what, english, japanese) in new[]
        {
            ("", person.name_en, person.name_ja), (".wearer", person.worn_by_en, person.worn_by_ja), (".intro", person.intro_en, person.intro_ja),
            (".lose", person.lose_en, person.lose_ja),
        })
            if (english != "") texts.Add(key + what, english, japanese, line);

        // People lose more than once, so she has several ways to say that she has won.
        string[] won = Parts(person.win_en), inJapanese = Parts(person.win_ja);
        if (won.Length != inJapanese.Length) line.Blame("win_ja", $"{won.Length} lines in English, {inJapanese.Length} in Japanese");
        foreach (var (index, (english, japanese)) in won.Zip(inJapanese).Index()) texts.Add($"{key}.win.{index + 1}", english, japanese, line);

        static string[] Parts(string cell) => cell.Split('|', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
    }

    /// What is asked, and how it is judged. What it costs and pays depends on whose contest it is.
    StageData Stage(ContestData contest, CsvLine line, Vector2 place, Vector2[] way, int index, int[] before)
    {
        var key = $"stage.{contest.id}";
        texts.Add($"{key}.name", contest.name_en, contest.name_ja, line);
        texts.Add($"{key}.topic", contest.topic_en, contest.topic_ja, line);
        texts.Add($"{key}.hint", contest.hint_en, contest.hint_ja, line);

        int[][] ways = Ways(contest);
        var finest = Numbers(contest.finest);
        int[] bought = [.. Bought(contest)];
        var stage = new StageData(
            contest.id, Season, IsEvent(contest) ? contest.chapter : FirstChapter + (contest.chapter - 1) * ChapterSize, contest.id / SectionSize, $"{key}.name", $"{key}.topic",
            contest.story_before, contest.story_after, contest.id, StageType.Fight, contest.difficulty == "hard" ? StageDifficulty.Hard : StageDifficulty.Normal,
            Weights(contest.attributes, line), [.. Names(contest.tags).Select(tag => KeyValuePair.Create(Affix(tag, "tags", line), new Fraction(TagWeight)))],
            StageScore: [], BonusEquips: [.. ways.SelectMany(way => way).Concat(finest).Distinct().Select(item => KeyValuePair.Create(item, new Fraction(bought.Contains(item) ? BoughtBonus : AnswerBonus)))],
            ClearTips: $"{key}.hint", CharacterId: 0, Power: 0, Limit: -1, MaxResetCount: 0, ResetCost: [], F_Reward: [], A_Reward: [], S_Reward: [], SS_Reward: [],
            A_RecommendEquips: ways[0], $"{key}.hint", SS_RecommendEquips: finest, $"{key}.hint", UnlockCondition: before, place, StageNum: index + 1, PlayerExp: 0, RoleExp: 0,
            $"{key}.name", way, $"scenes/{contest.place}", $"sound/music/{contest.music}", First_Reward: [], TitleName: "", TitleNameIndex: "", StageInfoNpcID: 0, StageDesc: "");
        stage = stage with { A_RecommendEquips = Enough(stage, contest) };
        return stage with { Atrributes = ClosestLast(stage, contest), StageScore = Grades(stage, contest, ways, line) };
    }

    StageData OfCampaign(StageData stage, ContestData contest, CsvLine line, int index, ContestData next)
    {
        var isHard = contest.difficulty == "hard";
        var finest = Numbers(contest.finest);
        foreach (var piece in Ways(next)[0].Where(promised.ContainsKey))
            line.Blame("finest", $"the next contest, {next.id}, is won in {piece}, so this one would have to pay it; but {promised[piece]} promises that. Take something else there");
        var prizes = PrizesFor(next);
        if (prizes.Length == 0) line.Blame("finest", $"everybody has all that contest {next.id} names, so a first win here brings nothing new");
        hers.UnionWith(prizes);
        foreach (var find in beginnings[contest.id].Select(beginning => beginning.TemplateID).Except(hers))
            if (ExChangeItemsTemplate.All.Any(ware => ware.ShopID == ExChangeShopInfo.Draper && ware.TemplateID == find))
                line.Blame("story_after", $"{find} is found here, and the draper sells it to whoever comes before: take it out of content/tables/exchangeshop_{ExChangeShopInfo.Draper}.csv", isWarning: true);

        TemplateIDCountRate gold = new(ItemID.Gold, isHard ? 60 : 30, Whole), more = gold with { Count = gold.Count * 3 / 2 };
        // What one finds here helps in the contest after it, and whoever comes back finds what an SS takes.
        TemplateIDCountRate[] found = [.. Ways(next)[0].Concat(Numbers(next.finest)).Except(hers).Except(promised.Keys).Take(2).Select(item => new TemplateIDCountRate(item, 1, OftenFound))];
        TemplateIDCountRate[] rare =
            [.. finest.Except(hers).Except(promised.Keys).Except(found.Select(find => find.TemplateID)).Take(3).Select(item => new TemplateIDCountRate(item, 1, RarelyFound))];

        // Something to sew with lies about after each, another thing at the next.
        ItemTemplateData[] scraps = [.. ItemTemplate.GetDatas(ItemType.Material).Where(item => item.ExtParam1 == contest.difficulty)];
        TemplateIDCountRate[] scrap = scraps.Length == 0 ? [] : [new(scraps[index % scraps.Length].TemplateID, 1, HalfTheTime)];
        // Patterns and pictures for the album say themselves where they are won.
        var ownPrizes = ItemTemplate.All.Where(item => item.Type is ItemType.Blueprint or ItemType.AlbumCGShow && item.ExtParam1 == $"{contest.id}").Select(item => new TemplateIDCount(item.TemplateID, 1));

        return stage with
        {
            Power = isHard ? 12 : 6,
            Limit = isHard ? 3 : -1,
            MaxResetCount = isHard ? 2 : 0,
            ResetCost = isHard ? [KeyValuePair.Create(1, 20), KeyValuePair.Create(2, 40)] : [],
            A_Reward = [gold, .. found, .. scrap],
            S_Reward = [gold, .. found, .. rare.SkipLast(1), .. scrap],
            SS_Reward = [more, .. found, .. rare, .. scrap],
            PlayerExp = isHard ? 20 : 10,
            RoleExp = isHard ? 20 : 10,
            First_Reward = [.. prizes.Select(item => new TemplateIDCount(item, 1)), .. ownPrizes, .. beginnings[contest.id], new(ItemID.FreeRuby, 10)],
        };
    }

    static IEnumerable<(int Piece, string By)> Promises() =>
    [
        .. SignInTemplate.All.SelectMany(page => PiecesOf(page.SuitId).Select(piece => (piece, "the daily gift"))),
        .. ActivityMainTemplate.All.Where(activity => activity.Type == ActivityType.FirstBuy).SelectMany(activity => PiecesOf(activity.SuitID)).Select(piece => (piece, "the first purchase")),
        .. BattlePassRewardTemplate.All.SelectMany(level => new[] { level.FreeReward, level.PrimaryReward, level.AdvancedReward }).OfType<TemplateIDCount>().Select(prize => (prize.TemplateID, "the ribbon")),
        .. ActivityBirthdayPartyTemplate.All.SelectMany(party => party.DailyRewards).SelectMany(day => day).Select(gift => (gift.TemplateID, "the line’s birthday")),
    ];

    /// No contest pays what the guide takes her to buy: from the advice of a contest it points at a piece that she lacks.
    static IEnumerable<int> Bought(ContestData contest) =>
        from start in GuideStartTemplate.All
        where start.UIParm == $"stageID|{contest.id}"
        from step in StepsFrom(start.GuideID)
        let pointed = InAdvice().Match(step.GuideUIName)
        where pointed.Success
        select Ways(contest)[0].ElementAtOrDefault(int.Parse(pointed.Groups[1].Value));

    static IEnumerable<GuideData> StepsFrom(int first)
    {
        HashSet<int> seen = [];
        for (var step = GuideTemplate.GetData(first); step != null && seen.Add(step.GuideID); step = GuideTemplate.GetData(step.NextID)) yield return step;
    }

    [GeneratedRegex(@"^UI_StageTips/AEquipList\[(\d+)\]$")]
    private static partial Regex InAdvice();

    static int[] PiecesOf(int suit) => SuitTemplate.GetData(suit)?.EquipTemplateIDs ?? [];

    static bool IsEvent(ContestData contest) => contest.chapter >= EventSize;

    /// After its last contest come those of the next time.
    static int TurnOf(ContestData contest) => IsEvent(contest) ? (contest.id % EventSize - 1) / LastOfEvent : 0;

    /// An event tells its two stories at its first and its last contest. The road into it begins where its activity says.
    static ContestData OfEvent(EventContestData contest) => new(
        contest.chapter * EventSize + contest.number, contest.chapter, "normal", contest.title_en, contest.title_ja, contest.topic_en, contest.topic_ja, contest.attributes,
        $"{contest.tags} {contest.colour}", clash: "", contest.place, "contest", heroine: "", contest.rival, contest.rival_outfit, rival_share: 0,
        contest.number % LastOfEvent == 1 ? ActivityOf(contest.chapter).FirstStory : 0, contest.number % LastOfEvent == 0 ? ActivityOf(contest.chapter).SecondStory : 0,
        $"First idea: {InASentence(contest.first_en)}. Better: {InASentence(contest.right_en)}.", $"まず浮かぶのは「{contest.first_ja}」。正解は「{contest.right_ja}」。", contest.ways, contest.finest);

    static string InASentence(string words) => char.ToLowerInvariant(words[0]) + words[1..];
    static ActivityMainData ActivityOf(int chapter) => ActivityMainTemplate.Row(chapter);

    void AddInTurn(StageData contest)
    {
        if (!turns.TryGetValue(contest.StageID, out var all))
        {
            turns[contest.StageID] = all = [];
            Stages.Add(contest);
        }
        all.Add(contest);
    }

    /// The first one is open all day, so that nobody stands before a closed door. The others pay better, and get tired.
    static StageData OfEvent(StageData stage, int index)
    {
        var before = stage.ChapterID * EventSize + index;
        var coin = ActivityOf(stage.ChapterID).CollectTemplateID;
        TemplateIDCountRate[] Paid(int count, int gold) => [new(coin, count, Whole), new(ItemID.Gold, gold, Whole)];
        return stage with
        {
            StageID = before + 1,
            StageType = StageType.Activity,
            Power = 8,
            Limit = index == 0 ? -1 : 3,
            MaxResetCount = index == 0 ? 0 : 2,
            ResetCost = index == 0 ? [] : [KeyValuePair.Create(1, 20), KeyValuePair.Create(2, 40)],
            A_Reward = Paid(3 + index / 2, 30),
            S_Reward = Paid(5 + index / 2, 30),
            SS_Reward = Paid(7 + index, 45),
            UnlockCondition = [index == 0 ? BeforeEvents : before],
            PlayerExp = 12,
            RoleExp = 12,
            First_Reward = [new(ItemID.FreeRuby, 10)],
        };
    }

    /// All that the first answer to the next contest still needs: who comes with a dozen pieces must be able to win it.
    /// Then the rest of a suit that she has nearly whole.
    int[] PrizesFor(ContestData next)
    {
        int[] needed = [.. Ways(next)[0].Except(hers)];
        var begun = clothes.Rows.Where(piece => piece.SuitID > 0 && !piece.IsColourway).GroupBy(piece => piece.SuitID, piece => piece.TemplateID)
            .Where(suit => suit.Any(hers.Contains)).Select(suit => suit.Except(hers).ToArray())
            .Where(missing => missing.Length is > 0 and <= NearlyWhole).OrderBy(missing => missing.Length).SelectMany(missing => missing);
        return [.. needed.Concat(begun.Concat(Numbers(next.finest)).Except(promised.Keys)).Except(hers).Take(Math.Max(Prizes, needed.Length))];
    }

    /// Rounds follow the order of the attributes. The one in which both are nearly as good decides.
    KeyValuePair<int, Fraction>[] ClosestLast(StageData stage, ContestData contest)
    {
        var (own, rival, scale) = (Sure.Judge(stage, stage.A_RecommendEquips), Sure.Judge(stage, Numbers(contest.rival_outfit)), RivalScale(stage, contest));
        return [.. stage.Atrributes.OrderByDescending(topic => Math.Abs(
            own.GetAttributeScore(topic.Key, enableSkill: false) - rival.GetAttributeScore(topic.Key, enableSkill: false) * scale))];
    }

    /// Contests that teach say themselves how good a rival is.
    static bool IsLesson(ContestData contest) => contest.rival_share > 0;

    /// Whatever she wears, her rival gets so many points. So she stays as good as she is when clothes change.
    decimal Aim(StageData stage, ContestData contest) =>
        IsLesson(contest) ? (decimal)contest.rival_share * Sure.Points(stage, Ways(contest)[0]) : Sure.Ask(stage, Praised(stage)).Goal;

    decimal RivalScale(StageData stage, ContestData contest) => Sure.Points(stage, Numbers(contest.rival_outfit)) is > 0 and var worn ? Aim(stage, contest) / worn : 0;

    /// What she surely has when she comes there.
    int[] Praised(StageData stage) => Sure.Praised(stage, stage.UnlockCondition.FirstOrDefault());

    /// The first answer as far as it is hers by then, and what it still needs to beat her rival. Where it leads nowhere, the best of her wardrobe.
    int[] Enough(StageData stage, ContestData contest)
    {
        if (IsLesson(contest)) return Ways(contest)[0];
        var (hers, aim) = (Praised(stage), Aim(stage, contest));
        var answer = Fill(Ways(contest)[0].Intersect(hers));
        return Sure.Points(stage, answer) >= aim ? answer : Fill([]);

        int[] Fill(IEnumerable<int> begun) => hers.Aggregate(begun.ToArray(), (worn, piece) =>
            Sure.Points(stage, worn) < aim && SureWardrobe.Together([.. worn, piece]).ToArray() is var more && Sure.Points(stage, more) > Sure.Points(stage, worn) ? more : worn);
    }

    /// Nobody watches a round that is a present, or a landslide. What hardly counts may be either, as long as both have something to show.
    void CheckRounds(StageData stage, ContestData contest, int[] praised, CsvLine line)
    {
        const decimal Race = 0.3m, HardlyCounts = 0.125m;
        var (own, rival, scale) = (Sure.Judge(stage, SureWardrobe.Together(praised)), Sure.Judge(stage, Numbers(contest.rival_outfit)), RivalScale(stage, contest));
        foreach (var (attribute, _) in stage.Atrributes)
        {
            decimal[] points = [own.GetAttributeScore(attribute, enableSkill: false) * own.SuitAdd, rival.GetAttributeScore(attribute, enableSkill: false) * rival.SuitAdd * scale];
            if (points.Min() <= 0 || points.Max() > HardlyCounts * Aim(stage, contest) && points.Min() < Race * points.Max())
                line.Blame("rival_outfit", $"one round is no race: whoever fills each place has {points[0]:F0} points for {affixes.First(affix => affix.Value == attribute).Key}, her rival {points[1]:F0}", isWarning: true);
        }
    }

    /// Each contest opens the next. A hard one also waits for the easy one that it appeals against.
    int[] Unlocks(ContestData contest, Read<ContestData>[] stops, int index)
    {
        if (index > 0) return [stops[index - 1].Row.id];
        var before = contest.difficulty == "hard" ? contest.chapter : contest.chapter - 1;
        return [.. contests.Select(read => read.Row).Where(other => other.chapter == before && other.difficulty == "normal").Select(other => other.id).OrderDescending().Take(1)];
    }

    /// To beat the rival is an A. An SS takes the first answer and all that makes it finest.
    KeyValuePair<StagePingjia, int>[] Grades(StageData stage, ContestData contest, int[][] ways, CsvLine line)
    {
        var (rival, praised) = (Sure.Points(stage, Numbers(contest.rival_outfit)) * RivalScale(stage, contest), Praised(stage));
        if (rival <= 0) line.Blame("rival_outfit", "it earns nothing here, so everybody wins");
        foreach (var way in ways)
            if (way.FirstOrDefault(piece => way.TakeWhile(before => before != piece).Any(before => Place(before).Meets(Place(piece)))) is > 0 and var extra)
                line.Blame("ways", $"nobody can wear all of this: {extra} takes the place of another piece");
        var idea = ways.Min(way => Sure.Points(stage, SureWardrobe.Together([.. way, .. praised])));
        if (idea < rival * HalfWay) line.Blame("ways", $"nobody gets far with one of these outfits: it has {idea:F0} points, the rival {rival:F0}");
        var both = stage.A_RecommendEquips.Concat(Numbers(contest.finest)).OrderByDescending(piece => Sure.Points(stage, [piece]));
        var (plain, finest) = (Sure.Points(stage, ways[0]), Sure.Points(stage, SureWardrobe.Together(both)) * SureWardrobe.NearlyAll);
        if (finest <= Math.Max(plain, rival)) line.Blame("finest", $"the first of the ways is as good without it: {plain:F0} points, and {finest:F0} are an SS");
        if (!IsLesson(contest)) CheckRounds(stage, contest, praised, line);
        return [.. new[] { StagePingjia.A, StagePingjia.S, StagePingjia.SS }.Zip(SureWardrobe.Grades(rival, finest, Sure.Ask(stage, praised).Dressed), KeyValuePair.Create)];
    }

    KeyValuePair<int, Fraction>[] Weights(string cell, CsvLine line) =>
        [.. Names(cell).Select(part => part.Split(':')).Select(part => KeyValuePair.Create(Affix(part[0], "attributes", line), new Fraction(Cells.Of<float>().Parse(part[1]))))];

    int Affix(string name, string column, CsvLine line)
    {
        if (affixes.TryGetValue(name, out var id)) return id;
        line.Blame(column, Suggestion.Missing("attribute or tag", name, affixes.Keys));
        return 0;
    }

    static EquipPosition Place(int piece) => EquipItemTemplate.GetData(piece)?.Position ?? EquipPosition.None;

    static string[] Names(string cell) => cell.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    static int[][] Ways(ContestData contest) => [.. contest.ways.Split('|').Select(Numbers)];
    static int[] Numbers(string cell) => [.. Names(cell).Select(name => int.TryParse(name, out var item) ? item : 0).Where(IsItem)];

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

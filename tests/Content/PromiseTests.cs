/*
 * Compares what the texts promise with what the tables hold, in English and Japanese. Counted
 * gives each number with the keys of the texts that must state it, and Says looks for it there in
 * digits or in words. The other tests check where pieces and patterns are found, what names a text
 * may use, and what packs and locks promise. Most failures are gathered first, so that one run
 * names them together.
 */
using System.Text.RegularExpressions;

namespace Hemline.Tests;

/// What a text says about a table stays true when the table changes.
public class PromiseTests : PlayedServer
{
    /// <summary>
    /// A number that isn't listed here, such as 1 or 15, is accepted in digits only.
    /// </summary>
    static readonly (int Number, string English, string Japanese)[] words =
    [
        (2, "two", "二"), (3, "three", "三"), (4, "four", "四"), (5, "five", "五"), (6, "six", "六"), (7, "seven", "七"), (8, "eight", "八"), (9, "nine", "九"), (10, "ten", "十"),
        (60, "sixty", "六十"), (100, "hundred", "百"),
    ];

    /// <summary>
    /// The order matters: Says pairs these with the English and the Japanese word by position.
    /// </summary>
    static readonly LanguageTemplate[] languages = [.. new[] { "en", "ja" }.Select(Read)];

    static LanguageTemplate Read(string language)
    {
        var table = new LanguageTemplate();
        table.ReadBinary(File.ReadAllBytes(Path.Combine(GameStart.Delivery, language, ContentFiles.Tables, "language.bin")));
        return table;
    }

    /// In digits or in words.
    static bool Says(string key, int number)
    {
        // For an unlisted number both words are null, and only the digits are looked for.
        var (_, english, japanese) = Array.Find(words, word => word.Number == number);
        return languages.Zip([english, japanese]).All(said =>
            said.First.Find(key)!.Value.Replace("\\n", " ") is var text && (Has(text, $"{number:N0}") || said.Second != null && Has(text, said.Second)));

        // The signs around a word keep 6 from being found in 16 or in 1,6, and seven in seventy.
        // Japanese letters may stand right beside it.
        static bool Has(string text, string word) => Regex.IsMatch(text, $"(?<![0-9,a-z]){word}(?![0-9a-z])", RegexOptions.IgnoreCase);
    }

    /// The texts that count something, and what it is in the tables.
    static IEnumerable<(int Number, string Keys)> Counted()
    {
        // Fourteen days from now on, since the number of cheaper wares must hold on each of them.
        var day = Enumerable.Range(0, 14).Select(day => Now + (ulong)day * Calendar.DaySeconds);
        foreach (var cheaper in day.Select(time => ExChangeItemsTemplate.GetAllDatasInTime(ExChangeShopInfo.Draper, time).Count(ware => ware.Sale > 0))) yield return (cheaper, "UI_ClothShop.HowToPlay");
        foreach (var sitting in SalonTemplate.All) yield return (sitting.PowerUpLimit, "Help.PepText UI_SalonShop.HowToPlay");
        yield return (SalonTemplate.All.Count, "Help.PepText UI_SalonShop.HowToPlay");
        yield return (ParameterPoolTemplate.Get<int>("traininghouse_keysaday"), "UI_TrainingHouse_Main.HowToPlay UI_TrainingHouse.LimitChallenge Item.100038.Description");
        yield return (TrainingHouseStageTemplate.FloorsOf(season: 1).Length, "UI_PVP_Main.Tower UI_TrainingHouse_Shut.Line");
        yield return (GachaBaseTemplate.All.Count, "UI_Gacha.HowToPlay");
        foreach (var season in AppreciationSeasonTemplate.All)
        {
            yield return (season.JoinLimit, "UI_Appre_TopicInfo.CannotJoinTips");
            // The span between the two times in whole days, as a text would say it.
            yield return ((int)((season.StartPraiseTime - season.StartTime) / Calendar.DaySeconds), "UI_Appreciation_TopicInfo.HowToPlay");
        }
        // Missions that begin together are counted together. A group that isn't for the quarter
        // must also match the tip about the weekly change.
        foreach (var promises in BattlePassMissionTemplate.All.GroupBy(row => (row.ActivityID, row.IsQuarter, row.StartTime)))
            yield return (promises.Count(), promises.Key.IsQuarter ? "UI_BattlePass.HowToPlay" : "UI_BattlePass.HowToPlay UI_BattlePass.WeekMissionRefreshTip");
        // Neighbouring rows give the step from one medal to the next: scores of 100 and 250 would
        // give 150. A pair that crosses into another activity is left out.
        foreach (var (medal, next) in BattlePassRewardTemplate.All.Zip(BattlePassRewardTemplate.All.Skip(1)).Where(two => two.First.ActivityID == two.Second.ActivityID)) yield return (next.Score - medal.Score, "UI_BattlePass.HowToPlay");
        // Packs whose content isn't an item give null here and drop out. The notice is found by
        // the remainder of the pack's number.
        foreach (var ticket in GiftShopTemplate.All.Where(pack => ItemTemplate.GetData(pack.TemplateID)?.Type == ItemType.Lottery)) yield return (ticket.Limit, $"Item.{ticket.TemplateID}.Way Notice.{ticket.ID % Edition.Size}.Text");
        // The division drops the last three digits, so 2101003 belongs to 2101. Contests are then
        // counted chapter by chapter.
        foreach (var contests in StageTemplate.All.Where(stage => stage.StageID / 1000 is 2101 or 2102).GroupBy(stage => stage.ChapterID))
        {
            yield return (contests.Count(), "UI_ActivityStage.HowToPlay");
            // A limit of zero is no promise, so no text has to name it.
            foreach (var contest in contests.Where(contest => contest.Limit > 0)) yield return (contest.Limit, "UI_ActivityStage.HowToPlay");
        }
        foreach (var season in ActivityComposeTemplate.All) yield return (season.ActivityTimes, "Activity.2001.Description Activity.2002.Description");
    }

    [Fact]
    public void What_a_text_counts_is_as_many_as_there_are()
    {
        // One number may stand in several texts, so each key becomes a pair of its own.
        var counted = Counted().SelectMany(said => said.Keys.Split(' '), (said, key) => (said.Number, Key: key));
        // What somebody is asked to do stands in its title.
        (int Number, string Key)[] asked =
        [
            .. DailyMissionTemplate.All.Select(row => (row.Count, row.TitleIndex)), .. AchievementTemplate.All.Select(row => (row.Count, row.TitleIndex)),
            .. BattlePassMissionTemplate.All.Select(row => (row.Count, row.TitleIndex)), .. ActivityMissionTemplate.All.Select(row => (row.Count, row.TitleIndex)),
            .. from activity in ActivityMainTemplate.All
               where activity.Type == ActivityType.LimitAchievementActivity
               from goal in Cells.Parse<Dictionary<int, int>>(activity.Param1)
               select (goal.Value, LimitAchievementActivityTemplate.Row(goal.Key).RewardTitleIndex),
        ];
        // A goal of 1 is left out, since a title may ask for one thing without a number. Numbers
        // from Counted are all checked.
        string[] wrong = [.. counted.Concat(asked.Where(goal => goal.Number > 1)).Where(said => !Says(said.Key, said.Number)).Select(said => $"{said.Key} isn't {said.Number}").Distinct()];
        Assert.True(wrong.Length == 0, string.Join("; ", wrong));
    }

    /// Whoever looks for them finds every piece on that road or an earlier one, and most of each on that one.
    [Fact]
    public void The_sets_at_a_chapters_gate_hang_along_the_way()
    {
        foreach (var chapter in ChapterTemplate.All.Where(chapter => chapter.CollectSuit.Length > 0))
            Assert.All(chapter.CollectSuit.Select(SuitTemplate.Row), suit =>
            {
                // An earlier chapter will do for a single piece, a later one won't.
                Assert.All(suit.EquipTemplateIDs, piece => Assert.Contains(StageTemplate.All, stage => stage.ChapterID <= chapter.ID && Has(stage, piece)));
                // More than half must hang in the chapter itself: of 5 pieces at least 3, of 6 at
                // least 4.
                Assert.InRange(suit.EquipTemplateIDs.Count(piece => StageTemplate.All.Any(stage => stage.ChapterID == chapter.ID && Has(stage, piece))), suit.EquipCount / 2 + 1, suit.EquipCount);
            });

        // A piece counts as found whether it is a first prize or a find for the best grade.
        static bool Has(StageData stage, int piece) => stage.First_Reward.Any(prize => prize.TemplateID == piece) || stage.SS_Reward.Any(find => find.TemplateID == piece);
    }

    /// <summary>
    /// The end of the tip's key names the place, and the table for that place must hold the
    /// pattern. An ending that isn't listed counts as wrong.
    /// </summary>
    [Fact]
    public void A_pattern_lies_where_its_tip_says() => Assert.Empty(
        from row in BlueprintTemplate.All
        let pattern = row.BlueprintTemplateID
        where !(row.GetTipsIndex["UI_Compose.Tips.".Length..] switch
        {
            "Known" => NewcomerTemplate.All.Any(luggage => luggage.Item == pattern),
            "Contest" => StageTemplate.All.Any(stage => stage.First_Reward.Any(prize => prize.TemplateID == pattern)),
            "Book" => SuitTemplate.All.Any(suit => suit.WaWaPaper == pattern),
            "Counter" => ExChangeItemsTemplate.All.Any(ware => ware.ShopID == ExChangeShopInfo.Trunk && ware.TemplateID == pattern),
            "Lottery" => ActivityShopTemplate.All.Any(ware => ware.GoodsID == pattern),
            _ => false,
        })
        select $"{pattern}: {row.GetTipsIndex}");

    /// Players give them other names.
    [Fact]
    public void No_text_calls_a_heroine_by_a_name_that_cannot_change() => Assert.Empty(
        from language in languages
        from heroine in CharacterTemplate.All
        from text in language.Rows
        where text.Key != heroine.NameIndex && text.Value.Contains(language.Find(heroine.NameIndex)!.Value)
        select text.Key);

    /// <summary>
    /// Later is the same pack after the first purchase, so the first must hold exactly twice its
    /// total.
    /// </summary>
    [Fact]
    public void The_first_pack_of_each_size_holds_twice_as_much() =>
        Assert.All(StoreTemplate.All.Where(pack => pack.IsDouble), pack => Assert.Equal(2 * pack.Later.Total, pack.Total));

    /// Its name comes from the row, so no text can send her to another.
    [Fact]
    public void Every_lock_leaves_room_for_the_contest_that_opens_it() => Assert.Empty(
        from part in SystemTemplate.All
        where part.UnlockStageID > 0 && languages.Any(language => !language.Find(part.UnlockTipsIndex)!.Value.Contains("{0}"))
        select part.UnlockTipsIndex);
}

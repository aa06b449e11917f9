namespace Hemline.ContentBuilding;

/// What each cell allows and a row can't mean: the player would wait for something that never happens.
sealed class Sense(ContentFolder content, Tables tables, HashSet<string> windows)
{
    public void Check()
    {
        CheckActivities();
        CheckDetails();
        CheckOneAtATime();
        CheckRewards();
        CheckParties();
        CheckRaffles();
        CheckLights();
        CheckGoods();
        CheckWays();
        CheckLevels();
        CheckHonours();
        CheckConversations();
        Count("dailymission.csv", new DailyMissionTemplateDataSerializer(), "Type", row => row.Type);
        Count("mission.activity.csv", new ActivityMissionTemplateDataSerializer(), "Type", row => row.Type);
        Count("battlepassmission.csv", new BattlePassMissionTemplateDataSerializer(), "Type", row => row.Type);
        Count("limitachievement.csv", new LimitAchievementActivityTemplateDataSerializer(), "MissionType", row => row.MissionType);
    }

    IEnumerable<CsvLine> Lines(string table) => content.In("content/tables", $"/{table}").SelectMany(file => content.Csv(file.Name).Lines());
    IEnumerable<Read<T>> Rows<T>(string table, ConfigSerializer<T> rows) => Lines(table).Select(line => new Read<T>(rows.FromCsv(line), line));

    HashSet<string> Items => field ??= [.. tables.Get<EquipItemTemplate>().Keys, .. tables.Get<ItemTemplate>().Keys];
    HashSet<string> Suits => field ??= [.. tables.Get<SuitTemplate>().Keys];

    void CheckActivities()
    {
        string[] goals = [.. tables.Get<LimitAchievementActivityTemplate>().Keys], seasons = [.. tables.Get<ActivityLotteryTemplate>().Keys];
        foreach (var (activity, line) in Rows("activity.main.csv", new ActivityMainTemplateDataSerializer()))
        {
            if (activity.Type != ActivityType.WebURL) CheckWindow(line, "LoadPrefab", activity.LoadPrefab);
            CheckCollected(activity, line);
            if (activity.Type == ActivityType.ActivityLottery && !seasons.Contains(activity.Param1)) line.Blame("Param1", Suggestion.Missing("activitylottery", activity.Param1, seasons));
            if (activity.Type == ActivityType.FoolsDay && (activity.Param1.Split('|').Length, activity.Param2.Split(';').Length) is var (rewards, stories) && rewards != stories)
                line.Blame("Param2", $"{stories} stories for {rewards} rewards");
            if (activity.Type == ActivityType.SelectSuit) CheckSale(activity, line);
            if (activity.Type != ActivityType.LimitAchievementActivity) continue;
            foreach (var part in activity.Param1.Split(';').Select(part => part.Split(',')))
                if (!goals.Contains(part[0])) line.Blame("Param1", Suggestion.Missing("limitachievement", part[0], goals));
                else if (part is not [_, var count] || !int.TryParse(count, out var asked) || asked <= 0) line.Blame("Param1", $"goal {part[0]} asks for nothing");
        }
        foreach (var (item, line) in Rows("items.csv", new ItemTemplateDataSerializer()).Where(read => read.Row.TemplateID is BattlePassItem.Score or BattlePassItem.Ticket))
            if (BattlePassItem.PriceIn(item) == null) line.Blame("ExtParam1", $"'{item.ExtParam1}' would make it free");
    }

    /// What an activity brings stands in the tables of its kind, and each of them says whose it is.
    static readonly (string Table, string Title, ActivityType[] Kinds)[] details =
    [
        ("activity.backflow", "ActivityID", [ActivityType.Recall]),
        ("activity.birthdayparty", "ActivityID", [ActivityType.BirthdayParty]),
        ("activity.extendsignin", "ActivityID", [ActivityType.ExtendSignIn]),
        ("activity.integral", "ID", [ActivityType.ActivityIntegral]),
        ("activity.selectsuit", "ActivityID", [ActivityType.SelectSuit]),
        ("activity.signin", "ActivityID", [ActivityType.ActivitySignIn]),
        ("activity_clothingguide", "ActivityID", [ActivityType.ClothingGuide]),
        ("activity_reward", "ActivityID", [ActivityType.Dance, ActivityType.Stage, ActivityType.StageExchange]),
        ("activity_totalpay_reward", "MainActivityID", [ActivityType.TotalPay]),
        ("battlepassreward", "ActivityID", [ActivityType.BattlePass]),
        ("halloween", "ActivityID", [ActivityType.Halloween]),
        ("halloweenstage", "ActivityID", [ActivityType.Halloween]),
        ("magazine", "ActivityID", [ActivityType.ActivityMagazine]),
        ("totalcost", "ActivityID", [ActivityType.ActivityTotalCost]),
        ("totalcostseal", "ActivityID", [ActivityType.ActivityTotalCost]),
    ];

    void CheckDetails()
    {
        Read<ActivityMainData>[] activities = [.. Rows("activity.main.csv", new ActivityMainTemplateDataSerializer())];
        foreach (var (table, title, kinds) in details)
        {
            var rows = Lines($"{table}.csv").ToLookup(line => line[title]);
            foreach (var (activity, line) in activities)
                if (kinds.Contains(activity.Type) && !rows.Contains($"{activity.ID}")) line.Blame("ID", $"{table}.csv has nothing for this activity");
                else if (!kinds.Contains(activity.Type))
                    foreach (var row in rows[$"{activity.ID}"]) row.Blame(title, $"nobody finds this there: activity {activity.ID} is of the kind {activity.Type}");
        }
    }

    /// Of these the game knows the one that is on.
    void CheckOneAtATime()
    {
        foreach (var same in Rows("activity.main.csv", new ActivityMainTemplateDataSerializer()).GroupBy(read => read.Row.Type))
        {
            if (same.Key is not (ActivityType.FoolsDay or ActivityType.Halloween or ActivityType.ActivityLottery)) continue;
            Read<ActivityMainData>[] all = [.. same.OrderBy(read => read.Row.StartTime)];
            foreach (var ((before, _), (activity, line)) in all.Zip(all.Skip(1)))
                if (activity.StartTime < before.LastEnd) line.Blame("StartTime", $"activity {before.ID} is still on: there is one of this kind at a time");
        }
    }

    /// Once the last counter has closed, what is collected there is taken from players.
    void CheckCollected(ActivityMainData activity, CsvLine line)
    {
        if (activity.CollectTemplateID is not 0 and var item)
            if (!Items.Contains($"{item}")) CheckGood(line, "CollectTemplateID", "item", item, Items);
            else if (!ActivityMainData.IsCurrency(tables.Get<ItemTemplate>().Find(item))) line.Blame("CollectTemplateID", $"{item} is good elsewhere, too, and would be taken from players when this is over");
        if (activity.Type == ActivityType.FirstBuy) CheckGood(line, "SuitID", "suit", activity.SuitID, Suits);
    }

    void CheckSale(ActivityMainData activity, CsvLine line)
    {
        if (tables.Get<ActivityShopBaseTemplate>().Rows.FirstOrDefault(shop => $"{shop.ShopID}" == activity.Param1) is not { } shop) line.Blame("Param1", "activityshop_base.csv has nothing for this activity");
        else if (shop.ShopLimit == 0) line.Blame("Param1", $"nobody could choose a suit: shop {shop.ShopID} has no ShopLimit");
    }

    void CheckParties()
    {
        foreach (var (party, line) in Rows("activity.birthdayparty.csv", new ActivityBirthdayPartyTemplateDataSerializer()))
        {
            var steps = party.AllServerReward.Length;
            if (party.Wishes.Length != steps) line.Blame("Wishes", $"{party.Wishes.Length} numbers for {steps} steps");
            if (party.PlayerNumStep.Length != steps) line.Blame("PlayerNumStep", $"{party.PlayerNumStep.Length} texts for {steps} steps");
            if (party.SpriteOfStep.Length != steps + 1) line.Blame("SpriteOfStep", $"{party.SpriteOfStep.Length} cakes: there is one before the first of {steps} steps, and one after each");
            if (party.TownWishes < 1) line.Blame("TownWishes", "without the town the cake may never grow");
            if (tables.Get<ActivityMainTemplate>().Find(party.ActivityID) is { } activity && (activity.EndTime - activity.StartTime) / Calendar.DaySeconds is var days && days != (ulong)party.DailyRewards.Length)
                line.Blame("DailyRewards", $"gifts for {party.DailyRewards.Length} days, and it lasts {days}");
            foreach (var link in party.Links) CheckWindow(line, "GotoOtherUI", link.Window);
        }
    }

    void CheckRaffles()
    {
        foreach (var (season, line) in Rows("activitylottery.csv", new ActivityLotteryTemplateDataSerializer()))
            if (season.BanBuyTime.Length == 0) line.Blame("BanBuyTime", "nobody could win: say when the cat comes in");
            else if (Array.Exists(season.BanBuyTime, time => time < season.StartTime || time >= season.EndTime)) line.Blame("BanBuyTime", "a draw lies outside of the raffle");
    }

    void CheckLights()
    {
        foreach (var (light, line) in Rows("halloweenstage.csv", new HalloweenstageTemplateDataSerializer()))
        {
            if (light.Reward1.Length == 0) line.Blame("Reward1", "this light pays nothing");
            if (light.Reward2.Length == 0) line.Blame("Reward2", "this light pays nothing as a special find");
        }
    }

    /// What lies among other things in its cell, or means something else in each row.
    void CheckGoods()
    {
        foreach (var (ware, line) in Rows("activityshop_1.csv", new ActivityShopTemplateDataSerializer()))
            if (ware.IsSuit) CheckGood(line, "GoodsID", "suit", ware.GoodsID, Suits);
            else CheckGood(line, "GoodsID", "item", ware.GoodsID, Items);
        foreach (var (ladder, line) in Rows("activity.integral.csv", new ActivityIntegralTemplateDataSerializer()))
        {
            foreach (var (_, gift) in ladder.GiftArray) CheckGood(line, "GiftArray", "item", gift, Items);
            if (ladder.GiftArray.Any(gift => gift.Key <= 0)) line.Blame("GiftArray", "everybody would have this at once: say for how many points");
            var most = ladder.MissionArray.Sum(id => int.TryParse(tables.Get<ActivityMissionTemplate>().Find(id)?.Param3, out var worth) ? worth : 0);
            if (ladder.GiftArray.Length > 0 && ladder.GiftArray.Max(gift => gift.Key) is var highest && highest > most)
                line.Blame("GiftArray", $"nobody gets {highest} points: all missions together bring {most}");
        }
    }

    void CheckRewards()
    {
        foreach (var (reward, line) in Rows("activity_totalpay_reward.csv", new ActivityTotalPayTemplateDataSerializer()))
            if (reward.TargetPay == 0) line.Blame("TargetPay", "everybody would have this at once: say for how many yen");
        foreach (var (reward, line) in Rows("totalcost.csv", new ActivityTotalCostTemplateDataSerializer()))
            if (reward.TargetNum == 0) line.Blame("TargetNum", "everybody would have this at once: say for how many diamonds");
        foreach (var card in Rows("totalcostseal.csv", new ActivityTotalCostSealTemplateDataSerializer()).GroupBy(read => read.Row.ActivityID))
            foreach (var ((before, _), (seal, line)) in card.Zip(card.Skip(1)))
                if (seal.TargetNum <= before.TargetNum) line.Blame("TargetNum", $"stamp {seal.ID} takes no more than stamp {before.ID}");
        foreach (var same in Rows("activity_reward.csv", new ActivityRewardTemplateDataSerializer()).GroupBy(read => (read.Row.ActivityID, read.Row.ItemID)))
            foreach (var (ware, line) in same.Skip(1)) line.Blame("ItemID", $"{ware.ItemID} is taken by {same.First().Line.Place}");
    }

    static void CheckGood(CsvLine line, string title, string kind, int good, HashSet<string> goods)
    {
        if (!goods.Contains($"{good}")) line.Blame(title, Suggestion.Missing(kind, $"{good}", goods));
    }

    /// Some rooms are still being furnished, and their doors are shut.
    void CheckWays()
    {
        var shut = tables.Get<SystemTemplate>().Rows.Where(room => room.Window != "" && !windows.Contains(room.Window)).Select(room => room.ID).ToHashSet();
        foreach (var (goal, line) in Rows("missiontype.csv", new MissionTypeTemplateDataSerializer()).Where(read => !shut.Contains(read.Row.SystemID))) CheckWindow(line, "TargetUIName", goal.TargetUIName);
        foreach (var (goal, line) in Rows("limitachievement.csv", new LimitAchievementActivityTemplateDataSerializer())) CheckWindow(line, "TargetUIName", goal.TargetUIName);
        foreach (var (notice, line) in Rows("notice.csv", new NoticeTemplateDataSerializer())) CheckWindow(line, "Jump", notice.Jump.Split('|')[0]);
    }

    void CheckWindow(CsvLine line, string title, string window)
    {
        if (window != "" && !windows.Contains(window)) line.Blame(title, Suggestion.Missing("window", window, windows));
    }

    /// Of some deeds only the sum is known, not what a day has added.
    void Count<T>(string table, ConfigSerializer<T> rows, string title, Func<T, int> goal)
    {
        foreach (var (row, line) in Rows(table, rows))
            if (!Goal.HasDays(goal(row))) line.Blame(title, $"nobody counts goal {goal(row)} by the day: only achievements can ask for it");
    }

    void CheckLevels()
    {
        foreach (var season in Rows("battlepassreward.csv", new BattlePassRewardTemplateDataSerializer()).GroupBy(read => read.Row.ActivityID))
            foreach (var ((before, _), (level, line)) in season.Zip(season.Skip(1)))
                if (level.Level <= before.Level) line.Blame("Level", $"level {level.Level} comes after level {before.Level}");
                else if (level.Score <= before.Score) line.Blame("Score", $"level {level.Level} takes no more than level {before.Level}");
    }

    void CheckHonours()
    {
        foreach (var (honour, line) in Rows("honours.csv", new HonourTemplateDataSerializer()))
            if (honour.Stage == 0 && (honour.Type == 0 || honour.Count == 0)) line.Blame("Stage", "everybody would have this at once: name a stage, or a goal and how much of it");
    }

    void CheckConversations()
    {
        var conversations = Rows("message0.csv", new SNSDataTemplateDataSerializer()).DistinctBy(read => read.Row.ID).ToDictionary(read => read.Row.ID);
        foreach (var (id, (_, line)) in conversations)
        {
            HashSet<int> before = [];
            for (var at = id; conversations.TryGetValue(at, out var one) && one.Row.Follows != 0 && before.Add(at);)
                if ((at = one.Row.Follows) == id) line.Blame("Follows", "this follows itself, so it never begins");
        }
    }
}

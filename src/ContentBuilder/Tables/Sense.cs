namespace Hemline.ContentBuilding;

/// What each cell allows and a row can't mean: the player would wait for something that never happens.
sealed class Sense(ContentFolder content, Tables tables, HashSet<string> windows)
{
    public void Check()
    {
        CheckActivities();
        CheckParties();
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

    IEnumerable<Read<T>> Rows<T>(string table, ConfigSerializer<T> rows) =>
        content.In("content/tables", $"/{table}").SelectMany(file => content.Csv(file.Name).Lines()).Select(line => new Read<T>(rows.FromCsv(line), line));

    void CheckActivities()
    {
        string[] goals = [.. tables.Get<LimitAchievementActivityTemplate>().Keys];
        foreach (var (activity, line) in Rows("activity.main.csv", new ActivityMainTemplateDataSerializer()))
        {
            if (activity.Type != ActivityType.WebURL) CheckWindow(line, "LoadPrefab", activity.LoadPrefab);
            if (activity.CollectTemplateID != 0 && !ActivityMainData.IsCurrency(tables.Get<ItemTemplate>().Find(activity.CollectTemplateID)))
                line.Blame("CollectTemplateID", $"{activity.CollectTemplateID} is no event's currency, and whatever stands here is taken from players afterwards");
            if (TableOf(activity) is { } missing) line.Blame("ID", $"{missing}.csv has nothing for this activity");
            if (activity.Type == ActivityType.FoolsDay && (Rewards: activity.Param1.Split('|').Length, Stories: activity.Param2.Split(';').Length) is var told && told.Rewards != told.Stories)
                line.Blame("Param2", $"{told.Stories} stories for {told.Rewards} rewards");
            if (activity.Type != ActivityType.LimitAchievementActivity) continue;
            foreach (var part in activity.Param1.Split(';').Select(part => part.Split(',')))
                if (!goals.Contains(part[0])) line.Blame("Param1", Suggestion.Missing("limitachievement", part[0], goals));
                else if (part is not [_, var count] || !int.TryParse(count, out var asked) || asked <= 0) line.Blame("Param1", $"goal {part[0]} asks for nothing");
        }
        foreach (var (item, line) in Rows("items.csv", new ItemTemplateDataSerializer()).Where(read => read.Row.TemplateID is BattlePassItem.Score or BattlePassItem.Ticket))
            if (BattlePassItem.PriceIn(item) == null) line.Blame("ExtParam1", $"'{item.ExtParam1}' would make it free");
    }

    /// Where its gifts or wares should stand and don't, or null.
    string? TableOf(ActivityMainData activity) => activity.Type switch
    {
        ActivityType.BirthdayParty when tables.Get<ActivityBirthdayPartyTemplate>().Find(activity.ID) == null => "activity.birthdayparty",
        ActivityType.Halloween when tables.Get<HalloweenTemplate>().Find(activity.ID) == null => "halloween",
        ActivityType.ActivityLottery when !tables.Get<ActivityLotteryTemplate>().Keys.Contains(activity.Param1) => "activitylottery",
        ActivityType.TotalPay when !tables.Get<ActivityTotalPayTemplate>().Rows.Any(row => row.MainActivityID == activity.ID) => "activity_totalpay_reward",
        ActivityType.ActivityIntegral when tables.Get<ActivityIntegralTemplate>().Find(activity.ID) == null => "activity.integral",
        ActivityType.SelectSuit when tables.Get<ActivitySelectSuitTemplate>().Find(activity.ID) == null => "activity.selectsuit",
        ActivityType.SelectSuit when !tables.Get<ActivityShopBaseTemplate>().Keys.Contains(activity.Param1) => "activityshop_base",
        _ => null,
    };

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

    /// What lies among other things in its cell, or means something else in each row.
    void CheckGoods()
    {
        HashSet<string> items = [.. tables.Get<EquipItemTemplate>().Keys, .. tables.Get<ItemTemplate>().Keys], suits = [.. tables.Get<SuitTemplate>().Keys];
        foreach (var (ware, line) in Rows("activityshop_1.csv", new ActivityShopTemplateDataSerializer()))
            if (ware.IsSuit) CheckGood(line, "GoodsID", "suit", ware.GoodsID, suits);
            else CheckGood(line, "GoodsID", "item", ware.GoodsID, items);
        foreach (var (ladder, line) in Rows("activity.integral.csv", new ActivityIntegralTemplateDataSerializer()))
        {
            foreach (var (_, gift) in ladder.GiftArray) CheckGood(line, "GiftArray", "item", gift, items);
            var most = ladder.MissionArray.Sum(id => int.TryParse(tables.Get<ActivityMissionTemplate>().Find(id)?.Param3, out var worth) ? worth : 0);
            if (ladder.GiftArray.Length > 0 && ladder.GiftArray.Max(gift => gift.Key) is var highest && highest > most)
                line.Blame("GiftArray", $"nobody gets {highest} points: all missions together bring {most}");
        }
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

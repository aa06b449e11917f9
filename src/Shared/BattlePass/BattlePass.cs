using System.Globalization;
using Hemline;

[assembly: ActivityNames(ActivityType.BattlePass, nameof(ActivityMainData.BannerImagePath), "suit")]
[assembly: ActivityNames(ActivityType.BattlePass, nameof(ActivityMainData.ImageIndex), "suit")]
[assembly: ActivityNames(ActivityType.BattlePass, nameof(ActivityMainData.Param2), "suit")]

namespace Hemline;

/// Whoever holds a pass has the tracks up to it, too.
public enum BattlePassRewardType { Free, Primary, Advanced }

/// A level of a season, what it takes in all, and what each track pays there. KeyLevel marks what is worth showing off,
/// KeyReward whether the offer shows the primary prize (1), the advanced one (2) or both (3).
[Table("battlepassreward.txt")]
public sealed record BattlePassRewardTemplateData(
    [Key, Names("activity.main")] int ActivityID, [Key] int Level, [Filled] int Score, TemplateIDCount? FreeReward, TemplateIDCount? PrimaryReward,
    TemplateIDCount? AdvancedReward, [Blank] int KeyLevel, [Spare] int TipsLevel, [Blank] int KeyReward)
{
    public bool IsKeyLevel => KeyLevel == 1;
    public bool IsPrimaryReward => KeyReward is 1 or 3;
    public bool IsAdvanceReward => KeyReward is 2 or 3;

    public TemplateIDCount? RewardOf(BattlePassRewardType track) => track switch
    {
        BattlePassRewardType.Free => FreeReward,
        BattlePassRewardType.Primary => PrimaryReward,
        _ => AdvancedReward,
    };
}

public sealed partial class BattlePassRewardTemplate
{
    public static BattlePassRewardTemplateData[] GetAllLevelRewards(int activity) => [.. By(static row => row.ActivityID)[activity].OrderBy(row => row.Level)];

    [Sense]
    static void Rises(IWritten written)
    {
        ActivityMainTemplate.HaveTheirOwn<BattlePassRewardTemplateData>(written, "ActivityID", ActivityType.BattlePass);
        foreach (var (activity, line) in written.Rows<ActivityMainData>().Where(read => read.Row.Type == ActivityType.BattlePass))
            foreach (var suit in activity.Param2.Split(';').ElementAtOrDefault(1)?.Split(',', StringSplitOptions.RemoveEmptyEntries) ?? []) written.MustBe("suit", suit, line, "Param2");
        foreach (var season in written.Rows<BattlePassRewardTemplateData>().GroupBy(read => read.Row.ActivityID))
            foreach (var ((before, _), (level, line)) in season.Zip(season.Skip(1)))
                if (level.Level <= before.Level) line.Blame("Level", $"level {level.Level} comes after level {before.Level}");
                else if (level.Score <= before.Score) line.Blame("Score", $"level {level.Level} takes no more than level {before.Level}");
        foreach (var (item, line) in written.Rows<ItemTemplateData>().Where(read => read.Row.TemplateID is BattlePassItem.Score or BattlePassItem.Ticket))
            if (BattlePassItem.PriceIn(item) == null) line.Blame("ExtParam1", $"'{item.ExtParam1}' would make it free");
    }
}

/// A promise of a season. It counts from its start to its end, and for so many tickets it is kept at once; with 0 it can't be.
[Table("battlepassmission.txt")]
public sealed record BattlePassMissionTemplateData(
    [Key, Names("activity.main")] int ActivityID, [Key] int ID, [Names("missiontype")] int Type, [Filled] int Count, string Param1, string Param2, string Param3, [Filled] TemplateIDCount[] Rewards,
    [Names("text")] string TitleIndex, [Spare] string Describe, [Blank] int QuarterTag, ulong StartTime, ulong EndTime, [Blank] int TicketNum) : IGoal, IPeriod
{
    public bool IsQuarter => QuarterTag == 1;
}

public sealed partial class BattlePassMissionTemplate
{
    [Sense]
    static void CanBeCounted(IWritten written) => Goal.MustHaveDays<BattlePassMissionTemplateData>(written, "Type", row => row.Type);
}

/// How far a player is in one season.
public sealed record BattlePassData(int id, int exp, BattlePassRewardType buyflag, int[][] got)
{
    public bool IsGotAward(int level, BattlePassRewardType track) => got[(int)track].Contains(level);

    public bool CanClaim(BattlePassRewardTemplateData row, BattlePassRewardType track) =>
        row.RewardOf(track) != null && exp >= row.Score && buyflag >= track && !IsGotAward(row.Level, track);
}

public sealed record BattlePassActivityInfo(BattlePassData battlepass, DailyMissionInfo[] mission);

/// How far she is now travels with it.
public sealed record BattlePassReply(TemplateIDNumber[] items) : Reply;

public sealed partial record UpdatePlayer_Data
{
    public BattlePassActivityInfo? battlepass { get; set; }
}

public partial interface IActivity
{
    [Reads] BattlePassActivityInfo getactivityinfo(int id);

    /// Level 0 is everything that waits.
    BattlePassReply get_battlepass_reward(int activityid, int level, BattlePassRewardType index);
    BattlePassReply buy_battlepass_ticket(int activityid, int num);
    BattlePassReply buy_battlepass_exp(int activityid, int num);
}

public partial interface IMission
{
    BattlePassReply get_battlepassmission_reward(int groupName, int[] ids);
    BattlePassReply finish_battlepassmission(int groupName, int id);
}

/// What a season is paid with.
public static class BattlePassItem
{
    public const int Score = 148001, Ticket = 114001;
    public const int MostTickets = 20;

    /// Levels are sold when the season is nearly over.
    const ulong SellingTime = 3 * Calendar.DaySeconds;

    public static bool IsScoreSold(ActivityMainData activity, ulong now) => activity.IsOpenAt(now) && activity.EndTime - now <= SellingTime;

    /// In diamonds. Nothing of it is free.
    public static int PriceOf(int item, int num) => PriceIn(ItemTemplate.Row(item)) is { } price ? (int)Math.Ceiling(price * num) : throw new FormatException($"{item} has no price");

    public static decimal? PriceIn(ItemTemplateData item) =>
        decimal.TryParse(item.ExtParam1, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var price) && price > 0 ? price : null;
}

/// The three ways to a pass that are sold for money. Each brings some score at once.
public static class BattlePassProduct
{
    public static string Low => ParameterPoolTemplate.Get<string>("battlepass_lowproductid");
    public static string LowToHigh => ParameterPoolTemplate.Get<string>("battlepass_lowtohighproductid");
    public static string High => ParameterPoolTemplate.Get<string>("battlepass_highproductid");

    public static int LowScore => ParameterPoolTemplate.Get<int>("battlepass_lowscore");
    public static int LowToHighScore => ParameterPoolTemplate.Get<int>("battlepass_lowtohighscore");
    public static int HighScore => ParameterPoolTemplate.Get<int>("battlepass_highscore");

    /// What she holds afterwards. The better half alone is worth as much as the first pass.
    public static (BattlePassRewardType Pass, int Score) Of(string product, BattlePassRewardType held) =>
        product == High ? (BattlePassRewardType.Advanced, HighScore)
        : product == LowToHigh && held == BattlePassRewardType.Primary ? (BattlePassRewardType.Advanced, LowToHighScore)
        : (BattlePassRewardType.Primary, LowScore);

    /// The way that she would take to that pass.
    public static string For(BattlePassRewardType pass, BattlePassRewardType held) =>
        pass == BattlePassRewardType.Primary ? Low : held == BattlePassRewardType.Primary ? LowToHigh : High;
}

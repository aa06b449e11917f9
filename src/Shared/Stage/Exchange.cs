namespace Hemline;

/// Something that an event gives for its own currency. With a limit of 0 it never runs out.
[Table("activity_reward.txt", Name = "ActivityRewardTemplate")]
public sealed record ActivityRewardData(int ID, [Names("activity.main")] int ActivityID, [Names] int ItemID, [Filled] TemplateIDCount[] RewardInfo, [Filled] int CostInfo, [Filled] int BuyLimit) : IGives
{
    /// The most that can be had in one go.
    public const int MostAtOnce = 999;

    public TemplateIDCount Reward => RewardInfo[0];
    public object? With(Func<int, int> prize) => RewardInfo is [] ? null : this;
    public bool IsOneOfAKind => ItemTemplate.IsOneOfAKindInEvents(Reward.TemplateID);
}

public sealed partial class ActivityRewardTemplate
{
    public static ActivityRewardData[] Of(ActivityMainData activity) => [.. All.Where(ware => ware.ActivityID == activity.ID)];

    [Sense]
    static void IsFoundOnce(IWritten written)
    {
        ActivityMainTemplate.HaveTheirOwn<ActivityRewardData>(written, "ActivityID", ActivityType.Dance, ActivityType.Stage, ActivityType.StageExchange);
        foreach (var same in written.Rows<ActivityRewardData>().GroupBy(read => (read.Row.ActivityID, read.Row.ItemID)))
            foreach (var (ware, line) in same.Skip(1)) line.Blame("ItemID", $"{ware.ItemID} is taken by {same.First().Line.Place}");
    }
}

public sealed partial class ActivityMainTemplate
{
    /// The event of that kind whose counter is open.
    public static ActivityMainData? GetInShopTimeData(ActivityType type, ulong now) => Array.Find(OpenAt(now), row => row.Type == type);

    /// The one that is still going on.
    public static ActivityMainData? GetInActivityEndTimeData(ActivityType type, ulong now) =>
        Array.Find(OpenAt(now), row => row.Type == type && row.HoldsAt(now));
}

public partial interface IStage
{
    [Reads] GetStageActivityGiftsData activity_exchange_info(int activityid);
    BuyStageActivityGiftData activity_exchange(int activityid, int itemid, int num);
}

/// What the calendar adds to the pay of a stage.
public static class StageEvent
{
    /// While an event of exchanges is on, its currency.
    public static TemplateIDCountRate[] Finds(StageDifficulty difficulty, ulong now) =>
        ActivityMainTemplate.GetInActivityEndTimeData(ActivityType.StageExchange, now) is { } activity
            ? Cells.Of<TemplateIDCountRate[]>().Parse(difficulty == StageDifficulty.Normal ? activity.Param1 : activity.Param2)
            : [];

    /// On some days brass comes twice everywhere, or clothes on appeals.
    public static int Times(StageDifficulty difficulty, int item, ulong now) =>
        item == ItemID.Gold ? ActivityDoubleRewardTemplate.Times(ActivityDoubleRewardType.Stage_CoinDoubleDrop, now)
        : difficulty == StageDifficulty.Hard && EquipItemTemplate.GetData(item) != null ? ActivityDoubleRewardTemplate.Times(ActivityDoubleRewardType.HardStage_EquipDoubleDrop, now)
        : 1;
}

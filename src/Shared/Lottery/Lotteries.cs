using Hemline;

[assembly: ActivityNames(ActivityType.ActivityLottery, nameof(ActivityMainData.ID), "giftshop.main")]
[assembly: ActivityNames(ActivityType.ActivityLottery, nameof(ActivityMainData.Param1), "activitylottery")]
[assembly: ActivityNames(ActivityType.ActivityLottery, nameof(ActivityMainData.Param2), "activityshop_base")]

namespace Hemline;

/// A raffle: which number is a ticket, what can be won with it, and by how many in each draw. FirstAward is a suit; SendLotteryNum tickets are on the house.
/// BanBuyTime: when the cat comes in. She sits on the hatch to the shop for an hour.
[Table("activitylottery.txt", Name = "ActivityLotteryTemplate")]
public sealed record ActivityLotteryTemplateData(
    int SeasonID, ulong StartTime, ulong EndTime, [Names("item")] int LotteryItemID, [Filled] int SendLotteryNum, [Names("suit")] int FirstAward, [Filled] int FirstNum,
    TemplateIDCount[] SecondAward, [Filled] int SecondNum, TemplateIDCount[] ThirdAward, [Filled] int ThirdNum, ulong[] BanBuyTime,
    [Names("picture")] string MainBanner, [Names("picture")] string BuyBluePrintBanner, [Since(1), Names("picture")] string PreviousBuyBanner)
{
    /// From the first prize to the third.
    public const int Levels = 3;

    const ulong Sitting = 3600;

    /// The draws as the table dates them. Under these times they are remembered, whatever clock the town goes by.
    public ulong[] Draws { get; } = BanBuyTime;

    public int WinnersOf(int level) => level switch { 1 => FirstNum, 2 => SecondNum, _ => ThirdNum };

    public TemplateIDCount[] PrizeOf(int level) => level switch
    {
        1 => [.. SuitTemplate.GetData(FirstAward)?.EquipTemplateIDs.Select(piece => new TemplateIDCount(piece, 1)) ?? []],
        2 => SecondAward,
        _ => ThirdAward,
    };

    public bool IsShopShutAt(ulong now) => Array.Exists(BanBuyTime, draw => draw <= now && now < draw + Sitting);

    /// She has got up from the last place, and no draw follows.
    public bool IsDecidedAt(ulong now) => Array.TrueForAll(BanBuyTime, draw => draw + Sitting <= now);

    /// The next time at which something begins or ends there.
    public ulong NextAfter(ulong now) => BanBuyTime.SelectMany(draw => new[] { draw, draw + Sitting }).Where(time => time > now).DefaultIfEmpty(ulong.MaxValue).Min();
}

public sealed partial class ActivityLotteryTemplate
{
    /// The activity to which a season belongs, or null.
    public static ActivityMainData? ActivityOf(int season) =>
        ActivityMainTemplate.All.FirstOrDefault(activity => activity.Type == ActivityType.ActivityLottery && SeasonOf(activity) == season);

    public static int SeasonOf(ActivityMainData activity) => Cells.Parse<int>(activity.Param1);

    /// The number of its shop, or 0.
    public static int ShopOf(int season) => ActivityOf(season) is { } activity ? Cells.Parse<int>(activity.Param2) : 0;

    [Sense]
    static void CanBeWon(IWritten written)
    {
        ActivityMainTemplate.ComeOneAtATime(written, ActivityType.ActivityLottery);
        foreach (var (activity, line) in written.Rows<ActivityMainData>().Where(read => read.Row.Type == ActivityType.ActivityLottery)) written.MustBe("activitylottery", activity.Param1, line, "Param1");
        foreach (var (season, line) in written.Rows<ActivityLotteryTemplateData>())
            if (season.BanBuyTime.Length == 0) line.Blame("BanBuyTime", "nobody could win: say when the cat comes in");
            else if (Array.Exists(season.BanBuyTime, time => time < season.StartTime || time >= season.EndTime)) line.Blame("BanBuyTime", "a draw lies outside of the raffle");
    }
}

/// The town holds tickets, too, and finds another one every few days.
public static class TownInLottery
{
    const int Habits = 5, DaysForOne = 4;

    public static int TicketsOf(PVPStrangerData neighbour, ActivityLotteryTemplateData season, ulong now) =>
        1 + (neighbour.ID + season.SeasonID) % Habits + (int)((Math.Clamp(now, season.StartTime, season.EndTime) - season.StartTime) / Calendar.DaySeconds / DaysForOne);
}

/// Redpoint is 1 while she hasn't looked at new winners, firstin while the season is new to her, banbuy while the cat sits on the hatch.
/// Rewardnotice: the prizes that she has won and not been told of.
public sealed record ActivityLotteryData(
    int activityid, int seasonid, int havelotterynum, int redpoint, int banbuy, ulong[] lotterytime, int[] rewardnotice, int firstin, int ishavefreelottery);

public sealed record FreeLotteryData(TemplateIDNumber items) : Reply;

/// Somebody who has won, and how many tickets she held.
public sealed record RewardListData(ulong timestamp, int rewardlevel, string openid, string nickname, string hashkey, int headframe, int exp, int havelotterynum);

public partial interface IActivity
{
    FreeLotteryData getfreelottery(int seasonid);
    [Reads] RewardListData[] getlotteryrewardlist(int seasonid);
    void setlotteryredpoint(int seasonid);
    void setlotteryreward(int activityid);
}

public static partial class ErrorCode
{
    public const int LotteryOver = 14022, CatOnHatch = 216501;
}

/*
 * Works out ranking entries from a daily rate and the time elapsed, so no running total is kept.
 */
namespace Hemline;

/// The town's own dolls travel, too, and bring something every day.
public static class TownJourneys
{
    static readonly (int Person, int ADay)[] all = [(4, 34), (6, 27), (2, 21), (5, 16), (1, 11), (7, 7), (3, 3)];

    public static ExploreRankListData[] In(ActivityMainData activity, ulong now) =>
        [.. all.Select(one => new ExploreRankListData(Townspeople.NameOf(one.Person), "", "", exp: 0, Brought(one.ADay, activity, now), headframe: 0))];

    /// <summary>
    /// Whole division: a RankScore of 119 gives 4 + 1 = 5 a day.
    /// </summary>
    public static ExploreRankListData Of(PVPStrangerData neighbour, ActivityMainData activity, ulong now) =>
        new(neighbour.OpenID, "", "", exp: 0, Brought(4 + neighbour.RankScore / 60, activity, now), neighbour.Frame);

    /// <summary>
    /// Clamping keeps the unsigned subtraction from wrapping before the start, and stops growth at
    /// the end. Half a day at 34 brings 17.
    /// </summary>
    static int Brought(int aDay, ActivityMainData activity, ulong now) =>
        (int)((ulong)aDay * (Math.Clamp(now, activity.StartTime, activity.EndTime) - activity.StartTime) / Calendar.DaySeconds);
}

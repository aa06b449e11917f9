namespace Hemline;

/// The town takes part in events, too, and brings something together every day.
public static class TownInEvents
{
    const int BallPace = 8;

    static readonly (int Person, int ADay)[] all = [(4, 34), (6, 27), (2, 21), (5, 16), (1, 11), (7, 7), (3, 3)];

    public static ExploreRankListData[] In(ActivityMainData activity, ulong now) =>
        [.. all.Select(one => new ExploreRankListData(Townspeople.NameOf(one.Person), "", "", exp: 0, Brought(one.ADay, activity, now), headframe: 0))];

    public static ExploreRankListData Of(PVPStrangerData neighbour, ActivityMainData activity, ulong now) =>
        new(neighbour.OpenID, "", "", exp: 0, Brought(4 + neighbour.RankScore / 60, activity, now), neighbour.Frame);

    /// One dance pays as much as a week of contests.
    static int Brought(int aDay, ActivityMainData activity, ulong now) =>
        (int)((ulong)(activity.Type == ActivityType.Dance ? aDay * BallPace : aDay) * (Math.Clamp(now, activity.StartTime, activity.EndTime) - activity.StartTime) / Calendar.DaySeconds);
}

/// Somebody who has brought that much of an event's currency together.
public sealed record ExploreRankListData(string openid, string name, string hashkey, int exp, int collect, int headframe);

/// World_rankindex is 0 for whoever has brought nothing yet.
public sealed record GetExploreRankListResponseData(ExploreRankListData[] datas, int collectnum, int world_ranktotal, int world_rankindex);

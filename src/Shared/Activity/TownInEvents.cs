namespace Hemline;

/// The town takes part in events, too, and brings something together every day.
public static class TownInEvents
{
    const int BallPace = 8;

    /// Those who are known for it.
    static readonly Dictionary<int, int> known = new() { [4] = 34, [6] = 27, [2] = 21, [5] = 16, [1] = 11, [7] = 7, [3] = 3 };

    public static ExploreRankListData[] In(ActivityMainData activity, ulong now) => [.. All.Select(openid => Of(openid, activity, now))];

    public static ExploreRankListData Of(string openid, ActivityMainData activity, ulong now) =>
        new(openid, "", "", Townspeople.ExpOf(openid), Brought(openid, activity, now), Townspeople.FrameOf(openid));

    public static int Total => All.Count();
    public static int Better(int brought, ActivityMainData activity, ulong now) => All.Count(openid => Brought(openid, activity, now) > brought);

    static IEnumerable<string> All => Townspeople.Everybody.Where(openid => PaceOf(openid) > 0);

    static int PaceOf(string openid) =>
        Townspeople.Find(openid) is { } person && known.TryGetValue(person.ID, out var pace) ? pace
        : PVPStrangerTemplate.Find(openid) is { } neighbour ? 2 + neighbour.RankScore / 90 : 0;

    /// One dance pays as much as a week of contests.
    static int Brought(string openid, ActivityMainData activity, ulong now) =>
        (int)((ulong)(PaceOf(openid) * (activity.Type == ActivityType.Dance ? BallPace : 1)) * (Math.Clamp(now, activity.StartTime, activity.EndTime) - activity.StartTime) / Calendar.DaySeconds);
}

/// Somebody who has brought that much of an event's currency together.
public sealed record ExploreRankListData(string openid, string name, string hashkey, int exp, int collect, int headframe);

/// World_rankindex is 0 for whoever has brought nothing yet.
public sealed record GetExploreRankListResponseData(ExploreRankListData[] datas, int collectnum, int world_ranktotal, int world_rankindex);

namespace Hemline;

/// Others in the town keep shops, too: somebody to pass, and somebody ahead. Each earns so much brass a day.
public static class TownShops
{
    /// Those that have made themselves a name, by their owners.
    static readonly Dictionary<int, (int Level, int ADay)> known = new()
    {
        [1] = (9, 1_050),
        [6] = (7, 740),
        [5] = (5, 520),
        [2] = (4, 340),
        [7] = (3, 190),
        [4] = (2, 80),
    };

    /// Most shops are called after their owners.
    public static bool HasName(string openid) => Townspeople.Find(openid) is { } owner && known.ContainsKey(owner.ID);

    public static MyShopRankListData[] In(MyShopSeasonData season, ulong now) => [.. Townspeople.Everybody.Where(IsKept).Select(openid => Of(openid, season, now))];

    public static MyShopRankListData Of(string openid, MyShopSeasonData season, ulong now) =>
        new(openid, "", "", "", Earned(openid, season, now), Keep(openid).Level, Townspeople.FrameOf(openid));

    public static int LevelOf(string openid) => Keep(openid).Level;

    public static int Total => Townspeople.Everybody.Count(IsKept);
    public static int Better(long income, MyShopSeasonData season, ulong now) => Townspeople.Everybody.Count(openid => (long)Earned(openid, season, now) > income);

    static ulong Earned(string openid, MyShopSeasonData season, ulong now) =>
        (ulong)Keep(openid).ADay * (Math.Min(now, season.EndTime) - season.StartTime) / Calendar.DaySeconds;

    static bool IsKept(string openid) => Keep(openid).Level > 0;

    static (int Level, int ADay) Keep(string openid) =>
        Townspeople.Find(openid) is { } owner && known.TryGetValue(owner.ID, out var shop) ? shop
        : PVPStrangerTemplate.Find(openid) is { } neighbour ? (1 + neighbour.RankScore / 250, 15 + neighbour.RankScore / 8) : default;
}

namespace Hemline;

/// Others in the town keep shops, too: somebody to pass, and somebody ahead. Each earns so much brass a day.
public static class TownShops
{
    static readonly (int Person, int Level, int ADay)[] all = [(1, 9, 1_050), (6, 7, 740), (5, 5, 520), (2, 4, 340), (7, 3, 190), (4, 2, 80)];

    /// Neighbours whom one knows better do, too.
    public static MyShopRankListData Of(PVPStrangerData neighbour, MyShopSeasonData season, ulong now) => new(
        neighbour.OpenID, "", "", "", Earned(60 + neighbour.RankScore / 2, season, now), 1 + neighbour.RankScore / 200, neighbour.Frame);

    static ulong Earned(int aDay, MyShopSeasonData season, ulong now) => (ulong)aDay * (Math.Min(now, season.EndTime) - season.StartTime) / Calendar.DaySeconds;

    public static MyShopRankListData[] In(MyShopSeasonData season, ulong now) =>
    [
        .. all.Select(shop => new MyShopRankListData(
            Townspeople.NameOf(shop.Person), "", "", "", Earned(shop.ADay, season, now), shop.Level, headframe: 0)),
    ];
}

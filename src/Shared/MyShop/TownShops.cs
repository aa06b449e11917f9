namespace Hemline;

/// Others in the town keep shops, too: somebody to pass, and somebody ahead. Each earns so much brass a day.
public static class TownShops
{
    static readonly (int Person, int Level, int ADay)[] all = [(1, 9, 1_050), (6, 7, 740), (5, 5, 520), (2, 4, 340), (7, 3, 190), (4, 2, 80)];

    public static MyShopRankListData[] In(MyShopSeasonData season, ulong now) =>
    [
        .. all.Select(shop => new MyShopRankListData(
            Townspeople.NameOf(shop.Person), "", "", "", (ulong)shop.ADay * (Math.Min(now, season.EndTime) - season.StartTime) / Calendar.DaySeconds, shop.Level, headframe: 0)),
    ];
}

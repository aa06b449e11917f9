namespace Hemline.GameServer;

// Shops are compared by what they have earned in a season.
public sealed partial class MyShopModule
{
    const int Ranked = 50;

    readonly Rows<ShopEntry> entries = world.Rows<ShopEntry>();

    void EnterRanking(MyShopSeasonData season) =>
        entries.Save(new(season.ID, player.Id, (long)(shop.Season.OnlineIncome + shop.Season.OfflineIncome)));

    /// By mail, since nobody stands behind the counter any more: what the window has earned, and the prize.
    void EndSeason()
    {
        if (MyShopSeasonTemplate.GetData(shop.Season.ID) is not { } over) return;
        if (shop.Run is { } run)
        {
            shop.Run = null;
            if (WithCard(PassersBy(run) * BrassFor(run)) is > 0 and var gold)
            {
                shop.OfflineIncome += (ulong)gold;
                Post.Send(world, player, "MyShop.Window", $"{gold}", new TemplateIDCount(ItemID.Gold, gold));
            }
        }
        if (shop.Season.IsPaid || entries.Find(over.ID, player.Id) is not { } entry) return;
        shop.Season.IsPaid = true;
        var rank = Rank(entry, over.EndTime);
        if (PVPRewardUIConfigTemplate.ForPlace(SeasonRewardType.ShopPlace, rank) is { } prize) Post.Send(world, player, "MyShop.SeasonEnd", $"{rank}", prize);
    }

    public GetMyShopRankListResponseData get_world_ranklist(int? onlyme)
    {
        var season = Prepare();
        return onlyme == 1 ? Place(season, []) : Place(season,
        [
            .. entries.Where($"Season = {season.ID} ORDER BY Income DESC, Player LIMIT {Ranked}").Select(Describe)
                .Concat(TownShops.In(season, world.Now)).OrderByDescending(row => row.gold).Take(Ranked),
        ]);
    }

    public GetMyShopRankListResponseData get_friend_ranklist()
    {
        var season = Prepare();
        return Place(season,
        [
            .. player.Get<Friends>().All.Append(player.Id).Select(id => entries.Find(season.ID, id)).OfType<ShopEntry>().Select(Describe)
                .Concat(player.Get<Friends>().Company().Select(neighbour => TownShops.Of(neighbour, season, world.Now))).OrderByDescending(row => row.gold),
        ]);
    }

    GetMyShopRankListResponseData Place(MyShopSeasonData season, MyShopRankListData[] rows) => new(
        rows, entries.Find(season.ID, player.Id) is { } entry ? Rank(entry, world.Now) : -1,
        entries.Count($"Season = {season.ID}") + TownShops.In(season, world.Now).Length);

    /// Queries don't know yet what this call has changed. So count only the others.
    int Rank(ShopEntry entry, ulong time) => 1
        + entries.Count($"Season = {entry.Season} AND Player <> {entry.Player} AND Income > {entry.Income}")
        + TownShops.In(MyShopSeasonTemplate.Row(entry.Season), time).Count(row => (long)row.gold > entry.Income);

    MyShopRankListData Describe(ShopEntry entry)
    {
        var other = world.Player(entry.Player);
        var (profile, hers) = (other.Get<Profile>(), other.Get<OwnShop>());
        return new(entry.Player, hers.Name, profile.Nickname, profile.Head, (ulong)entry.Income, hers.Level.Level, other.HeadFrame);
    }
}

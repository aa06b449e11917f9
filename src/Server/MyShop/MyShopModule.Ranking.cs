/*
 * Closes a season's book and builds the ranking lists. Prepare calls EndSeason once the booked
 * season has ended; it posts the window's gold, then the prize for the final place. A place counts
 * the better players in ShopRanks and the better TownShops together, and the lists merge the same
 * two sources by income.
 */
namespace Hemline.GameServer;

// Shops are compared by what they have earned in a season.
public sealed partial class MyShopModule
{
    const int Ranked = 100;

    readonly ShopRanks ranks = new(world);

    /// By mail, since nobody stands behind the counter any more: what the window has earned, and the prize.
    void EndSeason(MyShopSeasonData over)
    {
        if (shop.Run is { } run)
        {
            shop.Run = null;
            var passers = PassersBy(run);
            Learn(passers * LessonOfEach);
            // The gold is posted rather than granted, so only the card's share is added here; a
            // window that earned nothing sends no mail.
            if (WithCard(passers * BrassFor(run)) is > 0 and var gold)
            {
                shop.OfflineIncome += (ulong)gold;
                shop.Season.OfflineIncome += (ulong)gold;
                Post.Send(world, player, "MyShop.Window", $"{gold:N0}", new TemplateIDCount(ItemID.Gold, gold));
            }
        }
        // Prepare can come here again until the next season opens its book, so IsPaid keeps the
        // prize to one mail. The check follows the window's gold, which may be the only income.
        if (shop.Season.IsPaid || shop.Season.Income() == 0) return;
        shop.Season.IsPaid = true;
        var place = Place(ranks.Enter(over.ID, player.Id, shop.Season.Income()), over.EndTime);
        if (PVPRewardUIConfigTemplate.ForPlace(SeasonRewardType.ShopPlace, place) is { } prize) Post.Send(world, player, "MyShop.SeasonEnd", $"{place}", prize);
    }

    public GetMyShopRankListResponseData get_world_ranklist(int? onlyme)
    {
        var season = Prepare();
        // The best hundred players suffice before merging, since nobody below them could reach the
        // first hundred of both together.
        return onlyme == 1 ? List(season, []) : List(season,
        [
            .. ranks.Best(Ranked, season.ID).Select(Describe)
                .Concat(TownShops.In(season, world.Now)).OrderByDescending(row => row.gold).Take(Ranked),
        ]);
    }

    public GetMyShopRankListResponseData get_friend_ranklist()
    {
        var season = Prepare();
        return List(season,
        [
            .. player.Get<Friends>().All.Append(player.Id).Select(id => ranks.Find(season.ID, id)).OfType<ShopEntry>().Select(Describe)
                .Concat(player.Get<Friends>().Company().Select(neighbour => TownShops.Of(neighbour.OpenID, season, world.Now))).OrderByDescending(row => row.gold),
        ]);
    }

    GetMyShopRankListResponseData List(MyShopSeasonData season, MyShopRankListData[] rows) => new(
        rows, ranks.Find(season.ID, player.Id) is { } mine ? Place(mine, world.Now) : -1, ranks.Total(season.ID) + TownShops.Total);

    /// <summary>
    /// With 3 players and 2 town shops ahead, the place is 6.
    /// </summary>
    int Place(ShopEntry mine, ulong time) => 1 + ranks.Better(mine) + TownShops.Better(mine.Income, MyShopSeasonTemplate.Row(mine.Season), time);

    MyShopRankListData Describe(ShopEntry entry)
    {
        var (card, hers) = (world.CardOf(entry.Player), world.Player(entry.Player).Get<OwnShop>());
        return new(entry.Player, hers.Name, card.Nickname, card.Head, (ulong)entry.Income, hers.Level.Level, card.HeadFrame);
    }
}

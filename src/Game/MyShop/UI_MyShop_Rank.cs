/*
 * Turns shop rankings into the rows of a Ranking that is built once on opening and then asked for
 * the friends' list or the other one. Each shop goes through Place, and the player's own row, put
 * together from Player.Me and the shop manager, takes the same path.
 */
namespace Hemline;

public partial class UI_MyShop_Rank
{
    Ranking ranking = null!;

    static MyShopManager Shop => MyShopManager.Instance;
    string NameText => byOwner ? Texts.UI_Myshop_Rank.ChangeMyShopText : Texts.UI_Myshop_Rank.ChangeNameText;
    static string SeasonText => Utility.SecondsToDays(Shop.SeasonStartTime, Shop.SeasonEndTime);

    protected override void OnOpening()
    {
        ranking = Own(new Ranking(openid => Server.User.getplayerview(chosen = openid), chosen));
        ShopPlace.Show();
    }

    protected override void OnOpen() => Ask(isFriends);

    /// <summary>
    /// Ranks follow the order of the reply: index 0 becomes rank 1. World_rankindex is read when
    /// the list is converted, not when it is asked for.
    /// </summary>
    void Ask(bool friends) => ranking.Ask(friends, Shop.GetRankList, shops => ([.. shops.Select((shop, place) => Place(place + 1, shop))], Place(Shop.World_rankindex, Myself)));

    /// Shops are called by their own names, or by those of their owners.
    void TurnNames()
    {
        byOwner = !byOwner;
        ranking.Refresh();
        // With an empty list her own standing is chosen; without one of her own, nothing is.
        if (ranking.Mine is { } own) ranking.Choose(ranking.Standings.FirstOrDefault() ?? own);
    }

    Standing Place(int rank, MyShopRankListData shop) => new(
        rank, Shop.World_ranktotal, shop.openid, shop.hashkey, NameOf(shop), Texts.UI_MyShop_Info.ShopLevelTextFormat(shop.level), $"{shop.gold:N0}", Frame: shop.headframe);

    string NameOf(MyShopRankListData shop)
    {
        var owner = Contestants.NameOf(shop.openid, shop.nickname);
        // The order decides: the owner's name if wanted, then the text of a town shop, then the
        // shop's own name. HasName must only be true where Find returns a townsperson.
        return byOwner ? owner : TownShops.HasName(shop.openid) ? Localization.GetText($"TownShop.{Townspeople.Find(shop.openid)!.ID}") : MyShopManager.NameOf(shop.shopname, owner);
    }

    static MyShopRankListData Myself => new(
        Player.Me.OpenId, Shop.ShopName, Player.Me.Nickname, Player.Me.HeadServer.hashkey, Shop.Income, Shop.ShopLevel, Player.Me.CurHeadframe);
}

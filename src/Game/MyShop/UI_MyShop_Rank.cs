namespace Hemline;

public partial class UI_MyShop_Rank
{
    Ranking ranking = null!;
    MyShopRankListData[] shops = [];
    bool isFriends;

    /// Shops are called by their own names, or by those of their owners.
    bool byOwner;

    static MyShopManager Shop => MyShopManager.Instance;
    string NameText => byOwner ? Texts.UI_Myshop_Rank.ChangeMyShopText : Texts.UI_Myshop_Rank.ChangeNameText;
    static string SeasonText => Utility.SecondsToDays(Shop.SeasonStartTime, Shop.SeasonEndTime);

    protected override void OnOpening()
    {
        ranking = Own(new Ranking(openid => Server.User.getplayerview(openid)));
        ShopPlace.Show();
    }

    protected override void OnOpen() => Ask();

    void Turn(bool friends)
    {
        isFriends = friends;
        Ask();
    }

    async void Ask()
    {
        var friends = isFriends;
        var answer = await Call(Shop.GetRankList(friends));
        // She has touched the other tab meanwhile.
        if (friends != isFriends) return;
        shops = answer;
        Show();
    }

    void TurnNames()
    {
        byOwner = !byOwner;
        Show();
    }

    void Show() => ranking.Show([.. shops.Select((shop, place) => Place(place + 1, shop))], Place(Shop.World_rankindex, Myself));

    Standing Place(int rank, MyShopRankListData shop) => new(
        rank, Shop.World_ranktotal, shop.openid, shop.hashkey, NameOf(shop), Texts.UI_MyShop_Info.ShopLevelTextFormat(shop.level), $"{shop.gold:N0}", Frame: shop.headframe);

    string NameOf(MyShopRankListData shop) =>
        Townspeople.Find(shop.openid) is { } person ? byOwner ? Localization.GetText(person.NameIndex) : Localization.GetText($"TownShop.{person.ID}")
        : byOwner ? Contestants.NameOf(shop.openid, shop.nickname) : MyShopManager.NameOf(shop.shopname, Contestants.NameOf(shop.openid, shop.nickname));

    static MyShopRankListData Myself => new(
        Player.Me.OpenId, Shop.ShopName, Player.Me.Nickname, Player.Me.HeadServer.hashkey, Shop.Income, Shop.ShopLevel, Player.Me.CurHeadframe);
}

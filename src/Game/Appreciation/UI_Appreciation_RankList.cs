namespace Hemline;

public partial class UI_Appreciation_RankList
{
    Ranking ranking = null!;

    static AppreciationManager Contest => AppreciationManager.Instance;

    protected override void OnOpening() => ranking = Own(new Ranking(openid => Server.Appreciation.getplayerview(openid)));

    protected override void OnOpen() => ranking.Ask(isFriends == null ? Begin() : Fetch(isFriends.Value), Read);

    /// Friends come first. Whoever has none here yet sees the town.
    async Task<GetAppreciationRankListResponseData> Begin()
    {
        var friends = await Fetch(friends: true);
        isFriends = friends.datas.Length > 0;
        return isFriends.Value ? friends : await Fetch(friends: false);
    }

    void Ask(bool friends)
    {
        isFriends = friends;
        ranking.Ask(Fetch(friends), Read);
    }

    /// Her own place comes from elsewhere.
    async Task<GetAppreciationRankListResponseData> Fetch(bool friends)
    {
        if (Contest.Info == null) await Call(Contest.GetAppreciationInfo());
        return await Call(friends ? Server.Appreciation.get_friend_ranklist() : Server.Appreciation.get_world_ranklist());
    }

    (Standing[], Standing) Read(GetAppreciationRankListResponseData answer)
    {
        var info = Contest.Info!;
        AppreciationRankListData own = new(Player.Me.OpenId, Player.Me.Nickname, Player.Me.HeadServer.hashkey, Player.Me.Exp, [], info.praise_count, Player.Me.CurHeadframe);
        return ([.. answer.datas.Select((data, place) => Place(place + 1, data, info.world_ranktotal))], Place(isFriends == true ? 0 : info.rank_index, own, info.world_ranktotal));
    }

    static Standing Place(int rank, AppreciationRankListData data, int total) => new(
        rank, total, data.openid, data.hashkey, Contestants.NameOf(data.openid, data.nickname), Texts.UI_TopBar.Level(LevelUpTemplate.GetLevel(data.exp)),
        Texts.UI_Appreciation_RankList.ScoreTextFormat(data.praise_count), Frame: data.headframe);
}

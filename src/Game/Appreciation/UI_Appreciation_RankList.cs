namespace Hemline;

public partial class UI_Appreciation_RankList
{
    Ranking ranking = null!;

    static AppreciationManager Contest => AppreciationManager.Instance;

    protected override void OnOpening() => ranking = Own(new Ranking(openid => Server.Appreciation.getplayerview(openid)));

    /// Friends come first. Whoever has none here yet sees the town.
    protected override async void OnOpen()
    {
        if (Contest.Info == null) await Call(Contest.GetAppreciationInfo());
        if (isFriends == null && (await Call(Server.Appreciation.get_friend_ranklist())).datas.Length == 0) isFriends = false;
        Ask(isFriends ?? true);
    }

    void Ask(bool friends)
    {
        isFriends = friends;
        ranking.Ask(friends ? Server.Appreciation.get_friend_ranklist() : Server.Appreciation.get_world_ranklist(), Read);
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

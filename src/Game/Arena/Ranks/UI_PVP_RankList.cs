namespace Hemline;

public partial class UI_PVP_RankList
{
    Ranking ranking = null!;

    static PVPManager Arena => PVPManager.Instance;

    protected override void OnOpening() => ranking = Own(new Ranking(openid => Server.Pvp.getplayerview(openid)));

    /// Friends come first. Whoever has none yet sees the town.
    protected override async void OnOpen()
    {
        if (Arena.Info == null) await Call(Arena.GetPVPInfo());
        if (isFriends == null && (await Call(Server.Pvp.get_friend_ranklist())).datas.Length == 0) isFriends = false;
        Ask(isFriends ?? true);
    }

    void Ask(bool friends)
    {
        isFriends = friends;
        ranking.Ask(friends ? Server.Pvp.get_friend_ranklist() : Server.Pvp.get_world_ranklist(), Read);
    }

    (Standing[], Standing) Read(GetPVPRankListResponseData answer)
    {
        var (info, total) = (Arena.Info!, Arena.Info!.world_ranktotal);
        PVPRankListData own = new(Player.Me.OpenId, Player.Me.Nickname, Player.Me.HeadServer.hashkey, info.rankscore, Player.Me.Exp, Player.Me.CurHeadframe);
        return ([.. answer.datas.Select((data, place) => Place(place + 1, data, total))], Place(isFriends == true ? 0 : info.world_rankindex, own, total));
    }

    static Standing Place(int rank, PVPRankListData data, int total) => new(
        rank, total, data.openid, data.hashkey, Contestants.NameOf(data.openid, data.nickname), Texts.UI_TopBar.Level(LevelUpTemplate.GetLevel(data.exp)), Texts.UI_PVP_RankList.ScoreTextFormat(data.score), Frame: data.headframe);
}

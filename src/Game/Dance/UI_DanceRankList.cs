namespace Hemline;

public partial class UI_DanceRankList
{
    Ranking ranking = null!;

    static int Ball => DanceManager.Instance.ActivityID;

    protected override void OnOpening() => ranking = Own(new Ranking(openid => Server.Dance.getplayerview(openid, Ball)));
    protected override void OnOpen() => Ask();

    void Turn(bool friends)
    {
        // The way back leads to the same list.
        isFriends = friends;
        Ask();
    }

    async void Ask()
    {
        var friends = isFriends;
        var answer = await Call(friends ? Server.Dance.get_dance_friend_rank(Ball) : Server.Dance.get_dance_world_rank(Ball));
        // She has touched the other tab meanwhile.
        if (friends != isFriends) return;
        var own = new DanceRankListData(Player.Me.OpenId, Player.Me.Nickname, Player.Me.HeadServer.hashkey, Player.Me.Exp, answer.collectnum, Player.Me.CurHeadframe);
        ranking.Show([.. answer.datas.Select((data, place) => Place(place + 1, data, answer))], Place(answer.world_rankindex, own, answer));
    }

    static Standing Place(int rank, DanceRankListData data, GetDanceRankListResponseData answer) => new(
        rank, answer.world_ranktotal, data.openid, data.hashkey, Contestants.NameOf(data.openid, data.name), Texts.UI_TopBar.Level(LevelUpTemplate.GetLevel(data.exp)),
        Texts.UI_DanceRankList.ScoreTextFormat(data.collect), Frame: data.headframe);
}

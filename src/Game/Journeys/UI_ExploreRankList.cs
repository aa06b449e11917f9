namespace Hemline;

public partial class UI_ExploreRankList
{
    Ranking ranking = null!;
    bool isFriends = true;

    static ActivityMainData? Activity => NewExploreManager.Activity;
    static string SeasonText => Activity is { } activity ? Texts.UI_ExploreRankList.Season(Utility.SecondsToDay(activity.StartTime), Utility.SecondsToDay(activity.EndTime - 1)) : "";

    protected override void OnOpening() => ranking = Own(new Ranking(openid => Server.User.getplayerview(openid)));
    protected override void OnOpen() => Ask();

    void Turn(bool friends)
    {
        isFriends = friends;
        Ask();
    }

    async void Ask()
    {
        if (Activity is not { } activity) return;
        var friends = isFriends;
        var answer = await Call(friends ? Server.Activity.getActivityFriendRank(activity.ID) : Server.Activity.getActivityWorldRank(activity.ID));
        // She has touched the other tab meanwhile.
        if (friends != isFriends) return;
        ranking.Show([.. answer.datas.Select((row, place) => Place(place + 1, row, answer.world_ranktotal))], Place(answer.world_rankindex, Myself(answer.collectnum), answer.world_ranktotal));
    }

    static Standing Place(int rank, ExploreRankListData row, int total) => new(
        rank, total, row.openid, row.hashkey, NameOf(row), DetailOf(row), $"{row.collect:N0}", Frame: row.headframe);

    static string NameOf(ExploreRankListData row) =>
        Townspeople.Find(row.openid) is { } person ? Localization.GetText(person.NameIndex) : Contestants.NameOf(row.openid, row.name);

    static string DetailOf(ExploreRankListData row) => row.exp > 0 ? Texts.UI_Doll.Level(LevelUpTemplate.GetLevel(row.exp)) : "";

    static ExploreRankListData Myself(int brought) =>
        new(Player.Me.OpenId, Player.Me.Nickname, Player.Me.HeadServer.hashkey, Player.Me.Exp, brought, Player.Me.CurHeadframe);
}

namespace Hemline;

/// Who has brought most of an event's currency together.
public static class EventStandings
{
    /// All of them in their order, and the player's own place.
    public static (Standing[] All, Standing Mine) Of(GetExploreRankListResponseData answer) =>
        ([.. answer.datas.Select((row, place) => Place(place + 1, row, answer.world_ranktotal))], Place(answer.world_rankindex, Myself(answer.collectnum), answer.world_ranktotal));

    static Standing Place(int rank, ExploreRankListData row, int total) => new(
        rank, total, row.openid, row.hashkey, Contestants.NameOf(row.openid, row.name), DetailOf(row), $"{row.collect:N0}", Frame: row.headframe);

    static string DetailOf(ExploreRankListData row) => row.exp > 0 ? Texts.UI_Doll.Level(LevelUpTemplate.GetLevel(row.exp)) : "";

    static ExploreRankListData Myself(int brought) =>
        new(Player.Me.OpenId, Player.Me.Nickname, Player.Me.HeadServer.hashkey, Player.Me.Exp, brought, Player.Me.CurHeadframe);
}

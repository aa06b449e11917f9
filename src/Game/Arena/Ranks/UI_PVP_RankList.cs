/*
 * Shows how the player stands in the arena, among friends or in the world. Ask hands the Ranking
 * two methods: Fetch gets the server's list, and Read turns it into standings together with the
 * player's own entry.
 */
namespace Hemline;

public partial class UI_PVP_RankList
{
    Ranking ranking = null!;

    static PVPManager Arena => PVPManager.Instance;

    protected override string? WhyOver => Arena.WhyOver;

    protected override void OnOpening() => ranking = Own(new Ranking(openid => Server.Pvp.getplayerview(chosen = openid), chosen));

    protected override void OnOpen() => Ask(isFriends);

    void Ask(bool? friends) => ranking.Ask(friends, Fetch, Read);

    async Task<GetPVPRankListResponseData> Fetch(bool friends)
    {
        // Read takes the player's score and place from Arena.Info, so it has to be there before
        // any list is returned.
        if (Arena.Info == null) await Call(Arena.GetPVPInfo());
        return await Call(friends ? Server.Pvp.get_friend_ranklist() : Server.Pvp.get_world_ranklist());
    }

    (Standing[], Standing) Read(GetPVPRankListResponseData answer)
    {
        var info = Arena.Info!;
        PVPRankListData own = new(Player.Me.OpenId, Player.Me.Nickname, Player.Me.HeadServer.hashkey, info.rankscore, Player.Me.Exp, Player.Me.CurHeadframe);
        // The known place is the one in the world, so among friends 0 is passed instead.
        return Standing.Of(answer.datas, own, ranking.IsFriends ? 0 : info.world_rankindex, info.world_ranktotal, data => Texts.UI_PVP_RankList.ScoreTextFormat(data.score));
    }
}

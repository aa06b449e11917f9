/*
 * Shows how the contestants rank, in the world or among friends. OnOpening creates the Ranking
 * before OnOpen asks it for a list, and it is given Fetch to load the answer and Read to turn that
 * into standings.
 */
namespace Hemline;

public partial class UI_Appreciation_RankList
{
    Ranking ranking = null!;

    static AppreciationManager Contest => AppreciationManager.Instance;

    protected override string? WhyOver => Contest.WhyNoVote;

    protected override void OnOpening() => ranking = Own(new Ranking(openid => Server.Appreciation.getplayerview(chosen = openid), chosen));

    protected override void OnOpen() => Ask(isFriends);

    void Ask(bool? friends) => ranking.Ask(friends, Fetch, Read);

    async Task<GetAppreciationRankListResponseData> Fetch(bool friends)
    {
        // Read takes Info as given, so it must be there before the list is.
        if (Contest.Info == null) await Call(Contest.GetAppreciationInfo());
        return await Call(friends ? Server.Appreciation.get_friend_ranklist() : Server.Appreciation.get_world_ranklist());
    }

    (Standing[], Standing) Read(GetAppreciationRankListResponseData answer)
    {
        var info = Contest.Info!;
        AppreciationRankListData own = new(Player.Me.OpenId, Player.Me.Nickname, Player.Me.HeadServer.hashkey, Player.Me.Exp, [], info.praise_count, Player.Me.CurHeadframe);
        // Among friends her own place is passed as 0; rank_index goes only with the world list.
        return Standing.Of(answer.datas, own, ranking.IsFriends ? 0 : info.rank_index, info.world_ranktotal, data => Texts.UI_Appreciation_RankList.ScoreTextFormat(data.praise_count));
    }
}

/*
 * Shows the world or friend ranking of the training house for one category. Opening builds the
 * Ranking, which also loads the view of a chosen player, and then Ask sends the request. Its
 * answer goes through Read, which turns it into standings with the player's own row beside them.
 */
namespace Hemline;

public partial class UI_TrainingHouse_Rank
{
    Ranking ranking = null!;

    static TrainingHouseManager Tower => TrainingHouseManager.Instance;

    protected override string? WhyOver => Tower.WhyOver;

    protected override void OnOpening()
    {
        ranking = Own(new Ranking(openid => Server.User.getplayerview(chosen = openid), chosen));
        UI_TrainingHouse_Main.ShowPlace(Tower.CurLevel);
    }

    protected override void OnOpen() => Ask();

    void Choose(TrainingHouseRankCategory wanted, bool friends)
    {
        // Choosing what is shown already sends no second request.
        if ((wanted, friends) == (category, isFriends)) return;
        (category, isFriends) = (wanted, friends);
        Ask();
    }

    void Ask() => ranking.Ask(isFriends, friends => friends ? Server.TrainingHouse.get_friend_rank(category) : Server.TrainingHouse.get_world_rank(category), Read);

    (Standing[], Standing) Read(GetTrainingHouseRankListResponseData answer) => Standing.Of(
        answer.datas, Myself, answer.world_rankindex ?? 0, answer.world_ranktotal ?? 0, data => Texts.UI_TrainingHouse.RankScore(data.score),
        data => category == TrainingHouseRankCategory.Total ? Texts.UI_TrainingHouse.TotalLevel(data.level) : Texts.UI_TrainingHouse.StageCount(data.count));

    /// <summary>
    /// Built from local data; only her rank and the total come with the answer, and count as 0 when
    /// absent.
    /// </summary>
    TrainingHouseRankListData Myself => new(
        Player.Me.OpenId, Player.Me.HeadServer.hashkey, Player.Me.Exp, Player.Me.CurHeadframe, Player.Me.Nickname, Tower.CurLevel, Tower.GetTotalScore(category), Tower.GetStageCount(category));
}

/*
 * Shows the standings of the ball, among friends or in the world, and asks for them whenever the
 * window opens.
 */
namespace Hemline;

public partial class UI_DanceRankList
{
    Ranking ranking = null!;

    static int Ball => DanceManager.Instance.ActivityID;

    protected override string? WhyOver => ActivityManager.WhyOver(DanceManager.Instance.Ball);

    /// <summary>
    /// Looking at a player also keeps her id in chosen, with which the next Ranking starts.
    /// </summary>
    protected override void OnOpening() => ranking = Own(new Ranking(openid => Server.Dance.getplayerview(chosen = openid, Ball), chosen));
    protected override void OnOpen() => Ask(isFriends);

    void Ask(bool friends) => ranking.Ask(friends, ours => ours ? Server.Dance.get_dance_friend_rank(Ball) : Server.Dance.get_dance_world_rank(Ball), EventStandings.Of);
}

namespace Hemline;

public partial class UI_DanceRankList
{
    Ranking ranking = null!;

    static int Ball => DanceManager.Instance.ActivityID;

    protected override void OnOpening() => ranking = Own(new Ranking(openid => Server.Dance.getplayerview(openid, Ball)));
    protected override void OnOpen() => Turn(isFriends);

    void Turn(bool friends)
    {
        // The way back leads to the same list.
        isFriends = friends;
        ranking.Ask(friends ? Server.Dance.get_dance_friend_rank(Ball) : Server.Dance.get_dance_world_rank(Ball), EventStandings.Of);
    }
}

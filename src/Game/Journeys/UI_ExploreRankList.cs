namespace Hemline;

public partial class UI_ExploreRankList
{
    Ranking ranking = null!;
    bool isFriends = true;

    static ActivityMainData? Activity => NewExploreManager.Activity;
    static string SeasonText => Activity is { } activity ? Texts.UI_ExploreRankList.Season(Utility.SecondsToDay(activity.StartTime), Utility.SecondsToDay(activity.EndTime - 1)) : "";

    protected override void OnOpening() => ranking = Own(new Ranking(openid => Server.User.getplayerview(openid)));
    protected override void OnOpen() => Turn(isFriends);

    void Turn(bool friends)
    {
        isFriends = friends;
        if (Activity is { } activity)
            ranking.Ask(friends ? Server.Activity.getActivityFriendRank(activity.ID) : Server.Activity.getActivityWorldRank(activity.ID), EventStandings.Of);
    }
}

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
        var (all, own) = EventStandings.Of(answer);
        ranking.Show(all, own);
    }
}

/*
 * Shows how friends or the whole world stand in the explore activity; the Ranking is made before
 * OnOpen first asks it for a list.
 */
namespace Hemline;

public partial class UI_ExploreRankList
{
    Ranking ranking = null!;

    static ActivityMainData? Activity => NewExploreManager.Activity;
    /// <summary>
    /// The end itself is no longer part of the season: if it falls on midnight, one second less
    /// gives the day before.
    /// </summary>
    static string SeasonText => Activity is { } activity ? Texts.UI_ExploreRankList.Season(Utility.SecondsToDay(activity.StartTime), Utility.SecondsToDay(activity.EndTime - 1)) : "";

    protected override string? WhyOver => ActivityManager.WhyOver(NewExploreManager.Activity);

    protected override void OnOpening() => ranking = Own(new Ranking(openid => Server.User.getplayerview(chosen = openid), chosen));
    protected override void OnOpen() => Ask(isFriends);

    void Ask(bool friends)
    {
        if (Activity is { } activity)
            ranking.Ask(friends, ours => ours ? Server.Activity.getActivityFriendRank(activity.ID) : Server.Activity.getActivityWorldRank(activity.ID), EventStandings.Of);
    }
}

/*
 * Shows the standings of the latest contest season, among friends or not. OnOpening has to build
 * the Ranking first, since OnOpen asks it at once.
 */
namespace Hemline;

public partial class UI_ActivityBrush_RankList
{
    Ranking ranking = null!;

    protected override string? WhyOver => ActivityManager.WhyOver(ActivityStageBrushManager.Activity);

    protected override void OnOpening()
    {
        // Whoever is looked at is noted in chosen, which is also what a new Ranking is given to
        // begin with.
        ranking = Own(new Ranking(openid => Server.Stage.getactivityplayerview(chosen = openid), chosen));
        if (ActivityStageBrushManager.Activity is { } activity) UI_Scene.Change_Scene_Background_Event.Fire(activity.BackgroundImage);
    }

    protected override void OnOpen() => Ask(isFriends);

    void Ask(bool friends)
    {
        // Once the season is no longer open, nothing is asked of the server.
        if (ActivityStageBrushManager.IsOpen && ActivityStageBrushManager.Activity is { } activity)
            ranking.Ask(friends, ours => ours ? Server.Stage.get_activity_friend_rank(activity.ID) : Server.Stage.get_activity_word_rank(activity.ID, num: 0), EventStandings.Of);
    }
}

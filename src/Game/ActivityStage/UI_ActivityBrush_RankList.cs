namespace Hemline;

public partial class UI_ActivityBrush_RankList
{
    Ranking ranking = null!;

    protected override void OnOpening()
    {
        ranking = Own(new Ranking(openid => Server.Stage.getactivityplayerview(openid)));
        if (ActivityStageBrushManager.Activity is { } activity) UI_Scene.Change_Scene_Background_Event.Fire(activity.BackgroundImage);
    }

    protected override void OnOpen() => Ask();

    void Turn(bool friends)
    {
        // The way back leads to the same list.
        isFriends = friends;
        Ask();
    }

    async void Ask()
    {
        if (!ActivityStageBrushManager.IsOpen || ActivityStageBrushManager.Activity is not { } activity) return;
        var friends = isFriends;
        var answer = await Call(friends ? Server.Stage.get_activity_friend_rank(activity.ID) : Server.Stage.get_activity_word_rank(activity.ID, num: 0));
        // She has touched the other tab meanwhile.
        if (friends != isFriends) return;
        var (all, own) = EventStandings.Of(answer);
        ranking.Show(all, own);
    }
}

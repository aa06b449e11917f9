/*
 * Plays one points activity from a minute before it opens until after it ends. Errands counted on
 * the server bring points, points reach rungs of a gift ladder, and each rung is claimed by hand
 * or sent by letter at the end. The static fields choose the activity, its ladder and the errand
 * that is counted; Standing reads points and mission back from the state the player gets.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class PointsLadderTests : PlayedServer
{
    static readonly ActivityMainData counter = ActivityMainTemplate.All.First(activity => activity.Type == ActivityType.ActivityIntegral);
    static readonly ActivityIntegralTemplateData ladder = ActivityIntegralTemplate.Row(counter.ID);
    static readonly IntegralGoal errand = ladder.Goals.Single(goal => goal.Type == Goal.WinContest);

    [Fact]
    public void An_errand_brings_points_once_it_is_done_and_what_they_are_worth_is_handed_over_once()
    {
        WaitUntil(counter.StartTime - 60);
        var mabel = SignIn("mabel");
        mabel.HearOf(counter);
        // The full count is made while the activity is still closed. A day later the mission
        // stands at Count - 1, so none of this was carried over.
        mabel.Do(player => Goals.Count(player, errand.Type, errand.Count));
        Wait(Calendar.DaySeconds);
        mabel.SignIn();
        mabel.Tick();

        mabel.Do(player => Goals.Count(player, errand.Type, errand.Count - 1));
        Assert.Equal((0, errand.Count - 1, MissionStatus.InProgress), Standing(mabel));
        // The range runs from -1 to GiftArray.Length, so an index past either end must be refused
        // like a rung out of reach.
        Assert.All(Enumerable.Range(-1, ladder.GiftArray.Length + 2), rung => Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.Activity.getmissionactivityreward(counter.ID, rung))));

        mabel.Do(player => Goals.Count(player, errand.Type));
        Assert.True(mabel.Hears(SyncFlag.Activity));
        Assert.Equal((errand.Points, errand.Count, MissionStatus.Complete), Standing(mabel));

        // As many points as a thing takes are enough, and the order is hers.
        int[] reached = [.. Enumerable.Range(0, ladder.GiftArray.Length).Where(rung => ladder.GiftArray[rung].Key <= errand.Points)];
        // The last reached rung must cost exactly the errand's points, which proves that an equal
        // number is enough.
        Assert.Equal(errand.Points, ladder.GiftArray[reached[^1]].Key);
        Assert.Equal(ladder.GiftArray[reached[^1]].Value, Assert.Single(mabel.Activity.getmissionactivityreward(counter.ID, reached[^1]).items).templateid);
        foreach (var rung in new[] { reached[^1], reached[^1] + 1 }) Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.Activity.getmissionactivityreward(counter.ID, rung)));

        // What she has left lying there is sent after her, and what she does from then on earns nothing there.
        WaitUntil(counter.EndTime);
        mabel.Do(player => ladder.Goals.ToList().ForEach(goal => Goals.Count(player, goal.Type, goal.Count)));
        mabel.SignIn();
        for (var beat = 0; beat < 2; beat++) mabel.Tick();
        // Only the rung claimed by hand is missing from the letter. Two ticks still make one
        // letter, and the late errands add no rung to it.
        Assert.Equal(reached[..^1].Select(rung => ladder.GiftArray[rung].Value), Assert.Single(mabel.Letters("Integral.Over")).Items.Select(item => item.TemplateID));
        Assert.Equal(ErrorCode.ActivityOver, Refusal(() => mabel.Activity.getmissionactivityreward(counter.ID, reached[0])));
    }

    static (int Points, int Value, MissionStatus Status) Standing(TestPlayer player)
    {
        var state = player.StateOf<ActivityIntegralData>(counter.ID)!;
        var mission = state.missions.Single(mission => mission.id == errand.Mission.ID);
        return (state.gotinfo.num, mission.value, mission.status);
    }
}

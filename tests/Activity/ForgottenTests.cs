/*
 * Checks the letter for unfetched rewards with two players who both attend an event and return
 * after its end. Only mabel meets its goals in between, so she must get letters with something in
 * them and hester none. The clock is first pushed to the end and back, which must not use up the
 * letter that is due later.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

/// What was earned in an event and never fetched comes by mail, once.
public class ForgottenTests : PlayedServer
{
    [Theory]
    [InlineData(ActivityType.LimitAchievementActivity, "LimitAchievement.Over")]
    [InlineData(ActivityType.ClothingGuide, "ClothingGuide.Over")]
    public void Whoever_comes_back_too_late_finds_a_letter(ActivityType type, string letter)
    {
        // The event must still lie ahead, so that both have signed in before it starts.
        var activity = ActivityMainTemplate.All.First(activity => activity.Type == type && activity.StartTime > Now);
        var (mabel, hester) = (SignIn("mabel"), SignIn("hester"));
        WaitUntil(activity.StartTime);
        foreach (var player in new[] { mabel, hester })
        {
            player.SignIn();
            player.Tick();
        }
        // A clock that is ahead for a while settles nothing for good.
        var ahead = (long)(activity.LastEnd - Now);
        TestServer.Current.Clock.Skip(ahead);
        mabel.Tick();
        TestServer.Current.Clock.Skip(-ahead);
        mabel.Tick();
        // Counted after the trip ahead, so letters from it are left out and only new ones are
        // examined below.
        var before = mabel.Letters(letter).Length;
        mabel.Do(account =>
        {
            // Every goal and every wanted piece is covered at once, so the same steps serve both
            // kinds of event.
            foreach (var goal in LimitAchievementActivityTemplate.All) Goals.Count(account, goal.MissionType, 1000);
            foreach (var piece in ActivityClothingGuideTemplate.All.SelectMany(wish => wish.Targets).Distinct()) account.Grant(piece);
        });
        WaitUntil(activity.LastEnd);
        foreach (var player in new[] { mabel, hester })
        {
            player.SignIn();
            player.Tick();
        }
        var letters = mabel.Letters(letter)[before..];
        Assert.NotEmpty(letters);
        Assert.All(letters, found => Assert.NotEmpty(found.Items));
        Assert.Empty(hester.Letters(letter));
        // Another tick after the end must send nothing more.
        mabel.Tick();
        Assert.Equal(before + letters.Length, mabel.Letters(letter).Length);
    }
}

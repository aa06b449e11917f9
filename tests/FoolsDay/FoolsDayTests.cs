/*
 * Hears the chapters of the joke before, during and after its time, and again a year later. The
 * clock moves forward only, and mabel signs in again after each move. What she heard in the first
 * year decides what she may hear in the second, so the order of the steps matters.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class FoolsDayTests : PlayedServer
{
    static readonly ActivityMainData joke = ActivityMainTemplate.All.First(activity => activity.Type == ActivityType.FoolsDay);

    /// <summary>
    /// For chapters that must be refused: it returns the error code.
    /// </summary>
    static int Hear(TestPlayer player, int chapter) => Refusal(() => player.Activity.getreward(joke.ID, chapter));

    [Fact]
    public void Each_chapter_pays_once_after_the_one_before_and_only_in_April()
    {
        var mabel = SignIn("mabel");
        mabel.HearOf(joke);
        Assert.Equal(ErrorCode.JokeIsOver, Hear(mabel, 0));
        WaitUntil(joke.StartTime);
        mabel.SignIn();

        var before = mabel.Count(ItemID.FreeRuby);
        Assert.Equal(ErrorCode.NothingToClaim, Hear(mabel, 1));
        mabel.Activity.getreward(joke.ID, 0);
        Assert.Equal(before + FoolsDay.Rewards(joke)[0].Sum(item => item.Count), mabel.Count(ItemID.FreeRuby));
        mabel.Activity.getreward(joke.ID, 1);
        Assert.Equal(ErrorCode.NothingToClaim, Hear(mabel, 0));
        // Chapter 2 hasn't been heard, so 3 is shut, just as 1 was before 0.
        Assert.Equal(ErrorCode.NothingToClaim, Hear(mabel, 3));

        WaitUntil(joke.EndTime);
        mabel.SignIn();
        Assert.Equal(ErrorCode.JokeIsOver, Hear(mabel, 2));

        // A year later the stories are the same, and whoever knows one needn't hear it first.
        var next = ActivityMainTemplate.All.Where(activity => activity.Type == ActivityType.FoolsDay).OrderBy(activity => activity.StartTime).ElementAt(1);
        WaitUntil(next.StartTime);
        mabel.SignIn();
        // She knows 0 and 1 from last year, so 2 is open at once, and 0 pays anew afterwards.
        foreach (var chapter in new[] { 2, 0 }) mabel.Activity.getreward(next.ID, chapter);
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.Activity.getreward(next.ID, 2)));

        // Whoever has heard the first one twice still doesn't know the second.
        var ada = SignIn("ada");
        ada.HearOf(joke);
        // Puts chapter 0 straight into her account as heard last year, without a claim.
        ada.Do(player => player.Get<FoolsDayChapters>().Add(joke.ID, [0]));
        ada.Activity.getreward(next.ID, 0);
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => ada.Activity.getreward(next.ID, 2)));
    }
}

/*
 * Keeps a screen of the running game open while the server's clock is skipped, to see that votes
 * and seasons change without the screen being opened again.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class VoteTests : PlayedGame
{
    [Fact]
    public void At_midnight_whoever_hangs_there_can_have_her_vote_again()
    {
        // With everybody praised today the screen has nobody left to show, so the hint must appear
        // before midnight is crossed.
        TestServer.Do(player => player.Get<AppreciationToday>(Every.Day).Praised = [.. PVPStrangerTemplate.All.Select(person => person.OpenID)]);
        Finish(AppreciationManager.Instance.GetAppreciationInfo());
        UI_Appreciation_View.Open();
        WaitFor("UI_Appreciation_View");
        Wait(2);
        Assert.True(Sees("UI_Appreciation_View/NoPraiseHint"));

        TestServer.Current.Clock.Skip(Calendar.DaySeconds);
        Wait(10);
        Tap("UI_Appreciation_View/PraiseBtns[2]");
        Wait(2);
        Assert.Equal(1, AppreciationManager.Instance.Info!.self_praise_count);
    }

    [Fact]
    public void Whoever_stays_until_midnight_sees_the_new_season_begin()
    {
        var next = AppreciationSeasonTemplate.All.Where(season => season.StartTime > (ulong)Clock.Now).MinBy(season => season.StartTime)!;
        // Stops ten seconds short of the start, so the old season is still seen first and the wait
        // of 20 then crosses over.
        TestServer.Current.Clock.Skip((long)next.StartTime - (long)Clock.Now - 10);
        Wait(2);
        UI_Appreciation_TopicInfo.Open();
        WaitFor("UI_Appreciation_TopicInfo");
        Wait(1);
        Assert.NotEqual(next, AppreciationManager.Instance.Season);
        Wait(20);
        Assert.Equal(next, AppreciationManager.Instance.Season);
    }
}

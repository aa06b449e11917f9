using Hemline.GameServer;

namespace Hemline.Tests;

public class VoteTests : PlayedGame
{
    [Fact]
    public void At_midnight_whoever_hangs_there_can_have_her_vote_again()
    {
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
}

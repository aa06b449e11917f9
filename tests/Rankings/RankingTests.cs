namespace Hemline.Tests;

public class RankingTests : PlayedGame
{
    const string Page = "UI_PVP_RankList/Page";

    [Fact]
    public void A_ranking_that_has_not_arrived_can_be_asked_for_again()
    {
        UI_PVP_RankList.Open(isFriends: false);
        WaitFor("UI_PVP_RankList");
        Wait(1);
        TestServer.Current.Faults.LoseNextAnswers(1_000);
        Tap($"{Page}/ToggleFriend");
        Wait(1);
        Assert.False(Sees($"{Page}/RankList[0]"));

        TestServer.Current.Faults.LoseNextAnswers(0);
        Tap($"{Page}/Missing/AgainBtn");
        Wait(1);
        Assert.True(Sees($"{Page}/RankList[0]"));
        Assert.False(Sees($"{Page}/Missing"));
    }
}

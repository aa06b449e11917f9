/*
 * Opens the raffle window with a season table whose first prize names no suit, and checks that the
 * window tells of the wins one after another and then shows the cat. The state is handed to the
 * client directly as JSON, so no draw has to take place.
 */
using System.Text.Json;
using Hemline.GameServer;

namespace Hemline.Tests;

public class RaffleWindowTests : PlayedGame
{
    /// A season need not have a suit. Whoever wins there hears of it, and the cat still comes.
    [Fact]
    public void A_first_prize_without_a_suit_is_told_like_any_other()
    {
        var season = ActivityLotteryTemplate.All[0];
        var activity = ActivityLotteryTemplate.ActivityOf(season.SeasonID)!;
        // The activity's OpenLimit is a stage, which needs a grade before the raffle is open to
        // her.
        TestServer.Do(player => player.Get<Stages>().Grades[activity.OpenLimit] = (int)StagePingjia.SS);
        TestServer.Current.Clock.Skip((long)season.BanBuyTime[0] + 60 - Clock.Now);
        Restart();

        var bare = new ActivityLotteryTemplate();
        // Rows are copied with FirstAward set to 0, and the changed table is in force only inside
        // With.
        foreach (var row in ActivityLotteryTemplate.All) bare.Add(row with { FirstAward = 0 });
        TableManager.Instance.With([bare], () =>
        {
            Loop.Run(() => ActivityLotteryManager.Instance.Take(activity, JsonSerializer.Serialize(
                new ActivityLotteryData(activity.ID, season.SeasonID, havelotterynum: 9, redpoint: 0, banbuy: 1, season.BanBuyTime, rewardnotice: [1, 3], firstin: 0, ishavefreelottery: 1))));
            UI_ActivityLotteryMain.Open();
            WaitFor("UI_ActivityLotteryMain");
            // Each Escape closes one notice and brings the next, in the order of rewardnotice.
            foreach (var prize in new[] { 1, 3 })
            {
                Wait(1);
                Assert.Equal(LotteryWinner.TitleOf(prize), Text("UI_ActivityLotteryMain/ShowGetRewardLevelText"));
                Key("Escape");
            }
            Wait(5);
            Assert.True(Sees("UI_ActivityLotteryMain/Cat"));
            Assert.Empty(Loop.Errors);
        });
    }
}

using Hemline.GameServer;

namespace Hemline.Tests;

public class ActivityServerTests : PlayedServer
{
    const int FirstStage = 1010101;

    [Fact]
    public void A_contest_pays_double_from_the_first_second_to_the_last_and_no_longer()
    {
        var row = ActivityDoubleRewardTemplate.All.First(row => row.Type == ActivityDoubleRewardType.Stage_CoinDoubleDrop && row.StartTime > Now);
        var usual = StageTemplate.Row(FirstStage).SS_Reward.Single(reward => reward.TemplateID == ItemID.Gold).Count;
        foreach (var (time, times) in new[] { (row.StartTime - 1, 1), (row.StartTime, 2), (row.EndTime, 2), (row.EndTime + 1, 1) })
        {
            Wait((uint)(time - Now));
            // Whoever has been away signs in again.
            var mabel = SignIn("mabel");
            mabel.Do(player => player.Get<Stages>().Grades[FirstStage] = (int)StagePingjia.SS);
            var before = mabel.Count(ItemID.Gold);
            mabel.Stage.sweep(FirstStage, 1, itemid: null, itemnum: null);
            Assert.Equal(before + usual * times, mabel.Count(ItemID.Gold));
        }
    }
}

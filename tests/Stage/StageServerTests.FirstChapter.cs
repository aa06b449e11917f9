using Hemline.GameServer;

namespace Hemline.Tests;

/// The first chapter as a newcomer lives it: she dresses from what hangs in her wardrobe, and goes on with what she wins.
public partial class StageServerTests
{
    const int FirstChapter = 1010000, EasyStages = 3, Flask = 202003;

    /// The second copy of a piece, for the first dyeing.
    const int ForTheVat = 721021;

    [Fact]
    public void Who_reads_the_topics_gets_through_the_first_chapter_and_who_dresses_blindly_mostly_loses()
    {
        var mabel = SignIn("mabel");
        var luck = new Random(1);
        var hers = NewcomerTemplate.All.Where(luggage => luggage.IsHers).Select(luggage => luggage.Item).ToHashSet();
        foreach (var (index, stage) in StageTemplate.GetChapterStages(FirstChapter, StageDifficulty.Normal).OrderBy(stage => stage.StageID).Index())
        {
            var wardrobe = mabel.Do(HerWardrobe.Of);
            // So many tries that luck hardly counts.
            double WonOf100(Func<IEnumerable<EquipItemTemplateData>> order) => Enumerable.Range(0, 1000).Count(_ => stage.Hold(HerWardrobe.Dress(order())).IsWon) / 10.0;

            EquipItemTemplateData[] byTopic = [.. wardrobe.OrderByDescending(piece => stage.Judge([piece]).GetTotalScore())];
            // The very first is won by whoever has been buttoned up.
            Assert.True(index == 0 || WonOf100(() => wardrobe.OrderBy(_ => luck.Next())) < 50, $"{stage.StageID} is won by any clothes");
            if (index < EasyStages)
            {
                // She looks for what suits the topic, but takes whatever of it she likes.
                Assert.True(WonOf100(() => byTopic.Take(byTopic.Length / 3).OrderBy(_ => luck.Next())) > 90, $"{stage.StageID} is too hard for a beginner");
                var advised = stage.A_RecommendEquips.Concat(stage.SS_RecommendEquips).Select(EquipItemTemplate.Row).Where(wardrobe.Contains);
                Assert.True(stage.Hold(HerWardrobe.Dress(advised)).IsWon, $"{stage.StageID} is lost in what its advice finds in her wardrobe");
            }

            // Whatever luck has brought her besides.
            var atOneTap = stage.SS_RecommendEquips.Concat(stage.A_RecommendEquips).Where(hers.Contains).Select(EquipItemTemplate.Row);
            Assert.True(stage.Hold(HerWardrobe.Dress(atOneTap)).Total < stage.ScoreFor(StagePingjia.SS), $"{stage.StageID} gives its best grade for a single tap");
            Assert.All(stage.First_Reward, prize => Assert.True(hers.Add(prize.TemplateID) || prize.TemplateID is ItemID.FreeRuby or ForTheVat || ItemTemplate.GetData(prize.TemplateID)?.Type == ItemType.Material, $"{stage.StageID} pays {prize.TemplateID}, which everybody has"));

            if (mabel.Count(ItemID.Power) < stage.Power) mabel.User.useitem([Flask, 1]);
            var status = Fight(mabel, stage.StageID, mabel.Own([.. HerWardrobe.Dress(byTopic).Select(piece => piece.TemplateID)])).stage_status!;
            Assert.True(status.pingjia > StagePingjia.F, $"{stage.StageID} locks out whoever has only what she has won so far");
        }
        mabel.Tick();
        Assert.Contains(FirstChapter, mabel.Stage.getunlockedchapter());
    }
}

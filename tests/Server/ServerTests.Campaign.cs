/*
 * Plays the first chapter stage by stage, with the prizes of each stage available for the next.
 * Before each stage, simulated contests measure how often random, topical and advised outfits win.
 * Then the best outfit is really played through the server. Dress turns any ordered list of
 * clothes into a wearable outfit, so the order passed to it decides the strategy.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

/// The first chapter as a newcomer lives it: she dresses from what hangs in her wardrobe, and goes on with what she wins.
public partial class ServerTests
{
    const int FirstChapter = 1010000, EasyStages = 3;

    [Fact]
    public void Who_reads_the_topics_gets_through_the_first_chapter_and_who_dresses_blindly_mostly_loses()
    {
        var mabel = SignIn("mabel");
        // The fixed seed makes every run draw the same outfits, so the percentages below don't
        // waver.
        var luck = new Random(1);
        foreach (var (index, stage) in StageTemplate.GetChapterStages(FirstChapter, StageDifficulty.Normal).OrderBy(stage => stage.StageID).Index())
        {
            // Read anew for each stage, because finishing the last one may have added clothes.
            var wardrobe = Player(mabel, Wardrobe);
            var rival = MonsterTemplate.Row(stage.NPCID);
            Contest Contest(IEnumerable<EquipItemTemplateData> outfit) => new(stage, outfit, [], MonsterTemplate.Outfit(rival), rival.ScoreScale);
            // Takes a function, not a list, so that each of the hundred contests gets a fresh
            // shuffle.
            int WonOf100(Func<IEnumerable<EquipItemTemplateData>> order) => Enumerable.Range(0, 100).Count(_ => Contest(Dress(order())).IsWon);

            // Each piece is judged alone, best first; Dress then keeps the best one for each
            // place.
            EquipItemTemplateData[] byTopic = [.. wardrobe.OrderByDescending(piece => stage.Judge([piece]).GetTotalScore())];
            Assert.True(WonOf100(() => wardrobe.OrderBy(_ => luck.Next())) < 50, $"{stage.StageID} is won by any clothes");
            if (index < EasyStages)
            {
                // She looks for what suits the topic, but takes whatever of it she likes.
                Assert.True(WonOf100(() => byTopic.Take(byTopic.Length / 3).OrderBy(_ => luck.Next())) > 90, $"{stage.StageID} is too hard for a beginner");
                // Advice may name clothes she doesn't own, and those are left out before dressing.
                var advised = stage.A_RecommendEquips.Concat(stage.SS_RecommendEquips).Select(EquipItemTemplate.Row).Where(wardrobe.Contains);
                Assert.True(Contest(Dress(advised)).IsWon, $"{stage.StageID} is lost in what its advice finds in her wardrobe");
            }

            if (Player(mabel, player => player.Count(ItemID.Power)) < stage.Power) Ask(mabel, Use(Flask, 1));
            var begin = Ask(mabel, Begin(stage.StageID, Own(mabel, [.. Dress(byTopic).Select(piece => piece.TemplateID)])));
            var status = Ask(mabel, Finish(begin.GetProperty("runcode").GetString()!)).GetProperty("stage_status");
            Assert.True(status.GetProperty("pingjia").GetInt32() > 0, $"{stage.StageID} locks out whoever has only what she has won so far");
        }
        Tick(mabel);
        Assert.Contains(FirstChapter, Ask(mabel, new("stage", "getunlockedchapter")).EnumerateArray().Select(chapter => chapter.GetInt32()));
    }

    /// <summary>
    /// Items without a row among the clothes give null and are dropped by OfType. Clothes tied to
    /// another heroine are left out too.
    /// </summary>
    static EquipItemTemplateData[] Wardrobe(Account player) =>
        [.. player.Items.Select(item => EquipItemTemplate.GetData(item.TemplateID)).OfType<EquipItemTemplateData>().Where(piece => piece.RoleSpecific is 0 or Odette)];

    /// Of two pieces for one place the first is worn.
    static List<EquipItemTemplateData> Dress(IEnumerable<EquipItemTemplateData> pieces)
    {
        List<EquipItemTemplateData> worn = [];
        foreach (var piece in pieces)
            if (!worn.Exists(other => other.Position.Meets(piece.Position))) worn.Add(piece);
        return worn;
    }
}

/*
 * Measures what a heartbeat allocates and checks that it still reports changes. The cost test
 * fills one player's stages, leaves another as she came, and compares the two through Cost. The
 * other test lets all pending news run out before it makes a change, so that what is heard next
 * comes from that change.
 */
using System.Diagnostics;
using Hemline.GameServer;

namespace Hemline.Tests;

/// Every player asks every three seconds how things stand. Mostly nothing has happened, and then it must cost next to nothing.
public class HeartbeatTests(ITestOutputHelper output) : PlayedServer
{
    [Fact]
    public void A_heartbeat_costs_no_more_for_whoever_has_done_much()
    {
        var (mabel, odile) = (SignIn("mabel"), SignIn("odile"));
        mabel.Do(player =>
        {
            var stages = player.Get<Stages>();
            foreach (var stage in Enumerable.Range(9_000_001, 400))
            {
                (stages.Grades[stage], stages.Scores[stage], stages.Tries[stage]) = (3, 12_345, 6);
                stages.BestOutfits[stage] = [.. Enumerable.Range(720_001, 12)];
            }
        });
        var (much, little) = (Cost(mabel), Cost(odile));
        output.WriteLine($"{much} bytes instead of {little}");
        // Bytes are compared rather than time, which varies from run to run. A fifth more is
        // tolerated: against 1,000 bytes, 1,199 pass.
        Assert.True(much < little * 1.2, $"{much} bytes instead of {little}");
    }

    [Fact]
    public void What_has_changed_is_noticed_by_the_next_one()
    {
        var mabel = SignIn("mabel");
        while (mabel.Tick() != 0) { }
        mabel.Own([.. EquipItemTemplate.All.Take(500).Select(piece => piece.TemplateID)]);
        while (mabel.Tick() != 0) { }
        // Count is used as a loop here: it visits every stage, and TryAdd leaves existing grades
        // as they are.
        mabel.Do(player => StageTemplate.All.Count(stage => player.Get<Stages>().Grades.TryAdd(stage.StageID, 3)));
        Assert.True(mabel.Hears(SyncFlag.NewChapter));
    }

    /// <summary>
    /// The first hundred beats go unmeasured, so work done only once stays out of the result. The
    /// byte counter covers the calling thread alone. The total is divided by 100 and then by 2:
    /// 400,000 bytes give 2,000.
    /// </summary>
    long Cost(TestPlayer player)
    {
        const int Beats = 100;
        for (var beat = 0; beat < Beats; beat++) player.Tick();
        var (before, clock) = (GC.GetAllocatedBytesForCurrentThread(), Stopwatch.StartNew());
        for (var beat = 0; beat < Beats; beat++) player.Tick();
        output.WriteLine($"{clock.Elapsed.TotalMilliseconds / Beats / 2:0.00} ms");
        return (GC.GetAllocatedBytesForCurrentThread() - before) / Beats / 2;
    }
}

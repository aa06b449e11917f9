using Hemline.GameServer;

namespace Hemline.Tests;

/// A town has one database for all. So a call asks it for what it needs, at one go where that is far, however much its player has.
public class TrafficTests(ITestOutputHelper output) : PlayedServer
{
    const int Calls = 30;

    /// With the repetition, which looks her and her answer up again.
    [Theory]
    [InlineData(false, 40, 6)]
    [InlineData(true, 25, 5)]
    public void A_purchase_and_a_quiet_heartbeat_ask_for_little(bool isHeartbeat, int mostStatements, int mostWays)
    {
        var mabel = SignIn("mabel");
        Action call = isHeartbeat ? () => mabel.Tick() : () => mabel.Buy(1, num: 1);
        var (statements, ways, little) = Cost(mabel, call);
        mabel.Own([.. EquipItemTemplate.All.Take(500).Select(piece => piece.TemplateID)]);
        var (_, _, much) = Cost(mabel, call);

        output.WriteLine($"{statements:F1} statements, {ways:F1} ways, {little} bytes; {much} with 500 more clothes");
        Assert.True(statements <= mostStatements, $"{statements:F1} statements for a call");
        if (TestServer.Current.Database.IsAmong != null) Assert.True(ways <= mostWays, $"{ways:F1} ways for a call");
        Assert.True(much < little * 1.2, $"{much} bytes instead of {little}, since she has more clothes");
    }

    static (double Statements, double Ways, long Bytes) Cost(TestPlayer player, Action call)
    {
        // Until there is nothing left to tell her.
        for (var warm = 0; warm < Calls; warm++) player.Tick();
        for (var warm = 0; warm < Calls; warm++)
        {
            call();
            // The next one comes to the other server of the town, so that both know such calls.
            TestServer.Next(TestServer.Current);
        }
        var (statements, ways, bytes) = (0, 0, GC.GetAllocatedBytesForCurrentThread());
        TestServer.Current.Database.Asked = sent => (statements, ways) = (statements + sent.Length, ways + 1);
        for (var round = 0; round < Calls; round++) call();
        TestServer.Current.Database.Asked = null;
        return ((double)statements / Calls, (double)ways / Calls, (GC.GetAllocatedBytesForCurrentThread() - bytes) / Calls);
    }
}

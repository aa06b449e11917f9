using System.Text.Json;

namespace Hemline.Tests;

public class StatisticsTests : PlayedGame
{
    public static TheoryData<Action<IStatisticsManager>, string[]> Reports => new()
    {
        { all => all.StartStageEvent(1010102), ["stage_1_2_begin", "stage_1_2_begin"] },
        { all => all.StartStageEvent(1010202), [] },
        { all => all.FinishStageEvent(1011006), ["stage_10_6_finish", "stage_10_6_finish"] },
        { all => all.FinishActivityStageEvent(1, 7), ["EventA_Stage_7_Finish_Event"] },
        { all => all.FinishActivityStageEvent(1, 3), [] },
        { all => all.InAppPurchaseEvent("double_480", 480, "a"), ["in_app_purchase_480", "in_app_purchase", "charge", "af_purchase", "in_app_purchase_480", "in_app_purchase"] },
        { all => all.InAppPurchaseEvent("postcard", 120, "a"), ["charge", "af_purchase"] },
    };

    [Theory]
    [MemberData(nameof(Reports), DisableDiscoveryEnumeration = true)]
    public void Each_service_hears_what_it_counts(Action<IStatisticsManager> report, string[] names)
    {
        File.Delete(EventLog.File);
        report(StatisticsManager.Instance);
        Assert.Equal(names, File.Exists(EventLog.File) ? File.ReadLines(EventLog.File).Select(NameOf) : []);
    }

    sealed class Broken : IAttribution
    {
        public void Start(string key, bool isProduction) => throw new InvalidOperationException("no service");
        public void Track(string what, Dictionary<string, string> values) => throw new InvalidOperationException("no service");
    }

    sealed class Heard : IAttribution
    {
        public List<string> All { get; } = [];

        public void Start(string key, bool isProduction) => All.Add("start");
        public void Track(string what, Dictionary<string, string> values) => All.Add(what);
    }

    /// Whoever has paid gets her diamonds first of all.
    [Fact]
    public void A_service_that_fails_stands_in_nobodys_way()
    {
        var heard = new Heard();
        var all = new StatisticsManager(new Broken(), heard);
        all.StartAttribution(isProduction: true);
        all.InAppPurchaseEvent("postcard", 120, "a");
        Assert.Equal(["start", "af_purchase"], heard.All);
    }

    static string NameOf(string line) => JsonDocument.Parse(line).RootElement.GetProperty("name").GetString()!;
}

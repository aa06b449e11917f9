/*
 * Checks what the statistics services are told and what reaches the log. Some tests drive
 * StatisticsManager.Instance or the running game and read EventLog.File back, one JSON object with
 * a name and values to a line. Others build a StatisticsManager around the doubles Broken and
 * Heard, so that a failure or a callback comes at will. The event file may already hold lines, so
 * a test deletes it first or looks only at the last ones of a kind.
 */
using System.Text.Json;

namespace Hemline.Tests;

public class StatisticsTests : PlayedGame
{
    /// <summary>
    /// A row holds a report and the names it must leave, in order. 1010102 becomes 1_2 and 1011006
    /// becomes 10_6: the last two digits give the second number, the two before them the first.
    /// </summary>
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
        // A report that nobody counts may leave no file after the delete, and that reads as no
        // names.
        Assert.Equal(names, File.Exists(EventLog.File) ? File.ReadLines(EventLog.File).Select(NameOf) : []);
    }

    sealed class Broken : IAttribution
    {
        public void Start(string key, bool isProduction, IAttributionListener? listener) => throw new InvalidOperationException("no service");
        public void Track(string what, Dictionary<string, string> values) => throw new InvalidOperationException("no service");
    }

    /// <summary>
    /// Writes down its calls in order and keeps the listener, so that a test can play the service
    /// and call back.
    /// </summary>
    sealed class Heard : IAttribution
    {
        public List<string> All { get; } = [];
        public IAttributionListener? Listener { get; private set; }

        public void Start(string key, bool isProduction, IAttributionListener? listener)
        {
            Listener = listener;
            All.Add("start");
        }

        public void Track(string what, Dictionary<string, string> values) => All.Add(what);
    }

    /// Whoever has paid gets her diamonds first of all.
    [Fact]
    public void A_service_that_fails_stands_in_nobodys_way()
    {
        var heard = new Heard();
        // The broken one comes first and throws whatever is called, so heard gets its two entries
        // only if the manager goes on after a failure.
        var all = new StatisticsManager(new Broken(), heard);
        all.StartAttribution(isProduction: true);
        all.InAppPurchaseEvent("postcard", 120, "a");
        Assert.Equal(["start", "af_purchase"], heard.All);
    }

    [Fact]
    public void What_becomes_of_a_report_stands_in_the_log()
    {
        var (service, folder) = (new Heard(), Scratch.Folder());
        new StatisticsManager(service, new Heard()).StartAttribution(isProduction: true);
        Log.Open(folder);
        service.Listener!.EventFailureCallback(new(Timestamp: "noon", EventToken: "abc123"));
        service.Listener.SessionSuccessCallback(new(Message: "welcome"));
        service.Listener.DeferredDeeplinkCallback(null);
        // Where nothing can be written, the log ends: a file is no folder.
        Log.Open(Path.Combine(folder, "hemline.log"));
        // WillRetry isn't passed above and still appears as False. The sample stamp counts only
        // for its length, 20 characters, which are cut from the front of each line.
        Assert.Equal(
            [
                "Event tracking failed!", "Timestamp: noon", "EventToken: abc123", "WillRetry: False", "Session tracked successfully!", "Message: welcome",
                "Deferred deeplink reported!", "Deeplink URL is null!",
            ],
            File.ReadLines(Path.Combine(folder, "hemline.log")).Skip(1).Select(line => line["2027-01-15 08:00:00 ".Length..]));
    }

    [Fact]
    public void Pep_counts_by_how_much_of_it_came()
    {
        // The report carries the power that came, not the diamonds paid, so the power has to be
        // read before the purchase.
        var before = Player.Me.Power;
        Finish(StoreShopManager.Instance.BuyPower(ExChangeItemsTemplate.PowerOffer((ulong)Clock.Now)!));
        Assert.Equal(("decrease", Player.Me.Power - before), (LastDiamonds.GetProperty("operate").GetString(), LastDiamonds.GetProperty("alter_quantity").GetInt32()));
    }

    [Theory]
    [InlineData(60, 0, "充值获得免费钻石[double_480]")]
    [InlineData(0, 480, "充值获得付费钻石[double_480]")]
    public void Diamonds_go_by_what_has_brought_them(int free, int bought, string name)
    {
        // The same product goes by two names, and the amount that isn't zero decides between them.
        StatisticsManager.Instance.Kelbra.ChangeDiamonds(free, bought, new Request("payment", "validate").With("productid", "double_480"), things: 1);
        Assert.Equal(name, LastDiamonds.GetProperty("alter_key").GetString());
    }

    [Fact]
    public void A_missed_day_costs_diamonds_and_brings_some()
    {
        TestServer.Do(player => player.Get<GameServer.DailyGifts>().Count = 1);
        Finish(Server.Developer.clock(3 * 86_400));
        Finish(Server.User.dailycheckin(useruby: null));
        Finish(Server.User.dailycheckin(useruby: 1));
        // Both amounts are 20, so only the word and the order tell the gain from the price. Older
        // token lines may stand before these two.
        Assert.Equal(["increase 20", "decrease 20"], File.ReadLines(EventLog.File).Where(line => NameOf(line) == "token").TakeLast(2)
            .Select(line => JsonDocument.Parse(line).RootElement.GetProperty("values")).Select(told => $"{told.GetProperty("operate")} {told.GetProperty("quantity")}"));
    }

    /// Into her first contest nobody comes by way of the dressing room.
    [Fact]
    public void The_first_contest_is_told_from_its_beginning()
    {
        File.Delete(EventLog.File);
        UI_NewFight.Open(new(FirstMorning.Contest), Player.Me.CurrentShowCharacter);
        WaitFor("UI_NewFight");
        Assert.Contains("stage_1_1_begin", File.ReadAllText(EventLog.File));
    }

    /// <summary>
    /// Reads the file anew at each use and throws if it holds no token line, so a test has to cause
    /// one first.
    /// </summary>
    static JsonElement LastDiamonds => JsonDocument.Parse(File.ReadLines(EventLog.File).Last(line => NameOf(line) == "token")).RootElement.GetProperty("values");

    [Fact]
    public void Where_nothing_can_be_told_the_log_says_so_once()
    {
        // Nothing has initialised this manager, so three reports meet the same obstacle and may
        // leave one line between them.
        var ours = new KelbraStatisticsSDKManager();
        var log = ErrorOutput.Of(() =>
        {
            for (var report = 0; report < 3; report++) ours.SetLevel(report);
        });
        Assert.Single(log.Split('\n'), line => line.Contains("please call init"));
    }

    static string NameOf(string line) => JsonDocument.Parse(line).RootElement.GetProperty("name").GetString()!;
}

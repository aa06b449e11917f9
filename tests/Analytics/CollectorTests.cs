/*
 * Runs the game's reporter, KelbraData, against a Collector that writes to events.jsonl in a
 * scratch folder. Requests pass through Carry, which takes the place of the real line, spoils them
 * as the field line says, and hands the rest to the collector. Told reads back what arrived. Time
 * moves only through Wait, which steps the loop frame by frame. The carrier and the collector's
 * address are shared by the whole program, so Dispose has to restore them.
 */
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Hemline.Platform;

namespace Hemline.Tests;

/// The game tells a collector how it is played, over a line that goes wrong in every way.
public sealed class CollectorTests : IDisposable
{
    /// <summary>
    /// LosesAnswers differs from IsDown in that the collector has already taken the events, so
    /// sending them again must not count them twice. IsLate does nothing in Carry; the test moves
    /// the collector's clock instead.
    /// </summary>
    public enum Line { Works, IsDown, LosesAnswers, Lies, IsSilent, IsSlow, IsLate }

    const string Key = "hemline-workshop";

    /// <summary>
    /// Field initializers run before the constructor's body, so this still holds the real carrier.
    /// </summary>
    readonly Func<Uri, string?, Task<string>> http = WebRequestComponent.Carry;
    readonly string folder = Scratch.Folder();
    Collector collector;
    Line line;
    /// <summary>
    /// Counts the letters with events that reach the collector, not the questions for its time.
    /// </summary>
    int sent;

    /// The collector's clock is ahead.
    long ahead = 1000;
    KelbraData game;

    public CollectorTests()
    {
        Loop.Start(stepped: true);
        (Services.Collector, WebRequestComponent.Carry) = ("http://127.0.0.1", Carry);
        collector = OpenCollector();
        game = OpenGame();
    }

    public void Dispose()
    {
        // The game ends first, while Carry is still in place, so nothing it sends on the way out
        // goes over the real line.
        game.End();
        (Services.Collector, WebRequestComponent.Carry) = ("", http);
    }

    /// <summary>
    /// The function reads ahead at each call, so changing the field moves the clock of a collector
    /// that is already open.
    /// </summary>
    Collector OpenCollector() => new(folder, () => (long)Clock.OnTheDevice + ahead);

    KelbraData OpenGame()
    {
        // The settings lie in the test's folder, so a game opened a second time finds what the
        // first one couldn't send.
        PlayerPrefsEX.Open(Path.Combine(folder, "settings.json"));
        return new(Key, Services.Settings.AnalyticsAppSecret, "here", "there");
    }

    async Task<string> Carry(Uri address, string? body)
    {
        await Loop.Seconds(line == Line.IsSlow ? 20 : 0.1);
        if (line == Line.IsDown) throw new HttpRequestException("nobody is there");
        // This task never completes, so the game has to give up waiting by itself.
        if (line == Line.IsSilent) return await new TaskCompletionSource<string>().Task;
        if (line == Line.Lies) return "<html>All is well</html>";
        if (body != null) sent++;
        // Without a body the game asks for the time. With one, the events are taken here, before
        // the answer can get lost below.
        var answer = body == null ? collector.TellTime(Key) : collector.Take(Key, body);
        return line != Line.LosesAnswers ? JsonSerializer.Serialize(answer) : throw new HttpRequestException("the answer was lost");
    }

    static void Wait(double seconds)
    {
        // Small frames let timers and requests run in between: one second is four frames.
        for (var end = Clock.Time + seconds; Clock.Time < end;) Loop.Frame(0.25);
    }

    JsonNode[] Told(string tag)
    {
        var file = Path.Combine(folder, "events.jsonl");
        // Before the first event is taken there is no file, which counts as nothing told.
        return !File.Exists(file) ? [] : [.. File.ReadLines(file).Select(line => JsonNode.Parse(line)!).Where(line => (string?)line["tag"] == tag).Select(line => line["log"]!)];
    }

    /// <summary>
    /// Seven lines, with and without a restart, make fourteen cases.
    /// </summary>
    public static MatrixTheoryData<Line, bool> Lines => new(Enum.GetValues<Line>(), [false, true]);

    [Theory]
    [MemberData(nameof(Lines), DisableDiscoveryEnumeration = true)]
    public void Whatever_the_line_does_each_event_counts_once(Line line, bool isRestarted)
    {
        game.StartUp("first");
        // The line works at first, so the trouble begins only after the game has reached the
        // collector once.
        Wait(20);
        this.line = line;
        // By now the collector counts the game's letters as too old.
        if (line == Line.IsLate) ahead += 2000;
        for (var number = 0; number < 30; number++)
        {
            // The number goes along as the quantity, by which lost and doubled events can be told
            // apart later.
            game.Token(number, isIncrease: true, "thimble", 1, isFree: true);
            Wait(7);
        }
        if (isRestarted)
        {
            // The collector is opened anew as well, so both sides have to remember from the folder
            // what was already taken.
            game.End();
            (collector, ahead) = (OpenCollector(), ahead + 1);
            game = OpenGame();
            game.StartUp("second");
        }
        this.line = Line.Works;
        Wait(180);
        // Sorted, the numbers must be 0 to 29. A lost event leaves a gap and a doubled one shows
        // twice, while their order of arrival doesn't matter.
        Assert.Equal(Enumerable.Range(0, 30), Told("token").Select(token => (int)token["quantity"]!).Order());
    }

    [Fact]
    public void It_is_told_by_the_clock_of_the_collector_who_plays_and_for_how_long()
    {
        game.StartUp("first");
        game.Login("mabel", "anonymous", "1", 25);
        Wait(65);
        Assert.Equal((2, 1), (Told("tick").Length, Told("login").Length));
        var start = Told("startup").Single();
        // The collector is 1000 seconds ahead of the device, and its time is the one that counts,
        // in seconds and again in milliseconds.
        Assert.Equal((Clock.FirstSecond + 1_000, (Clock.FirstSecond + 1_000) * 1_000), ((long)start["timestamp"]!, (long)start["event_time"]!));
        Assert.Equal(("mabel", 25, 0), ((string)Told("tick")[0]["account"]!, (int)Told("tick")[0]["level1"]!, (int)Told("tick")[0]["level2"]!));

        // She looks at something else, and comes back.
        Loop.HasFocus = false;
        Loop.HasFocus = true;
        Wait(1);
        // Coming back reports a tick and the login once more, but the device only once in all.
        Assert.Equal((3, 2, 1), (Told("tick").Length, Told("login").Length, Told("device").Length));
    }

    [Fact]
    public void What_happens_in_a_pause_is_never_told()
    {
        game.StartUp("first");
        Wait(5);
        // Reported just before the pause and not yet sent, so it has to wait and go out
        // afterwards, unlike the level set during the pause.
        game.SetLevel(1);
        game.Pause(true);
        game.SetLevel(2);
        Wait(40);
        Assert.Empty(Told("level"));
        game.Pause(false);
        Wait(20);
        Assert.Equal(1, (int)Told("level").Single()["level"]!);
    }

    [Fact]
    public void Three_hundred_wait_and_leave_in_batches()
    {
        line = Line.IsDown;
        // One more than there is room for: the oldest, number 0, is dropped, and 1 to 300 stay.
        for (var number = 0; number < 301; number++) game.SetLevel(number);
        Wait(5);
        line = Line.Works;
        Wait(26);
        // The first batch brings 1 to 199, and the second the remaining 101.
        Assert.Equal(Enumerable.Range(1, 199), Told("level").Select(level => (int)level["level"]!));
        Wait(10);
        Assert.Equal((300, 2), (Told("level").Length, sent));

        // Whatever runs wild is heard a thousand times and no more.
        for (var number = 0; number < 900; number++)
        {
            game.SetLevel(number);
            if (number % 100 == 0) Wait(10);
        }
        Wait(20);
        // 300 were told before, so only 699 of these 900 get through.
        Assert.Equal(999, Told("level").Length);
    }

    /// <summary>
    /// The caches are no JSON at all, an object where a list belongs, and a list whose entries lack
    /// fields or hold the wrong kind of value.
    /// </summary>
    [Theory]
    [InlineData("what")]
    [InlineData("{}")]
    [InlineData("""[null, {"tag": "level"}, {"tag": "yes", "sdk_version": 3, "log": {"timestamp": 1}}, {"tag": "tick", "sdk_version": 3, "log": {"timestamp": "noon"}}]""")]
    public void What_cannot_be_read_of_the_last_run_costs_nothing_else(string cache)
    {
        // Ended before the cache is replaced, so the old game can't write over it.
        game.End();
        PlayerPrefsEX.SetString("StasticCache", cache, isGlobal: true);
        game = OpenGame();
        game.SetLevel(7);
        Wait(20);
        Assert.Equal(7, (int)Told("level").Single()["level"]!);
    }

    /// <summary>
    /// Each entry is a call and the exact message it is refused with. The wording is compared
    /// letter by letter, so it can't be tidied up here alone.
    /// </summary>
    public static TheoryData<Action<KelbraData>, string> Nonsense => new()
    {
        { game => game.SetLevel(1001), "level out of range(0-1000)" },
        { game => game.Login("mabel", "anonymous", "1", 1, customizeLevel2: -1), "customizeLevel2 out of range(0-1000)" },
        { game => game.Login(new('m', 65), "anonymous", "1", 1), "accountId length out of 64" },
        { game => game.Token(1, true, "thimble", -1, true), "quantity Not less than 0" },
        { game => game.Token(-1, true, "thimble", 1, true), "itemAmount Not less than 0" },
        { game => game.Token(1, true, new('t', 33), 1, true), "productKey length out of 32, or productKey is null" },
        { game => game.Market("ribbon", 1, true, "ribbon", 1, true), "productKey can not equal marketId" },
        { game => game.Mission("hem", "success", new('r', 17)), "reason length out of 32" },
        { game => game.Mission("hem", "sewn", ""), "taskProcess must is begin or success or fail" },
        { game => game.Event("seam", new() { ["length"] = 2.5 }), "assist dic value must int or float or long or string" },
        { game => new KelbraData("", "", "here", "there"), "appid is null" },
    };

    [Theory]
    [MemberData(nameof(Nonsense), DisableDiscoveryEnumeration = true)]
    public void Nonsense_is_refused_and_changes_nothing(Action<KelbraData> report, string reason)
    {
        // Throws accepts ArgumentException itself and none of its subclasses.
        Assert.Equal(reason, Assert.Throws<ArgumentException>(() => report(game)).Message);
        game.StartUp("next");
        Wait(20);
        // Only the startup is there, so a refused event wasn't queued before it was checked.
        Assert.Equal(["startup"], File.ReadLines(Path.Combine(folder, "events.jsonl")).Select(line => (string)JsonNode.Parse(line)!["tag"]!));
        game.Charge("order", "double_480", 480, "JPY", "google");
        Wait(20);
        // A refused login mustn't leave its level or account behind for later events.
        Assert.Equal((0, ""), ((int)Told("charge").Single()["level1"]!, (string)Told("charge").Single()["account"]!));
    }

    [Fact]
    public void The_cipher_is_the_one_that_the_collector_knows()
    {
        var (text, key) = ("needle, thread, thimble"u8.ToArray(), "a-key-of-its-own-and-more"u8.ToArray());
        // A fixed result keeps both ends compatible: a change to the cipher that still undoes
        // itself would pass the round trip below, but not this.
        Assert.Equal("7Jh79dU97kYJY2Dp3/PoeYfgQai0ik+Cq7YUvQ==", Convert.ToBase64String(Xxtea.Encrypt(text, key)));
        // The text has 23 bytes and the key 25, so neither fits the cipher's four-byte words and
        // sixteen-byte key. The text must still come back at its own length.
        Assert.Equal(text, Xxtea.Decrypt(Xxtea.Encrypt(text, key), key));
        // A wrong key gives null instead of an exception or garbage.
        Assert.Null(Xxtea.Decrypt(Xxtea.Encrypt(text, key), "another key"u8.ToArray()));
    }

    [Fact]
    public void Over_a_real_line_it_is_the_same()
    {
        Device.Folder = folder;
        LocalPlatform.Start();
        // Puts the real carrier back in place of Carry, so the events now travel to the local
        // platform and are found in its folder, not in this test's collector.
        WebRequestComponent.Carry = http;
        game.StartUp("first");
        Wait(15);
        LocalPlatform.Forget();
        Assert.Contains("first", File.ReadAllText(Path.Combine(folder, "platform", "events.jsonl")));
    }
}

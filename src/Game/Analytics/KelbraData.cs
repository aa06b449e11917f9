/*
 * Builds analytics reports and sends them on through one path. Each public report method checks
 * its arguments, makes an event and gives it to Push, which adds time, device and player and turns
 * it into JSON for the local log or the uploader. Login and SetLevel also store the account and
 * levels that later events carry, so a Login belongs before reports about a player. The uploader
 * is made at the first report that needs it, and with it begins a regular tick.
 * KelbraStatisticsSDKManager catches the exceptions that the checks throw.
 */
using System.Text.Json;

namespace Hemline;

/// Checks what the game reports, adds who plays and on what, and passes it on. A report that can't be right gets an ArgumentException.
/// Without a collector everything stays on this machine: see EventLog.
public sealed class KelbraData : Scope
{
    public const int LongestKey = 32;

    const double HeartInterval = 30;
    const int SdkVersion = 3, HighestLevel = 1000, LongestName = 16, LongestId = 64, MostAssists = 50;

    readonly string appKey, appSecret, channel, platform;
    /// <summary>
    /// Runs before the constructor's checks, and may draw and store a new id.
    /// </summary>
    readonly AnalyticsDevice device = AnalyticsDevice.Look();

    /// The player's, and four that a game may use as it likes.
    readonly int[] levels = new int[5];
    /// <summary>
    /// Kept from the last Login, because Push copies them into each CommonEvent and Resume repeats
    /// the login with them.
    /// </summary>
    string account = "", accountType = "", gameserver = "";

    /// Start-up steps and missions are numbered in one row.
    int nextSequence;

    bool isPaused;
    /// <summary>
    /// Stays null until Push first needs it, and for good where there is no collector; Resume then
    /// does nothing.
    /// </summary>
    WebRequestManager? uploader;

    public KelbraData(string appKey, string appSecret, string channel, string platform)
    {
        // The checks stand before Listen, so a refused key leaves no listener behind.
        Check(appKey != "", "appid is null");
        Check(appSecret != "", "appSecret is null");
        Check(channel != "", "channel is null");
        Check(channel.Length <= LongestName, "channel length must less than 16 ");
        Check(platform != "", "platform is null");
        Check(platform.Length <= LongestName, "channel length must less than 16 or channel is null");
        (this.appKey, this.appSecret, this.channel, this.platform) = (appKey, appSecret, channel, platform);
        Listen(Loop.FocusEvent, hasFocus =>
        {
            if (hasFocus) Resume();
        });
    }

    /// What happens meanwhile is never told, and what waits goes on waiting.
    public void Pause(bool pause)
    {
        // The flag stops new reports in Push, and the uploader is told separately to hold those it
        // already has. It can't miss a pause that began before it was made, since a paused Push
        // returns before making one.
        isPaused = pause;
        uploader?.IsPaused = pause;
    }

    /// <summary>
    /// A copy, because Push writes the time and other fields into the event it gets, and the
    /// description is used again for later reports.
    /// </summary>
    public void Device() => Push(Tag.Device, device.Described with { });

    public void StartUp(string conversionKey)
    {
        Check(conversionKey != "", "conversionKey is null");
        // A refused report has thrown by now and uses up no number. One dropped during a pause
        // does, since the arguments are worked out before Push looks at isPaused.
        Push(Tag.StartUp, new StartUpEvent(conversionKey, nextSequence++, device.Described.model, device.Described.os, Milliseconds));
    }

    public void Login(
        string accountId, string accountType, string serverName, int level, int customizeLevel1 = 0, int customizeLevel2 = 0, int customizeLevel3 = 0, int customizeLevel4 = 0)
    {
        // In the order of the levels array: the player's level first, then the four custom ones.
        int[] all = [level, customizeLevel1, customizeLevel2, customizeLevel3, customizeLevel4];
        Check(accountId != "", "accountId is null ");
        Check(accountId.Length <= LongestId, "accountId length out of 64");
        for (var type = 0; type < all.Length; type++) Check(IsLevel(all[type]), $"{(type == 0 ? "level" : $"customizeLevel{type}")} out of range(0-1000)");
        Check(accountType != "", "accountType is null");
        Check(serverName != "", "serverName is null");
        Check(serverName.Length <= LongestName, "account length out of 16");
        (account, this.accountType, gameserver) = (accountId, accountType, serverName);
        // All checks are behind us, so a refused login leaves the former player's data whole. The
        // new data must be stored before Push, which reads it for a CommonEvent.
        all.CopyTo(levels, 0);
        Push(Tag.Login, new LoginEvent(accountType));
    }

    public void SetLevel(int level) => SetLevel(1, level);
    public void SetCustomizeLevel1(int level) => SetLevel(2, level);
    public void SetCustomizeLevel2(int level) => SetLevel(3, level);
    public void SetCustomizeLevel3(int level) => SetLevel(4, level);
    public void SetCustomizeLevel4(int level) => SetLevel(5, level);

    /// <summary>
    /// Types count from 1 and the array from 0: SetCustomizeLevel1(7) comes as type 2, sets
    /// levels[1] and is reported as level2.
    /// </summary>
    void SetLevel(int type, int level)
    {
        Check(IsLevel(level), "level out of range(0-1000)");
        levels[type - 1] = level;
        Push(Tag.Level, new LevelEvent(account, gameserver, level, $"level{type}"));
    }

    public void Charge(string orderId, string itemID, double price, string currencyType, string paymentType)
    {
        Check(orderId != "", "orderId is null");
        Check(itemID != "", "itemID is null");
        // Zero is allowed. NaN is refused too, since it compares false with everything.
        Check(price >= 0, "quantity Not less than 0");
        Push(Tag.Charge, new ChargeEvent(orderId, itemID, price, currencyType, paymentType));
    }

    public void Token(long quantity, bool isIncrease, string itemName, long itemAmount, bool isFree)
    {
        Check(itemAmount >= 0, "quantity Not less than 0");
        Check(quantity >= 0, "itemAmount Not less than 0");
        Check(IsKey(itemName), "productKey length out of 32, or productKey is null");
        // The time, the account and ten hexadecimal digits from the last group of a new GUID, cut
        // to 64 characters in the next step.
        var id = $"{Now}_{account}_{Guid.NewGuid().ToString()[^11..^1]}";
        Push(Tag.Token, new TokenEvent(id.Length > LongestId ? id[..LongestId] : id, "token", quantity, Way(isIncrease), itemName, itemAmount, isFree ? 1 : 0));
    }

    public void Market(string marketId, long quantity, bool isIncrease, string productKey, long productCount, bool isFree)
    {
        Check(IsKey(marketId), "marketId length out of 32, or marketId is null");
        Check(quantity >= 0, "quantity Not less than 0");
        Check(IsKey(productKey), "productKey length out of 32, or productKey is null");
        Check(productCount >= 0, "productCount Not less than 0");
        // Both are valid keys by now, but one thing can't be traded for itself.
        Check(productKey != marketId, "productKey can not equal marketId");
        Push(Tag.Market, new MarketEvent(marketId, quantity, Way(isIncrease), productKey, productCount, isFree ? 1 : 0));
    }

    public void Event(string eventId, Dictionary<string, object> eventAssistDic)
    {
        Check(IsKey(eventId), "eventId length out of 32, or eventId is null");
        CheckAssists(eventAssistDic);
        // The dictionary isn't copied here; Push turns it into JSON before it returns, so the
        // caller may change it afterwards.
        Push(Tag.Event, new CustomEvent(eventId, eventAssistDic, Milliseconds));
    }

    public void Mission(string taskId, string taskProcess, string reason)
    {
        Check(IsKey(taskId), "taskId length out of 32, or taskId is null");
        Check(reason.Length <= LongestName, "reason length out of 32");
        Check(taskProcess is "begin" or "success" or "fail", "taskProcess must is begin or success or fail");
        Push(Tag.Mission, new MissionEvent(taskId, taskProcess, reason, nextSequence++));
    }

    public void MissionProcess(string taskId, Dictionary<string, object> taskAssist)
    {
        Check(taskId.Length <= LongestKey, "taskId length out of 32");
        CheckAssists(taskAssist);
        Push(Tag.Process, new MissionProcessEvent(taskId, taskAssist));
    }

    static void CheckAssists(Dictionary<string, object> assists)
    {
        Check(assists.Count <= MostAssists, $"json contain keyvalue count must less than {MostAssists}");
        // The boxed type itself must match: 0.5f passes, while 0.5 is a double and is refused, as
        // are a bool and null. An empty dictionary passes.
        Check(assists.Values.All(value => value is int or float or long or string), "assist dic value must int or float or long or string");
    }

    /// <summary>
    /// A message should be the same for the same mistake: KelbraStatisticsSDKManager logs each text
    /// once, so one that held the wrong value would be logged anew for each value.
    /// </summary>
    static void Check(bool isRight, string otherwise)
    {
        if (!isRight) throw new ArgumentException(otherwise);
    }

    static bool IsLevel(int level) => level is >= 0 and <= HighestLevel;
    static bool IsKey(string key) => key.Length is > 0 and <= LongestKey;
    static string Way(bool isIncrease) => isIncrease ? "increase" : "decrease";

    /// <summary>
    /// Now rounds to whole seconds and Milliseconds cuts off: at 12.6 they give 13 and 12600.
    /// </summary>
    internal static long Now => (long)Math.Round(Clock.OnTheDevice);
    static long Milliseconds => (long)(Clock.OnTheDevice * 1000);

    void Push(string tag, BaseEvent what)
    {
        // Callers have made their checks already, so a wrong report throws even during a pause.
        if (isPaused) return;
        (what.timestamp, what.platform, what.channel, what.version) = (Now, platform, channel, ServerInfo.AppVersion);
        (what.deviceid, what.region) = (device.Id, AnalyticsDevice.Region);
        // Only these events carry the player; levels[0] becomes level1, just as SetLevel numbers
        // them.
        if (what is CommonEvent common)
        {
            (common.account, common.gameserver) = (account, gameserver);
            (common.level1, common.level2, common.level3, common.level4, common.level5) = (levels[0], levels[1], levels[2], levels[3], levels[4]);
        }
        // The runtime type is named because the serializer would otherwise go by BaseEvent and
        // leave out the fields of the actual event.
        var log = JsonSerializer.SerializeToNode(what, what.GetType())!.AsObject();
        if (Services.Collector == "") EventLog.Write("analytics", tag, log);
        else (uploader ??= StartUploader()).PushEvent(new(tag, SdkVersion, log));
    }

    /// <summary>
    /// Beat gets the uploader handed over, since the field is set only once this method has
    /// returned.
    /// </summary>
    WebRequestManager StartUploader()
    {
        var started = Own(new WebRequestManager(appKey, appSecret, SdkVersion));
        Beat(started);
        return started;
    }

    /// From the moment when the collector's time is known.
    async void Beat(WebRequestManager uploader)
    {
        await Call(uploader.TimeIsKnown);
        while (true)
        {
            // The wait comes first, so the first tick follows 30 seconds after the time is known.
            // During a pause the loop runs on and Push drops its ticks.
            await Seconds(HeartInterval);
            Push(Tag.Tick, new CommonEvent());
        }
    }

    /// Somebody looks at the game again.
    void Resume()
    {
        // Before the collector's time is known, or without an uploader, coming back is not
        // reported.
        if (uploader is not { TimeIsKnown.IsCompleted: true }) return;
        if (account != "")
        {
            // The device goes first, then the login. It is pushed directly, because account,
            // server and levels are still stored and were checked by Login.
            Device();
            Push(Tag.Login, new LoginEvent(accountType));
        }
        // Sent with or without a login, and apart from the 30-second beat, which it doesn't
        // restart.
        Push(Tag.Tick, new CommonEvent());
    }
}

using System.Text.Json;
using System.Text.Json.Nodes;

namespace Hemline;

/// The kinds of what is told.
static class Tag
{
    public const string Charge = "charge", Device = "device", Level = "level", Login = "login", StartUp = "startup", Tick = "tick", Token = "token", Event = "event",
        Market = "market", Mission = "mission", Process = "process";

    /// So many of each the game tells from its start to its end. Whatever runs wild in it mustn't flood the collector.
    public static readonly Dictionary<string, int> Most = new()
    {
        [Charge] = 1000,
        [Device] = 100,
        [Level] = 1000,
        [Login] = 100,
        [StartUp] = 1000,
        [Tick] = 100,
        [Token] = 2000,
        [Event] = 200,
        [Market] = 500,
        [Mission] = 100,
        [Process] = 200,
    };
}

/// Something that the collector hasn't taken yet.
sealed class SdkVersionTagData(string tag, int sdk_version, JsonObject log)
{
    const string Second = "timestamp", Millisecond = "event_time";

    public string tag { get; init; } = tag;
    public int sdk_version { get; init; } = sdk_version;
    public JsonObject log { get; init; } = log;

    /// By so many seconds its times were moved to the collector's clock when it first left. Told again, it has the same times: by them the collector knows it.
    public long? offset { get; set; }

    /// One that can't be told would hold up all that wait behind it.
    internal bool IsWhole => tag != null && Tag.Most.ContainsKey(tag) && log != null && IsTime(log[Second]) && (!log.ContainsKey(Millisecond) || IsTime(log[Millisecond]));

    static bool IsTime(JsonNode? node) => node is JsonValue value && value.TryGetValue<long>(out _);

    public TagData Tell(long offsetNow)
    {
        offset ??= offsetNow;
        var told = log.DeepClone().AsObject();
        told[Second] = (long)told[Second]! + offset;
        if (told.ContainsKey(Millisecond)) told[Millisecond] = (long)told[Millisecond]! + offset * 1000;
        return new(tag, told);
    }
}

/// Whatever the collector hasn't taken yet, oldest first. It outlives the game.
sealed class SendDataManager
{
    const string CacheSaveKey = "StasticCache";
    const int MostInBatch = 199, MaxQueueCapacity = 300;

    readonly List<SdkVersionTagData> queue = Load();
    readonly Dictionary<string, int> told = [];

    /// What was told by other versions of the game is gone with the next batch, too.
    static List<SdkVersionTagData> Load()
    {
        try
        {
            return [.. (PlayerPrefsEX.GetObject<SdkVersionTagData?[]>(CacheSaveKey, isGlobal: true) ?? []).OfType<SdkVersionTagData>().Where(read => read.IsWhole)];
        }
        catch (JsonException)
        {
            Log.Error("cache statistic data formatter is error");
            return [];
        }
        finally
        {
            PlayerPrefsEX.DeleteKey(CacheSaveKey, isGlobal: true);
        }
    }

    public void PushEvent(SdkVersionTagData what)
    {
        var count = told.GetValueOrDefault(what.tag);
        if (count == Tag.Most[what.tag]) return;
        told[what.tag] = count + 1;
        if (queue.Count >= MaxQueueCapacity) queue.RemoveAt(0);
        queue.Add(what);
    }

    /// One batch for each version of the kit that has anything to tell. After an update there can be two.
    public SdkVersionTagData[][] GetSendEvents() => [.. queue.GroupBy(waiting => waiting.sdk_version).OrderBy(version => version.Key).Select(version => version.Take(MostInBatch).ToArray())];

    /// The collector has taken them.
    public void RemoveSendedData(SdkVersionTagData[] batch)
    {
        queue.RemoveAll(new HashSet<SdkVersionTagData>(batch).Contains);
        // Otherwise a game that is killed would tell them again after its next start.
        if (PlayerPrefsEX.HasKey(CacheSaveKey, isGlobal: true)) SaveCache();
    }

    public void SaveCache()
    {
        if (queue.Count == 0) PlayerPrefsEX.DeleteKey(CacheSaveKey, isGlobal: true);
        else PlayerPrefsEX.SetObject(CacheSaveKey, queue, isGlobal: true);
    }
}

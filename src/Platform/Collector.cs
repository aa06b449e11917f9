/*
 * Receives events in enciphered batches and keeps each different one as a line of a file. Map
 * hangs one Collector on two addresses: one tells the time, the other takes a batch. Take checks
 * key, form, cipher, kit version and clock in this order and answers with the code of the first
 * check that fails. Only then are the events written, under a lock that covers both the file and
 * the set of known lines.
 */
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Hemline.Platform;

/// Collects how the game is played: each event becomes a line of events.jsonl. What is told again counts once, also after a new start.
public sealed class Collector
{
    const int OldestKit = 3, MostSecondsOff = 300;

    /// <summary>
    /// Known lines are compared as text, so another format would make old events count as new.
    /// </summary>
    static readonly JsonSerializerOptions format = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly Lock counting = new();
    readonly HashSet<string> known;
    readonly Func<long> now;
    readonly string file;

    /// Game and collector hold the same ones.
    readonly Keys keys = JsonSerializer.Deserialize<Keys>(File.ReadAllText(House.Setting("services.json")))!;

    sealed record Keys(string AnalyticsAppKey, string AnalyticsAppSecret);

    public Collector(string data, Func<long>? now = null)
    {
        file = Path.Combine(data, "events.jsonl");
        known = File.Exists(file) ? [.. File.ReadLines(file)] : [];
        this.now = now ?? (() => DateTimeOffset.UtcNow.ToUnixTimeSeconds());
    }

    WebResponseTime Time => new(now());

    public static void Map(WebApplication web, string data)
    {
        var collector = new Collector(data);
        web.MapGet("/v3/{key}/time", (string key) => collector.TellTime(key));
        web.MapPost("/v3/{key}/log", async (string key, HttpRequest request) => collector.Take(key, await new StreamReader(request.Body).ReadToEndAsync()));
    }

    public WebResponse TellTime(string key) => key == keys.AnalyticsAppKey ? new(WebResponseCode.Success, Time) : new(WebResponseCode.AppUnregister);

    public WebResponse Take(string key, string body)
    {
        if (key != keys.AnalyticsAppKey) return new(WebResponseCode.AppUnregister);
        if (Read<SendData>(body) is not { encrypt: { } encrypt }) return new(WebResponseCode.NeedJsonFormat);
        if (Decipher(encrypt) is not { events: { } events } batch) return new(WebResponseCode.ParameterWrong);
        if (batch.sdk_version < OldestKit) return new(WebResponseCode.VersionTooLow);
        // The clocks may be 300 seconds apart either way; beyond that the answer carries the time
        // here.
        if (Math.Abs(batch.timestamp - now()) > MostSecondsOff) return new(WebResponseCode.TimestampExpire, Time);
        // Where runs while AppendAllLines writes, so known.Add both filters and remembers, also
        // for an event that stands twice in one batch.
        lock (counting) File.AppendAllLines(file, events.Select(told => JsonSerializer.Serialize(told, format)).Where(known.Add));
        return new(WebResponseCode.Success);
    }

    CheckCodeTagData? Decipher(string encrypt)
    {
        // Base64 decodes to fewer bytes than it has letters, so this is long enough; only the
        // first length bytes are used.
        var bytes = new byte[encrypt.Length];
        return Convert.TryFromBase64String(encrypt, bytes, out var length) && Xxtea.Decrypt(bytes[..length], Encoding.UTF8.GetBytes(keys.AnalyticsAppSecret)) is { } text
            ? Read<CheckCodeTagData>(Encoding.UTF8.GetString(text)) : null;
    }

    static T? Read<T>(string text) where T : class
    {
        try
        {
            return JsonSerializer.Deserialize<T>(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}

using System.Text;
using System.Text.Json;

namespace Hemline;

/// Asks the collector, at most five questions at once, and again when an answer fails.
sealed class WebRequestComponent : Scope
{
    const int AgentCount = 5, Attempts = 4;
    const double RetryInterval = 30, Patience = 30;

    static readonly HttpClient http = new(SafeAddress.Way()) { Timeout = TimeSpan.FromSeconds(Patience) };

    readonly SemaphoreSlim agents = new(AgentCount);

    /// Brings this to that address, and the answer back. Without a body it only asks.
    public static Func<Uri, string?, Task<string>> Carry { get; set; } = CarryByHttp;

    /// Whoever isn't counted there needn't ask again.
    public static bool IsTaken(WebResponseCode code) => code is WebResponseCode.Success or WebResponseCode.AppUnregister or WebResponseCode.VersionTooLow;

    /// Null when each attempt has failed.
    public async Task<WebResponse?> Ask(string path, string? body)
    {
        await Call(agents.WaitAsync());
        try
        {
            for (var attempt = 1; ; attempt++)
            {
                if (await AskOnce(path, body) is { } answer) return answer;
                if (attempt == Attempts) return null;
                await Seconds(RetryInterval);
            }
        }
        finally
        {
            agents.Release();
        }
    }

    /// An answer that says nothing settled is none.
    static async Task<WebResponse?> AskOnce(string path, string? body)
    {
        try
        {
            var answer = Carry(SafeAddress.Of(Services.Collector.TrimEnd('/') + path), body);
            if (await Task.WhenAny(answer, Loop.Seconds(Patience)) != answer) return null;
            var read = JsonSerializer.Deserialize<WebResponse>(await answer);
            return read != null && (IsTaken(read.code) || read.code == WebResponseCode.TimestampExpire) ? read : null;
        }
        catch (Exception error) when (error is HttpRequestException or TaskCanceledException or JsonException)
        {
            return null;
        }
    }

    static Task<string> CarryByHttp(Uri address, string? body) => Loop.Outside(Task.Run(async () =>
    {
        using var content = body == null ? null : new StringContent(body, Encoding.UTF8, "application/json");
        using var answer = await (content == null ? http.GetAsync(address) : http.PostAsync(address, content));
        answer.EnsureSuccessStatusCode();
        return await answer.Content.ReadAsStringAsync();
    }));
}

/*
 * Work asks the collector for its time until it has it, and then sends every ten seconds what the
 * queue holds. SendEvent starts one Send for each kit version that has none under way, and
 * Encipher packs the batch. The answer decides whether the events leave the queue, wait as they
 * are or get new times. Losing the focus and the end of the scope save the queue.
 */
using System.Text;
using System.Text.Json;

namespace Hemline;

/// Brings to the collector what waits for it, in batches and by its clock. While it doesn't answer, everything waits.
sealed class WebRequestManager : Scope
{
    const double SendEventInterval = 10, RequestServerTimeInterval = 60;
    const int LongestNonce = 10;

    readonly string appKey;
    readonly byte[] secret;
    readonly int sdkVersion;
    readonly SendDataManager queue = new();
    readonly WebRequestComponent line;
    readonly TaskCompletionSource timeIsKnown = new();

    /// A batch may have arrived though no answer came. So no other one of its version leaves until that is settled.
    readonly HashSet<int> underWay = [];

    /// From the device's clock to that of the collector.
    long offset;

    public WebRequestManager(string appKey, string appSecret, int sdkVersion)
    {
        (this.appKey, secret, this.sdkVersion) = (appKey, Encoding.UTF8.GetBytes(appSecret), sdkVersion);
        line = Own(new WebRequestComponent());
        Listen(Loop.FocusEvent, hasFocus =>
        {
            // Sending before the time is known would use an offset of 0, and Tell would keep that
            // in the events.
            if (!hasFocus) queue.SaveCache();
            else if (TimeIsKnown.IsCompleted) SendEvent();
        });
        AtTheEnd(queue.SaveCache);
        Work();
    }

    public bool IsPaused { get; set; }

    public Task TimeIsKnown => timeIsKnown.Task;

    public void PushEvent(SdkVersionTagData what) => queue.PushEvent(what);

    async void Work()
    {
        while (!await RequestServerTime()) await Seconds(RequestServerTimeInterval);
        timeIsKnown.SetResult();
        while (true)
        {
            SendEvent();
            await Seconds(SendEventInterval);
        }
    }

    async Task<bool> RequestServerTime()
    {
        var answer = await Call(line.Ask($"/v3/{appKey}/time?sdk_version={sdkVersion}", body: null));
        if (answer is { data: { } time } && WebRequestComponent.IsTaken(answer.code))
        {
            SetTimeStamp(time);
            return true;
        }
        Log.Error("request server time fail");
        return false;
    }

    /// <summary>
    /// With the collector at 1000 and the device at 940 the offset is 60, so an event of 930 is
    /// told as 990.
    /// </summary>
    void SetTimeStamp(WebResponseTime time) => offset = time.timestamp - KelbraData.Now;

    void SendEvent()
    {
        if (IsPaused) return;
        foreach (var batch in queue.GetSendEvents())
            if (underWay.Add(batch[0].sdk_version)) Send(batch);
    }

    /// <summary>
    /// Without an answer the events stay queued with their offsets, so the next Send tells the same
    /// times under a new nonce.
    /// </summary>
    async void Send(SdkVersionTagData[] batch)
    {
        try
        {
            var answer = await Call(line.Ask($"/v3/{appKey}/log", Encipher(batch)));
            if (answer == null) Log.Error($"the collector hasn't taken {batch.Length} events");
            else if (WebRequestComponent.IsTaken(answer.code)) queue.RemoveSendedData(batch);
            else if (answer.data != null)
            {
                // It has counted none of them, so they can get better times.
                SetTimeStamp(answer.data);
                // Tell fills the offset only while it is null, so without this the refused times
                // would be told again.
                foreach (var refused in batch) refused.offset = null;
            }
        }
        finally
        {
            underWay.Remove(batch[0].sdk_version);
        }
    }

    string Encipher(SdkVersionTagData[] batch)
    {
        var now = KelbraData.Now + offset;
        // The upper bound of Next is exclusive, so the nonce has 1 to 10 characters.
        var nonce = Guid.NewGuid().ToString()[..Random.Shared.Next(1, LongestNonce + 1)];
        var text = JsonSerializer.SerializeToUtf8Bytes(new CheckCodeTagData(now, [.. batch.Select(waiting => waiting.Tell(offset))], nonce, batch[0].sdk_version));
        return JsonSerializer.Serialize(new SendData(appKey, now, Convert.ToBase64String(Xxtea.Encrypt(text, secret))));
    }
}

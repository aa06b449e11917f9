namespace Hemline;

/// Fetches from the content server.
static class ContentLine
{
    const int Attempts = 6;

    /// As long as nothing at all arrives.
    static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    /// A page or a list is smaller than that, whatever a server says.
    const int MostAtOnce = 16 << 20;

    static readonly HttpClient http = new(SafeAddress.Way())
    {
        Timeout = patience,
        MaxResponseContentBufferSize = MostAtOnce,
    };

    /// Small things, such as lists; null when every attempt has failed.
    public static async Task<byte[]?> Fetch(string url)
    {
        for (var attempt = 1; attempt <= Attempts; attempt++)
        {
            try
            {
                return await http.GetByteArrayAsync(SafeAddress.Of(url)).ConfigureAwait(false);
            }
            catch (Exception error) when (IsOfTheLine(error))
            {
                if (attempt == Attempts) Log.Warn($"{url}: {error.Message}");
            }
        }
        return null;
    }

    /// Puts the file in its place only if it is what the list says. False otherwise.
    public static async Task<bool> Download(string url, ListedFile file, string path, Action<int> arrived)
    {
        var (bytes, count) = (new byte[file.Length], 0);
        try
        {
            using var answer = await http.GetAsync(SafeAddress.Of(url), HttpCompletionOption.ResponseHeadersRead).ConfigureAwait(false);
            answer.EnsureSuccessStatusCode();
            await using var stream = await answer.Content.ReadAsStreamAsync().ConfigureAwait(false);
            while (count < bytes.Length)
            {
                var more = await stream.ReadAsync(bytes.AsMemory(count)).AsTask().WaitAsync(patience).ConfigureAwait(false);
                if (more == 0) break;
                count += more;
                arrived(more);
            }
            if (count == bytes.Length && stream.ReadByte() < 0 && ContentFiles.Md5(bytes) == file.Md5)
            {
                Files.Write(path, bytes);
                return true;
            }
        }
        catch (Exception error) when (IsOfTheLine(error))
        {
            // Whoever asked tries again.
        }
        arrived(-count);
        return false;
    }

    static bool IsOfTheLine(Exception error) => error is HttpRequestException or TaskCanceledException or TimeoutException || Files.IsOfTheDisk(error);
}

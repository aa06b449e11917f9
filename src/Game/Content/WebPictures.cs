using SkiaSharp;

namespace Hemline;

/// Pictures from servers: notices, faces of players, galleries, magazines. They are kept on this device under a name that no address can choose.
static class WebPictures
{
    /// As long as a picture is taken for what the server has now.
    static readonly TimeSpan lasting = TimeSpan.FromSeconds(60);

    public static string Folder => Path.Combine(Device.Folder, "pictures");

    public static async Task<byte[]?> Fetch(string address)
    {
        var file = Path.Combine(Folder, Letter.Md5(address));
        var kept = File.Exists(file) ? File.ReadAllBytes(file) : null;
        if (kept != null && !IsPicture(kept)) kept = null;
        if (kept != null && (IsForEver(address) || Files.IsYounger(file, lasting))) return kept;

        // An error page is no picture, and mustn't take the place of one.
        if (await ContentLine.Fetch(address).ConfigureAwait(false) is { } bytes && IsPicture(bytes))
        {
            Device.Keep(file, bytes);
            return bytes;
        }
        return kept;
    }

    /// Works in galleries and pages of magazines never change: another one has another address.
    static bool IsForEver(string address) =>
        UpdateManager.Instance.ServerMapping?.KVDNSaveTexturePath is { } gallery && address.StartsWith(gallery, StringComparison.Ordinal)
        || address.Contains("/magazine/", StringComparison.OrdinalIgnoreCase);

    static bool IsPicture(byte[] bytes)
    {
        using var codec = SKCodec.Create(new MemoryStream(bytes));
        return codec != null;
    }
}

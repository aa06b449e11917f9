using System.Security.Cryptography;

namespace Hemline;

/// Stands in for an account with an outside service: it lies on this machine, and only who can read it there can use it.
public sealed class LocalAccount
{
    static readonly Dictionary<string, LocalAccount> known = [];

    readonly ECDsa key = ECDsa.Create(ECCurve.NamedCurves.nistP256);

    LocalAccount(string service)
    {
        var file = Path.Combine(Device.Folder, "accounts", $"{service}key");
        if (Files.Read(file, File.ReadAllBytes) is { } known) key.ImportPkcs8PrivateKey(known, out _);
        else Device.Keep(file, key.ExportPkcs8PrivateKey(), isSecret: true);
        UserId = SignInToken.IdOf(key);
        DeviceId = service + UserId;
        Token = SignInToken.Sign(key, DeviceId);
    }

    public string UserId { get; }
    public string DeviceId { get; }
    public string Token { get; }

    /// Made at the first question.
    public static LocalAccount Of(string service)
    {
        var folder = $"{Device.Folder}/{service}";
        return known.TryGetValue(folder, out var account) ? account : known[folder] = new(service);
    }

    /// What proves to the server that this id is ours. A guest needs nothing.
    public static string TokenFor(string device) =>
        !SignInToken.IsNeededFor(device) ? ""
        : Of(device[..SignInToken.Social.Length]) is { } account && account.DeviceId == device ? account.Token : "";
}

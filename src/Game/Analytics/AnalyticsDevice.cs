using System.Runtime.InteropServices;

namespace Hemline;

/// What the collector hears of the machine. Its id is drawn by lot and serves nothing else, so nobody can be found by it or sign in with it.
sealed record AnalyticsDevice(string Id, DeviceEvent Described)
{
    const string IdKey = "StaticDeviceID", Unknown = "unknow";
    const int LongestId = 63;
    const double Gigabyte = 1_048_576_000;

    /// A desktop tells no country.
    public const string Region = Unknown;

    public static AnalyticsDevice Look()
    {
        if (PlayerPrefsEX.GetString(IdKey, isGlobal: true) is not { Length: > 0 } id)
        {
            id = Short(FormattableString.Invariant($"{Clock.OnTheDevice}{Guid.NewGuid()}"), LongestId);
            PlayerPrefsEX.SetString(IdKey, id, isGlobal: true);
        }
        return new(Short(id, 128), new(
            model: Unknown,
            os: Short(RuntimeInformation.OSDescription, 64),
            display: $"{Screen.Pixels.Width}x{Screen.Pixels.Height}",
            ram: $"{GigabytesOf(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes)}GB",
            cpu: $"{RuntimeInformation.ProcessArchitecture}"));
    }

    /// Rounded up.
    internal static int GigabytesOf(long bytes) => (int)Math.Ceiling(bytes / Gigabyte);

    static string Short(string text, int length) => text.Length > length ? text[..length] : text;
}

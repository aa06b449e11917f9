/*
 * Describes the machine for KelbraData: an id, and a DeviceEvent with model, system, screen,
 * memory and processor. Look reads the stored id, or draws and stores one, and gathers the rest
 * once; Region is asked anew at each call. On Windows model and processor come from the registry,
 * elsewhere from system files, and where these tell nothing a substitute is used.
 */
using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using Microsoft.Win32;

namespace Hemline;

/// What the collector hears of the machine. Its id is drawn by lot and serves nothing else, so nobody can be found by it or sign in with it.
sealed record AnalyticsDevice(string Id, DeviceEvent Described)
{
    const string IdKey = "StaticDeviceID", Unknown = "unknow";
    const int LongestId = 63;
    /// <summary>
    /// 1000 times 1,048,576 bytes, so a machine with 7900 times 1,048,576 bytes comes to 7.9 and is
    /// told as 8GB.
    /// </summary>
    const double Gigabyte = 1_048_576_000;

    public static string Region => Known(Device.Country);

    public static AnalyticsDevice Look()
    {
        if (PlayerPrefsEX.GetString(IdKey, isGlobal: true) is not { Length: > 0 } id)
        {
            // Stored as soon as it is drawn, so that the next start finds the same id.
            id = Short(FormattableString.Invariant($"{Clock.OnTheDevice}{Guid.NewGuid()}"), LongestId);
            PlayerPrefsEX.SetString(IdKey, id, isGlobal: true);
        }
        return new(Short(id, 128), new(
            model: Short(Known(Model), 32),
            os: Short(RuntimeInformation.OSDescription, 64),
            display: $"{Screen.Pixels.Width}x{Screen.Pixels.Height}",
            ram: $"{GigabytesOf(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes)}GB",
            cpu: Short(Processor is { Length: > 0 } name ? name : $"{RuntimeInformation.ProcessArchitecture}", 64)));
    }

    // Empty where the system keeps them in yet another place.
    static string Model => OperatingSystem.IsWindows() ? Registered("BIOS", "SystemProductName") : Line("/sys/devices/virtual/dmi/id/product_name");
    static string Processor => OperatingSystem.IsWindows() ? Registered(@"CentralProcessor\0", "ProcessorNameString") : Line("/proc/cpuinfo", "model name");

    /// <summary>
    /// GetValue gives null where the whole key is missing, and the interpolation turns that into
    /// empty text.
    /// </summary>
    [SupportedOSPlatform("windows")]
    static string Registered(string part, string name) => $"{Registry.GetValue($@"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\{part}", name, "")}".Trim();

    /// <summary>
    /// A line such as "model name : X" gives X. Without a colon IndexOf is -1, so the slice starts
    /// at 0 and keeps the whole line.
    /// </summary>
    static string Line(string file, string name = "")
    {
        try
        {
            var line = File.ReadLines(file).FirstOrDefault(line => line.StartsWith(name)) ?? "";
            return line[(line.IndexOf(':') + 1)..].Trim();
        }
        catch (Exception error) when (Files.IsOfTheDisk(error))
        {
            return "";
        }
    }

    /// Rounded up.
    internal static int GigabytesOf(long bytes) => (int)Math.Ceiling(bytes / Gigabyte);

    static string Known(string text) => text != "" ? text : Unknown;
    static string Short(string text, int length) => text.Length > length ? text[..length] : text;
}

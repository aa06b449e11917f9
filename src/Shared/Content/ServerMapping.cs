using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Hemline;

public enum LanguageType { Chinese = 1, Japanese = 2, English = 3 }

public enum ResourceType { Low = 0, High = 1 }

/// What a build of the game knows of the world: where the mapping is, and which of its entries is meant for this build.
/// It stands in settings/server.txt. Without an address there, the game starts a server of its own.
public sealed record ServerInfo(string MappingURL, string Version, ResourceType ResType)
{
    /// The game has started that server itself, on this machine.
    [JsonIgnore] public bool IsAtHome { get; init; }

    /// A file without which that server can't start. Null if all are there.
    [JsonIgnore] public string? MissingFile { get; init; }

    /// The version of this program.
    public const string AppVersion = "1.0";

    /// With the commit of which it was built, for whoever reads a player's log.
    public static string Build { get; } =
        typeof(ServerInfo).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion.Split('+') is [_, var commit] ? $"{AppVersion} ({commit[..8]})" : AppVersion;

    /// Those before it, which still ask. When the version changes, the old one belongs here: its players are told that there is a new one.
    public static readonly string[] EarlierVersions = ["0.9"];

    /// As it was shipped, for a player of that language. Somebody may have written in it by hand: what can't be read counts as not said.
    public static ServerInfo Read(string file, string language)
    {
        ServerInfo? shipped = null;
        try
        {
            shipped = JsonSerializer.Deserialize<ServerInfo>(Files.Read(file, File.ReadAllText) ?? "{}");
        }
        catch (Exception error) when (error is JsonException || Files.IsOfTheDisk(error))
        {
            Console.Error.WriteLine($"{file}: {error.Message}");
        }
        return new(shipped?.MappingURL ?? "", $"{shipped?.Version ?? AppVersion}-{language}", shipped?.ResType ?? ResourceType.High);
    }

    /// Each language has an entry of its own.
    public static string VersionFor(string language, string version = AppVersion) => $"{version}-{language}";

    /// "en" of "1.0-en".
    [JsonIgnore] public string Language => Version[(Version.LastIndexOf('-') + 1)..];
}

/// What the mapping says to one version of the game: where its servers and pages are, and what is switched on.
/// Some keys are meant for other devices; they travel all the same.
public sealed record ServerMapping
{
    /// The versions of the program that this entry accepts.
    public required string[] AppVersion { get; init; }

    /// Changes with every build of the content.
    public string? ResourceVersion { get; init; }
    public string? AndroidAppDownloadURL { get; init; }
    public string? iOSAppDownloadURL { get; init; }
    public int UpdateType { get; init; }
    public LanguageType LanguageType { get; init; } = LanguageType.Japanese;

    public string? ResourceServer { get; init; }
    public string? AndroidResourceServer { get; init; }
    public string? iOSResourceServer { get; init; }
    public string? WebGLResourceServer { get; init; }
    public string? UpdateServer { get; init; }
    public string? AndroidUpdateServer { get; init; }
    public string? iOSUpdateServer { get; init; }
    public string? WebGLUpdateServer { get; init; }
    public string? GameServer { get; init; }
    public string? AndroidGameServer { get; init; }
    public string? iOSGameServer { get; init; }
    public string? WebGLGameServer { get; init; }

    /// Without it the game never fetches content and never has to restart for it.
    public bool EnableUpdate { get; init; }

    /// A server whose number is greater asks the game to start again.
    public uint ForceUpdateVersion { get; init; }

    public string? UserContractURL { get; init; }
    public string? UserContractAndroidAndIOSURL { get; init; }
    public string? UserPrivacyOrdinanceURL { get; init; }
    public string? UserPrivacyAndroidAndIOSURL { get; init; }
    public string? DiamondStoreSpecialURL_Android { get; init; }
    public string? DiamondStoreSpecialURL_IOS { get; init; }
    public string? DiamondStoreSpecialURL_Nuq { get; init; }
    public string? DiamondStoreCaptialURL { get; init; }
    public string? DiamondStoreCaptialURL_Android { get; init; }
    public string? DiamondStoreCaptialURL_IOS { get; init; }
    public string? ProductIconURL { get; init; }
    public string? NuqPayCallbackURL { get; init; }

    /// Below the content server.
    public string? LoginPopURL { get; init; }
    public int LoginType { get; init; }
    public int AdjustEnvironment { get; init; }
    public int VIPCard { get; init; }
    public int KVDNSwitch { get; init; }
    public int NPCCGKVDNSwitch { get; init; }

    /// The second from which magazines take contributions.
    public long MagazineUnLockTimeStamp { get; init; }
    public string? KVDNSaveTexturePath { get; init; }
    public int TrainingHouseSwitch { get; init; } = 1;
    public bool PaySwitch { get; init; } = true;

    /// Whether that window leads to a room that is switched off.
    public bool Shuts(string window) => window switch
    {
        "UI_VisitGallery_TopicInfo" => KVDNSwitch != 1,
        "UI_TrainingHouse_Main" => TrainingHouseSwitch != 1,
        _ => false,
    };
}

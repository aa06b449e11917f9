namespace Hemline;

/// Whom a build is for.
public enum BuildMode { Development, SandBox, Release }

/// The platforms on which the game can be paid for, as settings/services.json lists them.
public sealed class SDKDataList : List<SDKConfigData>
{
    /// One that isn't listed has issued no keys.
    public SDKConfigData Of(string platformName) => Find(data => data.PlatformName == platformName) ?? new() { PlatformName = platformName };
}

/// What a platform has issued for the game, and what it wants to know of it.
public sealed record SDKConfigData
{
    public string PlatformName { get; init; } = "";
    public string AppID { get; init; } = "";
    public string ConsumeKey { get; init; } = "";
    public string ConsumeSecret { get; init; } = "";
    public string ExtraParamJson { get; init; } = "";
    public BuildMode BuildMode { get; init; }
    public string GameName { get; init; } = "";
    public string ScriptName { get; init; } = "";
    public string SDKName { get; init; } = "";
}

/// The ways to pay.
public static class PayTypeDefine
{
    public const string PublisherWeb = "NUQ_WEB", PublisherAndroid = "NUQ_ANDROID", PublisherEmulator = "NUQ_EMULATOR", GooglePlay = "GOOGLE_PLAY",
        AppStore = "APP_STORE", Sandbox = "SANDBOX";

    /// Wherever nobody can pay, one can rehearse it.
    public static string GetPayTypeByPlatformName(string? platformName) => platformName switch
    {
        PublisherWeb or PublisherAndroid or PublisherEmulator or GooglePlay => platformName,
        "GAME_CENTER" => AppStore,
        _ => Sandbox,
    };
}

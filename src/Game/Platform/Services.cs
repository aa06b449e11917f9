using System.Text.Json;

namespace Hemline;

/// The outside services that this build knows: settings/services.json says with which keys. Where one is empty, its stand-in on this machine answers.
public sealed record Services
{
    public static Services Settings { get; } = Read(House.Setting("services.json"));

    /// Goes into the digest by which our web pages recognise a player.
    public string PageSalt { get; init; } = "";

    /// Where the mapping of the real game lies. Whoever plays anywhere else reads so on the title. Empty while there is no such place.
    public string ProductionServer { get; init; } = "";

    /// What the attribution service has issued: a token for the name of each event. An event without one goes by its name.
    public Dictionary<string, string> EventTokens { get; init; } = [];

    public string AttributionAppToken { get; init; } = "";
    public string AttributionDeveloperKey { get; init; } = "";
    public string AnalyticsAppKey { get; init; } = "";
    public string AnalyticsAppSecret { get; init; } = "";

    /// Those on which the game can be paid for.
    public SDKDataList Platforms { get; init; } = [];

    /// Where our own analytics are collected. Without an address nothing leaves this machine.
    public string AnalyticsCollector { get; init; } = "";

    /// That address, or the one at which a program plays the collector here.
    public static string Collector { get; internal set; } = Settings.AnalyticsCollector;

    /// Nobody needs them to play.
    public static Services Read(string file)
    {
        try
        {
            return JsonSerializer.Deserialize<Services>(File.ReadAllText(file)) ?? new();
        }
        catch (Exception error) when (error is JsonException || Files.IsOfTheDisk(error))
        {
            Log.Error($"{file} can't be read, so all services have their stand-ins: {error.Message}");
            return new();
        }
    }
}

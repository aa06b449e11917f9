namespace Hemline;

/// What is told of how the game is played, under the names that the collector reads. Whatever is common to all stands in it when it leaves.
public abstract record BaseEvent
{
    /// By the device's clock, until it is sent.
    public long timestamp { get; set; }
    public string platform { get; set; } = "";
    public string channel { get; set; } = "";
    public string version { get; set; } = "";
    public string deviceid { get; set; } = "";
    public string region { get; set; } = "";
}

/// Somebody plays. By itself it is the beat that says for how long.
public record CommonEvent : BaseEvent
{
    public string account { get; set; } = "";
    public string gameserver { get; set; } = "";
    public int level1 { get; set; }
    public int level2 { get; set; }
    public int level3 { get; set; }
    public int level4 { get; set; }
    public int level5 { get; set; }
}

public sealed record LoginEvent(string account_type) : CommonEvent;
public sealed record ChargeEvent(string orderid, string iapid, double amount, string currency_type, string payment_type) : CommonEvent;
public sealed record CustomEvent(string eventid, Dictionary<string, object> event_data, long event_time) : CommonEvent;
public sealed record MarketEvent(string marketid, long quantity, string operate, string alter_key, long alter_quantity, int free) : CommonEvent;
public sealed record MissionEvent(string missionid, string operate, string reason, int sequence) : CommonEvent;
public sealed record MissionProcessEvent(string missionid, Dictionary<string, object> mission_data) : CommonEvent;

/// Diamonds come or go.
public sealed record TokenEvent(string tokenid, string key, long quantity, string operate, string alter_key, long alter_quantity, int free) : CommonEvent;

public sealed record DeviceEvent(string model, string os, string display, string ram, string cpu) : BaseEvent;
public sealed record LevelEvent(string account, string gameserver, int level, string level_type) : BaseEvent;
public sealed record StartUpEvent(string key, int sequence, string model, string os, long event_time) : BaseEvent;

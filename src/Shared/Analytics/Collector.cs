using System.Text.Json.Nodes;

namespace Hemline;

/// What happened, and its kind.
public sealed record TagData(string tag, JsonObject log);

/// What is enciphered of a batch. The nonce only makes two equal batches look different.
public sealed record CheckCodeTagData(long timestamp, TagData[] events, string nonce, int sdk_version);

/// A batch on its way to the collector.
public sealed record SendData(string app_key, long timestamp, string encrypt);

/// The collector takes a batch with the first three, even if it then counts nothing of it.
public enum WebResponseCode
{
    Success = 200, AppUnregister = 201, VersionTooLow = 202, NeedJsonFormat = 203, ParameterWrong = 204, TimestampExpire = 205, LogReportFailed = 300,
}

/// With its time, if somebody has asked for that or has a wrong one.
public sealed record WebResponse(WebResponseCode code, WebResponseTime? data = null);

public sealed record WebResponseTime(long timestamp);

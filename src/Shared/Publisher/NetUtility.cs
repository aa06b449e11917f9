namespace Nuq;

public static class NetUtility
{
    /// What has no value isn't sent.
    public static string ToQueryString(IEnumerable<(string Name, string? Value)> pairs) =>
        string.Join('&', pairs.Where(pair => pair.Value != null).Select(pair => $"{Uri.EscapeDataString(pair.Name)}={Uri.EscapeDataString(pair.Value!)}"));

    /// An id is one step of the way, whatever stands in it. The platform wants its own signs as they are.
    public static string ToPath(IEnumerable<string?> steps) =>
        string.Join('/', steps.Where(step => step is not (null or "")).Select(step => Uri.EscapeDataString(Onwards(step!)).Replace("%40", "@").Replace("%2C", ",")));

    /// These two would lead elsewhere, however they are escaped.
    static string Onwards(string step) => step is not ("." or "..") ? step : throw new ArgumentException($"\"{step}\" is no id");
}

public enum ThumbnailSize { Small, Normal, Large, Huge }

/// Narrows down what the REST API is asked for. What isn't said isn't sent.
public sealed record QueryParameters
{
    public string[]? fields { get; init; }
    public int? count { get; init; }
    public int? startIndex { get; init; }
    public string? format { get; init; }

    /// Only people who play this game, or only those who don't.
    public bool? hasApp { get; init; }
    public ThumbnailSize? size { get; init; }
    public bool adjustVga { get; init; }

    public (string Name, string? Value)[] Build() =>
    [
        ("fields", fields == null ? null : string.Join(',', fields)),
        ("count", count?.ToString()),
        ("startIndex", startIndex?.ToString()),
        ("filterBy", hasApp == null ? null : "hasApp"),
        ("filterOp", hasApp == null ? null : "equals"),
        ("filterValue", hasApp switch { true => "true", false => "false", null => null }),
        ("format", format),
        ("size", size?.ToString().ToLowerInvariant()),
        ("adjust_vga", adjustVga ? "on" : null),
    ];
}

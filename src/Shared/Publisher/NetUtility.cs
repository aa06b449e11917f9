using System.Text;

namespace Nuq;

public static class NetUtility
{
    /// What has no value isn't sent.
    public static string ToQueryString(IEnumerable<(string Name, string? Value)> pairs) => EncodeQuery(pairs.Where(pair => pair.Value != null));

    /// Normalised, the same pairs always give the same text.
    public static string EncodeQuery(IEnumerable<(string Name, string? Value)> map, bool normarize = false)
    {
        var said = map.Select(pair => (Name: Uri.EscapeDataString(pair.Name), Value: Uri.EscapeDataString(pair.Value ?? "")));
        return string.Join('&', (normarize ? said.OrderBy(pair => pair.Name, StringComparer.Ordinal) : said).Select(pair => $"{pair.Name}={pair.Value}"));
    }

    /// As it stands there, still escaped. A piece that isn't one name with one value has no value.
    public static (string Name, string? Value)[] ParseQueryString(string query) =>
        query.TrimStart('?') is not "" and var said ? [.. said.Split('&').Select(piece => piece.Split('=')).Select(parts => (parts[0], parts is [_, var value] ? value : null))] : [];

    /// One byte for each letter; what ASCII doesn't know is a question mark.
    public static byte[] StringToAscii(string text) => Encoding.ASCII.GetBytes(text);

    /// An id is one step of the way, whatever stands in it. The platform wants its own signs as they are.
    public static string ToPath(IEnumerable<string?> steps) => string.Join('/', steps.Where(step => step is not (null or "")).Select(step =>
        step is "." or ".." ? throw new ArgumentException($"{step} leads elsewhere") : Uri.EscapeDataString(step!).Replace("%40", "@").Replace("%2C", ",")));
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

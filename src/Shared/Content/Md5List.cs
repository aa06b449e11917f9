using System.Globalization;

namespace Hemline;

/// A file as a list names it.
public sealed record ListedFile(string Name, string Md5, long Length);

/// Which files there are and what must be in them: a line each, with name, MD5 and length.
public static class Md5List
{
    /// Names and digests become paths and addresses, so a list that holds anything else is none.
    public static OrderedDictionary<string, ListedFile> Read(string text)
    {
        var files = new OrderedDictionary<string, ListedFile>();
        foreach (var line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var file = line.TrimEnd('\r').Split('\t') is [var name, var md5, var length, ..] && IsPlain(name) && IsMd5(md5)
                ? new ListedFile(name, md5, long.Parse(length, NumberStyles.None, CultureInfo.InvariantCulture))
                : throw new FormatException($"'{line}' names no file");
            if (!files.TryAdd(name, file)) throw new FormatException($"'{name}' is listed twice");
        }
        return files;
    }

    /// What this device has written itself: if it is damaged or missing, everything is fetched again.
    public static OrderedDictionary<string, ListedFile> ReadOwn(string path)
    {
        try
        {
            return Read(Files.Read(path, File.ReadAllText) ?? "");
        }
        catch (Exception error) when (error is FormatException or OverflowException || Files.IsOfTheDisk(error))
        {
            return [];
        }
    }

    public static string Write(IEnumerable<ListedFile> files) =>
        string.Concat(files.Select(file => $"{file.Name}\t{file.Md5}\t{file.Length}\n"));

    static bool IsPlain(string name) =>
        name != "" && !name.Contains('\\') && !name.Contains(':') && name.Split('/').All(part => part is not ("" or "." or ".."));

    static bool IsMd5(string text) => text.Length == 32 && text.All(char.IsAsciiHexDigitLower);
}

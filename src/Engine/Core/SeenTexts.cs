namespace Hemline;

/// Texts that were put together before: a list that scrolls over the same entries again makes no new ones.
static class SeenTexts
{
    const int Most = 4096;

    static readonly HashSet<string> seen = [];
    static readonly HashSet<string>.AlternateLookup<ReadOnlySpan<char>> byLetters = seen.GetAlternateLookup<ReadOnlySpan<char>>();

    public static string Of(ReadOnlySpan<char> letters)
    {
        if (byLetters.TryGetValue(letters, out var known)) return known;
        if (seen.Count == Most) seen.Clear();
        var text = letters.ToString();
        seen.Add(text);
        return text;
    }
}

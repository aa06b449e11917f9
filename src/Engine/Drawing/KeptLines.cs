namespace Hemline;

/// Texts that were broken into lines before. The rows of a list that scrolls show the same ones again and again, in turn, and so do counters.
static class KeptLines
{
    const int Most = 2048;

    static readonly Dictionary<(string Text, string Type), TextLines> kept = [];

    /// Keeps the lines of a widget's old text, and gives those of its new one if there are any.
    public static TextLines Exchange(TextLines old, string text, string type)
    {
        if (kept.Remove((text, type), out var found) && found.Next != null) kept[(text, type)] = found.Next;
        if (old.Key.Text != "")
        {
            if (kept.Count == Most) kept.Clear();
            old.Next = kept.GetValueOrDefault(old.Key);
            kept[old.Key] = old;
        }
        if (found == null) return new();
        found.Next = null;
        return found;
    }
}

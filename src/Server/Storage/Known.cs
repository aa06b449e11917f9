namespace Hemline.GameServer;

/// What a call knows of a table by now, under the names that its keys make. A name begins with those of all that it belongs to.
sealed class Known<T> where T : class
{
    public const char End = '\u001f';

    /// From here on it is worth while to sort them.
    const int Many = 64;

    readonly Dictionary<string, T> all = [];

    /// Beginnings of which everything is known: what isn't there doesn't exist.
    readonly HashSet<string> wholes = [];

    /// By the first two parts of their names.
    Dictionary<string, List<T>>? pairs;

    public IEnumerable<KeyValuePair<string, T>> All => all;

    public T? Find(string name) => all.GetValueOrDefault(name);

    public T Add(string name, T row)
    {
        all.Add(name, row);
        if (pairs != null) AddToPair(name, row);
        return row;
    }

    public IEnumerable<T> Under(string beginning)
    {
        if (all.Count < Many || LengthOfPair(beginning) != beginning.Length) return all.Where(row => row.Key.StartsWith(beginning, StringComparison.Ordinal)).Select(row => row.Value);
        if (pairs == null)
        {
            pairs = [];
            foreach (var (name, row) in all) AddToPair(name, row);
        }
        return pairs.GetValueOrDefault(beginning) ?? [];
    }

    void AddToPair(string name, T row)
    {
        var same = pairs!.GetAlternateLookup<ReadOnlySpan<char>>();
        var pair = name.AsSpan(0, LengthOfPair(name));
        if (same.TryGetValue(pair, out var others)) others.Add(row);
        else same[pair] = [row];
    }

    static int LengthOfPair(string name) => name.IndexOf(End, name.IndexOf(End) + 1) + 1;

    public void KnowAll(string beginning) => wholes.Add(beginning);

    public bool KnowsAll(ReadOnlySpan<char> name)
    {
        var all = wholes.GetAlternateLookup<ReadOnlySpan<char>>();
        for (var end = 0; end < name.Length;)
            if (all.Contains(name[..(end += name[end..].IndexOf(End) + 1)])) return true;
        return false;
    }
}

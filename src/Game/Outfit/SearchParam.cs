namespace Hemline;

[Flags]
public enum SearchType : byte { None = 0, Attribute = 1, Tag = 2, Name = 4, ColorTag = 8, All = 15 }

/// What a list of clothes shall show: pieces whose main attributes are all of these, pieces with a tag, or with a text in their name.
public sealed record SearchParam(SearchType Type, params int[] Ids)
{
    const char FirstJapanese = '\u3000';

    public string Name { get; init; } = "";

    /// Whose name has that text in it. "lace" brings lace, and a palace only if there is none.
    public IEnumerable<T> Named<T>(IEnumerable<T> all, Func<T, string> nameOf)
    {
        var wanted = EquipOrder.Folded(Name);
        (T One, string Name)[] found = [.. all.Select(one => (One: one, Name: EquipOrder.Folded(nameOf(one)))).Where(pair => pair.Name.Contains(wanted))];
        (T One, string Name)[] words = [.. found.Where(pair => HasWord(pair.Name, wanted))];
        return (words.Length > 0 ? words : found).Select(pair => pair.One);
    }

    /// A word begins so. Japanese has no spaces: there one can begin anywhere.
    static bool HasWord(string name, string wanted)
    {
        for (var at = name.IndexOf(wanted, StringComparison.Ordinal); at >= 0; at = name.IndexOf(wanted, at + 1, StringComparison.Ordinal))
            if (at == 0 || name[at - 1] >= FirstJapanese || !char.IsLetter(name[at - 1])) return true;
        return false;
    }

    public static SearchParam ByName(string name) => new(SearchType.Name) { Name = name };
}

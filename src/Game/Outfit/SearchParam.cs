namespace Hemline;

[Flags]
public enum SearchType : byte { None = 0, Attribute = 1, Tag = 2, Name = 4, ColorTag = 8, All = 15 }

/// What a list of clothes shall show: pieces whose main attributes are all of these, pieces with a tag, or with a text in their name.
public sealed record SearchParam(SearchType Type, params int[] Ids)
{
    public string Name { get; init; } = "";

    /// For a contest any of them helps, so pieces that have one are found, too.
    public bool IsForTopic { get; init; }

    /// Whose name has that text in it, however it is written.
    public IEnumerable<T> Named<T>(IEnumerable<T> all, Func<T, string> nameOf) => all.Where(one => EquipOrder.Folded(nameOf(one)).Contains(EquipOrder.Folded(Name)));

    public static SearchParam ByName(string name) => new(SearchType.Name) { Name = name };
}

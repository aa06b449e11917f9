namespace Hemline.ContentBuilding;

/// What players may call otherwise stays open in every text: {name}, {heroine}, and the name of every heroine.
sealed class OpenNames(CharacterTemplate heroines, Texts texts)
{
    readonly (string Name, string Sign)[] names =
    [
        ("{name}", "@PlayerName"), ("{heroine}", "@ShowCharacterName"),
        .. heroines.Rows.SelectMany(row => texts.Of(row.NameIndex).Select(name => (name, row.NameSign))),
    ];

    readonly HashSet<string> own = [.. heroines.Rows.Select(row => row.NameIndex)];

    /// Only where she is given her name does it stand.
    public string In(string key, string text) => own.Contains(key) ? text : names.Aggregate(text, (words, open) => words.Replace(open.Name, open.Sign, StringComparison.Ordinal));
}

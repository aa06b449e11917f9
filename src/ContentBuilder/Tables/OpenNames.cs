namespace Hemline.ContentBuilding;

/// What players may call otherwise stays open in every text: {name}, {heroine}, and the name of every heroine.
sealed class OpenNames(CharacterTemplate heroines, Texts texts)
{
    static readonly string[] tokens = ["@TovaneName", "@VunaName", "@DolvessaName", "@FernGlowName"];

    readonly (string Name, string Token)[] names =
    [
        ("{name}", "@PlayerName"), ("{heroine}", "@ShowCharacterName"),
        .. heroines.Rows.SelectMany(row => texts.Of(row.NameIndex).Select(name => (name, TokenOf(row)))),
    ];

    readonly HashSet<string> own = [.. heroines.Rows.Select(row => row.NameIndex)];

    public static string TokenOf(CharacterItemData heroine) => tokens[heroine.Id - 1];

    /// Only where she is given her name does it stand.
    public string In(string key, string text) => own.Contains(key) ? text : names.Aggregate(text, (words, open) => words.Replace(open.Name, open.Token, StringComparison.Ordinal));
}

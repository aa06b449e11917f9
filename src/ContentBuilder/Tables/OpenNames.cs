namespace Hemline.ContentBuilding;

/// What players may call otherwise stays open in the words of stories and rivals: {name}, {heroine}, and the name of every heroine.
sealed class OpenNames(CharacterTemplate heroines, Texts texts)
{
    static readonly string[] tokens = ["@TovaneName", "@VunaName", "@DolvessaName", "@FernGlowName"];

    readonly (string Name, string Token)[] names =
    [
        ("{name}", "@PlayerName"), ("{heroine}", "@ShowCharacterName"),
        .. heroines.Rows.SelectMany(row => texts.Of(row.NameIndex).Select(name => (name, TokenOf(row)))),
    ];

    public static string TokenOf(CharacterItemData heroine) => tokens[heroine.Id - 1];

    public string In(string text) => names.Aggregate(text, (words, open) => words.Replace(open.Name, open.Token, StringComparison.Ordinal));
}

namespace Hemline;

/// A word that no player may use in a name.
[Table("ng_thesaurus.txt")]
public sealed record NgTemplateData([Column("Content")] string Text);

public sealed partial class NgTemplate
{
    /// Letters count as they stand: "Rude" isn't "rude".
    public static bool IsRefused(string text) => All.Any(word => word.Text.Trim() != "" && text.Contains(word.Text, StringComparison.Ordinal));
}

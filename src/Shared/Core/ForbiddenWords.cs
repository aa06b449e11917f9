namespace Hemline;

/// A word that no player may use in a name.
[Table("ng_thesaurus.txt")]
public sealed record NgTemplateData([Column("Content")] string Text);

public sealed partial class NgTemplate
{
    /// Letters count as they stand, capitals too. A word that is listed with a space before it is also found at the very beginning.
    public static bool IsRefused(string text) => All.Any(word => word.Text.Trim() != "" && $" {text}".Contains(word.Text, StringComparison.Ordinal));
}

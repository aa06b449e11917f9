namespace Hemline;

/// Numbers and names that a feature can be tuned with, as text.
[Table("parameter_pool.txt")]
public sealed record ParameterPoolTemplateData(string Key, [Filled] string Value);

public sealed partial class ParameterPoolTemplate
{
    /// The value as whatever its reader needs: Get<int>("traininghouse_addmove").
    public static T Get<T>(string key) => Cells.Parse<T>(Row(key).Value);
}

/// A word that no player may use in a name.
[Table("ng_thesaurus.txt")]
public sealed record NgTemplateData([Column("Content")] string Text);

public sealed partial class NgTemplate
{
    /// Letters count as they stand: "Rude" isn't "rude".
    public static bool IsRefused(string text) => All.Any(word => word.Text.Trim() != "" && text.Contains(word.Text, StringComparison.Ordinal));
}

[Table("map.txt")]
public sealed record MapData(int ID, [Names("stage")] int UnlockStage);

namespace Hemline;

/// Numbers and names that a feature can be tuned with, as text.
[Table("parameter_pool.txt")]
public sealed record ParameterPoolTemplateData(string Key, [Filled] string Value);

public sealed partial class ParameterPoolTemplate
{
    /// The value as whatever its reader needs: Get<int>("traininghouse_addmove").
    public static T Get<T>(string key) => Cells.Parse<T>(Row(key).Value);
}

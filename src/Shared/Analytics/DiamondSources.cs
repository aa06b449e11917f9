using System.Reflection;

namespace Hemline;

/// What our reports call the diamonds that a call brings or takes, and those among them that were paid for. Fields of the call can stand in it, as "{productid}".
[Table("diamond_sources.txt")]
public sealed record DiamondSourceData([Key] string Call, [Filled] string Name, string Bought);

public sealed partial class DiamondSourceTemplate
{
    [Sense]
    static void IsCalled(IWritten written)
    {
        var calls = typeof(ModuleAttribute).Assembly.GetTypes()
            .SelectMany(type => type.GetCustomAttribute<ModuleAttribute>() is { } module ? type.GetMethods().Select(method => $"{module.Name}/{method.Name}") : []).ToHashSet();
        foreach (var (source, line) in written.Rows<DiamondSourceData>())
            if (!calls.Contains(source.Call)) line.Blame("Call", $"the server has no '{source.Call}'");
    }
}

using System.Collections.Generic;
using System.Linq;
using System.Xml.Linq;
using Microsoft.CodeAnalysis;

namespace Hemline.Generators;

/// The widgets as their classes say them: those of the engine, and those that features bring.
sealed class WidgetList
{
    /// By their elements.
    readonly Dictionary<string, string> types;

    WidgetList(string text) => types = text.Split('\n').Where(line => line != "").ToDictionary(type => type == "ListView" ? "list" : type.ToLowerInvariant());

    public static IncrementalValueProvider<WidgetList> Of(IncrementalGeneratorInitializationContext context) =>
        context.CompilationProvider.Select((compilation, _) => Describe(compilation)).Select((text, _) => new WidgetList(text));

    /// As a text, so that the build notices when none has changed.
    static string Describe(Compilation compilation)
    {
        if (compilation.GetTypeByMetadataName("Hemline.Widget") is not { } widget) return "";
        var all = compilation.GlobalNamespace.GetNamespaceMembers().First(space => space.Name == "Hemline").GetTypeMembers();
        return string.Join("\n", all.Where(type => IsWidget(type, widget)).Select(type => type.Name));
    }

    static bool IsWidget(INamedTypeSymbol type, INamedTypeSymbol widget)
    {
        if (type is not { TypeKind: TypeKind.Class, IsAbstract: false, DeclaredAccessibility: Accessibility.Public }) return false;
        for (var ancestor = type.BaseType; ancestor != null; ancestor = ancestor.BaseType)
            if (SymbolEqualityComparer.Default.Equals(ancestor, widget)) return type.InstanceConstructors.Any(made => made.Parameters.Length == 0);
        return false;
    }

    public IEnumerable<KeyValuePair<string, string>> Types => types;

    /// Its class in C#.
    public string TypeOf(XElement element) => element.Name.LocalName switch
    {
        "row" or "column" or "window" or "fragment" => "Box",
        _ when Markup.IsFragment(element) => element.Name.LocalName,
        var name => types.TryGetValue(name, out var type) ? type : "Widget",
    };
}

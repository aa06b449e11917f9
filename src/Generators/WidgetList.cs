/*
 * Tells which widgets templates can use and what their attributes accept, read from the classes of
 * the compilation. Of turns the compilation into a text with one line for each class, and
 * WidgetList parses that text again, so an equal text lets the later steps be skipped. The
 * Describe methods and the constructors are therefore two halves of one format: the name of the
 * class, then a word for each property, in which a separator tells the kind of check. Find looks
 * up an attribute, and its FindSlip then judges a fixed value.
 */
using System.Collections.Generic;
using System.Linq;
using System.Xml.Linq;
using Microsoft.CodeAnalysis;

namespace Hemline.Generators;

/// The widgets and their attributes as their classes say them: those of the engine, and those that features bring.
sealed class WidgetList
{
    /// By their elements, and the attributes by their names in small letters.
    readonly Dictionary<string, (string Type, Dictionary<string, WidgetAttribute> Attributes)> widgets = [];
    /// <summary>
    /// What the class Skin offers: fixed words that go on any element. For code it isn't consulted.
    /// </summary>
    readonly Dictionary<string, WidgetAttribute> surface = [];

    WidgetList(string text)
    {
        foreach (var line in text.Split('\n').Where(line => line != ""))
        {
            var words = line.Split(' ');
            // ToDictionary throws on a repeated name. An overridden property turns up once for
            // each class that declares it, and Distinct in Describe folds equal descriptions into
            // one.
            var attributes = words.Skip(1).Select(word => new WidgetAttribute(word)).ToDictionary(attribute => attribute.Property.ToLowerInvariant());
            if (words[0] == "Skin") surface = attributes;
            else widgets[words[0] == "ListView" ? "list" : words[0].ToLowerInvariant()] = (words[0], attributes);
        }
    }

    public static IncrementalValueProvider<WidgetList> Of(IncrementalGeneratorInitializationContext context) =>
        context.CompilationProvider.Select((compilation, _) => Describe(compilation)).Select((text, _) => new WidgetList(text));

    /// As a text, so that the build notices when none has changed.
    static string Describe(Compilation compilation)
    {
        if (compilation.GetTypeByMetadataName("Hemline.Widget") is not { } widget) return "";
        // The global namespace joins the source with its references, so widgets from both are
        // found, but only types directly in Hemline, not in namespaces below it.
        var all = compilation.GlobalNamespace.GetNamespaceMembers().First(space => space.Name == "Hemline").GetTypeMembers();
        return string.Join("\n", all.Where(type => type.Name == "Skin" || IsWidget(type, widget)).Select(Describe));
    }

    static bool IsWidget(INamedTypeSymbol type, INamedTypeSymbol widget) =>
        type is { TypeKind: TypeKind.Class, IsAbstract: false, DeclaredAccessibility: Accessibility.Public }
        && Ancestry(type).Skip(1).Any(ancestor => SymbolEqualityComparer.Default.Equals(ancestor, widget))
        && type.InstanceConstructors.Any(made => made.Parameters.Length == 0);

    static IEnumerable<INamedTypeSymbol> Ancestry(INamedTypeSymbol type)
    {
        for (var one = type; one != null; one = one.BaseType) yield return one;
    }

    /// <summary>
    /// Gives a line such as "Label Text:String Fit=Whole|Cover". Init setters count as setters too,
    /// and inherited properties follow the class's own.
    /// </summary>
    static string Describe(INamedTypeSymbol type) => string.Join(" ", Ancestry(type)
        .SelectMany(one => one.GetMembers()).OfType<IPropertySymbol>()
        .Where(property => property is { IsStatic: false, IsIndexer: false, SetMethod.DeclaredAccessibility: Accessibility.Public })
        .Select(WidgetAttribute.Describe).Distinct().Prepend(type.Name));

    /// Element and class of each.
    public IEnumerable<(string Element, string Type)> Types => widgets.Select(widget => (widget.Key, widget.Value.Type));
    /// <summary>
    /// Unless classes of these names exist, TypeOf makes both a Box, and AttributesOf gives them
    /// the attributes of box.
    /// </summary>
    public IEnumerable<string> Elements => widgets.Keys.Concat(["row", "column"]);

    /// Its class in C#.
    public string TypeOf(XElement element) =>
        Markup.IsFragment(element) ? element.Name.LocalName : widgets.TryGetValue(element.Name.LocalName, out var widget) ? widget.Type : "Box";

    /// What a fixed word can say about it, or code in braces; of a fragment, about the box around it.
    public WidgetAttribute? Find(XElement element, string attribute, bool isCode) =>
        !isCode && surface.TryGetValue(attribute, out var known) || AttributesOf(element).TryGetValue(attribute, out known) ? known : null;

    public IEnumerable<string> NamesFor(XElement element, bool isCode) => isCode ? AttributesOf(element).Keys : AttributesOf(element).Keys.Concat(surface.Keys);

    Dictionary<string, WidgetAttribute> AttributesOf(XElement element) =>
        widgets.TryGetValue(Markup.IsFragment(element) ? "box" : element.Name.LocalName, out var widget) || widgets.TryGetValue("box", out widget) ? widget.Attributes : [];
}

/// A property that templates can set: "At+Left|Right|Top", "Fit=Whole|Cover", "Slice:Single", "Enter~X|Y|Scale/Linear|InSine".
sealed class WidgetAttribute
{
    static readonly string[] numbers = ["from", "to", "in", "after"], manners = ["forever", "swing"];

    public string Property { get; }
    readonly char kind;
    /// <summary>
    /// In small letters. For movements, words holds the names of the first enum and eases those of
    /// the last; otherwise both are the same list.
    /// </summary>
    readonly string[] words, eases;

    /// <summary>
    /// Reads what Describe wrote: "Enter~X|Y/Linear|InSine" gives Enter, '~', the words x and y,
    /// and the eases linear and insine. A text without a separator makes Substring throw.
    /// </summary>
    public WidgetAttribute(string text)
    {
        var end = text.IndexOfAny([':', '=', '+', '~']);
        (Property, kind) = (text.Substring(0, end), text[end]);
        string[][] lists = [.. text.Substring(end + 1).ToLowerInvariant().Split('/').Select(list => list.Split('|'))];
        (words, eases) = (lists[0], lists.Last());
    }

    public static string Describe(IPropertySymbol property)
    {
        if (property.Type is IArrayTypeSymbol { ElementType: INamedTypeSymbol { Name: "Movement" } movement })
            return $"{property.Name}~{string.Join("/", movement.GetMembers().OfType<IPropertySymbol>().Where(part => part.Type.TypeKind == TypeKind.Enum).Select(part => WordsOf(part.Type)))}";
        var type = property.Type is INamedTypeSymbol { OriginalDefinition.SpecialType: SpecialType.System_Nullable_T } maybe ? maybe.TypeArguments[0] : property.Type;
        if (type.TypeKind != TypeKind.Enum) return $"{property.Name}:{type.Name}";
        var isSet = type.GetAttributes().Any(attribute => attribute.AttributeClass?.Name == "FlagsAttribute");
        return $"{property.Name}{(isSet ? '+' : '=')}{WordsOf(type)}";
    }

    static string WordsOf(ITypeSymbol type) => string.Join("|", type.GetMembers().OfType<IFieldSymbol>().Select(word => word.Name));

    /// What is wrong with a fixed value, and how it is mended; null if all is well.
    public string? FindSlip(string value) => kind switch
    {
        '~' => value.Split(',').Select(FindSlipOfMovement).FirstOrDefault(slip => slip != null),
        '+' => value.Split(' ').Select(word => Unknown(word, words)).FirstOrDefault(slip => slip != null),
        '=' => Unknown(value, words),
        _ => words[0] switch
        {
            "boolean" when value is not ("true" or "false") => $"is true, false or code in braces, not '{value}'",
            "single" or "int32" when !IsNumber(value) => $"is a number, not '{value}'",
            _ => null,
        },
    };

    /// <summary>
    /// Case matters, since the known words are in small letters: Whole is refused with the
    /// suggestion 'whole'.
    /// </summary>
    static string? Unknown(string word, string[] known) => known.Contains(word) ? null : $"can't be '{word}'{Slip.Suggestion(word, known)}";

    /// As Movement.Parse reads it.
    string? FindSlipOfMovement(string sentence)
    {
        var said = sentence.Split([' '], System.StringSplitOptions.RemoveEmptyEntries);
        // An empty sentence, as after a comma at the end, is tested as the empty word.
        if (Unknown(said.FirstOrDefault() ?? "", words) is { } slip) return slip;
        // In "x from 0 in-sine", from takes the 0 with it, and in-sine is found as insine once the
        // hyphen is gone.
        for (var i = 1; i < said.Length; i++)
        {
            if (numbers.Contains(said[i]))
            {
                // The increment steps over the number, so the loop doesn't take it for a word. At
                // the end of the sentence the length is tested first, and said[i] isn't read.
                if (++i == said.Length || !IsNumber(said[i])) return $"needs a number behind '{said[i - 1]}'";
            }
            else if (!eases.Contains(said[i].Replace("-", "")) && Unknown(said[i], [.. numbers, .. manners, .. eases]) is { } unknown) return unknown;
        }
        return null;
    }

    static bool IsNumber(string text) => float.TryParse(text, System.Globalization.NumberStyles.Float, System.Globalization.CultureInfo.InvariantCulture, out _);
}

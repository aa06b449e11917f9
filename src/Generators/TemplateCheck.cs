/*
 * Finds what a template says wrongly: elements that don't exist, needed parameters that are left
 * out, attributes that nobody knows, and fixed values that don't fit. FindSlips walks through the
 * elements and asks FindWrongName about the name first, then FindSlip about each attribute; a
 * sample is held against what the template itself takes. Slips are yielded one by one as the
 * caller asks for them, but an unclosed brace or quote is thrown and ends the search.
 */
using System.Collections.Generic;
using System.Linq;
using System.Xml.Linq;

namespace Hemline.Generators;

/// Compares what a template says with the widgets and fragments that there are.
sealed class TemplateCheck(Template template, WidgetList widgets, Dictionary<string, List<Parameter>> fragments)
{
    static readonly string[] notWidgets = ["value", "content", "doors", "sample"];

    /// With a loose brace the compiler would lose its way, so there it ends.
    public IEnumerable<Slip> FindSlips()
    {
        // In an iterator this runs only when the caller starts to enumerate, so that is where the
        // exception comes out.
        if (template.Attributes.FirstOrDefault(attribute => !Markup.IsClosed(attribute.Value)) is { } open)
            throw new Slip(open, "This code isn't closed: every { needs its }, and every ' another one");
        foreach (var element in template.Elements)
        {
            // An element with a wrong name is skipped with its attributes: FindSlip looks up the
            // fragment by index and would throw for one that doesn't exist.
            if (element != template.Root && FindWrongName(element) is { } wrong)
            {
                yield return wrong;
                continue;
            }
            if (element.Name == "sample")
                foreach (var slip in FindSlipsOfSample(element)) yield return slip;
            if (notWidgets.Contains(element.Name.LocalName)) continue;
            foreach (var attribute in element.Attributes())
                if (FindSlip(element, attribute) is { } slip) yield return slip;
        }
    }

    Slip? FindWrongName(XElement element)
    {
        var name = element.Name.LocalName;
        if (notWidgets.Contains(name)) return null;
        if (!Markup.IsFragment(element))
            return widgets.Elements.Contains(name) ? null : new(element, $"<{name}> is no widget{Slip.Suggestion(name, widgets.Elements)}");
        if (!fragments.TryGetValue(name, out var parameters)) return new(element, $"There is no fragment {name}.xml{Slip.Suggestion(name, fragments.Keys)}");
        // Only the first missing parameter is told; the next one shows up when that is mended.
        var missing = parameters.FirstOrDefault(parameter => parameter.IsNeeded && element.Attribute(parameter.Name) == null);
        return missing == null ? null : new(element, $"<{name}> needs {missing.Name}=\"…\", which is {missing.Type}");
    }

    IEnumerable<Slip> FindSlipsOfSample(XElement sample)
    {
        var parameters = Parameter.Read(template.Root!.Attribute("takes")?.Value);
        foreach (var given in sample.Attributes().Where(given => parameters.All(parameter => parameter.Name != given.Name.LocalName)))
            yield return new(given, $"{template.Name} doesn't take '{given.Name}'{Slip.Suggestion(given.Name.LocalName, parameters.Select(parameter => parameter.Name))}");
        foreach (var missing in parameters.Where(parameter => parameter.IsNeeded && sample.Attribute(parameter.Name) == null))
            yield return new(sample, $"A sample of {template.Name} needs {missing.Name}=\"…\", which is {missing.Type}");
    }

    Slip? FindSlip(XElement element, XAttribute attribute)
    {
        var (name, isCode) = (attribute.Name.LocalName, attribute.Value.Contains("{"));
        // The hint puts the given value in braces, with a call if it is letters and digits only:
        // Buy becomes {Buy()}, but count + 1 becomes {count + 1}. For edit no call is added.
        if (BoundAttribute.IsAlwaysCode(name) && !isCode)
            return new(attribute, $"{name} needs code in braces: {name}=\"{{{attribute.Value}{(name != "edit" && attribute.Value.All(char.IsLetterOrDigit) ? "()" : "")}}}\"");
        if (BoundAttribute.IsOfTemplate(name)) return null;
        List<Parameter> parameters = Markup.IsFragment(element) ? fragments[element.Name.LocalName] : [];
        if (parameters.Any(parameter => parameter.Name == name)) return null;
        if (widgets.Find(element, name, isCode) is not { } known)
        {
            var all = widgets.NamesFor(element, isCode).Concat(parameters.Select(parameter => parameter.Name));
            return new(attribute, $"<{element.Name.LocalName}> has no attribute '{name}'{(isCode ? " for code" : "")}{Slip.Suggestion(name, all)}");
        }
        // Code is left unchecked here, since only fixed values can be compared with the words of
        // the property.
        return isCode || known.FindSlip(attribute.Value) is not { } slip ? null : new(attribute, $"{name} {slip}");
    }
}

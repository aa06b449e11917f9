/*
 * Reads each look.xml below a folder into three shared tables, of colours, type names and looks,
 * and dresses widgets from them. Load has to run before Dress or Type can find what the files
 * define. Dress hands attributes to Widget.Set as text, and setting a widget's Type comes back
 * here to look the name up.
 */
using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace Hemline;

/// How everything looks, said once: Ui/look.xml for all, and the look.xml of a feature for what only it has.
public static class Look
{
    static readonly Dictionary<string, SKColor> colours = [];
    static readonly Dictionary<string, string> types = [];
    static readonly Dictionary<string, XElement> looks = [];

    /// All files of that name below the folder.
    public static void Load(string folder)
    {
        colours["white"] = SKColors.White;
        colours["none"] = SKColors.Transparent;
        // Only looks are emptied: colours and types from an earlier Load stay until the same name
        // overwrites them.
        looks.Clear();
        foreach (var file in Directory.EnumerateFiles(folder, "look.xml", SearchOption.AllDirectories))
        {
            foreach (var look in XmlFile.Read(file)?.Elements() ?? [])
            {
                // A later element with the same key replaces the earlier one whole; their
                // attributes aren't merged.
                if (look.Name == "colours") foreach (var colour in look.Attributes()) colours[colour.Name.LocalName] = SKColor.Parse(colour.Value);
                else if (look.Name == "type") foreach (var type in look.Attributes()) types[type.Name.LocalName] = type.Value;
                else looks[Key(look.Name.LocalName, look.Attribute("look")?.Value)] = look;
            }
        }
    }

    /// <summary>
    /// Without a look the key ends in a space, so the common entry never meets a named one.
    /// </summary>
    static string Key(string element, string? look) => $"{element} {look}";

    /// First what all widgets of this kind have, then what this look adds.
    public static void Dress(Widget widget, string element, string? look)
    {
        if (looks.TryGetValue(Key(element, null), out var common)) Dress(widget, common);
        if (look == null) return;
        if (!looks.TryGetValue(Key(element, look), out var special)) throw new FormatException($"look.xml has no <{element} look=\"{look}\">");
        Dress(widget, special);
    }

    static void Dress(Widget widget, XElement look)
    {
        foreach (var attribute in look.Attributes().Where(attribute => attribute.Name != "look"))
            widget.Set(attribute.Name.LocalName, attribute.Value);

        foreach (var state in look.Elements())
        {
            // Starts from the skin with the attributes above already set. A state that the special
            // look repeats starts here too, not from the common look's state.
            var skin = widget.Skin;
            foreach (var attribute in state.Attributes())
                skin = skin.With(attribute.Name.LocalName, attribute.Value) ?? throw new FormatException($"A state changes surfaces only, and '{attribute.Name}' in <{state.Name}> belongs to none");
            widget.States ??= [];
            widget.States[state.Name.LocalName] = skin;
        }
    }

    /// "mulberry", "#9E3159", or "white/50" for half of it.
    public static SKColor Colour(string text)
    {
        if (colours.TryGetValue(text, out var known)) return known;
        var parts = text.Split('/');
        var colour = parts[0][0] == '#' ? SKColor.Parse(parts[0]) : colours[parts[0]];
        // Whole numbers: "white/50" gives 255 * 50 / 100 = 127. This replaces the colour's own
        // alpha rather than multiplying it.
        return parts.Length == 1 ? colour : colour.WithAlpha((byte)(255 * int.Parse(parts[1]) / 100));
    }

    /// Null if nobody has given a colour that name.
    public static SKColor? FindColour(string name) =>
        colours.TryGetValue(name, out var known) ? known : name.StartsWith('#') && SKColor.TryParse(name, out var colour) ? colour : null;

    public static string Type(string name) => types[name];
    public static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}

using System.Xml.Linq;

namespace Hemline;

/// The templates of the game. Their layout is read while the game runs; the code in them has been compiled.
public static class TemplateStore
{
    static readonly Dictionary<string, XElement> templates = [];
    static Func<string, Fragment> create = null!;
    static Func<string, Widget> make = null!;

    /// The build writes the functions that make the object of a template, and the widget of an element.
    public static void Load(string folder, Func<string, Fragment> createFragment, Func<string, Widget> makeWidget)
    {
        (create, make) = (createFragment, makeWidget);
        templates.Clear();
        foreach (var file in Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories))
            if (Path.GetFileName(file) != "look.xml" && XmlFile.Read(file) is { } template) Add(Path.GetFileNameWithoutExtension(file), template);
    }

    /// The rows of its lists stand under names of their own.
    static void Add(string name, XElement template)
    {
        templates[name] = template;
        foreach (var list in template.Descendants("list"))
        {
            var around = list.Ancestors("list").FirstOrDefault();
            if (around == null || around == template) Add(RowName(name, list), list);
        }
    }

    public static string RowName(string owner, XElement list) => $"{owner}_{list.Attribute("name")?.Value ?? "List"}_Item";

    public static bool Has(string name) => templates.ContainsKey(name);

    /// Names that come from outside may open only what a player could open herself.
    public static bool IsForPlayers(string name) =>
        templates.TryGetValue(name, out var template) && template.Name == "window" && WindowSettings.Read(template).Layer != UILayer.Debug;

    /// The doors that features have hung in this room: door="UI_Menu 40" says where, and after which others.
    internal static IEnumerable<string> DoorsIn(Fragment room) =>
        from template in templates
        let door = template.Value.Attribute("door")?.Value.Split(' ')
        where door != null && door[0] == room.GetType().Name
        orderby Look.Number(door[^1]), template.Key
        select template.Key;

    public static Fragment Create(string name) => create(name);
    internal static Widget MakeWidget(string element) => make(element);

    /// A window without a readable template is empty, and can be left.
    internal static XElement Of(Fragment fragment) => templates.GetValueOrDefault(fragment.GetType().Name) ?? new("window", new XAttribute("layer", "Popup"));
}

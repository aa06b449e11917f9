/*
 * Runs the rules that stand as marked static methods in the assembly of IWritten. Check finds them
 * by reflection and hands each this object, through which they read rows and tables, look up known
 * names and blame lines.
 */
using System.Reflection;

namespace Hemline.ContentBuilding;

/// Asks all who know what a row can't mean. They stand beside their tables in Shared.
sealed class Sense(ContentFolder content, Tables tables, Dictionary<string, HashSet<string>> known) : IWritten
{
    static readonly Type[] types = typeof(IWritten).Assembly.GetTypes();

    public void Check()
    {
        // Public methods aren't searched. A marked one must take a single IWritten and return
        // nothing, or making the delegate throws.
        foreach (var rule in types.SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)))
            if (rule.IsDefined(typeof(SenseAttribute))) rule.CreateDelegate<Action<IWritten>>()(this);
    }

    static IEnumerable<string> NamesOf<TRow>() => typeof(TRow).GetCustomAttribute<TableAttribute>()!.Files.Select(Tables.NameOf);
    public string NameOf<TRow>() => NamesOf<TRow>().First();

    public IEnumerable<(TRow Row, CsvLine Line)> Rows<TRow>()
    {
        var rows = (ConfigSerializer<TRow>)Activator.CreateInstance(types.First(type => type.IsSubclassOf(typeof(ConfigSerializer<TRow>))))!;
        // Rows are parsed while the caller enumerates, and again if it does so twice.
        return NamesOf<TRow>().SelectMany(name => content.In("content/tables", $"/{name}.csv")).SelectMany(file => content.Csv(file.Name).Lines()).Select(line => (rows.FromCsv(line), line));
    }

    public T Get<T>() where T : ITable, new() => tables.Get<T>();
    public bool Has(string kind, string name) => known.GetValueOrDefault(kind)?.Contains(name) == true;

    public void MustBe(string kind, string name, CsvLine line, string title)
    {
        // A kind that nobody has registered has no names, so any name of it is blamed.
        if (!Has(kind, name)) line.Blame(title, Suggestion.Missing(kind, name, known.GetValueOrDefault(kind) ?? []));
    }
}

namespace Hemline;

/// On a static method beside a table, static void Rises(IWritten written): it names the rows that each cell allows and that can't mean anything, since the player would wait for something that never happens.
/// The builder calls all of them.
[AttributeUsage(AttributeTargets.Method)]
public sealed class SenseAttribute : Attribute;

/// The tables as they are written, for whoever has something to say about them.
public interface IWritten
{
    string NameOf<TRow>();
    IEnumerable<(TRow Row, CsvLine Line)> Rows<TRow>();

    /// With what the build has added.
    T Get<T>() where T : ITable, new();

    /// Whether there is an "item", a "window", or a row of the table with that name.
    bool Has(string kind, string name);
    void MustBe(string kind, string name, CsvLine line, string title);

    /// For a cell that stays text, since in other rows it means something else: "100001,50;100003,10".
    void MustBeItems(CsvLine line, string title)
    {
        line.Read(title, out TemplateIDCount[] items);
        if (items.Length == 0) line.Blame(title, "there is nothing in it");
        foreach (var item in items) MustBe("item", $"{item.TemplateID}", line, title);
    }

    /// The same for the number of a contest, which may be missing.
    void MustBeContest(CsvLine line, string title)
    {
        if (line[title] != "") MustBe("stage", line[title], line, title);
    }

    /// An empty cell leads nowhere, and may.
    void MustBeWindow(string name, CsvLine line, string title)
    {
        if (name != "") MustBe("window", name, line, title);
    }
}

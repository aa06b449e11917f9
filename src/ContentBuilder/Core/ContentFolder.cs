using System.Security.Cryptography;

namespace Hemline.ContentBuilding;

/// What the build reads: the folder content/, in which artists and writers work, and the windows, code and texts of the game.
sealed class ContentFolder
{
    const string Content = "content";

    /// Their code names pictures, too.
    public static readonly string[] Game = ["src/Game", "src/Shared", "src/Play"];

    static readonly string[] contentEndings = [".svg", ".csv", ".ogg", ".md", ".txt", ".jpg"], gameEndings = [".xml", ".cs", ".csv"];
    static readonly EnumerationOptions everywhere = new() { RecurseSubdirectories = true };

    readonly SortedDictionary<string, SourceFile> files = new(StringComparer.Ordinal);
    readonly List<CsvFile> opened = [];

    /// What an earlier look has read is still good if size and time are the same. So is what an earlier run has found good.
    public ContentFolder(string house, ContentFolder? before = null, Dictionary<string, string>? good = null)
    {
        foreach (var (name, root) in Roots(house))
        {
            var endings = name == Content ? contentEndings : gameEndings;
            foreach (var found in new DirectoryInfo(root).EnumerateFiles("*", everywhere))
            {
                if (!endings.Contains(found.Extension)) continue;
                var path = Path.GetRelativePath(root, found.FullName).Replace('\\', '/');
                // What the compiler writes there changes with each build, and says nothing new.
                if (name != Content && path.StartsWith("obj/", StringComparison.Ordinal)) continue;
                var file = new SourceFile($"{name}/{path}", found);
                if (good?.GetValueOrDefault(file.Stamp) is { } hash) file.IsGood(hash);
                files[file.Name] = before?.files.GetValueOrDefault(file.Name) is { } old && old.Stamp == file.Stamp ? old : file;
            }
        }
    }

    /// The folders in which something may change, and what they are called here.
    public static (string Name, string Path)[] Roots(string house)
    {
        return [.. Game.Prepend(Content).Select(root => (Name: root, Path: Path.GetFullPath(Path.Combine(house, root)))).Where(root => Directory.Exists(root.Path))];
    }

    /// Names have "/" on every system; what Path makes of them has "\" on Windows.
    public static string FolderOf(string name) => name[..name.LastIndexOf('/')];

    /// While it stays the same, nothing has changed.
    public string Stamp => string.Join('\n', files.Values.Select(file => file.Stamp));

    /// Drawings in which nothing was wrong, by their stamps.
    public Dictionary<string, string> Good => files.Values.Where(file => file.IsKnownAsGood).ToDictionary(file => file.Stamp, file => file.Hash);

    /// What is wrong in the tables that were opened.
    public IEnumerable<Fault> Faults => opened.SelectMany(file => file.Faults);

    /// Lists in words/ that no part of the build has opened. Elsewhere some are for tools.
    public IEnumerable<Fault> Unread =>
        In("content/words", ".csv").ExceptBy(opened.Select(file => file.Name), file => file.Name).Select(file => file.Fault(0, "nobody reads this list: delete it", isWarning: true));

    public SourceFile? Find(string name) => files.GetValueOrDefault(name);

    public CsvFile Csv(string name)
    {
        var file = new CsvFile(name, Find(name)?.Text);
        opened.Add(file);
        return file;
    }

    /// Much rests on these files. So one without its columns stops the build, and what was delivered before stays.
    public Read<TRow>[] Read<TRow>(string name, ConfigSerializer<TRow> rows)
    {
        var file = Csv(name);
        Read<TRow>[] read = [.. file.Lines().Select(line => new Read<TRow>(rows.FromCsv(line), line))];
        return file.LacksColumns ? throw new InvalidDataException($"{name} can't be read") : read;
    }

    /// What a wardrobe can do without.
    public Read<TRow>[] ReadIfThere<TRow>(string name, ConfigSerializer<TRow> rows) => Find(name) == null ? [] : Read(name, rows);

    public IEnumerable<SourceFile> In(string folder, string ending) =>
        files.Values.Where(file =>
            file.Name.StartsWith(folder + "/", StringComparison.Ordinal) && file.Name.EndsWith(ending, StringComparison.Ordinal));
}

/// A file, named from the root of the house and read when it is first needed.
sealed class SourceFile(string name, FileInfo file)
{
    readonly WeakReference<string?> text = new(null);
    string? hash;
    Fault[]? faults;

    public string Name => name;
    public string Stamp { get; } = $"{name}\t{file.Length}\t{file.LastWriteTimeUtc.Ticks}";
    public string Hash => hash ??= Convert.ToHexStringLower(MD5.HashData(File.ReadAllBytes(file.FullName)));

    /// Forgotten when nobody needs it: all drawings together are a hundred megabytes.
    public string Text
    {
        get
        {
            if (!text.TryGetTarget(out var known)) text.SetTarget(known = File.ReadAllText(file.FullName));
            return known;
        }
    }

    /// What is wrong with a drawing.
    public Fault[] Faults => faults ??= [.. DrawingRules.Check(this)];
    public bool IsKnownAsGood => faults is [] && hash != null;
    public void IsGood(string known) => (hash, faults) = (known, []);

    public bool IsReadable => !Faults.Any(fault => fault.Message.StartsWith(DrawingRules.Broken, StringComparison.Ordinal));
    public byte[] Bytes => File.ReadAllBytes(file.FullName);

    /// How the game calls it: "icons/items/coin".
    public string Path { get; } = name[(name.IndexOf('/') + 1)..^System.IO.Path.GetExtension(name).Length];

    public Fault Fault(int place, string message, bool isWarning = false)
    {
        var before = Text.AsSpan(0, place);
        return new(name, before.Count('\n') + 1, place - before.LastIndexOf('\n'), message, isWarning);
    }
}

/// A row and the line where it stands, for whoever has something to say about it.
public sealed record Read<TRow>(TRow Row, CsvLine Line);

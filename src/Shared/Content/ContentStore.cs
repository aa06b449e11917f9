using System.Text;

namespace Hemline;

/// The content that can be read now: what was downloaded and, where nothing was, what came with the game.
/// Downloaded files lie under their MD5. So a new one never touches the one before, and a new list changes all of them at once.
public sealed class ContentStore
{
    readonly string shipped, language;
    readonly string? downloads;

    public ContentStore(string shipped, string language, string? downloads = null)
    {
        (this.shipped, this.language, this.downloads) = (shipped, language, downloads);
        foreach (var file in Md5List.ReadOwn(Path.Combine(TablesFolder, ContentFiles.TableList)).Values)
            Shipped.Add(ContentFiles.Tables + "/" + file.Name, file with { Name = ContentFiles.Tables + "/" + file.Name });
        foreach (var file in Md5List.ReadOwn(Path.Combine(shipped, ContentFiles.Bundles, ContentFiles.TableList)).Values)
            Shipped.TryAdd(file.Name, file);
        // A file that somebody has deleted counts as never downloaded.
        foreach (var file in downloads == null ? [] : Md5List.ReadOwn(ListPath).Values.AsEnumerable())
            if (IsHere(file)) Downloaded.Add(file.Name, file);
            else IsIncomplete = true;
        // Without the list nobody finds what was downloaded, or knows that there was anything. The next update names it again.
        IsIncomplete |= downloads != null && Downloaded.Count == 0 && (!File.Exists(ListPath) || Directory.Exists(FilesFolder) && Directory.EnumerateFiles(FilesFolder).Any());
        ShippedStamp = Letter.Md5(Md5List.Write(Shipped.Values));
        Stamp = $"{shipped} {language} {ShippedStamp} {Letter.Md5(Md5List.Write(Downloaded.Values))}";
    }

    /// By their names: "Template/affix.bin" for a table, "icons/items" for pictures, "sound/music/title" for a sound.
    public OrderedDictionary<string, ListedFile> Shipped { get; } = [];
    public OrderedDictionary<string, ListedFile> Downloaded { get; } = [];

    /// Something that was downloaded is gone, or the list that names it.
    public bool IsIncomplete { get; }

    /// The same for as long as the same files are read.
    public string Stamp { get; }

    /// The same for as long as the game brings the same files.
    public string ShippedStamp { get; }

    public string TablesFolder => ContentFiles.TablesOf(shipped, language);
    string ListPath => Path.Combine(downloads!, $"{language}.txt");
    string FilesFolder => Path.Combine(downloads!, "files");

    public ListedFile? Find(string name) => Downloaded.GetValueOrDefault(name) ?? Shipped.GetValueOrDefault(name);

    /// The file may be missing. Whoever reads it finds out. What no list knows is sought nowhere else, whatever a table calls it.
    public string FileOf(string name) =>
        Downloaded.TryGetValue(name, out var file) ? PathOf(file)
        : name.StartsWith(ContentFiles.Tables + "/", StringComparison.Ordinal) ? Path.Combine(shipped, language, name)
        : Path.Combine(shipped, ContentFiles.Bundles, Shipped.GetValueOrDefault(name)?.Md5 ?? Path.GetFileName(name));

    public string TableFile(string name) => FileOf(NameOfTable(name));

    /// Null if no list knows it.
    public string? TableMd5(string name) => Find(NameOfTable(name))?.Md5;

    /// Apart from the list of pictures.
    public bool HasOtherTables(ContentStore other) => TablesIn(this).Except(TablesIn(other)).Any();

    static IEnumerable<ListedFile> TablesIn(ContentStore store) => store.Shipped.Keys.Union(store.Downloaded.Keys)
        .Where(name => name.StartsWith(ContentFiles.Tables, StringComparison.Ordinal) && name != NameOfTable("pictures") && name.EndsWith(".bin", StringComparison.Ordinal)).Select(name => store.Find(name)!);

    static string NameOfTable(string file) => $"{ContentFiles.Tables}/{Path.ChangeExtension(file, ".bin")}";

    /// As it came with the game, whatever has been downloaded since.
    public string ShippedTableFile(string name) => Path.Combine(TablesFolder, Path.ChangeExtension(name, ".bin"));

    /// Something to read, as it came with the game. Empty if it didn't.
    public string ShippedPage(string name)
    {
        var file = Path.Combine(shipped, language, "pages", name);
        return File.Exists(file) ? File.ReadAllText(file) : "";
    }

    /// Where a file lies once it has been downloaded.
    public string PathOf(ListedFile file) => Path.Combine(FilesFolder, file.Md5);

    public bool IsHere(ListedFile file) => new FileInfo(PathOf(file)) is { Exists: true } found && found.Length == file.Length;

    /// From now on these are what was downloaded. All of them must be here.
    public ContentStore Install(IReadOnlyCollection<ListedFile> files)
    {
        if (Downloaded.Count == 0 && files.Count == 0 && !IsIncomplete) return this;
        Files.Write(ListPath, Encoding.UTF8.GetBytes(Md5List.Write(files)));
        foreach (var list in Directory.EnumerateFiles(downloads!, "*.txt"))
            if (list != ListPath) File.Delete(list);
        return ReadAgain();
    }

    /// The same place, as it is now.
    public ContentStore ReadAgain() => new(shipped, language, downloads);

    /// A new version of the game brings what is newer than all that was downloaded for the old one.
    public ContentStore ForgetWhatWasShipped() => Install([.. Downloaded.Values.Where(file => !Shipped.ContainsKey(file.Name))]);

    /// Forgets everything that was downloaded.
    public void Clear()
    {
        if (Directory.Exists(downloads)) Directory.Delete(downloads, recursive: true);
    }

    /// Deletes what no list names any more, and what isn't what it should be: the next start fetches that again.
    public void Tidy()
    {
        if (!Directory.Exists(FilesFolder)) return;
        var named = Directory.EnumerateFiles(downloads!, "*.txt").SelectMany(list => Md5List.ReadOwn(list).Values).Select(file => file.Md5).ToHashSet();
        foreach (var file in Directory.EnumerateFiles(FilesFolder))
            if (!named.Contains(Path.GetFileName(file)) || ContentFiles.Md5(File.ReadAllBytes(file)) != Path.GetFileName(file)) File.Delete(file);
    }
}

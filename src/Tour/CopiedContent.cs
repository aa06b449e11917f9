using System.Text;

namespace Hemline;

/// What a content server delivers, in a folder of its own, so that a test may change it.
public sealed class CopiedContent
{
    readonly string folder;

    public CopiedContent(string folder)
    {
        this.folder = folder;
        foreach (var file in Directory.EnumerateFiles(GameStart.Delivery, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(folder, Path.GetRelativePath(GameStart.Delivery, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    /// As the content builder does: the file, then the list.
    public void ChangeTable(string language, string name, byte[] file)
    {
        var tables = ContentFiles.TablesOf(folder, language);
        var list = Md5List.Read(File.ReadAllText(Path.Combine(tables, ContentFiles.TableList)));
        list[name] = new(name, ContentFiles.Md5(file), file.Length);
        Files.Write(Path.Combine(tables, name), file);
        WriteList(tables, list.Values);
    }

    /// So many bundles get another byte at their end, which nobody sees, and so another name.
    public void ChangeBundles(int count, Random luck)
    {
        var bundles = Path.Combine(folder, ContentFiles.Bundles);
        var list = Md5List.Read(File.ReadAllText(Path.Combine(bundles, ContentFiles.TableList)));
        foreach (var file in luck.GetItems(list.Values.ToArray(), count).Distinct())
        {
            byte[] changed = [.. File.ReadAllBytes(Path.Combine(bundles, file.Md5)), 0];
            list[file.Name] = new(file.Name, ContentFiles.Md5(changed), changed.Length);
            Files.Write(Path.Combine(bundles, list[file.Name].Md5), changed);
        }
        Files.Write(Path.Combine(bundles, ContentFiles.BundleList), ContentFiles.Pack(ContentFiles.TableList, WriteList(bundles, list.Values)));
    }

    static byte[] WriteList(string where, IEnumerable<ListedFile> files)
    {
        var list = Encoding.UTF8.GetBytes(Md5List.Write(files));
        Files.Write(Path.Combine(where, ContentFiles.TableList), list);
        return list;
    }
}

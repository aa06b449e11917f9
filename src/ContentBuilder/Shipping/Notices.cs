using System.Text;
using System.Xml.Linq;

namespace Hemline.ContentBuilding;

/// Whose work comes with the game, and under which licence: as the packages themselves say it.
static class Notices
{
    sealed record Work(string Name, string Licence, string Copyright, string[] Papers);

    static readonly string[] papers = ["LICEN?E*", "*NOTICES*"];
    static readonly Dictionary<string, Work?> packages = [];

    /// The list has a line for each file that is shipped. For what comes from no such package it says "name|licence|the paper on which that stands".
    public static void Save(string file, string house, string list)
    {
        var ours = Path.GetFullPath(house) + Path.DirectorySeparatorChar;
        Work[] works =
        [
            .. File.ReadLines(list).Where(line => !line.StartsWith(ours, StringComparison.Ordinal))
                .Select(line => line.Split('|') is [var name, var licence, var paper] ? new(name, licence, "", [paper]) : Packed(line))
                .DistinctBy(work => work.Name).OrderBy(work => work.Name, StringComparer.OrdinalIgnoreCase),
        ];
        var text = new StringBuilder("Hemline brings along the work of others, each under its own licence:\n\n");
        foreach (var work in works) text.Append($"{work.Name}: {work.Licence}\n{(work.Copyright == "" ? "" : $"    {work.Copyright}\n")}");
        foreach (var same in works.SelectMany(work => work.Papers.Select(paper => (work.Name, Text: File.ReadAllText(paper).ReplaceLineEndings("\n").Trim()))).GroupBy(paper => paper.Text, paper => paper.Name))
            text.Append($"\n\n######## {string.Join(", ", same)}\n\n{same.Key}\n");
        File.WriteAllText(file, text.ToString());
    }

    static Work Packed(string path)
    {
        for (var folder = Path.GetDirectoryName(path); folder != null; folder = Path.GetDirectoryName(folder))
        {
            if (!packages.TryGetValue(folder, out var package)) packages[folder] = package = PackageIn(folder);
            if (package != null) return package;
        }
        throw new InvalidDataException($"{path} comes from no package, so nobody knows its licence");
    }

    static Work? PackageIn(string folder)
    {
        if (Directory.GetFiles(folder, "*.nuspec") is not [var nuspec]) return null;
        var about = XDocument.Load(nuspec).Root!.Elements().First().Elements().ToDictionary(entry => entry.Name.LocalName, entry => entry);
        string Say(string what) => about.GetValueOrDefault(what)?.Value.Trim() ?? "";

        string[] found = [.. papers.SelectMany(name => Directory.GetFiles(folder, name, new EnumerationOptions { MatchCasing = MatchCasing.CaseInsensitive }))];
        // A licence of its own is a file of the package; a known one goes by its name, and the package says where that can be read.
        var licence = about.GetValueOrDefault("license")?.Attribute("type")?.Value == "file" ? "its own, which stands below" : $"{Say("license")}, {Say("licenseUrl")}";
        if (Say("license") == "" || licence.StartsWith("its", StringComparison.Ordinal) && found is []) throw new InvalidDataException($"{nuspec} names no licence");
        return new($"{Say("id")} {Say("version")}", licence, Say("copyright"), found);
    }
}

using System.Text.RegularExpressions;

namespace Hemline.Tests;

/// Two people on two features never meet in one file.
public partial class RoomTests
{
    /// What every feature stands on.
    static readonly string[] ground = ["Core", "Ui", "Content", "Platform", "Characters", "Outfit", "Guide", "Hub"];

    [Fact]
    public void Core_and_Ui_know_no_feature()
    {
        var rooms = Files("").ToLookup(file => Path.GetFileNameWithoutExtension(file), file => Path.GetRelativePath(GameStart.Sources, file).Split(Path.DirectorySeparatorChar)[0]);
        var known =
            from file in Files("Core").Concat(Files("Ui"))
            from name in NameOfFeature().Matches(File.ReadAllText(file)).Select(found => found.Value).Distinct()
            from room in rooms[name].Distinct()
            where !ground.Contains(room)
            select $"{Path.GetFileName(file)} knows {name} of {room}";
        Assert.Equal("", string.Join("\n", known));
    }

    static string[] Files(string room) =>
        [.. new[] { "*.cs", "*.xml" }.SelectMany(kind => Directory.GetFiles(Path.Combine(GameStart.Sources, room), kind, SearchOption.AllDirectories))];

    /// Windows and managers. A text may begin with the name of a window.
    [GeneratedRegex(@"(?<!Texts\.)\b(UI_\w+|\w+Manager)\b(?!\.\w+"")")]
    private static partial Regex NameOfFeature();
}

using System.Text.RegularExpressions;

namespace Hemline.Tests;

/// Two people on two features never meet in one file.
public partial class RoomTests
{
    /// What every feature stands on: below, what any game has, and above it clothes, heroines, presents and places among others.
    static readonly string[] ground = ["Core", "Ui", "Content", "Platform", "Analytics"], secondFloor = ["Outfit", "Characters", "Rewards", "Rankings"];

    /// Whom they know all the same, and why.
    static readonly Dictionary<string, string> acquaintances = new()
    {
        // A player is her heroines and what they wear.
        ["Player.cs"] = "BackgroundImageItem Character CharacterManager EquipItemManager",
        ["ItemManager.cs"] = "BackgroundImageItem EquipItem EquipItemManager",
        // It asks for them on her behalf, and whom she began with decides what is no news to her.
        ["PlayerManager.cs"] = "Character FittingRoomManager GuideManager",
        // Somebody has to open the first windows, and to lead back to them.
        ["GameStart.cs"] = "UI_BottomBar UI_TopBar",
        ["GameManager.cs"] = "UI_BottomBar UI_Debug UI_Login2 UI_TopBar",
        ["LevelLauncher.cs"] = "UI_Login2",
    };

    /// Doors that lead up from the second floor.
    static readonly Dictionary<string, string> stairs = new()
    {
        ["CharacterManager.cs"] = "UI_RoleLevelUp",
        ["FittingRoomManager.cs"] = "UI_ViewChangeEquip",
        ["Gifts.cs"] = "UI_EquipInfo UI_ScreemImage",
        ["LevelGiftList.xml"] = "UI_EquipInfo",
        ["LevelGiftOffer.xml"] = "UI_EquipInfo",
        ["Ranking.cs"] = "UI_PersonalInfo_OtherPlayer UI_PlayerView",
        // A new piece says what else it is good for.
        ["UI_ItemGet.xml"] = "Uses",
    };

    static readonly HashSet<string> fragments =
        [.. Files("").Where(IsTemplate).Select(Path.GetFileNameWithoutExtension).OfType<string>().Where(name => !name.StartsWith("UI_", StringComparison.Ordinal))];

    [Fact]
    public void Core_and_Ui_know_no_feature() => Check(["Core", "Ui"], ground, acquaintances);

    [Fact]
    public void The_second_floor_knows_nothing_above_it() => Check(secondFloor, [.. ground, .. secondFloor], stairs);

    static void Check(string[] floor, string[] mayKnow, Dictionary<string, string> exceptions)
    {
        var rooms = (
            from file in Files("")
            from type in IsTemplate(file) ? [Path.GetFileNameWithoutExtension(file)] : Type().Matches(File.ReadAllText(file)).Select(found => found.Groups[1].Value)
            select (type, Room: Path.GetRelativePath(GameStart.Sources, file).Split(Path.DirectorySeparatorChar)[0])).ToLookup(found => found.type, found => found.Room, StringComparer.OrdinalIgnoreCase);
        string[] known =
        [
            .. from file in floor.SelectMany(Files)
               from name in NamesIn(file)
               where rooms.Contains(name) && !rooms[name].Intersect(mayKnow).Any()
               select $"{Path.GetFileName(file)} knows {name}",
        ];
        string[] allowed = [.. exceptions.SelectMany(one => one.Value.Split(' '), (one, type) => $"{one.Key} knows {type}")];
        Assert.True(!known.Except(allowed).Any(), $"""
            What others stand on knows none of them: {string.Join(", ", known.Except(allowed))}
            Let the feature say itself what it does here, as docs/windows.md has it under “What every feature takes part in”, or pass in what differs.
            """);
        Assert.True(!allowed.Except(known).Any(), $"They don't know each other any more, so take them out of the lists above: {string.Join(", ", allowed.Except(known))}");
    }

    static string[] Files(string room) =>
        [.. new[] { "*.cs", "*.xml" }.SelectMany(kind => Directory.GetFiles(Path.Combine(GameStart.Sources, room), kind, SearchOption.AllDirectories))];

    static bool IsTemplate(string file) => file.EndsWith(".xml", StringComparison.Ordinal);

    /// Types as C# writes them, and the elements of a template. Fragments have short names that members have, too, and only stand in templates.
    static IEnumerable<string> NamesIn(string file)
    {
        var text = File.ReadAllText(file);
        var names = Name().Matches(text).Select(found => found.Value).Where(name => !fragments.Contains(name));
        return names.Concat(IsTemplate(file) ? Element().Matches(text).Select(found => found.Groups[1].Value) : []).Distinct();
    }

    [GeneratedRegex(@"^(?:\w+ )*(?:class|record|struct|enum|interface) ([A-Z]\w+)", RegexOptions.Multiline)]
    private static partial Regex Type();

    /// Neither members nor words of a comment.
    [GeneratedRegex(@"(?<!//.*|[\w.])[A-Z]\w+(?!\.\w+"")")]
    private static partial Regex Name();

    [GeneratedRegex(@"<(\w+)")]
    private static partial Regex Element();
}

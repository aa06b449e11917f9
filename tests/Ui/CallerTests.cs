using System.Text.RegularExpressions;

namespace Hemline.Tests;

/// What nobody calls is only read, again and again. A test is no reason to be there, except for the hands that play in it.
public partial class CallerTests
{
    /// Interfaces of services, which are there as a whole.
    static readonly string[] whole = ["KelbraData.cs", "RestApi.cs", "CoreApi.cs", "NuqApi.cs", "NuqRequest.cs", "Nuq.cs", "KelbraPay.cs", "SDKDataList.cs", "Records.cs", "PlayerPrefsEX.cs"];

    /// The game does without these at the moment. They complete what stands around them, under names that are agreed upon.
    static readonly string[] kept =
    [
        "GetSameTypeEquips", "HaveAnyEquipOnPosition", "HaveEquipOnPosition", "GetLevelUpData", "PickInPlayerAndVeylaNameFromContent", "CheckChapterTypeOpen",
        "GetSectionStatus", "ShowBig", "ShowPowerNotEnough", "GetParentCategory", "GetDataByPlatformProductID",
    ];

    [Fact]
    public void Every_public_method_has_a_caller()
    {
        var house = Path.GetFullPath(Path.Combine(GameStart.Sources, "../.."));
        string[] roots = ["src", "bench"];
        var (game, hands) = (Path.Combine(house, "src"), Path.Combine(house, "src", "Tour") + Path.DirectorySeparatorChar);
        var texts = roots.SelectMany(root => Directory.EnumerateFiles(Path.Combine(house, root), "*", SearchOption.AllDirectories))
            .Where(file => Path.GetExtension(file) is ".cs" or ".xml" && !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}"))
            .AsParallel().Select(file => (File: file, Text: Comment().Replace(File.ReadAllText(file), ""))).ToArray();
        var times = texts.AsParallel().SelectMany(one => Word().Matches(one.Text).Select(word => word.Value)).GroupBy(word => word).ToDictionary(word => word.Key, word => word.Count());
        string[] alone =
        [
            .. from one in texts
               where one.File.StartsWith(game, StringComparison.Ordinal) && !one.File.StartsWith(hands, StringComparison.Ordinal) && !whole.Contains(Path.GetFileName(one.File))
               from Match method in Method().Matches(one.Text)
               let name = method.Groups["name"].Value
               where times[name] == 1
               orderby name
               select name,
        ];
        Assert.True(!alone.Except(kept).Any(), $"Nobody calls these: delete them. {string.Join(", ", alone.Except(kept))}");
        Assert.True(!kept.Except(alone).Any(), $"These are called now, or gone: take them out of the list above. {string.Join(", ", kept.Except(alone))}");
    }

    /// Neither constructors, which have no type before their name, nor what stands below an attribute: the build calls that.
    [GeneratedRegex(@"(?<!\]\s*)^[ ]+public (?!override)(?:(?:static|async|virtual|required) )*[\w<>\[\]?,.() ]+? (?<name>\w+)(?:<[\w, ]+>)?\(", RegexOptions.Multiline)]
    private static partial Regex Method();

    [GeneratedRegex(@"^\s*//.*$", RegexOptions.Multiline)]
    private static partial Regex Comment();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();
}

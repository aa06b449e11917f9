using System.Text.RegularExpressions;

namespace Hemline;

public static partial class TopicWords
{
    /// "@attr1" in such a text is the first attribute of the topic, "@tag2" its second tag. What names none of them stays as it is written.
    public static string Explain(this ITopic topic, string textIndex) => Mark.Replace(Localization.GetText(textIndex), found =>
    {
        var wanted = found.Groups["type"].Value == "tag" ? topic.Tags : topic.Attributes;
        if (int.TryParse(found.Groups["index"].Value, out var index) && wanted.ElementAtOrDefault(index - 1).Key is > 0 and var id && AffixTemplate.GetData(id) is { } affix)
            return $"<color={affix.Color}>{affix.Name}</color>";
        Log.Warn($"{textIndex}: the topic has no {found.Value}");
        return found.Value;
    });

    [GeneratedRegex(@"@(?<type>tag|attr)(?<index>\d+)")]
    private static partial Regex Mark { get; }
}

using System.Text.RegularExpressions;

namespace Hemline;

public static partial class ArenaRows
{
    extension(PVPTopicData topic)
    {
        public string Name => Localization.GetText(topic.NameIndex);

        /// "@attr1" in it is the first attribute of the topic, "@tag2" its second tag.
        public string Desc => Mark.Replace(Localization.GetText(topic.DescIndex), found =>
        {
            var wanted = found.Groups["type"].Value == "tag" ? topic.Tags : topic.Attributes;
            var affix = AffixTemplate.Row(wanted[int.Parse(found.Groups["index"].Value) - 1].Key);
            return $"<color={affix.Color}>{affix.Name}</color>";
        });
    }

    extension(PVPSeasonTemplate)
    {
        /// The season that ended last, or null.
        public static PVPSeasonData? LastBefore(ulong now) => PVPSeasonTemplate.All.Where(season => season.EndTime < now).MaxBy(season => season.EndTime);
    }

    [GeneratedRegex(@"@(?<type>tag|attr)(?<index>\d+)")]
    private static partial Regex Mark { get; }
}

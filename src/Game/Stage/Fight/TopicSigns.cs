/*
 * Sorts a topic's signs into lines once, attributes by falling value.
 */
namespace Hemline;

public partial class TopicSigns
{
    const int MostInLine = 4;

    AffixData[][] Lines => field ??= Split();

    AffixData[][] Split()
    {
        AffixData[] attributes = [.. topic.Attributes.OrderByDescending(wanted => wanted.Value.Value).Select(wanted => AffixTemplate.Row(wanted.Key))];
        AffixData[] tags = [.. topic.Tags.Select(wanted => AffixTemplate.Row(wanted.Key))];
        // Four signs share one line; with five, attributes and tags get one each.
        return attributes.Length + tags.Length > MostInLine ? [attributes, tags] : [[.. attributes, .. tags]];
    }
}

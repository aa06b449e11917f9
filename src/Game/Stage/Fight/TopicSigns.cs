namespace Hemline;

public partial class TopicSigns
{
    AffixData[] Signs => field ??=
    [
        .. topic.Attributes.OrderByDescending(wanted => wanted.Value.Value).Concat(topic.Tags).Select(wanted => AffixTemplate.Row(wanted.Key)),
    ];
}

namespace Hemline;

public partial class TopicSigns
{
    AffixData[] Signs => field ??=
    [
        .. stage.Atrributes.OrderByDescending(topic => topic.Value.Value).Concat(stage.Tags).Select(topic => AffixTemplate.Row(topic.Key)),
    ];
}

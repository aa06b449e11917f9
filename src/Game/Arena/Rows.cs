/*
 * Gives arena topics their localized name and description, and finds the season that began last,
 * even if it is over by now.
 */
namespace Hemline;

public static class ArenaRows
{
    extension(PVPTopicData topic)
    {
        public string Name => Localization.GetText(topic.NameIndex);

        public string Desc => topic.Explain(topic.DescIndex);
    }

    extension(PVPSeasonTemplate)
    {
        /// The season that began last, or null.
        public static PVPSeasonData? LastBegun(ulong now) => PVPSeasonTemplate.All.Where(season => season.StartTime <= now).MaxBy(season => season.StartTime);
    }
}

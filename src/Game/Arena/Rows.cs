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
        /// The season that ended last, or null.
        public static PVPSeasonData? LastBefore(ulong now) => PVPSeasonTemplate.All.Where(season => season.EndTime < now).MaxBy(season => season.EndTime);
    }
}

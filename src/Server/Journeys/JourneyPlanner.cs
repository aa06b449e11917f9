/*
 * Draws up a doll's journey. Plan walks the map's roads at random through Next until it has the
 * start and Cost.Stops more points, then rolls each later stop's events with EventsAt. Nothing is
 * stored here: the caller gets the whole route at once.
 */
namespace Hemline.GameServer;

/// Where a doll goes, and what happens to her there.
sealed class JourneyPlanner(Account player)
{
    const int Whole = 100;

    static ExploreCostTemplateData Cost => ExploreCostTemplate.Cost;

    public ExploreTrackData[] Plan(ExploreMapTemplateData map, int heroine)
    {
        var way = new List<int> { map.StartPointId };
        while (way.Count <= Cost.Stops) way.Add(Next(way));
        return [.. way.Select((point, stop) => new ExploreTrackData(point, stop == 0 ? [] : EventsAt(point, heroine)))];
    }

    /// Wherever she hasn't been yet, if a road leads there. Otherwise she turns round.
    int Next(List<int> way)
    {
        var roads = ExploreMapRoadTemplate.WaysFrom(way[^1]);
        if (Array.FindAll(roads, point => !way.Contains(point)) is { Length: > 0 } unknown) roads = unknown;
        // Each point reached needs at least one road out, or there would be nothing to pick.
        return roads[player.Random(roads.Length)];
    }

    int[] EventsAt(int point, int heroine)
    {
        var stages = player.Get<Stages>();
        // Each fitting event has a roll of its own, so a stop may bring several or none.
        return
        [
            .. ExploreMapEventTemplate.All
                .Where(happens => happens.PointID == point && happens.VeylaLimit == heroine && (happens.After == 0 || stages.IsCleared(happens.After)))
                .Where(_ => player.Random(Whole) < Cost.EventChance).Select(happens => happens.ID),
        ];
    }
}

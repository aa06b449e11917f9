using System.Numerics;

namespace Hemline;

/// The doll on the map.
public partial class UI_ActivityExplore
{
    const double SecondsAStop = 1, HurriedSecondsAStop = 0.1, SecondsHome = 1.6, SecondsAHop = 0.24;
    const float StitchLength = 44, HopHeight = 16;
    static readonly Vector2 besidePlace = new(44, -96), nextMark = new(76, 0);

    /// How many stops she has come to before the player's eyes.
    int reached;
    Vector2 walker;
    float hop;
    bool isWalking, isWalkingLeft;

    /// In town again, with full pockets.
    bool isBack;
    Vector2[] trail = [];
    JourneyMark[] marks = [];

    /// Where the clock puts her. Once it's over, that's the town.
    void StandOnTheMap()
    {
        (reached, trail, isBack) = (journey!.StopsAt(Now), [], journey.IsOverAt(Now));
        for (var stop = 1; stop < reached; stop++) Sew(WayTo(stop));
        MarkEvents();
        walker = PlaceOf(isBack ? 0 : reached - 1);
    }

    Vector2 PlaceOf(int stop) => ExploreMapPointTemplate.Row(journey!.points[stop].id).Position;
    Road WayTo(int stop) => new([PlaceOf(stop - 1), .. ExploreMapRoadTemplate.Between(journey!.points[stop - 1].id, journey.points[stop].id)]);

    /// Where she has walked there is a seam.
    void Sew(Road way)
    {
        var stitches = (int)(way.Length / StitchLength);
        trail = [.. trail, .. Enumerable.Range(1, Math.Max(0, stitches - 1)).Select(stitch => way.At((float)stitch / stitches))];
    }

    /// What has happened in the same place stands side by side.
    void MarkEvents() => marks =
    [
        .. from place in journey!.points.Take(reached).GroupBy(stop => stop.id)
           let events = place.SelectMany(stop => stop.events).Select(ExploreMapEventTemplate.GetData).OfType<ExploreMapEventTemplateData>().ToArray()
           let rewards = events.SelectMany(happened => happened.ItemPool).GroupBy(item => item.TemplateID, item => item.Count).Select(same => new TemplateIDNumber(same.Key, same.Sum())).ToArray()
           from happened in events.Index()
           let at = ExploreMapPointTemplate.Row(place.Key).Position + besidePlace + nextMark * happened.Index
           select new JourneyMark(happened.Item, rewards, at.X, at.Y),
    ];

    /// She goes on as soon as the clock says so, and runs if she is late or has been fetched. Another journey ends this one.
    async void Travel()
    {
        for (var start = journey!.starttime; journey?.starttime == start && !isBack;)
        {
            var late = journey.StopsAt(Now) - reached;
            if (late > 0) await Call(WalkOn(late > 1 || journey.isexpedite ? HurriedSecondsAStop : SecondsAStop));
            else if (journey.IsOverAt(Now)) await Call(ComeHome());
            else await Seconds(0.25);
        }
    }

    async Task WalkOn(double seconds)
    {
        var way = WayTo(reached);
        await Walk(way, seconds);
        reached++;
        Sew(way);
        MarkEvents();
    }

    /// Along her own seam. It can't get lost.
    async Task ComeHome()
    {
        await Walk(new([walker, .. Enumerable.Reverse(trail), PlaceOf(0)]), SecondsHome);
        isBack = true;
    }

    async Task Walk(Road way, double seconds)
    {
        var start = Clock.Time;
        (isWalking, isWalkingLeft) = (true, way.LeadsLeft);
        while (Clock.Time - start < seconds)
        {
            await Seconds(0);
            var walked = Clock.Time - start;
            (walker, hop) = (way.At(Math.Min(1, (float)(walked / seconds))), HopHeight * (float)Math.Abs(Math.Sin(Math.PI * walked / SecondsAHop)));
        }
        (isWalking, hop) = (false, 0);
    }
}

using System.Numerics;

namespace Hemline;

/// Something that has happened on the way, beside the place where it did. Rewards are those of everything there.
public sealed record JourneyMark(ExploreMapEventTemplateData Event, TemplateIDNumber[] Rewards, float X, float Y);

/// A doll on the coast's map, from the moment the player looks until she looks elsewhere, even when the doll's pockets are empty.
public sealed class CoastWalk : Scope
{
    const double SecondsAStop = 1, HurriedSecondsAStop = 0.1, SecondsHome = 1.6, SecondsAHop = 0.24;
    const float StitchLength = 44, HopHeight = 16;
    static readonly Vector2 besidePlace = new(44, -96), nextMark = new(76, 0);

    /// How many stops she has come to before the player's eyes.
    int reached;

    public ExploreData Journey { get; private set; }
    public Vector2 Place { get; private set; }
    public float Hop { get; private set; }
    public bool IsWalking { get; private set; }
    public bool IsWalkingLeft { get; private set; }

    /// In town again, with full pockets.
    public bool IsBack { get; private set; }
    public bool IsUnpacked { get; private set; }
    public Vector2[] Trail { get; private set; } = [];
    public JourneyMark[] Marks { get; private set; } = [];

    static NewExploreManager Manager => NewExploreManager.Instance;
    static ulong Now => (ulong)Clock.Now;

    public CoastWalk(ExploreData journey)
    {
        Journey = journey;
        StandOnTheMap();
        Travel();
    }

    public void AskToHurry()
    {
        var price = ExploreCostTemplate.Cost.ExpediteCostNum.Count;
        UI_DiamondBuyHint.Open(Texts.UI_Explore.DoFinishTips, price, Hurry, picture: EquipItemManager.Instance.GetEquipItem(Journey.dollguid)?.IconPath ?? "icons/items/sand");
    }

    async void Hurry()
    {
        if (Journey.IsOverAt(Now))
        {
            MessageBox.ShowRoll(Texts.UI_Explore.TimeoutDoFinishTips);
            return;
        }
        using (Pointer.Block())
        {
            await Call(Manager.Expedite());
            Journey = Manager.Detail!.exploredata!;
            while (!IsBack) await Seconds(0);
        }
    }

    public async void Unpack()
    {
        var found = await Call(Manager.Finish());
        IsUnpacked = true;
        AudioManager.Instance.PlaySound("sound/effects/mail_open");
        UI_ExploreGetAward.Open(found.baseitems, found.eventitems);
        await Call(UIManager.Closed(nameof(UI_ExploreGetAward)));
        if (found.card != null) UI_ExploreGetMeetPostcard.Open(found.card);
    }

    /// Where the clock puts her. Once it's over, that's the town.
    void StandOnTheMap()
    {
        (reached, Trail, IsBack) = (Journey.StopsAt(Now), [], Journey.IsOverAt(Now));
        for (var stop = 1; stop < reached; stop++) Sew(WayTo(stop));
        MarkEvents();
        Place = PlaceOf(IsBack ? 0 : reached - 1);
    }

    Vector2 PlaceOf(int stop) => ExploreMapPointTemplate.Row(Journey.points[stop].id).Position;
    Road WayTo(int stop) => new([PlaceOf(stop - 1), .. ExploreMapRoadTemplate.Between(Journey.points[stop - 1].id, Journey.points[stop].id)]);

    /// Where she has walked there is a seam.
    void Sew(Road way)
    {
        var stitches = (int)(way.Length / StitchLength);
        Trail = [.. Trail, .. Enumerable.Range(1, Math.Max(0, stitches - 1)).Select(stitch => way.At((float)stitch / stitches))];
    }

    /// What has happened in the same place stands side by side.
    void MarkEvents() => Marks =
    [
        .. from place in Journey.points.Take(reached).GroupBy(stop => stop.id)
           let events = place.SelectMany(stop => stop.events).Select(ExploreMapEventTemplate.GetData).OfType<ExploreMapEventTemplateData>().ToArray()
           let rewards = events.SelectMany(happened => happened.ItemPool).GroupBy(item => item.TemplateID, item => item.Count).Select(same => new TemplateIDNumber(same.Key, same.Sum())).ToArray()
           from happened in events.Index()
           let at = ExploreMapPointTemplate.Row(place.Key).Position + besidePlace + nextMark * happened.Index
           select new JourneyMark(happened.Item, rewards, at.X, at.Y),
    ];

    /// She goes on as soon as the clock says so, and runs if she is late or has been fetched.
    async void Travel()
    {
        while (!IsBack)
        {
            var late = Journey.StopsAt(Now) - reached;
            if (late > 0) await Call(WalkOn(late > 1 || Journey.isexpedite ? HurriedSecondsAStop : SecondsAStop));
            else if (Journey.IsOverAt(Now)) await Call(ComeHome());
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
        await Walk(new([Place, .. Enumerable.Reverse(Trail), PlaceOf(0)]), SecondsHome);
        IsBack = true;
    }

    async Task Walk(Road way, double seconds)
    {
        var start = Clock.Time;
        (IsWalking, IsWalkingLeft) = (true, way.LeadsLeft);
        while (Clock.Time - start < seconds)
        {
            await Seconds(0);
            var walked = Clock.Time - start;
            (Place, Hop) = (way.At(Math.Min(1, (float)(walked / seconds))), HopHeight * (float)Math.Abs(Math.Sin(Math.PI * walked / SecondsAHop)));
        }
        (IsWalking, Hop) = (false, 0);
    }
}

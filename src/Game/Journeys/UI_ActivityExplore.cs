using System.Numerics;

namespace Hemline;

/// Something that has happened on the way, beside the place where it did. Rewards are those of everything there.
public sealed record JourneyMark(ExploreMapEventTemplateData Event, TemplateIDNumber[] Rewards, float X, float Y);

public partial class UI_ActivityExplore
{
    const string ReadyStory = "scenes/seaside";
    const double SecondsAStop = 1, HurriedSecondsAStop = 0.1;
    const float StitchLength = 44, HopLength = 60, HopHeight = 16, Margin = 24, BubbleWidth = 300, MapWidth = 1080;
    static readonly Vector2 besidePlace = new(44, -96), nextMark = new(76, 0);

    /// Whom the map shows. She stays there until the player looks elsewhere, even when her pockets are empty.
    ExploreData? journey;
    bool isAtHome, isUnpacked, isWalking, isWalkingLeft;

    /// How many stops she has come to before the player's eyes.
    int reached;
    Vector2 walker;
    float hop;
    Vector2[] trail = [];
    JourneyMark[] marks = [];

    public static NewExploreManager Manager => NewExploreManager.Instance;
    static ulong Now => (ulong)Clock.Now;

    /// The counter stays a little longer than the dolls travel.
    static bool IsOn => NewExploreManager.Activity != null;

    bool IsOver => !isWalking && journey?.IsOverAt(Now) == true;
    /// They flutter only while nobody travels, since then the map has to rest between two steps.
    bool HasLetters => Manager.Detail?.inboxalarm == 1;
    string DollPicture => ExploreDollAttributeTemplate.GetData(DollItem)?.HeadIcon ?? Items.IconPath(DollItem);
    int DollItem => EquipItemManager.Instance.GetEquipItem(journey!.dollguid)?.TemplateID ?? 0;

    /// When, and not how long: nothing has to be drawn anew until she goes on.
    string Says => isUnpacked ? Texts.UI_Explore.GetAwardedTips : IsOver ? Texts.UI_Explore.FinishQipaoTips : Traveller.WhenBack(journey!.endtime);
    float BubbleX => Math.Clamp(walker.X - BubbleWidth / 2, Margin, MapWidth - BubbleWidth - Margin);

    protected override async void OnOpen()
    {
        PopScreenImageManager.Instance.OpenPopScreenImage();
        await Call(Manager.GetDetail());
        Show();
    }

    void Show()
    {
        (journey, isUnpacked, trail, marks) = (Manager.Detail!.exploredata, false, [], []);
        isAtHome = journey == null;
        if (journey == null)
        {
            if (Manager.Detail.card is { } card) UI_ExploreGetMeetPostcard.Open(card);
            return;
        }
        reached = journey.StopsAt(Now);
        for (var stop = 1; stop < reached; stop++) Sew(stop);
        MarkEvents();
        walker = PlaceOf(reached - 1);
        Travel();
    }

    Vector2 PlaceOf(int stop) => ExploreMapPointTemplate.Row(journey!.points[stop].id).Position;
    Vector2[] WayTo(int stop) => [PlaceOf(stop - 1), .. ExploreMapRoadTemplate.Between(journey!.points[stop - 1].id, journey.points[stop].id)];

    /// Where she has walked there is a seam.
    void Sew(int stop)
    {
        var way = WayTo(stop);
        var stitches = (int)(LengthOf(way) / StitchLength);
        trail = [.. trail, .. Enumerable.Range(1, Math.Max(0, stitches - 1)).Select(stitch => On(way, (float)stitch / stitches))];
    }

    static float LengthOf(Vector2[] way) => way.Zip(way.Skip(1), Vector2.Distance).Sum();

    /// After that share of the way.
    static Vector2 On(Vector2[] way, float share)
    {
        var left = LengthOf(way) * share;
        foreach (var (from, to) in way.Zip(way.Skip(1)))
        {
            var length = Vector2.Distance(from, to);
            if (left <= length) return length == 0 ? to : Vector2.Lerp(from, to, left / length);
            left -= length;
        }
        return way[^1];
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

    /// She goes on as soon as the clock says so, and runs if she is late. Another journey ends this one.
    async void Travel()
    {
        for (var travelled = journey; journey == travelled && reached < journey!.points.Length;)
        {
            var late = journey.StopsAt(Now) - reached;
            if (late == 0) await Seconds(1);
            else await Call(WalkOn(late == 1 ? SecondsAStop : HurriedSecondsAStop));
        }
    }

    async Task WalkOn(double seconds)
    {
        var (way, start) = (WayTo(reached), Clock.Time);
        isWalking = true;
        isWalkingLeft = way[^1].X < way[0].X;
        while (Clock.Time - start < seconds)
        {
            await Seconds(0);
            var share = Math.Min(1, (float)((Clock.Time - start) / seconds));
            (walker, hop) = (On(way, share), HopHeight * Math.Abs(MathF.Sin(MathF.PI * LengthOf(way) * share / HopLength)));
        }
        (isWalking, hop) = (false, 0);
        Sew(reached++);
        MarkEvents();
    }

    void AskToHurry()
    {
        var price = ExploreCostTemplate.Cost.ExpediteCostNum.Count;
        UI_MoneyBuy.Open(price, Texts.UI_Explore.DoFinishTips, OkAction: Hurry, AutoClose: true);
    }

    async void Hurry()
    {
        if (journey!.IsOverAt(Now))
        {
            MessageBox.ShowRoll(Texts.UI_Explore.TimeoutDoFinishTips);
            return;
        }
        using (Block())
        {
            await Call(Manager.Expedite());
            while (isWalking) await Seconds(0);
            journey = Manager.Detail!.exploredata!;
            while (reached < journey.points.Length) await Call(WalkOn(HurriedSecondsAStop));
        }
    }

    async void Unpack()
    {
        var found = await Call(Manager.Finish());
        isUnpacked = true;
        AudioManager.Instance.PlaySound("sound/effects/mail_open");
        UI_ExploreGetAward.Open(found.baseitems, found.eventitems);
        await Call(UIManager.Closed(nameof(UI_ExploreGetAward)));
        if (found.card != null) UI_ExploreGetMeetPostcard.Open(found.card);
    }

    void TapDoll()
    {
        if (IsOver) MessageBox.ShowRoll(isUnpacked ? Texts.UI_Explore.GetAwardedTips : Texts.UI_Explore.FinishAndGetAwardTips, "doll");
    }

    /// From whoever is home again to those who may leave next.
    async void GoBack()
    {
        if (!isUnpacked)
        {
            UIManager.Return();
            return;
        }
        await Call(Manager.GetDetail());
        Show();
    }

    static void ShowStories()
    {
        if (NewExploreManager.Activity is { } activity) UI_ActivityStory.Open(activity with { BackgroundImage = ReadyStory });
    }

    public static void Choose(int heroine)
    {
        if (!NewExploreManager.IsOpen) MessageBox.ShowRoll(IsOn ? Texts.UI_ActivityExplore.IsOver : Texts.ActivityFinish, "clock");
        else if (Player.Me.Characters.TrueForAll(hers => hers.Id != heroine)) MessageBox.ShowRoll(Texts.UI_ActivityExplore.VeylaIsLock, "lock");
        else UI_Explore_DollSelector.Open(heroine);
    }
}

public partial class UI_ActivityExplore_DollList_Item
{
    bool IsOwned => Player.Me.Characters.Exists(hers => hers.Id == heroine.Id);
    bool CanLeave => NewExploreManager.IsOpen && UI_ActivityExplore.Manager.GetExploreCount(heroine.Id) > 0;

    /// Everybody has a doll of her own, whether it has been sewn yet or not.
    string Doll => ExploreDollAttributeTemplate.All.First(doll => EquipItemTemplate.Row(doll.ID).RoleSpecific == heroine.Id).ShowPrefab;
}

namespace Hemline.GameServer;

/// One doll travels at a time. Whatever she will meet is settled as she leaves.
public sealed class DollExploreModule(Account player, World world) : IDollExplore, IHeartbeat
{
    readonly DollJourneys journeys = player.Get<DollJourneys>();
    readonly DollJourneysToday today = player.Get<DollJourneysToday>(Every.Day);
    readonly MeetPostcards saved = player.Get<MeetPostcards>();

    static ExploreCostTemplateData Cost => ExploreCostTemplate.Cost;

    /// The event that is on. Its counter stays a little longer than dolls travel.
    ActivityMainData? Coast => ActivityMainTemplate.GetInShopTimeData(ActivityType.ActivityExplore, world.Now);
    int Event => Coast?.ID ?? 0;
    IEnumerable<SavedMeetPostcard> SavedHere => saved.Saved.Where(card => card.Event == Event);

    /// If the clock was ahead when she left, she has only just gone.
    ExploreData? Away
    {
        get
        {
            if (journeys.Away is { } away && away.starttime > world.Now)
                journeys.Away = away with { starttime = world.Now, endtime = world.Now + away.endtime - away.starttime };
            return journeys.Away;
        }
    }

    Dictionary<string, int> DayLimit => CharacterTemplate.All.ToDictionary(heroine => $"{heroine.Id}", heroine => LeftToday(heroine.Id));
    Dictionary<string, int> Resets => CharacterTemplate.All.ToDictionary(heroine => $"{heroine.Id}", heroine => today.Resets.GetValueOrDefault(heroine.Id));
    int LeftToday(int heroine) => Cost.DayLimit + today.Resets.GetValueOrDefault(heroine) - today.Journeys.GetValueOrDefault(heroine);

    public GetActivityExploreData getdetail() => new(Away, journeys.Card, journeys.Inbox.Count > 0 ? 1 : 0, SavedHere.Count(), DayLimit, Resets);

    void MustBeSeason()
    {
        if (world.Now >= (Coast?.EndTime ?? 0)) throw new Refused(ErrorCode.ActivityOver);
    }

    public void startexplore(int veylaid, long dollguid, int mapid)
    {
        MustBeSeason();
        if (Away != null) throw new Refused(ErrorCode.DollIsAway);
        player.Get<Heroines>().Find(veylaid);
        var doll = player.Items.FirstOrDefault(item => item.Guid == dollguid)?.TemplateID ?? 0;
        if (EquipItemTemplate.GetData(doll) is not { EquipType: EquipType.WaWa } row || row.RoleSpecific != veylaid) throw new Refused(ErrorCode.NotYours);
        if (LeftToday(veylaid) < 1) throw new Refused(ErrorCode.DollIsTired);

        var track = new JourneyPlanner(player).Plan(ExploreMapTemplate.Row(mapid), veylaid);
        var end = world.Now + (ulong)(track.Length * Cost.SettleAccountsInterval);
        today.Journeys[veylaid] = today.Journeys.GetValueOrDefault(veylaid) + 1;
        (journeys.Doll, journeys.Away) = (doll, new(dollguid, mapid, world.Now, end, isexpedite: false, track));
        world.Rows<DollOnTheRoad>().Save(new(player.Id, doll, veylaid, world.Now, end));
        new Meetings(player, world).WriteAhead(journeys);
    }

    /// For the price of one more journey she forgets that she is tired.
    public ResetExploreData inclimit(int veylaid)
    {
        MustBeSeason();
        player.Get<Heroines>().Find(veylaid);
        if (today.Resets.GetValueOrDefault(veylaid) >= Cost.ResetLimit) throw new Refused(ErrorCode.LimitReached);
        player.Pay(Cost.ResetCostNum.TemplateID, Cost.ResetCostNum.Count);
        today.Resets[veylaid] = today.Resets.GetValueOrDefault(veylaid) + 1;
        return new(DayLimit, Resets);
    }

    public ExpediteExploreData speedup()
    {
        if (Away is not { } away || away.IsOverAt(world.Now)) throw new Refused(ErrorCode.NothingToClaim);
        player.Pay(Cost.ExpediteCostNum.TemplateID, Cost.ExpediteCostNum.Count);
        journeys.Away = away with { isexpedite = true };
        return new();
    }

    public FinishExplore completeexplore()
    {
        if (Away is not { } away) throw new Refused(ErrorCode.NothingToClaim);
        if (!away.IsOverAt(world.Now)) throw new Refused(ErrorCode.NotBackYet);
        var (found, given) = TurnOut(away, Coast);
        foreach (var item in found.Concat(given)) player.Grant(item.templateid, item.num);
        return new(found, given, journeys.Card);
    }

    /// Nobody finds the way to the coast once its counter has closed. Who still stands in the hall then is unpacked, and what she has brought comes by mail; the sand is sold.
    public void Beat()
    {
        if (Away is not { } away) return;
        var coast = ActivityMainTemplate.All.LastOrDefault(row => row.Type == ActivityType.ActivityExplore && row.StartTime <= away.starttime && away.starttime < row.LastEnd);
        if (coast != null) player.BeatAt(coast.LastEnd);
        if (world.Now < coast?.LastEnd || !away.IsOverAt(world.Now)) return;
        var (found, given) = TurnOut(away, coast);
        Post.Send(world, player, "Journeys.Unpacked", "", Post.Bundle(found.Concat(given).Select(item => item.templateid == coast?.CollectTemplateID
            ? new TemplateIDCount(ItemID.Gold, item.num * CounterClosed.BrassForEach) : new TemplateIDCount(item.templateid, item.num))));
    }

    /// What lies in her pockets, and what she was given on the way.
    (TemplateIDNumber[] Found, TemplateIDNumber[] Given) TurnOut(ExploreData away, ActivityMainData? coast)
    {
        journeys.Away = null;
        var events = away.points.SelectMany(stop => stop.events).Select(ExploreMapEventTemplate.Row).ToArray();
        journeys.Met = [.. journeys.Met.Union(events.Select(met => met.ID))];
        var (found, given) = (Sum(ExploreDollStarLevelTemplate.Row(EquipItemTemplate.Row(journeys.Doll).Quality).Reward), Sum(events.SelectMany(met => met.ItemPool)));
        new EventRanks(player, world).Add(coast, found.Concat(given));
        new Meetings(player, world).Meet(journeys, away);
        return (found, given);
    }

    /// Each item once, in the order in which it came.
    static TemplateIDNumber[] Sum(IEnumerable<TemplateIDCount> items) =>
        [.. items.GroupBy(item => item.TemplateID, item => item.Count).Select(same => new TemplateIDNumber(same.Key, same.Sum()))];

    public int[] gethistory() => [.. journeys.Met];

    public SaveMeetPostcardData dealselfcard(bool issave, bool isshare, int index)
    {
        if (journeys.Card is not { } card) throw new Refused(ErrorCode.NothingToClaim);
        journeys.Card = null;
        if (!issave) return new([]);
        Save(card, index);
        if (!isshare) return new([]);
        if (Townspeople.Find(card.openid) == null) Write(card);
        return new([player.Grant(Cost.ShareReward)]);
    }

    /// On the other one's copy her own doll stands first.
    void Write(XieHouPostcardData card) => world.Player(card.openid).Get<DollJourneys>().Receive(
        card with { openid = player.Id, doll1 = card.doll2, doll2 = card.doll1, pname1 = card.pname2, aname1 = card.aname2, pname2 = card.pname1, aname2 = card.aname1 });

    public void dealinboxcard(bool issave, int index, int inboxindex)
    {
        if (inboxindex < 0 || inboxindex >= journeys.Inbox.Count) throw new Refused(ErrorCode.NothingToClaim);
        if (issave) Save(journeys.Inbox[inboxindex], index);
        journeys.Inbox.RemoveAt(inboxindex);
    }

    public MeetPostcardGift getcardinbox() => new([.. journeys.Inbox], journeys.Inbox.Count, []);

    void Save(XieHouPostcardData card, int index)
    {
        var (here, one) = (SavedHere.ToArray(), new SavedMeetPostcard(Event, card));
        if (index < 0 && here.Length >= Cost.PostcardSaveNum || index >= here.Length) throw new Refused(ErrorCode.DrawerIsFull);
        if (index < 0) saved.Saved.Add(one);
        else saved.Saved[saved.Saved.IndexOf(here[index])] = one;
    }
}

public sealed class DollJourneys
{
    const int MostWaiting = 30;

    public ExploreData? Away { get; set; }

    /// She who travels, or travelled last.
    public int Doll { get; set; }

    /// Everything that has ever happened.
    public List<int> Met { get; set; } = [];

    /// From a meeting. While the player hasn't decided about it, nobody else is met.
    public XieHouPostcardData? Card { get; set; }
    public List<XieHouPostcardData> Inbox { get; set; } = [];

    /// How many cards have been written after her journeys, so that each has a name of its own.
    public int Cards { get; set; }

    /// What stood on the last few, whether she has kept them or not.
    public int[] Written { get; set; } = [];

    /// Whoever never looks gets no more.
    public void Receive(XieHouPostcardData card)
    {
        if (Inbox.Count < MostWaiting) Inbox.Add(card);
    }
}

/// By the heroines whose dolls they are.
public sealed class DollJourneysToday
{
    public Dictionary<int, int> Journeys { get; set; } = [];
    public Dictionary<int, int> Resets { get; set; } = [];
}

/*
 * Sends dolls on journeys through DollExploreModule and checks what comes back: rewards, event
 * sand, and postcards of dolls who met. A journey is started, lasts a fixed number of seconds and
 * is then unpacked, by the player or by a tick after the event has closed. Several tests fire the
 * same call many times at once and expect a single success. Others write the stored journey or
 * card directly, to reach states that play would reach slowly or by chance.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class JourneyServerTests : PlayedServer
{
    /// <summary>
    /// Sand and Event share a number but are looked up in different tables, one as an item and the
    /// other as an activity.
    /// </summary>
    const int Odette = 1, Imani = 4, Map = 1, Rabbit = 740029, Ghost = 740032, Sand = 968001, Event = 968001;

    static readonly ExploreCostTemplateData cost = ExploreCostTemplate.Cost;
    /// <summary>
    /// A way has Stops + 1 points, the first being where she sets out, and each takes one interval.
    /// </summary>
    static uint Seconds => (uint)((cost.Stops + 1) * cost.SettleAccountsInterval);

    TestPlayer Owner(string name)
    {
        var player = SignIn(name);
        player.Own(Rabbit, Ghost);
        return player;
    }

    static XieHouPostcardData Card(string guid, string other = "@6") => new(guid, 0, 101, other, Rabbit, Ghost, "Rosalind", "", "Mabel", "Imani");

    /// Fifty clients, and one doll. Calls of one player wait for each other.
    [Fact]
    public async Task Who_sends_or_unpacks_fifty_times_at_once_does_it_once()
    {
        var mabel = Owner("mabel");
        // AtOnce gives back how many of the calls succeeded. Each call builds its own module, so
        // the module itself can't be what keeps a second start out.
        Assert.Equal(1, await mabel.AtOnce((player, world) => new DollExploreModule(player, world).startexplore(Odette, Rabbit, Map)));
        Wait(Seconds - 1);
        // One second short of the end is still too early; the next second is enough.
        Assert.Equal(ErrorCode.NotBackYet, Refusal(() => mabel.DollExplore.completeexplore()));
        Wait(1);
        // Nobody pays to bring home who is home.
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.DollExplore.speedup()));

        var (brass, sand) = (mabel.Count(ItemID.Gold), mabel.Count(Sand));
        Assert.Equal(1, await mabel.AtOnce((player, world) => new DollExploreModule(player, world).completeexplore()));
        var pockets = ExploreDollStarLevelTemplate.Row(3).Reward.ToDictionary(item => item.TemplateID, item => item.Count);
        Assert.Equal(brass + pockets[ItemID.Gold], mabel.Count(ItemID.Gold));
        // Events on the way can bring sand as well, so what their item pools hold is added to the
        // fixed reward before comparing.
        var happened = mabel.DollExplore.gethistory().Select(ExploreMapEventTemplate.Row).SelectMany(met => met.ItemPool).Where(item => item.TemplateID == Sand).Sum(item => item.Count);
        Assert.Equal(sand + pockets[Sand] + happened, mabel.Count(Sand));
        // The ranking has to rise by the same amount as the purse.
        Assert.Equal(mabel.Count(Sand) - sand, mabel.Activity.getActivityWorldRank(Event).collectnum);
    }

    [Fact]
    public void Who_still_stands_in_the_hall_when_the_sand_shop_closes_is_unpacked_once()
    {
        var mabel = Owner("mabel");
        mabel.DollExplore.startexplore(Odette, Rabbit, Map);
        var (coast, sand) = (ActivityMainTemplate.Row(Event), mabel.Count(Sand));
        // In the last second of the event a tick must leave the journey alone, although it has
        // long been over.
        WaitUntil(coast.LastEnd - 1);
        mabel.Tick();
        Assert.NotNull(mabel.DollExplore.getdetail().exploredata);

        Wait(1 + 30 * Calendar.DaySeconds);
        mabel.Tick();
        // The second tick must not write another letter.
        mabel.Tick();
        Assert.Null(mabel.DollExplore.getdetail().exploredata);
        Assert.NotEmpty(mabel.DollExplore.gethistory());
        // Once the event is over sand is paid out in gold, five for one: a reward of 100 gold and
        // 10 sand would come to at least 150. It is a lower bound, because events on the way may
        // add more.
        var pockets = ExploreDollStarLevelTemplate.Row(3).Reward.Sum(item => item.TemplateID == ItemID.Gold ? item.Count : item.TemplateID == Sand ? 5 * item.Count : 0);
        var items = Assert.Single(mabel.Letters("Journeys.Unpacked")).Items;
        Assert.InRange(items.Single(item => item.TemplateID == ItemID.Gold).Count, pockets, int.MaxValue);
        Assert.Equal((false, sand), (Array.Exists(items, item => item.TemplateID == Sand), mabel.Count(Sand)));
    }

    [Fact]
    public async Task A_card_comes_once_and_the_other_player_has_hers()
    {
        var (mabel, rosa) = (Owner("mabel"), Owner("rosa"));
        mabel.Do(player => player.Get<DollJourneys>().Card = Card("one", rosa.Id));
        // An index of -1 names no card to replace, which is accepted while the drawer has room.
        Assert.Equal(1, await mabel.AtOnce((player, world) => new DollExploreModule(player, world).dealselfcard(issave: true, isshare: true, index: -1)));
        // The share reward is also all the sand she has, so a second payment would show here.
        Assert.Equal(cost.ShareReward.Count, mabel.Count(Sand));
        Assert.Equal("one", Assert.Single(mabel.Postcard.geteventccards(Event)).guid);

        var hers = Assert.Single(rosa.DollExplore.getcardinbox().cardinbox);
        // The other player gets the card seen from her side: the dolls and the two names have
        // changed places, and openid is now the sender's.
        Assert.Equal((mabel.Id, Ghost, Rabbit, "Mabel", "Rosalind"), (hers.openid, hers.doll1, hers.doll2, hers.pname1, hers.pname2));
        Assert.Equal(1, await rosa.AtOnce((player, world) => new DollExploreModule(player, world).dealinboxcard(issave: true, index: -1, inboxindex: 0)));
        Assert.Single(rosa.Postcard.geteventccards(Event));
    }

    [Fact]
    public void Dolls_who_travel_at_the_same_time_meet_sooner_or_later()
    {
        var (mabel, rosa) = (Owner("mabel"), Owner("rosa"));
        // Meeting is left to chance, so the two travel up to twelve times, with a day between for
        // the dolls to rest. If no card has come by then, the test fails on the missing card.
        for (var day = 0; day < 12 && mabel.DollExplore.getdetail().card == null; day++)
        {
            mabel.DollExplore.startexplore(Odette, Rabbit, Map);
            rosa.DollExplore.startexplore(Imani, Ghost, Map);
            Wait(Seconds);
            mabel.DollExplore.completeexplore();
            rosa.DollExplore.completeexplore();
            Wait(86_400);
        }
        var card = mabel.DollExplore.getdetail().card!;
        Assert.Equal((rosa.Id, Rabbit, Ghost), (card.openid, card.doll1, card.doll2));
    }

    [Fact]
    public void In_a_full_drawer_a_card_takes_the_place_of_another()
    {
        var mabel = Owner("mabel");
        mabel.Do(player =>
        {
            // The drawer is full for this event only. The card of event 1 lies there too but
            // doesn't count towards PostcardSaveNum.
            player.Get<MeetPostcards>().Saved = [new(1, Card("elsewhere")), .. Enumerable.Range(0, cost.PostcardSaveNum).Select(place => new SavedMeetPostcard(Event, Card($"{place}")))];
            player.Get<DollJourneys>().Card = Card("new");
        });
        // Places run from 0 to PostcardSaveNum - 1. In a full drawer anything else is refused, and
        // the refusal must not use up the waiting card.
        foreach (var place in new[] { -1, cost.PostcardSaveNum, int.MaxValue })
            Assert.Equal(ErrorCode.DrawerIsFull, Refusal(() => mabel.DollExplore.dealselfcard(issave: true, isshare: false, place)));

        // The card is still hers to decide about.
        mabel.DollExplore.dealselfcard(issave: true, isshare: false, index: 1);
        Assert.Equal(0, mabel.Count(Sand));
        Assert.Equal(["0", "new", "2"], mabel.Postcard.geteventccards(Event).Take(3).Select(card => card.guid));
        Assert.Equal("elsewhere", mabel.Postcard.geteventccards(null)[0].guid);
        Assert.Equal(cost.PostcardSaveNum, mabel.DollExplore.getdetail().cardsavecount);
    }

    /// What the client sends is a wish.
    [Fact]
    public void Only_her_own_rested_dolls_leave_and_one_at_a_time()
    {
        var mabel = Owner("mabel");
        // Ghost is in her wardrobe but travels with Imani, so owning a doll isn't enough: it must
        // belong to the heroine who is sent.
        Refuses(ErrorCode.NotYours, Odette, Ghost);
        Refuses(ErrorCode.NotYours, Odette, 740030);
        Refuses(ErrorCode.NotYours, Odette, ItemID.Gold);
        Refuses(ErrorCode.NotYourHeroine, 2, Rabbit);

        mabel.DollExplore.startexplore(Odette, Rabbit, Map);
        // Another heroine with another doll has to wait too, since a player has one journey at a
        // time.
        Refuses(ErrorCode.DollIsAway, Imani, Ghost);
        var diamonds = mabel.Count(ItemID.Ruby);
        // Paying ends the wait at once, so the journey can be unpacked without moving the clock.
        mabel.DollExplore.speedup();
        Assert.Equal(diamonds - cost.ExpediteCostNum.Count, mabel.Count(ItemID.Ruby));
        mabel.DollExplore.completeexplore();
        Refuses(ErrorCode.DollIsTired, Odette, Rabbit);

        for (var more = 0; more < cost.ResetLimit; more++) mabel.DollExplore.inclimit(Odette);
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => mabel.DollExplore.inclimit(Odette)));
        // The refused call must not have cost anything: the sum holds ResetLimit payments, not one
        // more.
        Assert.Equal(diamonds - cost.ExpediteCostNum.Count - cost.ResetLimit * cost.ResetCostNum.Count, mabel.Count(ItemID.Ruby));
        Assert.Equal(cost.ResetLimit, mabel.DollExplore.getdetail().daylimit[$"{Odette}"]);

        Wait(30 * 86_400);
        Refuses(ErrorCode.ActivityOver, Odette, Rabbit);

        void Refuses(int why, int heroine, long doll) => Assert.Equal(why, Refusal(() => mabel.DollExplore.startexplore(heroine, doll, Map)));
    }

    /// The server stood a year ahead when she left.
    [Fact]
    public void A_clock_that_was_ahead_keeps_no_doll_away()
    {
        const int Year = 365 * 86_400;
        var mabel = Owner("mabel");
        mabel.DollExplore.startexplore(Odette, Rabbit, Map);
        // Moving the stored times a year ahead gives the same state as a server clock that was set
        // back after she left.
        mabel.Do(player => player.Get<DollJourneys>().Away = player.Get<DollJourneys>().Away! with { starttime = Now + Year, endtime = Now + Year + Seconds });
        // The journey is counted anew from now with its usual length. With no journey at all,
        // default gives zeros and the comparison fails.
        Assert.Equal((Now, Now + Seconds), mabel.DollExplore.getdetail().exploredata is { } away ? (away.starttime, away.endtime) : default);
    }

    /// Whatever chance says, she keeps to the roads, and doesn't go to a place twice while there are others.
    [Fact]
    public void Every_way_leads_along_the_roads_and_in_time_to_every_place()
    {
        var mabel = Owner("mabel");
        var seen = new HashSet<int>();
        for (var journey = 0; journey < 60; journey++)
        {
            // Clearing the journey and today's list lets her leave again without unpacking,
            // resting or reaching the daily limit.
            mabel.Do(player =>
            {
                player.Get<DollJourneys>().Away = null;
                player.Get<DollJourneysToday>(Every.Day).Journeys.Clear();
            });
            mabel.DollExplore.startexplore(Odette, Rabbit, Map);
            var stops = mabel.DollExplore.getdetail().exploredata!.points;
            Assert.Equal(cost.Stops + 1, stops.Length);
            Assert.Empty(stops[0].events);
            // Zip pairs each stop with the next, so a way A, B, C is checked as A to B and B to C.
            foreach (var (from, to) in stops.Zip(stops.Skip(1))) Assert.Contains(to.id, ExploreMapRoadTemplate.WaysFrom(from.id));
            seen.UnionWith(stops.Select(stop => stop.id));
        }
        Assert.Equal(ExploreMapPointTemplate.All.Count, seen.Count);
    }
}

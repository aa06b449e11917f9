/*
 * Sends a heroine on outings against the server and checks what she takes, how long she stays and
 * what she brings. Send is the usual way in: it grants the food, asks for the topic, dresses her
 * with the best clothes for it and calls startexplore; after a Wait the test calls
 * completeexplore. She has to be back before she can leave again. Dress takes its pick from all
 * clothes, so the pay in these tests is reckoned from the row for SS.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class OutingServerTests : PlayedServer
{
    const int Odette = 1, Imani = 4, Macaron = 301, Hour = 3600;

    /// <summary>
    /// What one macaron adds to an outing, in seconds; three of them make it three times as long.
    /// </summary>
    static readonly int lasts = Picnic.SecondsOf(Macaron);

    /// <summary>
    /// The basket as the server reads it, number and count with a comma between: three macarons are
    /// "301,3".
    /// </summary>
    static string[] Food(int macarons) => [$"{Macaron},{macarons}"];

    /// The best of these for a topic, as far as it can be worn together.
    static EquipItemTemplateData[] BestOf(IEnumerable<EquipItemTemplateData> clothes, ExploreTopicData topic)
    {
        var (worn, covered) = (new List<EquipItemTemplateData>(), EquipPosition.None);
        // One pass from the highest score down: a piece is left out if it meets a place that is
        // already covered, and nothing is put back later. A dress that scores 50 keeps out a
        // blouse and a skirt of 30 each.
        foreach (var piece in clothes.Where(piece => piece is { RoleSpecific: 0, IsDefaultEquip: false }).OrderByDescending(piece => topic.Judge([piece]).GetTotalScore()))
        {
            if (covered.Meets(piece.Position)) continue;
            worn.Add(piece);
            covered |= piece.Position;
        }
        return [.. worn];
    }

    static long[] Dress(TestPlayer player, int topic) =>
        player.Own([.. BestOf(EquipItemTemplate.All, ExploreTopicTemplate.Row(topic)).Select(piece => piece.TemplateID)]);

    /// <summary>
    /// Grants just as much food as it sends, so the player's own stock is the same before and
    /// after. Returns the second at which she will be back.
    /// </summary>
    static ulong Send(TestPlayer player, int macarons)
    {
        player.Do(account => account.Grant(Macaron, macarons));
        var topic = player.Explore.getexploretopic().id;
        return player.Explore.startexplore(topic, Food(macarons), Dress(player, topic), Imani).endtime;
    }

    [Fact]
    public void Food_sets_the_time_and_she_brings_what_is_paid_once()
    {
        var mabel = SignIn("mabel");
        var (start, food, brass) = (Now, mabel.Count(Macaron), mabel.Count(ItemID.Gold));
        Assert.Equal(start + (ulong)(3 * lasts), Send(mabel, macarons: 3));
        Assert.Equal(food, mabel.Count(Macaron));

        mabel.Tick();
        // One second before the end she must still be away, and the next Wait brings her back to
        // the second.
        Wait((uint)(3 * lasts) - 1);
        Assert.False(mabel.Hears(SyncFlag.Explore));
        Assert.Equal(0, mabel.Explore.getexplore()[0].status);
        Wait(1);
        Assert.True(mabel.Hears(SyncFlag.Explore));
        Assert.Equal(GetExploreData.IsBack, mabel.Explore.getexplore()[0].status);

        // However late she is met.
        Wait(86_400);
        // Needs a single entry for each template, since ToDictionary throws at a second one.
        var before = mabel.Do(player => player.Items.ToDictionary(item => item.TemplateID, item => item.Num));
        var found = mabel.Explore.completeexplore(Imani);
        // Gold is paid by the hour and rounded down once, after multiplying. The day that she
        // waited at the door isn't in it.
        Assert.Equal(ExploreAwardTemplate.Row(ExplorePingjia.SS).Gold * 3 * lasts / Hour, found.gold);
        Assert.Equal(brass + found.gold, mabel.Count(ItemID.Gold));
        Assert.NotEmpty(found.items);
        Assert.All(found.items, item => Assert.Equal(before.GetValueOrDefault(item.templateid) + item.num, mabel.Count(item.templateid)));
        Assert.Equal(found.role_data[$"{Imani}"], (ulong)mabel.Do(player => player.Get<Heroines>().All[Imani].Exp));
        Assert.Equal(1, mabel.Do(player => Goals.Done(player, Goal.MeetOuting)));

        for (var again = 0; again < 50; again++) Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.Explore.completeexplore(Imani)));
        Assert.Equal(brass + found.gold, mabel.Count(ItemID.Gold));
        Assert.Empty(mabel.Explore.getexplore());
    }

    /// Fifty clients, and one heroine. Calls of one player wait for each other.
    [Fact]
    public async Task Who_sends_or_meets_her_fifty_times_at_once_does_it_once()
    {
        var mabel = SignIn("mabel");
        mabel.Do(player => player.Grant(Macaron, 50));
        var (topic, food, brass) = (mabel.Explore.getexploretopic().id, mabel.Count(Macaron), mabel.Count(ItemID.Gold));
        var dress = Dress(mabel, topic);

        // AtOnce counts the calls that succeed. Each of them has a module of its own, so what lets
        // only one through can't be kept in the module.
        Assert.Equal(1, await mabel.AtOnce((player, world) => new ExploreModule(player, world).startexplore(topic, Food(1), dress, Imani)));
        Assert.Equal(food - 1, mabel.Count(Macaron));
        Wait((uint)lasts);
        Assert.Equal(1, await mabel.AtOnce((player, world) => new ExploreModule(player, world).completeexplore(Imani)));
        Assert.Equal(brass + ExploreAwardTemplate.Row(ExplorePingjia.SS).Gold * lasts / Hour, mabel.Count(ItemID.Gold));
    }

    [Fact]
    public void Who_is_called_back_brings_no_more_than_she_has_come_across()
    {
        var mabel = SignIn("mabel");
        Send(mabel, macarons: 8);
        // "is var" always matches; it is here to name the result, and the name is used again
        // below.
        Assert.Equal((0, 0), mabel.Explore.completeexplore(Imani) is var found ? (found.gold, found.items.Length) : default);

        Send(mabel, macarons: 8);
        Wait(Hour);
        found = mabel.Explore.completeexplore(Imani);
        // Eight macarons last longer than the hour, so this is a call back too: one full hour is
        // paid, but there are neither things nor a postcard.
        Assert.Equal((ExploreAwardTemplate.Row(ExplorePingjia.SS).Gold, 0, 0), (found.gold, found.items.Length, found.postcard));
    }

    [Fact]
    public void She_finds_only_postcards_that_are_still_missing()
    {
        var mabel = SignIn("mabel");
        var cards = ItemTemplate.GetDatas(ItemType.PostCard).ToArray();
        var missing = cards.First(card => card.ExtParam5 == "").TemplateID;
        // She owns all cards but one, so each outing can bring only that one or none, which is 0.
        mabel.Own([.. cards.Select(card => card.TemplateID).Where(card => card != missing)]);
        HashSet<int> found = [];
        for (var outing = 0; outing < 12; outing++)
        {
            Send(mabel, macarons: 1);
            Wait((uint)lasts);
            found.Add(mabel.Explore.completeexplore(Imani).postcard);
        }
        // Both have to turn up within the twelve outings. The set drops repeats, so it doesn't
        // tell how often.
        Assert.Equal([0, missing], found.Order());
    }

    /// What the client sends is a wish.
    [Fact]
    public void Nobody_leaves_who_stays_home_or_is_away_or_has_nothing_to_eat_or_to_show()
    {
        var mabel = SignIn("mabel");
        mabel.Do(player => player.Grant(Macaron, 20));
        var topic = mabel.Explore.getexploretopic().id;
        var dress = Dress(mabel, topic);
        var food = mabel.Count(Macaron);

        Refuses(ErrorCode.SheStaysHome, role: Odette);
        Refuses(ErrorCode.NotYourHeroine, role: 2);
        // Another number than today's for any topic: 5 becomes 6, and 12 becomes 1.
        Refuses(ErrorCode.NotThisTopic, id: topic % 12 + 1);
        Refuses(ErrorCode.WontFitBasket, []);
        Refuses(ErrorCode.WontFitBasket, Food(9));
        // Added up in 32 bits, the two counts make -2, which no upper limit would stop.
        Refuses(ErrorCode.WontFitBasket, [$"{Macaron},2147483647", $"{Macaron},2147483647"]);
        Refuses(ErrorCode.WontFitBasket, [$"{Macaron},-1"]);
        Refuses(ErrorCode.WontFitBasket, [$"{ItemID.Gold},1"]);
        // An item that nobody has is a matter of too few, not of the wrong food.
        Refuses(ErrorCode.NotEnough, ["987654,1"]);
        Refuses(ErrorCode.NotYours, worn: [987_654]);
        Refuses(ErrorCode.NothingToShow, worn: []);
        // What she wears at home doesn't count as dressed for an outing.
        Refuses(ErrorCode.NothingToShow, worn: mabel.Do(player => player.Get<Heroines>().All[Imani].Equips));
        Assert.Equal(food, mabel.Count(Macaron));

        mabel.Explore.startexplore(topic, Food(1), dress, Imani);
        // Asked for again, because the topic may have changed when she left, and an old one would
        // be refused for another reason than her absence.
        topic = mabel.Explore.getexploretopic().id;
        Refuses(ErrorCode.SheIsAway);
        Assert.Equal(food - 1, mabel.Count(Macaron));

        // Whatever isn't named is valid, so each call is refused for the one thing that it
        // changes. Only null is replaced; an empty basket or outfit goes to the server as it is.
        void Refuses(int why, string[]? basket = null, long[]? worn = null, int? id = null, int role = Imani) =>
            Assert.Equal(why, Refusal(() => mabel.Explore.startexplore(id ?? topic, basket ?? Food(1), worn ?? dress, role)));
    }

    [Fact]
    public void A_contest_takes_who_is_away_and_home_keeps_whom_it_had()
    {
        var mabel = SignIn("mabel");
        Send(mabel, macarons: 1);
        // Imani is shown in contests though she is away, but Odette remains the one at home and
        // therefore can't be sent. Once Imani is back, the same call makes her the one at home.
        Assert.Equal((Imani, Odette), mabel.User.set_default_role(Imani) is var shown ? (shown.roleid, shown.home_roleid) : default);
        var (topic, dress) = (mabel.Explore.getexploretopic().id, Dress(mabel, mabel.Explore.getexploretopic().id));
        Assert.Equal(ErrorCode.SheStaysHome, Refusal(() => mabel.Explore.startexplore(topic, Food(1), dress, Odette)));

        Wait((uint)lasts);
        mabel.Explore.completeexplore(Imani);
        Assert.Equal(Imani, mabel.User.set_default_role(Imani).home_roleid);
    }

    [Fact]
    public void A_topic_waits_until_the_next_morning_and_never_comes_twice_in_a_row()
    {
        var mabel = SignIn("mabel");
        for (var day = 0; day < 14; day++)
        {
            var topic = mabel.Explore.getexploretopic().id;
            Assert.Equal(topic, mabel.Explore.getexploretopic().id);
            Wait(86_400);
            // Places are compared and not topics, since two topics may share a place.
            Assert.NotEqual(PlaceOf(topic), PlaceOf(mabel.Explore.getexploretopic().id));
        }
    }

    [Fact]
    public void Nobody_sees_a_place_again_before_all_others()
    {
        const int Trips = 40;
        var (mabel, places) = (SignIn("mabel"), ExploreTopicTemplate.All.DistinctBy(topic => topic.Place).Count());
        List<int> been = [];
        for (var trip = 0; trip < Trips; trip++)
        {
            Send(mabel, macarons: 1);
            been.Add(mabel.Explore.getexplore()[0].topic);
            Wait((uint)lasts);
            mabel.Explore.completeexplore(Imani);
        }
        // Looks at each stretch of as many trips as there are places, wherever it starts, and no
        // place may come twice in it.
        Assert.All(Enumerable.Range(0, Trips - places), trip => Assert.Distinct(been.Skip(trip).Take(places).Select(PlaceOf)));
        // Two rounds must have shown all topics, so on average there can be no more than two to a
        // place.
        Assert.Equal(ExploreTopicTemplate.All.Count, been.Take(2 * places).Distinct().Count());
    }

    static string PlaceOf(int topic) => ExploreTopicTemplate.Row(topic).Place;

    /// The server stood a year ahead when she left.
    [Fact]
    public void A_clock_that_was_ahead_keeps_nobody_away()
    {
        const int Year = 365 * 86_400;
        var mabel = SignIn("mabel");
        Wait(Year);
        Send(SignIn("mabel"), macarons: 1);
        // Back in the present, her end would lie a year ahead. After the next sign-in it has to be
        // one macaron from now.
        TestServer.Current.Clock.Skip(-Year);
        mabel = SignIn("mabel");
        Assert.Equal(Now + (ulong)lasts, mabel.Explore.getexplore()[0].endtime);
    }

    [Fact]
    public void Whoever_has_just_opened_the_garden_gate_has_something_to_take_along()
    {
        SignIn("mabel");
        Assert.Contains(StageTemplate.Row(SystemTemplate.Row("7").UnlockStageID).First_Reward, prize => ItemTemplate.GetData(prize.TemplateID)?.Type == ItemType.Food);
    }

    /// By the time that the first one leaves, the player has had the clothes for the contests before.
    [Fact]
    public void Every_topic_can_be_dressed_for_and_every_heroine_has_something_to_say()
    {
        SignIn("mabel");
        var opens = SystemTemplate.Row("7").UnlockStageID;
        // Clothes recommended or given in the contests up to the one that opens outings. Rewards
        // that are no clothes have no row and fall out with OfType.
        EquipItemTemplateData[] first =
            [.. StageTemplate.All.Where(stage => stage.StageID <= opens).SelectMany(stage => stage.A_RecommendEquips.Concat(stage.First_Reward.Select(reward => reward.TemplateID))).Distinct().Select(EquipItemTemplate.GetData).OfType<EquipItemTemplateData>()];
        foreach (var topic in ExploreTopicTemplate.All)
        {
            // Early clothes have to be good enough for A but must not reach SS, which the whole
            // wardrobe does.
            Assert.InRange(topic.GetPingjia(BestOf(first, topic)), ExplorePingjia.A, ExplorePingjia.S);
            Assert.Equal(ExplorePingjia.SS, topic.GetPingjia(BestOf(EquipItemTemplate.All, topic)));
            // Goes through each pair of mood and heroine, so a new heroine needs a line for every
            // mood of every topic.
            foreach (var (mood, role) in from mood in Enum.GetValues<ExplorePingjia>() from role in CharacterTemplate.All select (mood, role))
                Assert.Contains(ExploreStartMoodTemplate.All, line => line.TopicID == topic.ID && line.Mood == mood && line.RoleID == role.Id);
        }
    }
}

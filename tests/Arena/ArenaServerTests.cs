/*
 * Plays contests against the server and checks scores, prices, opponents, places and the mail at a
 * season's end. A contest takes two calls in order: match finds an opponent and completefight
 * judges the clothes against her. Fight makes both calls, while Compete changes the matched
 * opponent's outfit between them to settle who wins. BestFor puts together a strong outfit for a
 * topic, for Compete and for judging the topics themselves. Tests move the clock with Wait and
 * WaitUntil and write points straight into ArenaBook where earning them would take too long.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class ArenaServerTests : PlayedServer
{
    /// <summary>
    /// DaysLeftOfSeason counts from the moment at which the tests start, so it has to change along
    /// with that moment or with the season's end.
    /// </summary>
    const int Odette = 1, Dress = 720012, Gown = 721001, Blouse = 725035, DaysLeftOfSeason = 26;
    const uint Day = Calendar.DaySeconds;

    [Fact]
    public void A_contest_pays_moves_the_mission_and_uses_a_fight()
    {
        var mabel = SignIn("mabel");
        var before = Contests();
        var result = Fight(mabel);

        Assert.Equal(1, result.sync_pvp.battlenum);
        Assert.Equal(result.items[0].num, mabel.Count(result.items[0].templateid));
        // The contest has used up the opponent. That is found before the clothes are looked at, or
        // the empty outfit would give NotDressed.
        Assert.Equal(ErrorCode.NoOpponent, Refusal(() => mabel.Pvp.completefight(Odette, [])));
        Assert.Equal(before + 1, Contests());

        int Contests() => mabel.Do(player => Goals.DoneToday(player, DailyMissionTemplate.All.First(row => row.Type == Goal.EnterContest)));
    }

    [Fact]
    public void Only_what_she_owns_and_can_wear_together_is_judged()
    {
        var mabel = SignIn("mabel");
        // One match serves four refusals: a refused outfit leaves the opponent where she is and
        // uses no fight.
        mabel.Pvp.match();
        Assert.Equal(ErrorCode.NotYours, Refusal(() => mabel.Pvp.completefight(Odette, [1])));
        Assert.Equal(ErrorCode.DontGoTogether, Refusal(() => mabel.Pvp.completefight(Odette, mabel.Own(Dress, Gown))));
        Assert.Equal(ErrorCode.NotDressed, Refusal(() => mabel.Pvp.completefight(Odette, [])));
        Assert.Equal(ErrorCode.NotDressed, Refusal(() => mabel.Pvp.completefight(Odette, mabel.Own(Blouse))));
        Assert.Equal(0, mabel.Pvp.getpvpinfo().battlenum);
    }

    [Fact]
    public void More_contests_cost_what_the_season_says()
    {
        var mabel = SignIn("mabel");
        var season = PVPSeasonTemplate.All.Single(season => season.StartTime <= Now && Now < season.EndTime);
        for (var fight = 0; fight < season.FreeChance; fight++) Fight(mabel);
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => Fight(mabel)));

        foreach (var price in new[] { 20, 30 })
        {
            var before = mabel.Count(ItemID.Ruby);
            mabel.Pvp.buy();
            Assert.Equal(price, before - mabel.Count(ItemID.Ruby));
        }
        // The fight on the left runs before buynum is read. Two were bought and one of them used,
        // so one is left over.
        Assert.Equal((season.FreeChance + 1, 2), (Fight(mabel).sync_pvp.battlenum, mabel.Pvp.getpvpinfo().buynum));

        // The one that is left has been paid for.
        Wait(Day);
        Assert.Equal(0, mabel.Pvp.getpvpinfo().buynum);
        // The daily count of purchases starts again, but the contest left over is kept. With five
        // free ones she would fight six times on both days.
        for (var fight = 0; fight < season.FreeChance + 1; fight++) Fight(mabel);
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => Fight(mabel)));

        mabel.Do(player => player.Grant(ItemID.FreeRuby, 10_000));
        for (var more = 0; more < season.BuyChance; more++) mabel.Pvp.buy();
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => mabel.Pvp.buy()));
    }

    /// A tenth of three coins is none yet, but it isn't lost.
    [Fact]
    public void What_a_card_adds_comes_when_it_makes_a_whole_coin()
    {
        var mabel = SignIn("mabel");
        mabel.Do(player => player.Grant(ItemID.WeeklyCard));
        // CoinRest counts hundredths of a coin. A win brings 3 coins and 30 hundredths, and 75 +
        // 30 = 105 makes a fourth coin. A defeat brings 1 coin and 10 hundredths, and 85 makes
        // none.
        mabel.Do(player => player.Get<ArenaBook>().CoinRest = 75);
        Assert.Equal(Fight(mabel, Dress).IsWon ? 4 : 1, mabel.Count(ExChangeBaseTemplate.Row(ExChangeShopInfo.Arena).CostID));
    }

    [Fact]
    public void Others_meet_her_in_the_best_that_she_wore_for_the_topic()
    {
        var (mabel, odile) = (SignIn("mabel"), SignIn("odile"));
        var best = Fight(mabel, Dress).user_score;
        Fight(mabel);
        odile.Do(player => player.Get<ArenaBook>().Fights = 10);

        // The sequence is lazy and stops at the first meeting with Mabel, so she is still the
        // matched opponent when the contest is fought below. Turning it into an array would leave
        // whoever came last.
        var met = Enumerable.Range(0, 20).Select(_ => odile.Pvp.match()).FirstOrDefault(other => other.openid == mabel.Id);
        Assert.Equal([Dress], met!.equips);
        Assert.Equal([Dress], odile.Pvp.getplayerview(mabel.Id).equips);
        Assert.Equal(best, odile.Pvp.completefight(Odette, odile.Own(Gown)).enemy_score);
        odile.Do(player => player.Get<Friends>().All.Add(mabel.Id));
        // Only Odile has added a friend, so she sees both, the better score first, while Mabel
        // sees herself alone.
        Assert.Equal([mabel.Id, odile.Id], Players(odile));
        Assert.Equal([mabel.Id], Players(mabel));
        var topic = mabel.Pvp.getpvpinfo().topicdata;
        Assert.Equal((best, Dress), (topic.maxscore, (int)topic.equips![0]));

        // Neighbours stand among the friends.
        static IEnumerable<string> Players(TestPlayer player) =>
            player.Pvp.get_friend_ranklist().datas.Select(friend => friend.openid).Where(id => PVPStrangerTemplate.Find(id) == null);
    }

    /// Whoever hears only its words falls far behind whoever has thought about it.
    [Fact]
    public void The_first_idea_is_never_the_answer()
    {
        foreach (var topic in PVPTopicTemplate.All)
        {
            // Both outfits are judged by the topic itself. They differ only in what they were
            // chosen for: the idea with the same ID, or the topic.
            var (first, best) = (topic.Judge(BestFor(PVPIdeaTemplate.Row(topic.ID))).GetTotalScore(), topic.Judge(BestFor(topic)).GetTotalScore());
            Assert.True(first < best * 0.5m, $"{topic.ID}: the first idea gets {first:F0} of {best:F0}");
        }
    }

    /// Whoever has met one of them isn't to meet her again under another name, or a hatstand.
    [Theory]
    [InlineData(101)]
    [InlineData(803)]
    public void Neighbours_are_well_dressed_and_never_alike(int id)
    {
        const int Neighbours = 5, MostPieces = 11;
        var topic = PVPTopicTemplate.Row(id);
        var outfits = PVPStrangerTemplate.All.Select(stranger => PVPStrangerTemplate.Dress(stranger, topic).Select(EquipItemTemplate.Row).ToArray()).ToArray();
        foreach (var (stranger, outfit) in PVPStrangerTemplate.All.Zip(outfits))
        {
            Assert.Equal(stranger.Hair, Assert.Single(outfit, piece => piece.EquipType == EquipType.TouFa).TemplateID);
            Assert.InRange(outfit.Length, 4, MostPieces);
        }
        // Positions are flags, so a dress that covers more than this one is found as well.
        var dresses = outfits.Select(outfit => outfit.First(piece => piece.Position.HasFlag(EquipPosition.ShangZhuang)).TemplateID).ToArray();
        // Slides a window of five along the list: nobody shares a dress with the four before or
        // after her.
        for (var first = 0; first + Neighbours <= dresses.Length; first++) Assert.Distinct(dresses[first..(first + Neighbours)]);
    }

    [Fact]
    public void Nobody_comes_twice_while_others_are_about_and_tomorrow_they_wear_something_else()
    {
        const int Many = 20;
        var mabel = SignIn("mabel");
        var today = Enumerable.Range(0, Many).Select(_ => mabel.Pvp.match()).ToArray();
        Assert.Distinct(today.Select(other => other.openid));
        Wait(Day);
        var tomorrow = Enumerable.Range(0, Many).Select(_ => mabel.Pvp.match()).ToArray();
        var same = from before in today join after in tomorrow on before.openid equals after.openid select (before.equips, after.equips);
        // Only people met on both days can be compared, so more than ten of the twenty must have
        // come again. At most two of them may wear the same.
        Assert.True(same.Count() > Many / 2);
        Assert.True(same.Count(pair => pair.Item1.SequenceEqual(pair.Item2)) <= Many / 10);
    }

    [Fact]
    public void Whoever_has_won_nothing_lately_meets_people_with_about_as_many_points()
    {
        const int Points = 1_350, Apart = 400;
        var mabel = SignIn("mabel");
        // Points from Reached count half for somebody who hasn't fought since, so 2_700 go in for
        // her to stand at 1_350.
        mabel.Do(player => player.Get<ArenaBook>().Reached = 2 * Points);
        Assert.Equal(Points, mabel.Pvp.getpvpinfo().rankscore);
        for (var match = 0; match < 5; match++) Assert.InRange(mabel.Pvp.match().rankscore, Points - Apart, Points + Apart);
    }

    [Fact]
    public void Whoever_wins_meets_better_ones_until_she_loses()
    {
        var mabel = SignIn("mabel");
        var first = mabel.Pvp.match().rankscore;
        // Nobody loses against somebody who has come in nothing, or wins against the best that there is.
        Compete(mabel, wins: true, times: 10);
        var best = mabel.Pvp.match().rankscore;
        Assert.InRange(best, first + 500, int.MaxValue);
        Compete(mabel, wins: false, times: 2);
        // Two defeats must bring the opponents down by at least 300 points, though not below the
        // one she met first.
        Assert.InRange(mabel.Pvp.match().rankscore, first, best - 300);
        // However often she has lost, a win is one.
        var before = mabel.Pvp.getpvpinfo().rankscore;
        Compete(mabel, wins: true, times: 1);
        // A win after defeats is worth 15 points and starts the row of wins at one.
        Assert.Equal((before + 15, 1), mabel.Pvp.getpvpinfo() is var now ? (now.rankscore, now.keepwin) : default);
    }

    /// She buys no contests. Whoever loses one in twenty is first a season later.
    [Fact]
    public void Whoever_wins_is_first_in_her_third_season_and_has_somebody_close_behind_her()
    {
        const int Seasons = 4, Close = 1_000;
        var mabel = SignIn("mabel");
        List<int> places = [];
        foreach (var season in PVPSeasonTemplate.All.Where(season => season.StartTime > Now).Take(Seasons))
        {
            // Compete begins by waiting a day, so starting one second early keeps its fights
            // inside the season. With five free contests a day, the last ones fall one second
            // before EndTime.
            WaitUntil(season.StartTime - 1);
            Compete(mabel, wins: true, (int)((season.EndTime - season.StartTime) / Day) * season.FreeChance);
            var (now, ranks) = (mabel.Pvp.getpvpinfo(), mabel.Pvp.get_world_ranklist().datas);
            places.Add(now.world_rankindex);
            Assert.Equal(now.world_rankindex, Array.FindIndex(ranks, line => line.openid == mabel.Id) + 1);
            // Places count from one and the array from zero, so her place is the index of the line
            // just behind her.
            Assert.InRange(now.rankscore - ranks[now.world_rankindex].score, 0, Close);
        }
        Assert.Equal([false, false, true, true], places.Select(place => place == 1));
    }

    /// <summary>
    /// Fights five contests a day, so the season must allow at least that many without payment. For
    /// a win the opponent is left with no clothes, and for a defeat she gets the best outfit for
    /// the topic she was matched under. Mabel's own gown stays the same throughout.
    /// </summary>
    void Compete(TestPlayer player, bool wins, int times)
    {
        for (var fight = 0; fight < times; fight++)
        {
            if (fight % 5 == 0) Wait(Day);
            player.Pvp.match();
            player.Do(one =>
            {
                var book = one.Get<ArenaBook>();
                int[] worn = wins ? [] : [.. BestFor(PVPTopicTemplate.Row(book.Matched!.Topic)).Select(piece => piece.TemplateID)];
                return book.Matched = book.Matched! with { Equips = worn };
            });
            var result = player.Pvp.completefight(Odette, player.Own(Gown));
            Assert.Equal((wins, player.Pvp.getpvpinfo().world_rankindex), (result.IsWon, result.sync_pvp.world_rankindex));
        }
    }

    /// <summary>
    /// Ranks the pieces that belong to no single role by what each scores alone, then takes each
    /// one that overlaps nothing chosen so far. A dress can thus keep out a top and a skirt that
    /// would score more together, so the result is strong but not proven the best.
    /// </summary>
    static List<EquipItemTemplateData> BestFor(ITopic topic)
    {
        List<EquipItemTemplateData> worn = [];
        foreach (var piece in EquipItemTemplate.All.Where(piece => piece.RoleSpecific == 0).OrderByDescending(piece => topic.Judge([piece]).GetTotalScore()))
            if (!worn.Exists(other => other.Position.Meets(piece.Position))) worn.Add(piece);
        return worn;
    }

    /// A quarrel that began before midnight is judged by its own topic.
    [Fact]
    public void Topics_change_three_times_a_week()
    {
        var mabel = SignIn("mabel");
        var first = Fight(mabel, Dress);
        mabel.Pvp.match();
        Wait(3 * Day);
        // The match was made under the first topic and is fought three days later, so the same
        // dress must score the same.
        Assert.Equal(first.user_score, mabel.Pvp.completefight(Odette, mabel.Own(Dress)).user_score);

        var topics = Enumerable.Range(0, 84).Select(_ =>
        {
            Wait(Day);
            return mabel.Pvp.getpvpinfo().topicdata.id;
        }).ToArray();
        // 84 days are twelve weeks, and three topics a week make 36, none of which may come back
        // in that time.
        Assert.Equal(36, topics.Distinct().Count());
    }

    [Fact]
    public void A_season_that_ends_pays_by_mail_once_however_late_she_comes()
    {
        var (mabel, odile, wren) = (SignIn("mabel"), SignIn("odile"), SignIn("wren"));
        // Enough points to put her first, which is the place that the letter must name.
        mabel.Do(player => player.Get<ArenaBook>().Reached = 20_000);
        Fight(mabel, Dress);
        Fight(odile);

        Wait(DaysLeftOfSeason * Day);
        Assert.Equal("1", Assert.Single(Letters(mabel), letter => letter.title == "Arena.SeasonEnd").desc);
        Wait(Day);
        Assert.Equal(2, Letters(mabel).Length);

        Wait(60 * Day);
        // Later seasons have ended by now as well, but she fought in one only and gets no more
        // than its two letters. Wren never fought and gets none.
        Assert.Equal(2, Letters(odile).Length);
        var prize = Assert.Single(odile.Letters("Arena.SeasonEnd"));
        Assert.Equal(PVPRewardUIConfigTemplate.ForPlace(SeasonRewardType.ArenaPlace, int.Parse(prize.Text)), prize.Items);
        Assert.Empty(Letters(wren));
    }

    /// <summary>
    /// Ticks twice so that mail sent twice would show, then reads up to three pages of 50. A letter
    /// that turns up on more than one page counts once, and mail from outside the arena is left
    /// out.
    /// </summary>
    static Gift_Data[] Letters(TestPlayer player)
    {
        player.Tick();
        player.Tick();
        return
        [
            .. Enumerable.Range(1, 3).SelectMany(page => player.Gift.getlist(pagesize: 50, page, GiftTypeEnum.GIFT_SYSTEM).data).DistinctBy(letter => letter.id)
                .Where(letter => letter.title.StartsWith("Arena.", StringComparison.Ordinal)),
        ];
    }

    /// <summary>
    /// Without clothes she wears the gown, so a contest in nothing has to be played through
    /// completefight itself.
    /// </summary>
    static PVPFightResponseData Fight(TestPlayer player, params int[] clothes)
    {
        player.Pvp.match();
        return player.Pvp.completefight(Odette, player.Own(clothes is [] ? [Gown] : clothes));
    }
}

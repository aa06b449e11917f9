/*
 * Plays appreciation seasons against the server: players hang up an outfit, praise others and
 * collect roses and prizes, while the tests move the clock with Wait and WaitUntil. A season lets
 * players join from StartTime, opens the vote at StartPraiseTime and sends its prizes at
 * SendAwardTime, so most tests begin with Vote, which steps over the second of these. Where
 * playing would take too long, Do changes the server's own records.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class AppreciationServerTests : PlayedServer
{
    const int Odette = 1, Dress = 720012, Gown = 721001, Rose = 162002;
    /// <summary>
    /// Both are seconds. Tea is the ten minutes that must pass before the same player may hang up
    /// another outfit.
    /// </summary>
    const uint Day = Calendar.DaySeconds, Tea = 600;

    /// <summary>
    /// Looked up from the clock at each use, with the start included and the end not. A test that
    /// crosses EndTime must keep the old season in a local first, or it gets the next one.
    /// </summary>
    static AppreciationSeasonData Season => AppreciationSeasonTemplate.All.First(season => season.StartTime <= Now && Now < season.EndTime);

    /// In the days on which everybody votes.
    static TestPlayer Vote(string device)
    {
        var player = SignIn(device);
        // The extra second lands just after the opening. A second player who signs in this way
        // finds the clock already moved and doesn't move it again.
        if (Now <= Season.StartPraiseTime) WaitUntil(Season.StartPraiseTime + 1);
        return player;
    }

    /// <summary>
    /// Join takes her own pieces and, beside them, the templates they come from. Null names no
    /// season; a test that passes the ID of one that is over is refused with OtherTopic.
    /// </summary>
    static AppreciationInfoResponseData Enter(TestPlayer player, params int[] clothes) => player.Appreciation.join(Odette, player.Own(clothes), clothes, season: null);

    [Fact]
    public void Others_see_and_praise_an_entry_and_each_has_one_vote_a_day()
    {
        var (mabel, rose) = (Vote("mabel"), Vote("rose"));
        var before = Enter(mabel, Dress).praise_count;
        Assert.Equal(before + 3, rose.Appreciation.praise(3, mabel.Id).praise_count);
        Assert.Equal(ErrorCode.PraisedToday, Refusal(() => rose.Appreciation.praise(3, mabel.Id)));
        Assert.Equal(ErrorCode.NobodyToPraise, Refusal(() => mabel.Appreciation.praise(5, mabel.Id)));
        // Only one to five stars are a vote. Rose has already praised Mabel today and still
        // doesn't hear PraisedToday, so the number is looked at before the daily vote.
        foreach (var forged in new[] { 0, -5, 6 }) Assert.Equal(ErrorCode.NobodyToPraise, Refusal(() => rose.Appreciation.praise(forged, mabel.Id)));
        Assert.Contains(rose.Appreciation.get_world_ranklist().datas, row => row.openid == mabel.Id && row.praise_count == before + 3);

        Wait(Day);
        // The town has voted overnight, so the count is read again before the exact step of one is
        // checked.
        before = mabel.Appreciation.getinfo().praise_count;
        Assert.Equal(before + 1, rose.Appreciation.praise(1, mabel.Id).praise_count);

        // And so many in a season.
        Wait(Day);
        // The count is put in directly, and a day later than her last vote, so that the season's
        // limit refuses her and not the daily one.
        rose.Do(player => player.Get<AppreciationBook>().Seasons[Season.ID].Praises = 300);
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => rose.Appreciation.praise(1, mabel.Id)));
    }

    [Fact]
    public void The_town_votes_a_little_every_day_and_changes_its_clothes_every_week()
    {
        var mabel = Vote("mabel");
        Enter(mabel, Dress);
        var (before, places, clothes) = (mabel.Appreciation.getinfo(), Places(), Clothes());
        Wait(Day);
        Assert.InRange(mabel.Appreciation.getinfo().praise_count, before.praise_count + 1, before.praise_count + 10);

        Wait(6 * Day);
        Assert.NotEqual(places, Places());
        // The same twenty people are compared in the same order, seven days after the first look.
        // Somebody has changed if more than one piece is new, and at least 15 of the 20 must have.
        Assert.InRange(Clothes().Zip(clothes).Count(week => week.First.Except(week.Second).Count() > 1), clothes.Length * 3 / 4, clothes.Length);

        // The last count stays.
        var season = Season;
        WaitUntil(season.EndTime);
        var last = Standing();
        Wait(3 * Day);
        Assert.Equal(last, Standing());

        string[] Places() => [.. mabel.Appreciation.get_world_ranklist().datas.Select(row => row.openid).Where(id => id != mabel.Id)];
        int[][] Clothes() => [.. PVPStrangerTemplate.All.Take(20).Select(person => mabel.Appreciation.getplayerview(person.OpenID).equips)];
        (int, int) Standing() => TestServer.Current.For(mabel.Id, (_, world) =>
        {
            // The ranks are read for the season that was kept, because after EndTime the player's
            // own calls answer for the next one.
            var ranks = new AppreciationRanks(world, season);
            var own = ranks.Find(mabel.Id)!;
            return (own.Stars, ranks.PlaceOf(own));
        }).Result;
    }

    [Fact]
    public void Whoever_has_praised_everybody_hears_so_until_tomorrow()
    {
        var mabel = Vote("mabel");
        // Whoever comes every day meets others each time.
        var first = See();
        Wait(Day);
        Assert.Empty(See().Intersect(first));
        // Marks everybody as praised in the record that lasts one day, which is why the next Wait
        // is enough to clear it.
        mabel.Do(player => player.Get<AppreciationToday>(Every.Day).Praised.AddRange(PVPStrangerTemplate.All.Select(person => person.OpenID)));
        Assert.Equal(1, mabel.Appreciation.viewnext().ispraised);
        Wait(Day);
        Assert.Equal(0, mabel.Appreciation.viewnext().ispraised);

        string[] See() => [.. Enumerable.Range(0, 6).Select(_ =>
        {
            var seen = mabel.Appreciation.viewnext().openid;
            mabel.Appreciation.praise(3, seen);
            return seen;
        })];
    }

    [Fact]
    public void Votes_earn_each_gift_once_and_in_their_order()
    {
        var mabel = Vote("mabel");
        var gift = AppreciationPraiseGiftTemplate.After(0)!;
        Assert.Equal(ErrorCode.GiftNotEarned, Refusal(() => mabel.Appreciation.praise_reward(gift.ID)));
        for (var i = 0; i < gift.PraiseCount; i++) mabel.Appreciation.praise(4, mabel.Appreciation.viewnext().openid);

        Assert.Equal(ErrorCode.GiftNotEarned, Refusal(() => mabel.Appreciation.praise_reward(gift.ID + 1)));
        // Her card adds a fifth.
        mabel.Do(player => player.Grant(ItemID.MonthlyCard));
        mabel.Appreciation.praise_reward(gift.ID);
        // Whole numbers, multiplied before they are divided: 12 roses would become 72 / 5 = 14.
        Assert.Equal(gift.GiftNum * 6 / 5, mabel.Count(Rose));
        Assert.Equal(gift.ID, mabel.Appreciation.getinfo().praise_gift_id);
    }

    /// Whether or not she has hung up anything herself, and however late she comes back.
    [Theory, InlineData(false), InlineData(true)]
    public void Roses_that_she_has_not_picked_up_come_by_mail(bool hasEntered)
    {
        var (mabel, season) = (Vote("mabel"), Season);
        if (hasEntered) Enter(mabel, Dress);
        var gifts = AppreciationPraiseGiftTemplate.All.Take(3).ToArray();
        // Enough votes for the third gift, of which only the first is then picked up, so the
        // letter owes the second and the third.
        for (var i = 0; i < gifts[^1].PraiseCount; i++) mabel.Appreciation.praise(4, mabel.Appreciation.viewnext().openid);
        mabel.Appreciation.praise_reward(gifts[0].ID);

        WaitUntil(season.SendAwardTime + 40 * Day);
        mabel.SignIn();
        mabel.Tick();
        // The second tick would bring a second letter if the first hadn't settled the matter.
        mabel.Tick();
        var roses = Assert.Single(mabel.Letters("Appreciation.Over")).Items;
        // No fewer than on the season's last day.
        var times = ActivityDoubleRewardTemplate.Times(ActivityDoubleRewardType.Appreciation_DoublePT, season.EndTime - 1);
        // Both gifts come as one stack. With gifts of 10 and 15 and a factor of 2 it would hold
        // 50. The factor is taken at the season's last second, not at the day she comes back.
        Assert.Equal(new(Rose, (gifts[1].GiftNum + gifts[2].GiftNum) * times), Assert.Single(roses));
    }

    [Fact]
    public void Only_her_own_clothes_count_and_another_outfit_has_to_wait()
    {
        var mabel = Vote("mabel");
        Assert.Equal(ErrorCode.NotYours, Refusal(() => mabel.Appreciation.join(Odette, [1], [Dress], season: null)));
        Assert.Equal(ErrorCode.NotDressed, Refusal(() => mabel.Appreciation.join(Odette, [], [], season: null)));
        Enter(mabel, Dress);
        Assert.Equal(ErrorCode.EnteredJustNow, Refusal(() => Enter(mabel, Gown)));
        Wait(Tea);
        // The wait also follows the last outfit, so the refusal below comes from the limit and not
        // from EnteredJustNow. With a limit of 3 the loop hangs up outfits 2 and 3.
        for (var outfit = 2; outfit <= Season.JoinLimit; outfit++, Wait(Tea)) Assert.Equal(outfit, Enter(mabel, Gown).joincount);
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => Enter(mabel, Dress)));
    }

    [Fact]
    public void Who_has_dressed_for_the_last_topic_is_not_hung_up_for_the_next()
    {
        var mabel = Vote("mabel");
        var season = Season;
        WaitUntil(season.EndTime + 1);
        Assert.Equal(ErrorCode.OtherTopic, Refusal(() => mabel.Appreciation.join(Odette, mabel.Own(Dress), [Dress], season.ID)));
        Assert.Equal(0, mabel.Appreciation.getinfo().roleid);
        // A count of one shows that the refused attempt hasn't used up an outfit.
        Assert.Equal(1, mabel.Appreciation.join(Odette, mabel.Own(Dress), [Dress], Season.ID).joincount);
    }

    [Fact]
    public void The_town_wears_what_a_season_asks_for_and_nothing_else_in_its_place()
    {
        // The season must lie ahead, since the clock is only moved forward to reach it.
        var season = AppreciationSeasonTemplate.All.First(season => season.RequireEquip.Length > 0 && season.StartTime > Now);
        var asked = EquipItemTemplate.Row(season.RequireEquip[0]);
        WaitUntil(season.StartPraiseTime + 1);
        var mabel = SignIn("mabel");
        for (var poster = 0; poster < 20; poster++)
        {
            EquipItemTemplateData[] worn = [.. mabel.Appreciation.viewnext().equips.Select(EquipItemTemplate.Row)];
            // Of the pieces that share a position with the one asked for, it must be the only one:
            // that proves both that it is worn and that nothing competes with it.
            Assert.Equal([asked], worn.Where(piece => piece.Position.Meets(asked.Position)));
            Assert.True(worn.Covered().IsDressed());
        }
    }

    [Fact]
    public void What_a_season_asks_for_is_lent_and_its_prize_comes_once()
    {
        var mabel = SignIn("mabel");
        var season = AppreciationSeasonTemplate.All.First(season => season.RequireEquip.Length > 0 && season.StartTime > Now);
        WaitUntil(season.StartTime + 1);
        mabel.SignIn();
        // She sends only the dress and was never given the other piece, so it can only have been
        // lent. Joining is open by now, but voting isn't yet.
        Assert.Contains(Enter(mabel, Dress).equips, piece => piece.templateid == season.RequireEquip[0]);
        Assert.Equal(ErrorCode.NotOpen, Refusal(() => mabel.Appreciation.viewnext()));

        WaitUntil(season.SendAwardTime + 1);
        mabel.SignIn();
        for (var beat = 0; beat < 2; beat++) mabel.Tick();
        var prize = Assert.Single(mabel.Letters("Appreciation.SeasonEnd"));
        // The letter's text is her place as a number, and the expected prize is looked up from it.
        Assert.Equal(PVPRewardUIConfigTemplate.ForPlace(SeasonRewardType.AppreciationPlace, int.Parse(prize.Text)), prize.Items);
    }
}

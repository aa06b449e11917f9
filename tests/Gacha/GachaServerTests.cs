/*
 * Draws from the pools as a player and checks odds, promises, prices, stories and opening times.
 * Most tests take a rich player, look up the pool's present opening in the tables, call the server
 * and compare its reply with the counts in the account. Statistical tests work on the pool itself
 * inside Do, where a great many draws need no requests. State carries over from step to step
 * within a test, such as the free draw, the promise, the open choice and the pages read, so the
 * calls can't be reordered.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class GachaServerTests : PlayedServer
{
    /// <summary>
    /// Once and TenTimes are the kinds of draw that a request names, not the number of draws.
    /// </summary>
    const int Once = 1, TenTimes = 2, Seal = 162001;
    const int Brass = 1, Airing = 2, SecondBottom = 3, Hatbox = 4, Pegs = 5, Lockets = 6, Label = 7;

    /// <summary>
    /// Gives so much that no draw is refused for want of money. Free diamonds are included when
    /// Ruby is counted.
    /// </summary>
    static TestPlayer Rich(string name)
    {
        var player = SignIn(name);
        player.Do(account =>
        {
            account.Grant(ItemID.FreeRuby, 50_000_000);
            account.Grant(ItemID.Gold, 500_000_000);
        });
        return player;
    }

    /// What players read is what happens: each of 100,000 draws is compared with the odds that were shown just before it.
    [Theory]
    [InlineData(Brass)]
    [InlineData(Airing)]
    [InlineData(SecondBottom)]
    public void The_rates_that_are_shown_are_the_rates(int id)
    {
        const int Draws = 100_000;
        var (expected, seen) = (new Dictionary<int, double>(), new Dictionary<int, int>());
        Rich("mabel").Do(player =>
        {
            var pool = Pool.Find(player, Now, id)!;
            for (var i = 0; i < Draws; i++)
            {
                // Asked again before every draw, because a draw can change the odds of the next
                // one.
                var chances = pool.Chances();
                // A group's share is split evenly among its items: a weight of 20 in 100 with four
                // items adds 0.05 to each of them per draw. After all draws the sums are the
                // expected counts. The total is a double, so that the division keeps its fraction.
                double all = chances.Sum(group => group.Weight);
                foreach (var group in chances)
                    foreach (var item in group.Items) expected[item] = expected.GetValueOrDefault(item) + group.Weight / all / group.Items.Length;
                var drawn = pool.Draw(1)[0].templateid;
                seen[drawn] = seen.GetValueOrDefault(drawn) + 1;
            }
        });
        // Nothing may come out that was never shown. For the counts, 10,000 expected allow 500
        // more or less, five times the root.
        Assert.All(seen.Keys, item => Assert.Contains(item, expected.Keys));
        // Five standard deviations: chance goes further once in two million.
        Assert.All(expected, item => Assert.InRange(seen.GetValueOrDefault(item.Key), item.Value - 5 * Math.Sqrt(item.Value), item.Value + 5 * Math.Sqrt(item.Value)));
    }

    [Fact]
    public void The_best_comes_with_the_promised_draw_at_the_latest()
    {
        var mabel = Rich("mabel");
        var best = GachaChanceTemplate.All.Single(chance => chance.GachaID == Airing && chance.Within > 0);
        // The number of draws within which the best must come, this one included; kept counts how
        // often it ran down to the last.
        int promised = mabel.Gacha.get().normalgacha.Single(pool => pool.id == Airing).basenum, kept = 0;
        Assert.Equal(best.Within, promised);
        for (var draw = 0; draw < 600; draw++)
        {
            var reply = mabel.Gacha.action(Airing, Once, 0);
            var isBest = EquipItemTemplate.GetData(reply.new_equip[0].templateid)?.Quality == best.Stars;
            // With 1 left the draw has to be the best. What isn't clothing has no quality and so
            // never passes for it.
            Assert.True(promised > 1 || isBest);
            if (promised == 1) kept++;
            // The best sets the count back to its full length whenever it comes, early or late;
            // anything else takes one off.
            Assert.Equal(isBest ? best.Within : promised - 1, reply.basenum);
            promised = reply.basenum;
        }
        // Without this the test could pass though luck had never let the promise fall due.
        Assert.True(kept > 0);
    }

    [Fact]
    public void Whatever_an_opening_is_about_can_come_out_of_it()
    {
        // Builds each pool directly from its opening, so openings that are shut now are checked
        // too. What remains is listed as opening and piece, so a failure names what can't be
        // drawn.
        Rich("mabel").Do(player => Assert.Empty(
            from opening in GachaActivityTemplate.All
            let row = GachaBaseTemplate.Row(opening.GachaID)
            where !row.IsBox
            from piece in GachaPoolTemplate.Row(opening.GachaConfig).AwardInfo.Select(award => award.TemplateID).Except(new Pool(player, row, opening).Chances().SelectMany(chance => chance.Items))
            select $"{opening.ActivityID}: {piece}"));
    }

    [Fact]
    public void One_of_ten_has_the_promised_stars()
    {
        var mabel = Rich("mabel");
        var least = GachaActivityTemplate.GetActivityGachaData(SecondBottom, Now)!.BaseSign;
        var seals = mabel.Count(Seal);
        // Sixty times ten are the 600 draws that the seals are counted against below. A thing
        // without a quality doesn't fulfil the promise.
        for (var i = 0; i < 60; i++)
            Assert.Contains(mabel.Gacha.action(SecondBottom, TenTimes, 0).new_equip, item => EquipItemTemplate.GetData(item.templateid)?.Quality >= least);
        // Each of them has its seal.
        Assert.Equal(seals + 600, mabel.Count(Seal));
    }

    [Theory]
    [InlineData(Hatbox)]
    [InlineData(Label)]
    public void A_box_gives_exactly_what_it_lists_and_charges_only_for_that(int id)
    {
        var mabel = Rich("mabel");
        var box = GachaPoolTemplate.Row(GachaActivityTemplate.GetActivityGachaData(id, Now)!.GachaConfig).AwardInfo;
        var before = mabel.Count(ItemID.Ruby);
        // Two tens empty a box of up to twenty: if it held seventeen, the second would bring
        // seven, and seventeen would be paid for. Things come in any order, so both lists are
        // sorted before they are compared.
        var (first, rest) = (mabel.Gacha.action(id, TenTimes, 0), mabel.Gacha.action(id, TenTimes, 0));
        Assert.Equal(box.Select(item => item.TemplateID).Order(), first.new_equip.Concat(rest.new_equip).Select(item => item.templateid).Order());
        Assert.Equal(ErrorCode.BoxIsEmpty, Refusal(() => mabel.Gacha.action(id, Once, 0)));

        // Packs from the box may hold free diamonds, which go back into the same count that paid
        // for the draws. They are added to the expected sum.
        var found = box.Where(item => ItemTemplate.IsPack(item.TemplateID)).SelectMany(item => ItemTemplate.Open(new(item.TemplateID, 1))).Where(item => item.templateid == ItemID.FreeRuby);
        Assert.Equal(before - box.Length * GachaBaseTemplate.Row(id).CostInfo!.Count + found.Sum(item => item.num), mabel.Count(ItemID.Ruby));
    }

    [Fact]
    public void A_second_portrait_of_somebody_turns_into_seals()
    {
        var mabel = Rich("mabel");
        // Sixty portraits, enough for repeats. In each result, before is what was drawn and after
        // is what it was turned into, or null if it was kept.
        var drawn = Enumerable.Range(0, 6).SelectMany(_ => mabel.Gacha.npc_action(Lockets, TenTimes).result).ToArray();
        // DistinctBy keeps the first of each portrait, and exactly these, in the same order, must
        // be the ones that were kept.
        Assert.Equal(drawn.DistinctBy(one => one.before.templateid), drawn.Where(one => one.after == null));
        Assert.All(drawn, one => Assert.Equal(1, mabel.Count(one.before.templateid)));
        Assert.Equal(drawn.Sum(one => one.after?.num ?? 0), mabel.Count(drawn.First(one => one.after != null).after!.templateid));
    }

    /// Paid once, offered until the choice is made, and nothing else can be taken.
    [Fact]
    public void A_choice_waits_until_it_is_made()
    {
        var mabel = Rich("mabel");
        var before = mabel.Count(ItemID.Ruby);
        // Three choices are three rows of three, laid end to end: 0 to 2, 3 to 5 and 6 to 8.
        var offered = mabel.Gacha.startselect(Pegs, 3).select;
        var suit = GachaPoolTemplate.Row(GachaActivityTemplate.GetActivityGachaData(Pegs, Now)!.GachaConfig).AwardInfo;
        // Nothing is offered twice as long as the suit has nine pieces; a smaller one may repeat,
        // but not within a row.
        Assert.Equal((9, Math.Min(9, suit.Length)), (offered.Length, offered.Distinct().Count()));
        Assert.All(offered.Chunk(3), row => Assert.Distinct(row));
        Assert.Equal(ErrorCode.ChoiceWaits, Refusal(() => mabel.Gacha.startselect(Pegs, 1)));
        Assert.Equal(offered, mabel.Gacha.get().selectgacha!.items);

        // A piece of the suit that the middle row lacks. Taken as the second choice it must be
        // refused, even if another row offers it.
        var lacking = suit.Select(item => item.TemplateID).Except(offered[3..6]).First();
        Assert.Equal(ErrorCode.NotOffered, Refusal(() => mabel.Gacha.finishselect([offered[0], lacking, offered[6]])));
        Assert.Equal(ErrorCode.NotOffered, Refusal(() => mabel.Gacha.finishselect([offered[0]])));
        // One from each row, in the order of the rows. After it is accepted the offer is gone, so
        // the same choice fails the second time.
        int[] taken = [offered[2], offered[3], offered[7]];
        Assert.Equal(taken, mabel.Gacha.finishselect(taken).new_equip.Select(item => item.templateid));
        Assert.Equal(ErrorCode.NotOffered, Refusal(() => mabel.Gacha.finishselect(taken)));
        // Three choices are paid for once; the refused start and the refused answers add nothing.
        Assert.Equal(before - 3 * GachaBaseTemplate.Row(Pegs).CostInfo!.Count, mabel.Count(ItemID.Ruby));
    }

    [Fact]
    public void What_is_free_is_free_once_and_nobody_pays_for_what_was_offered_for_nothing()
    {
        var mabel = SignIn("mabel");
        var before = mabel.Count(ItemID.Ruby);
        // The last argument asks for the free draw. Once that is used up the request is refused
        // and doesn't fall back on diamonds.
        mabel.Gacha.action(Airing, Once, 1);
        mabel.Gacha.action(SecondBottom, TenTimes, 1);
        Assert.Equal(before, mabel.Count(ItemID.Ruby));
        Assert.Equal(ErrorCode.FreeDrawGone, Refusal(() => mabel.Gacha.action(Airing, Once, 1)));
        Assert.Equal(ErrorCode.FreeDrawGone, Refusal(() => mabel.Gacha.action(SecondBottom, TenTimes, 1)));
        Assert.Equal(before, mabel.Count(ItemID.Ruby));

        // The server's own answer says when the next free draw is due, and at that second it must
        // be there.
        WaitUntil(mabel.Gacha.get().normalgacha.Single(pool => pool.id == Airing).nextfree);
        mabel.Gacha.action(Airing, Once, 1);
        Assert.Equal(before, mabel.Count(ItemID.Ruby));
    }

    [Fact]
    public void Tickets_are_taken_before_diamonds_and_only_if_they_are_enough()
    {
        var mabel = SignIn("mabel");
        var ticket = GachaActivityTemplate.GetActivityGachaData(SecondBottom, Now)!.TicketInfo!.TemplateID;
        mabel.Do(player => player.Grant(ticket, 2));
        // Free, so both tickets stay. The single draw after it takes one of them.
        mabel.Gacha.action(SecondBottom, TenTimes, 1);
        mabel.Gacha.action(SecondBottom, Once, 0);
        Assert.Equal(1, mabel.Count(ticket));
        var before = mabel.Count(ItemID.Ruby);
        // One ticket isn't enough for ten, so it is left alone and diamonds pay for all ten: 600.
        // The record then holds 10 + 1 + 10 = 21 draws.
        mabel.Gacha.action(SecondBottom, TenTimes, 0);
        Assert.Equal((1, before - 600), (mabel.Count(ticket), mabel.Count(ItemID.Ruby)));
        Assert.Equal(21, mabel.Gacha.gacharecord(SecondBottom).Length);
    }

    /// Neither draws alone open a page nor the contest alone, and what is shut pays nothing.
    [Fact]
    public void A_page_opens_by_draws_and_contests_and_pays_once()
    {
        var mabel = Rich("mabel");
        // The story refers to one opening by its ActivityID, not to the pool's number.
        var story = GachaStoryTemplate.All.Single(row => row.GachaID == GachaActivityTemplate.GetActivityGachaData(SecondBottom, Now)!.ActivityID);
        var (first, second) = (story.Pages[0], story.Pages[1]);
        // Tells whether the next tick reports news of a story. Asking uses the news up, which is
        // why the second question below gets a no.
        bool IsTold() => (mabel.Tick() & SyncFlag.GachaStory) != 0;
        GachaStoryDataInfo Info() => mabel.Gacha.getstory().GachaStoryDataInfoArray.Single(info => info.GachaStoryID == story.ID);

        // Takes away the contest that the first page needs, so that the draw alone can be seen to
        // open nothing.
        mabel.Do(player => player.Get<Stages>().Grades.Remove(first.After));
        mabel.Gacha.action(SecondBottom, Once, 0);
        Assert.Equal(new(story.ID, 0, 0, 0), Info());
        // Clears whatever the draw has reported, so that the next news can only come from the
        // grade.
        mabel.Tick();
        mabel.Do(player => player.Get<Stages>().Grades[first.After] = 3);
        Assert.True(IsTold());
        Assert.False(IsTold());
        Assert.Equal(new(story.ID, GachaRedInfo: 1, Index: 1, rewardmask: 0), Info());
        // Pages count from 1: the second is still shut, and there is no page 0.
        Assert.Equal(ErrorCode.PageShut, Refusal(() => mabel.Gacha.storyreward(story.ID, 2)));
        Assert.Equal(ErrorCode.PageShut, Refusal(() => mabel.Gacha.storyreward(story.ID, 0)));

        var before = mabel.Count(first.Reward!.TemplateID);
        // Reading the page puts out its red mark, and claiming sets the mask; both show in the
        // last state below.
        mabel.Gacha.clearstory(story.ID, 1);
        mabel.Gacha.storyreward(story.ID, 1);
        Assert.Equal(ErrorCode.PageHasPaid, Refusal(() => mabel.Gacha.storyreward(story.ID, 1)));
        Assert.Equal(before + first.Reward.Count, mabel.Count(first.Reward.TemplateID));
        Assert.Equal(new(story.ID, GachaRedInfo: 0, Index: 1, rewardmask: 1), Info());

        // Ten at once are ten.
        Assert.Equal(10, second.UnLockTimes);
        // With the single draw from before she now has eleven, past the ten that the second page
        // asks for.
        mabel.Gacha.action(SecondBottom, TenTimes, 0);
        Assert.Equal(2, Info().Index);
    }

    /// Whoever buys a piece with seals can't draw it any more.
    [Fact]
    public void A_box_tells_its_whole_story_to_whoever_has_its_suit()
    {
        var mabel = Rich("mabel");
        foreach (var story in GachaStoryTemplate.All.Where(story => GachaBaseTemplate.Row(GachaActivityTemplate.Row(story.GachaID).GachaID).IsBox))
        {
            // The pieces are granted, not drawn, and the story's id is also that of its suit. With
            // the contests won as well, every page must be open.
            mabel.Do(player =>
            {
                foreach (var page in story.Pages) player.Get<Stages>().Grades[page.After] = 3;
                foreach (var piece in SuitTemplate.Row(story.ID).EquipTemplateIDs) player.Grant(piece, 1);
            });
            Assert.Equal(story.Pages.Length, mabel.Gacha.getstory().GachaStoryDataInfoArray.Single(info => info.GachaStoryID == story.ID).Index);
        }
    }

    [Fact]
    public void An_opening_hands_out_one_thing_a_day_and_begins_anew_with_its_next_round()
    {
        var mabel = SignIn("mabel");
        var opening = GachaActivityTemplate.GetActivityGachaData(Hatbox, Now)!;
        foreach (var (day, reward) in opening.BoxGachaSignInReward.Index())
        {
            // The list of rewards may be longer than the opening; then the rest is out of reach.
            if (Now >= opening.EndTime) break;
            // The second value is the number of days already collected, so it matches the index
            // until today's thing is taken.
            Assert.Equal(new(0, day), mabel.Gacha.queryboxtick(opening.ActivityID));
            Assert.Equal(new(reward.TemplateID, reward.Count), mabel.Gacha.getboxtick(opening.ActivityID).items[0]);
            Assert.Equal(ErrorCode.ComeTomorrow, Refusal(() => mabel.Gacha.getboxtick(opening.ActivityID)));
            Wait(86_400);
        }
        // Waits for what is left of the opening. Min makes that zero if the end has passed; the
        // times are unsigned, and the difference would otherwise wrap round.
        Wait((uint)(opening.EndTime - Math.Min(Now, opening.EndTime)));
        Assert.Equal(ErrorCode.PoolClosed, Refusal(() => mabel.Gacha.getboxtick(opening.ActivityID)));
        WaitUntil(opening.NextStart(Now));
        // The count of days belongs to one round of the opening and starts from zero in the next,
        // though the opening's id is the same.
        Assert.Equal(new(0, 0), mabel.Gacha.queryboxtick(opening.ActivityID));
    }

    /// Whoever opens the lobby on any day finds something that ends soon, and something that comes next.
    [Fact]
    public void One_opening_follows_another_for_ever()
    {
        for (var day = 0UL; day < 800; day += 3)
        {
            var now = Now + day * 86_400;
            // A pool with nothing open yields null, which OfType drops.
            var open = GachaBaseTemplate.All.Select(pool => GachaActivityTemplate.GetActivityGachaData(pool.GachaID, now)).OfType<GachaActivityTemplateData>().ToArray();
            Assert.True(open.Length >= 4);
            // The opening that ends first must do so within ten days, counted from the day that is
            // looked at. The next line asks the same of the beginning of some coming one.
            Assert.True(open.Min(row => row.EndTime) - now < 10 * 86_400);
            Assert.Contains(GachaBaseTemplate.All, pool => GachaActivityTemplate.GetNextGachaData(pool.GachaID, now)!.NextStart(now) - now < 10 * 86_400);
        }
    }
}

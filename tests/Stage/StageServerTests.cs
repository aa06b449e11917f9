/*
 * Plays contests, sweeps, stories and rewards through the server's Stage calls and checks what is
 * won, stored, charged and refused. A contest takes two calls: startfight gives a runcode, and
 * finishfight brings that code back for the verdict; Fight does both, while a test that needs the
 * code again makes them singly. Where a test needs progress, it writes Grades or Scores into the
 * player's Stages instead of playing for it, so those entries must agree with what the server
 * reads.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public partial class StageServerTests : PlayedServer
{
    const int FirstStage = 1010101, SecondStage = 1010102, HardStage = 2010101, Odette = 1;

    [Fact]
    public void Each_contest_is_won_by_the_answers_of_its_writers()
    {
        foreach (var stage in StageTemplate.All)
        {
            // For SS both lists are worn together; the SS list isn't tested by itself.
            foreach (var (grade, outfit) in new[] { (StagePingjia.A, stage.A_RecommendEquips), (StagePingjia.SS, [.. stage.A_RecommendEquips, .. stage.SS_RecommendEquips]) })
            {
                var contest = stage.Hold(outfit.Select(EquipItemTemplate.Row));
                Assert.True(contest.IsWon && contest.Total >= stage.ScoreFor(grade), $"{stage.StageID}: {contest.Total} against {contest.RivalTotal} is no {grade}");
            }
        }
    }

    [Fact]
    public void A_won_contest_pays_once_opens_the_next_and_needs_no_word_of_the_client()
    {
        var mabel = SignIn("mabel");
        Assert.Equal(ErrorCode.StageLocked, Refusal(() => mabel.Stage.startfight(SecondStage, Odette, [])));

        // The code is kept because the same contest is finished a second time below.
        var code = mabel.Stage.startfight(FirstStage, Odette, mabel.Own(StageTemplate.Row(FirstStage).A_RecommendEquips)).runcode;
        var result = Finish(mabel, code);
        Assert.NotEqual(StagePingjia.F, result.stage_status!.pingjia);
        Assert.Equal(46 - StageTemplate.Row(FirstStage).Power, mabel.Count(ItemID.Power));
        var ranking = mabel.Stage.getstageinfo(FirstStage).world_rank;
        // FindIndex counts from zero, hence the 1. If she were missing from the list it would give
        // -1, and the expected place would be 0.
        Assert.Equal(result.world_rankindex, 1 + Array.FindIndex([.. ranking], place => place.openid == mabel.Id));
        Assert.Equal(result.world_ranktotal, ranking.Length);

        // Whoever missed the verdict hears it again, but is paid once.
        var brass = mabel.Count(ItemID.Gold);
        Assert.Equal(result.items, Finish(mabel, code).items);
        Assert.Equal(brass, mabel.Count(ItemID.Gold));
        Assert.Equal(ErrorCode.FightOver, Refusal(() => Finish(mabel, "another")));
        // This call was refused at the top of the test; now that the first contest is won it has
        // to go through.
        mabel.Stage.startfight(SecondStage, Odette, []);
    }

    [Fact]
    public void Where_the_road_asks_for_clothes_it_opens_with_the_last_of_them_and_what_is_won_stays_open()
    {
        const int Won = 1040101, Next = 1040102;
        var mabel = SignIn("mabel");
        // With the contest before it won, only the number of her clothes can keep Next shut.
        mabel.Do(player => player.Get<Stages>().Grades[Won] = (int)StagePingjia.A);
        var piece = mabel.Do(player =>
        {
            // Brings her to one piece below what Next asks for. If it asks for 40 and she has 37,
            // three new pieces are picked, two are granted, and the third is returned to be the
            // one that opens it. Next must ask for more than a newcomer owns, or the list is empty
            // and more[^1] throws.
            var missing = ChapterTemplate.ClothesFor(StageTemplate.Row(Next)) - Belongings.CountClothes(player.Items);
            int[] more = [.. EquipItemTemplate.All.Where(piece => !piece.IsDefaultEquip && player.Count(piece.TemplateID) == 0).Take(missing).Select(piece => piece.TemplateID)];
            foreach (var one in more.SkipLast(1)) player.Grant(one);
            return more[^1];
        });
        Assert.Equal(ErrorCode.StageLocked, Refusal(() => mabel.Stage.startfight(Next, Odette, [])));
        mabel.Own([piece]);
        mabel.Stage.startfight(Next, Odette, []);

        // Next counts as won before the piece is taken away. Her clothes are then one too few
        // again, so it is the grade that keeps it open.
        mabel.Do(player => player.Get<Stages>().Grades[Next] = (int)StagePingjia.A);
        mabel.Do(player => player.Pay(piece, 1));
        mabel.Stage.startfight(Next, Odette, []);
    }

    [Fact]
    public void A_verdict_is_about_this_contest_and_a_worse_one_takes_nothing_away()
    {
        var (mabel, stage, best) = (SignIn("mabel"), StageTemplate.Row(FirstStage), 0);
        // The order matters: the best outfit comes first, so that the two after it could only
        // lower what is stored.
        foreach (var (outfit, isWon) in new[] { (mabel.Own([.. stage.A_RecommendEquips, .. stage.SS_RecommendEquips]), true), (mabel.Own(stage.A_RecommendEquips), true), ([], false) })
        {
            var verdict = Fight(mabel, FirstStage, outfit).stage_status!;
            // best is 0 only in the first round, so only there is the new score expected to beat
            // it.
            Assert.Equal((isWon, best == 0), (verdict.pingjia > StagePingjia.F, verdict.score > best));
            best = Math.Max(best, verdict.score);
            // What is stored stays at SS and the highest score, even after the contest lost in no
            // clothes.
            Assert.Equal(((int)StagePingjia.SS, best), (mabel.Do(player => player.Get<Stages>().Grades[FirstStage]), mabel.Stage.getstage(FirstStage).score));
        }
    }

    [Fact]
    public void Without_clothes_nobody_wins_whatever_she_claims()
    {
        // The claimed scores travel with finishfight, yet the verdict has to follow from the empty
        // outfit.
        var result = Fight(SignIn("mabel"), FirstStage, [], "99999.00;99999.00");
        Assert.Equal(StagePingjia.F, result.stage_status!.pingjia);
        Assert.Empty(result.items);
    }

    [Fact]
    public void A_hard_stage_can_be_swept_as_often_as_it_allows_and_then_be_bought_back()
    {
        var mabel = SignIn("mabel");
        // Every contest is graded and there is power to spare, so that only the grade and the
        // daily count of HardStage can cause the refusals below.
        mabel.Do(player =>
        {
            foreach (var stage in StageTemplate.All) player.Get<Stages>().Grades[stage.StageID] = (int)StagePingjia.SS;
            player.Grant(ItemID.Power, 200);
        });
        // S is not enough for sweeping; the same call is allowed only once the grade is SS.
        mabel.Do(player => player.Get<Stages>().Grades[HardStage] = (int)StagePingjia.S);
        Assert.Equal(ErrorCode.NothingToSweep, Refusal(() => Sweep(2)));
        mabel.Do(player => player.Get<Stages>().Grades[HardStage] = (int)StagePingjia.SS);
        // Too many at once are refused as a whole, not cut down to three: the three are still
        // there on the next line.
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => Sweep(4)));
        Assert.Equal(3, Sweep(3).items.Count);
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => Sweep(1)));

        var before = mabel.Count(ItemID.Ruby);
        mabel.Stage.reset(HardStage);
        // The first reset costs 20 and the second 40, which makes 60 in all; a third is refused at
        // any price.
        Assert.Equal(before - 20, mabel.Count(ItemID.Ruby));
        Sweep(3);
        mabel.Stage.reset(HardStage);
        Assert.Equal(before - 20 - 40, mabel.Count(ItemID.Ruby));
        Sweep(3);
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => mabel.Stage.reset(HardStage)));

        // Whoever looks for something stops when she has found it, and pays for no more.
        var pep = mabel.Count(ItemID.Power);
        // Three sweeps are asked for, but the first already finds the one item wanted, so there is
        // one entry and the power of one contest is gone.
        Assert.Single(mabel.Stage.sweep(FirstStage, 3, ItemID.Gold, itemnum: 1).items);
        Assert.Equal(pep - StageTemplate.Row(FirstStage).Power, mabel.Count(ItemID.Power));

        StageSweepResponse_Data Sweep(int count) => mabel.Stage.sweep(HardStage, count, itemid: null, itemnum: null);
    }

    [Fact]
    public void A_story_can_be_heard_again_but_pays_once()
    {
        const int Story = 9070001, Tin = 202001, Tea = 301;
        // Tin stands in both F_Reward and First_Reward, so that paying it from both would show in
        // her count.
        TableManager.Instance.GetTable<StageTemplate>().Add(StageTemplate.Row(FirstStage) with
        {
            StageID = Story,
            ChapterID = 0,
            StageType = StageType.Story,
            StoryID = 0,
            F_Reward = [new(Tin, 1, 10_000), new(Tea, 1, 10_000)],
            First_Reward = [new(Tin, 1)],
        });
        var mabel = SignIn("mabel");
        var before = mabel.Count(Tin);
        // What comes with the first time isn't found there as well.
        Assert.Equal([Tin, Tea], mabel.Stage.storystagecomplete(Story).items.Select(item => item.templateid));
        Assert.Empty(mabel.Stage.storystagecomplete(Story).items);
        // Two rewards name the tin and the story was heard twice, yet she has just one more.
        Assert.Equal(before + 1, mabel.Count(Tin));
    }

    [Fact]
    public void Rewards_beside_the_contests_wait_for_what_they_ask_and_are_paid_once()
    {
        var mabel = SignIn("mabel");
        // Before the goal the refusal is GoalNotReached; once the reward is paid, the same call
        // gives NothingToClaim.
        Assert.Equal(ErrorCode.GoalNotReached, Refusal(Tier));
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => First()));

        // All serves as a loop here. TryAdd is true for a new key, so it runs through three
        // contests, but it would stop at the first that already had a grade.
        mabel.Do(player => Enumerable.Range(FirstStage, 3).All(stage => player.Get<Stages>().Grades.TryAdd(stage, (int)StagePingjia.SS)));
        Tier();
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(Tier));
        // SecondStage is asked for and graded as well, but only FirstStage comes back.
        Assert.Equal([FirstStage], First().reward!);
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => First()));

        void Tier() => mabel.Stage.ssreward_complete(1);
        GetStageFirstRewardData First() => mabel.Stage.getstage_firstreward([FirstStage, SecondStage]);
    }

    /// On her first time there nobody stood above her, and a friend whom she has passed once isn't passed again.
    [Fact]
    public void She_hears_of_a_friend_whom_she_overtakes()
    {
        var (mabel, odile) = (SignIn("mabel"), SignIn("odile"));
        var stage = StageTemplate.Row(FirstStage);
        var (simple, best) = (mabel.Own(stage.A_RecommendEquips), mabel.Own([.. stage.A_RecommendEquips, .. stage.SS_RecommendEquips]));
        // With odile as her only friend and no neighbours, nobody else can turn up in friend_rank.
        mabel.Do(player => (player.Get<Friends>().All, player.Get<Friends>().Neighbours) = ([odile.Id], []));
        Fight(odile, FirstStage, odile.Own(stage.A_RecommendEquips));
        Assert.Empty(Fight(mabel, FirstStage, simple).friend_rank!);

        // Puts her old score below odile's, so that the next contest carries her past.
        mabel.Do(player => player.Get<Stages>().Scores[FirstStage] = 1);
        Assert.Equal([mabel.Id, odile.Id], Fight(mabel, FirstStage, best).friend_rank!.OrderByDescending(place => place.score).Select(place => place.openid));
        // She was already ahead before this one, so there is nobody to pass.
        Assert.Empty(Fight(mabel, FirstStage, best).friend_rank!);
        // The ranking of the contest lists odile all the same; only the one that comes with a
        // verdict is limited to those just overtaken.
        Assert.Contains(mabel.Stage.getstageinfo(FirstStage).friend_rank!, place => place.openid == odile.Id);
    }

    static FinishFight_Data Fight(TestPlayer player, int stage, long[] equips, string scores = "") =>
        Finish(player, player.Stage.startfight(stage, Odette, equips).runcode, scores);

    static FinishFight_Data Finish(TestPlayer player, string code, string scores = "") => player.Stage.finishfight(code, scores, [0, 0, 0, 0, 0]);
}

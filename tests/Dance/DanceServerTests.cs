/*
 * Tests the dances of a ball by the calls a player can make to the server. A dance is getstage
 * followed by four steps in a fixed order, each closed by event_complete: a story, a question, a
 * pick and an outfit. Enter signs a player in at the time of the ball, Dance takes her through one
 * evening with Pike, and BestOf and Wear provide the clothes. Do reaches past the calls, straight
 * into her data on the server, to set up or read a state.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class DanceServerTests : PlayedServer
{
    /// <summary>
    /// The four step IDs are those of a player's first dance with Pike. Later dances can have
    /// others, so tests that go on dancing read theirs from getstage.
    /// </summary>
    const int Ball = 1001, Pike = 5, Dot = 2, Story = 10001, Question = 20001, Pick = 30001, Dress = 40001, Day = 86_400;

    static int Coin => ActivityMainTemplate.Row(Ball).CollectTemplateID;
    static DanceChangeEquipModeData Topic => DanceChangeEquipModeTemplate.Row(Dress);

    static TestPlayer Enter(string device)
    {
        var player = SignIn(device);
        // Both players of a test share the clock, so the ball may already have begun when the
        // second one enters.
        if (Now < ActivityMainTemplate.Row(Ball).StartTime) WaitUntil(ActivityMainTemplate.Row(Ball).StartTime);
        player.HearOf(ActivityMainTemplate.Row(Ball));
        return player;
    }

    /// What of these comes closest to the wish, as far as it can be worn together.
    static EquipItemTemplateData[] BestOf(IEnumerable<int> items, ITopic topic) =>
    [
        .. HerWardrobe.Dress(items.Select(EquipItemTemplate.GetData).OfType<EquipItemTemplateData>().Where(piece => piece is { RoleSpecific: 0, IsDefaultEquip: false })
            .OrderByDescending(piece => topic.Judge([piece]).GetTotalScore())),
    ];

    static string Wear(TestPlayer player, IEnumerable<EquipItemTemplateData> outfit) => string.Join(',', player.Own([.. outfit.Select(piece => piece.TemplateID)]));

    /// <summary>
    /// The order is binding: a step taken before its turn, or a second time, is refused as
    /// OutOfStep.
    /// </summary>
    static GetFinishDanceModeData Dance(TestPlayer player, int answer, int pick, string outfit)
    {
        player.Dance.getstage(Pike);
        player.Dance.event_complete(Pike, Story, "");
        player.Dance.event_complete(Pike, Question, $"{answer}");
        player.Dance.event_complete(Pike, Pick, $"{pick}");
        return player.Dance.event_complete(Pike, Dress, outfit);
    }

    [Theory]
    [InlineData(0, 0), InlineData(1, 1), InlineData(2, 2)]
    public void A_dance_pays_for_each_step_once_and_its_end_remembers_the_answer(int answer, int pick)
    {
        var mabel = Enter("mabel");
        var end = Dance(mabel, answer, pick, Wear(mabel, BestOf(EquipItemTemplate.All.Select(piece => piece.TemplateID), Topic)));

        // The dress step records the story that follows. The index of the answer is added to the
        // story for a win, so answer 2 gives WinNextStory + 2.
        Assert.Equal((1, Topic.WinNextStory + answer), (end.iswin, end.stage.events[$"{Dress}"]));
        var awards = new[] { DanceRun.Find(Story)!.Ends[0], DanceRun.Find(Question)!.Ends[answer], DanceRun.Find(Pick)!.Ends[pick], Topic.Ends[1] };
        var coins = awards.SelectMany(one => one.Award).Where(award => award.TemplateID == Coin).Sum(award => award.Count);
        Assert.Equal((coins, coins), (mabel.Count(Coin), end.collect));
        Assert.Equal(ErrorCode.OutOfStep, Refusal(() => mabel.Dance.event_complete(Pike, Question, "0")));
        Assert.Equal((1, 1), (mabel.Dance.getdance(Ball).stage[$"{Pike}"].count, mabel.Dance.getdance(Ball).stage[$"{Pike}"].complete));
    }

    [Fact]
    public void The_wrong_clothes_lose_and_only_her_own_count()
    {
        var mabel = Enter("mabel");
        // One piece has to do, while an outfit of none is refused below. So pieces that count as
        // dressed come first, and among them the one with the lowest score.
        var worst = HerWardrobe.Dress(mabel.Do(HerWardrobe.Of).OrderBy(piece => piece.Position.IsDressed() ? 0 : 1).ThenBy(piece => Topic.Judge([piece]).GetTotalScore()));
        Assert.Equal(0, Dance(mabel, 0, 0, Wear(mabel, worst.Take(1))).iswin);

        mabel.Dance.reset_count(Pike);
        // The second dance needn't have the steps of the first, so their IDs are read here; the
        // keys stand in the order in which they are danced.
        int[] steps = [.. mabel.Dance.getstage(Pike).events.Keys.Select(int.Parse)];
        Assert.Equal(ErrorCode.OutOfStep, Refusal(() => mabel.Dance.event_complete(Pike, steps[3], "")));
        mabel.Dance.event_complete(Pike, steps[0], "");
        // An answer is an index from 0 to 2. A refusal leaves the step open, as 0 is accepted
        // right after.
        foreach (var answer in new[] { "", "3", "-1", "best" }) Assert.Equal(ErrorCode.OutOfStep, Refusal(() => mabel.Dance.event_complete(Pike, steps[1], answer)));
        mabel.Dance.event_complete(Pike, steps[1], "0");
        mabel.Dance.event_complete(Pike, steps[2], "0");
        Assert.Equal(ErrorCode.NotYours, Refusal(() => mabel.Dance.event_complete(Pike, steps[3], "123456789")));
        Assert.Equal(ErrorCode.DontGoTogether, Refusal(() => mabel.Dance.event_complete(Pike, steps[3], "")));
    }

    [Fact]
    public void Each_partner_dances_as_often_as_the_day_allows_and_the_band_has_its_price()
    {
        var mabel = Enter("mabel");
        var stage = DanceStageTemplate.All.First(stage => stage.NPC_ID == Pike);
        mabel.Dance.getstage(Pike);
        // Dropping a dance before its first step costs nothing: the loop below still gets the full
        // GameCount.
        mabel.Dance.event_reset(Pike);
        for (var i = 0; i < stage.GameCount; i++)
        {
            mabel.Dance.getstage(Pike);
            // What has been begun counts, even if she walks off.
            mabel.Dance.event_complete(Pike, Story, "");
        }
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => mabel.Dance.getstage(Pike)));
        mabel.Dance.getstage(Dot);

        var before = mabel.Count(ItemID.Ruby);
        mabel.Dance.reset_count(Pike);
        Assert.Equal(before - stage.ResetPrice!.Count, mabel.Count(ItemID.Ruby));
        Assert.Equal(ErrorCode.OutOfStep, Refusal(() => mabel.Dance.reset_count(Pike)));
        mabel.Dance.getstage(Pike);

        // Danced has to be at its limit as well, or the refusal would be OutOfStep, as above, and
        // prove nothing about the number of resets.
        mabel.Do(player => (player.Get<DancesToday>(Every.Day).Danced[Pike], player.Get<DancesToday>(Every.Day).Resets[Pike]) = (stage.GameCount, stage.ResetCount));
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => mabel.Dance.reset_count(Pike)));

        Wait(Day);
        Assert.Equal((0, 0), (mabel.Dance.getdance(Ball).stage[$"{Pike}"].count, mabel.Dance.getdance(Ball).stage[$"{Pike}"].reset));
    }

    [Fact]
    public void After_the_last_of_his_evenings_they_come_round_with_other_answers()
    {
        var mabel = Enter("mabel");
        List<int[]> danced = [];
        for (var dance = 0; dance < 40; dance++)
        {
            int[] steps = [.. mabel.Dance.getstage(Pike).events.Keys.Select(int.Parse)];
            danced.Add(steps);
            // Writes into her history what a won dance would leave: the story told first and the
            // one that follows a win. Dropping the dance before its first step then keeps the
            // day's limit out of it, so forty fit into one day.
            mabel.Do(player => player.Get<Dances>().Stories.UnionWith([DanceStoryModeTemplate.Row(steps[0]).StoryID, DanceChangeEquipModeTemplate.Row(steps[^1]).WinNextStory]));
            mabel.Dance.event_reset(Pike);
        }
        var evenings = DanceRun.EveningsOf(Pike);
        // While there are new evenings, they come in the order of EveningsOf. After that the order
        // is free, except that no evening follows itself.
        Assert.Equal(evenings.Select(evening => evening[0][0].ID), danced.Take(evenings.Length).Select(steps => steps[0]));
        Assert.All(danced.Zip(danced.Skip(1)), two => Assert.NotEqual(two.First[0], two.Second[0]));
        // Nor does he ask the same when an evening comes again.
        foreach (var evening in danced.GroupBy(steps => steps[0])) Assert.All(evening.Zip(evening.Skip(1)), two => Assert.NotEqual(two.First[1], two.Second[1]));
        // Over all visits to one evening, the best answer must have stood at two different places
        // or more.
        Assert.All(danced.GroupBy(steps => steps[0]), evening => Assert.InRange(evening.Select(steps => BestOf(DanceRun.Find(steps[1])!)).Distinct().Count(), 2, DanceRun.Answers));
    }

    /// <summary>
    /// The index of the end that pays the most, with all kinds of items counted alike; on a tie it
    /// is the first.
    /// </summary>
    static int BestOf(IDanceStep step) => step.Ends.Index().MaxBy(end => end.Item.Award.Sum(award => award.Count)).Index;

    [Fact]
    public void Each_partner_has_three_evenings_and_no_answer_is_always_the_best() => Assert.All(DanceStageTemplate.All, stage =>
    {
        var evenings = DanceRun.EveningsOf(stage.NPC_ID);
        Assert.InRange(evenings.Length, 3, int.MaxValue);
        Assert.All(evenings, evening =>
        {
            Assert.Equal([DanceModeType.Story, DanceModeType.AskQuestion, DanceModeType.EquipSelect, DanceModeType.ChangeEquip], evening.Select(forms => DanceRun.KindOf(forms[0].ID)));
            // These are the question and the pick. Among the forms of each, as many different
            // places hold the best end as there are answers.
            Assert.All(evening[1..3], forms => Assert.Equal(DanceRun.Answers, forms.Select(BestOf).Distinct().Count()));
        });
    });

    /// Fifty clients, and one pair of feet.
    [Fact]
    public async Task A_step_an_encore_and_a_ware_come_once_however_often_they_are_asked_for()
    {
        var mabel = Enter("mabel");
        mabel.Dance.getstage(Pike);
        // AtOnce gives the number of calls that got through, so 1 means that the others were
        // refused.
        Assert.Equal(1, await mabel.AtOnce((player, world) => new DanceModule(player, world).event_complete(Pike, Story, "")));
        Assert.Equal(DanceRun.Find(Story)!.Ends[0].Award.Where(award => award.TemplateID == Coin).Sum(award => award.Count), mabel.Count(Coin));

        var diamonds = mabel.Count(ItemID.Ruby);
        Assert.Equal(1, await mabel.AtOnce((player, world) => new DanceModule(player, world).reset_count(Pike)));
        Assert.Equal(diamonds - DanceStageTemplate.All.First(stage => stage.NPC_ID == Pike).ResetPrice!.Count, mabel.Count(ItemID.Ruby));

        // With coins in plenty, only the limit of one can stop the other purchases.
        mabel.Do(player => player.Grant(Coin, 10_000));
        var ware = ActivityRewardTemplate.Of(ActivityMainTemplate.Row(Ball)).First(ware => ware.BuyLimit == 1);
        Assert.Equal(1, await mabel.AtOnce((player, world) => new DanceModule(player, world).dance_reward(Ball, ware.ItemID, num: 1)));
    }

    [Fact]
    public void After_the_last_evening_only_the_counter_and_the_ranking_are_open()
    {
        var (mabel, odile) = (Enter("mabel"), Enter("odile"));
        mabel.Do(player => player.Grant(Coin, 1000));
        Dance(mabel, 2, 2, Wear(mabel, BestOf(EquipItemTemplate.All.Select(piece => piece.TemplateID), Topic)));
        var ball = ActivityMainTemplate.Row(Ball);
        WaitUntil(ball.EndTime);
        Assert.Equal(ErrorCode.ActivityOver, Refusal(() => mabel.Dance.getstage(Pike)));

        var ware = ActivityRewardTemplate.Of(ball).First(ware => ware.BuyLimit == 1);
        var held = mabel.Count(Coin);
        // Without a number one is bought, and the limit counts it: the second purchase is refused
        // and costs nothing.
        Assert.Equal(1, mabel.Dance.dance_reward(Ball, ware.ItemID, num: null).gifts[$"{ware.ItemID}"]);
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => mabel.Dance.dance_reward(Ball, ware.ItemID, num: null)));
        Assert.Equal(held - ware.CostInfo, mabel.Count(Coin));

        // What she has spent still counts there. Whoever hasn't danced has no place.
        var ranks = odile.Dance.get_dance_world_rank(Ball);
        Assert.Equal((0, 0), (ranks.world_rankindex, ranks.collectnum));
        // OrderByDescending leaves equal rows in their order, so the comparison holds for ties
        // too.
        Assert.Equal(ranks.datas.OrderByDescending(row => row.collect), ranks.datas);
        Assert.Equal(mabel.Dance.get_dance_friend_rank(Ball).collectnum, mabel.Dance.get_dance_friend_rank(Ball).datas.Single(row => row.openid == mabel.Id).collect);
        Assert.NotEmpty(odile.Dance.getplayerview(mabel.Id, Ball).equips);

        WaitUntil(ball.ShopEndTime);
        Assert.Equal(ErrorCode.NotOpen, Refusal(() => mabel.Dance.dance_reward(Ball, ware.ItemID, num: null)));

        // The next ball knows the stories, and no best score.
        Assert.NotEmpty(mabel.Do(player => player.Get<Dances>().Best));
        var next = ActivityMainTemplate.All.Where(other => other.Type == ActivityType.Dance && other.StartTime > ball.StartTime).MinBy(other => other.StartTime)!;
        WaitUntil(next.StartTime);
        // The var pattern matches whatever comes and only gives the answer a name, so that both
        // values are read from a single call.
        Assert.Equal((0, false), mabel.Dance.getdance(next.ID) is var card ? (card.extend.Count, card.story_history.Length == 0) : default);
    }
}

using System.Text.Json;
using Hemline.GameServer;

namespace Hemline.Tests;

public partial class ServerTests
{
    const int FirstStage = 1010101, SecondStage = 1010102, HardStage = 2010101, Odette = 1;

    [Fact]
    public void Each_contest_is_won_by_the_answers_of_its_writers()
    {
        foreach (var stage in StageTemplate.All)
        {
            var rival = MonsterTemplate.Row(stage.NPCID);
            foreach (var outfit in new[] { stage.A_RecommendEquips, stage.SS_RecommendEquips })
            {
                var contest = new Contest(stage, outfit.Select(EquipItemTemplate.Row), [], MonsterTemplate.Outfit(rival), rival.ScoreScale);
                Assert.True(contest.IsWon, $"{stage.StageID}: {contest.Total} against {contest.RivalTotal}");
            }
        }
    }

    [Fact]
    public void A_won_contest_pays_once_opens_the_next_and_needs_no_word_of_the_client()
    {
        var mabel = SignIn("mabel");
        Assert.Equal(ErrorCode.StageLocked, Refusal(mabel, Begin(SecondStage, [])));

        var begin = Begin(FirstStage, Own(mabel, StageTemplate.Row(FirstStage).A_RecommendEquips));
        var end = Finish(Ask(mabel, begin).GetProperty("runcode").GetString()!);
        var result = Ask(mabel, end);
        Assert.NotEqual((int)StagePingjia.F, result.GetProperty("stage_status").GetProperty("pingjia").GetInt32());
        Assert.Equal(46 - StageTemplate.Row(FirstStage).Power, Player(mabel, player => player.Count(ItemID.Power)));
        Assert.Equal(1, result.GetProperty("world_rankindex").GetInt32());

        // Whoever missed the verdict hears it again, but is paid once.
        var brass = Player(mabel, player => player.Count(ItemID.Gold));
        Assert.Equal(result.GetProperty("items").ToString(), Ask(mabel, end).GetProperty("items").ToString());
        Assert.Equal(brass, Player(mabel, player => player.Count(ItemID.Gold)));
        Assert.Equal(ErrorCode.FightOver, Refusal(mabel, Finish("another")));
        Ask(mabel, Begin(SecondStage, []));
    }

    [Fact]
    public void A_verdict_is_about_this_contest_and_a_worse_one_takes_nothing_away()
    {
        var mabel = SignIn("mabel");
        foreach (var (outfit, isWon) in new[] { (Own(mabel, StageTemplate.Row(FirstStage).A_RecommendEquips), true), ([], false) })
        {
            var status = Ask(mabel, Finish(Ask(mabel, Begin(FirstStage, outfit)).GetProperty("runcode").GetString()!)).GetProperty("stage_status");
            Assert.Equal(isWon, status.GetProperty("pingjia").GetInt32() > 0);
            Assert.True(Player(mabel, player => player.Get<Stages>().Grades[FirstStage]) > 0);
        }
    }

    [Fact]
    public void Without_clothes_nobody_wins_whatever_she_claims()
    {
        var mabel = SignIn("mabel");
        var result = Ask(mabel, Finish(Ask(mabel, Begin(FirstStage, [])).GetProperty("runcode").GetString()!, "99999.00;99999.00"));
        Assert.Equal((int)StagePingjia.F, result.GetProperty("stage_status").GetProperty("pingjia").GetInt32());
        Assert.Equal(0, result.GetProperty("items").GetArrayLength());
    }

    [Fact]
    public void A_hard_stage_can_be_swept_as_often_as_it_allows_and_then_be_bought_back()
    {
        var mabel = SignIn("mabel");
        Player(mabel, player =>
        {
            foreach (var stage in StageTemplate.All) player.Get<Stages>().Grades[stage.StageID] = (int)StagePingjia.SS;
            return player.Grant(ItemID.Power, 200);
        });
        Assert.Equal(ErrorCode.LimitReached, Refusal(mabel, Sweep(4)));
        Assert.Equal(3, Ask(mabel, Sweep(3)).GetProperty("items").EnumerateObject().Count());
        Assert.Equal(ErrorCode.LimitReached, Refusal(mabel, Sweep(1)));

        var before = Player(mabel, player => player.Count(ItemID.Ruby));
        Ask(mabel, new Request("stage", "reset").With("stageid", HardStage));
        Assert.Equal(before - 20, Player(mabel, player => player.Count(ItemID.Ruby)));
        Ask(mabel, Sweep(1));

        Request Sweep(int count) => new Request("stage", "sweep").With("stageid", HardStage).With("count", count);
    }

    [Fact]
    public void A_story_can_be_heard_again_but_pays_once()
    {
        const int Story = 9070001, Tin = 202001;
        TableManager.Instance.GetTable<StageTemplate>().Add(StageTemplate.Row(FirstStage) with
        {
            StageID = Story,
            ChapterID = 0,
            StageType = StageType.Story,
            F_Reward = [new(Tin, 1, 10_000)],
            First_Reward = [],
        });
        var mabel = SignIn("mabel");
        var before = Player(mabel, player => player.Count(Tin));
        Assert.Equal(1, Tell().GetProperty("items").GetArrayLength());
        Assert.Equal(0, Tell().GetProperty("items").GetArrayLength());
        Assert.Equal(before + 1, Player(mabel, player => player.Count(Tin)));

        JsonElement Tell() => Ask(mabel, new Request("stage", "storystagecomplete").With("stageid", Story));
    }

    [Fact]
    public void Rewards_beside_the_contests_wait_for_what_they_ask_and_are_paid_once()
    {
        var mabel = SignIn("mabel");
        var tier = new Request("stage", "ssreward_complete").With("id", 1);
        var first = new Request("stage", "getstage_firstreward").With("stageid", $"{FirstStage};{SecondStage}");
        Assert.Equal(ErrorCode.GoalNotReached, Refusal(mabel, tier));
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(mabel, first));

        Player(mabel, player => Enumerable.Range(FirstStage, 3).All(stage => player.Get<Stages>().Grades.TryAdd(stage, (int)StagePingjia.SS)));
        Ask(mabel, tier);
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(mabel, tier));
        Assert.Equal([FirstStage], Ask(mabel, first).GetProperty("reward").EnumerateArray().Select(stage => stage.GetInt32()));
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(mabel, first));
    }

    long[] Own(SignedLine line, int[] items) => Player(line, player =>
    {
        foreach (var item in items.Where(item => player.Count(item) == 0)) player.Grant(item);
        return items.Select(item => player.Items.First(owned => owned.TemplateID == item).Guid).ToArray();
    });

    static Request Begin(int stage, long[] equips) => new Request("stage", "startfight").With("stageid", stage).With("roleid", Odette).With("equipid", equips);
    static Request Finish(string code, string scores = "") => new Request("stage", "finishfight").With("runcode", code).With("score", scores).With("skill", "0;0;0;0;0");
}

/*
 * Plays contests from the dressing room to the verdict and checks points, pep, event log and what
 * happens when the server refuses. Most tests call Dress, which opens the first stage and puts
 * clothes on, and then StartFight, which needs that window open. Two tests leave the windows alone
 * or send clothes by event, to check the arithmetic itself. Server trouble is arranged with
 * RefuseNext just before the request that it should hit.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class FightTests : PlayedGame
{
    const int FirstStage = 1010101;

    /// <summary>
    /// Read anew from the server's store at each use, so it shows the state after the latest
    /// contest.
    /// </summary>
    static Stages Saved => TestServer.Saved<Stages>();
    static int Pep => Player.Me.Power;

    /// <summary>
    /// The clothes come from the tips window: its toggle and button put them on, and the half
    /// second lets the score follow. The list has to be there before anything is tapped.
    /// </summary>
    void Dress()
    {
        UI_StageChangeEquip.Open(FirstStage);
        WaitFor("UI_EquipList");
        Tap("UI_StageChangeEquip/BtnTips");
        Tap("UI_StageTips/ToggleEqupis");
        Tap("UI_StageTips/BtnEquipOn");
        Wait(0.5);
    }

    /// <summary>
    /// Works only from the dressing room and only if the server lets the contest begin; otherwise
    /// the wait for the fight window fails.
    /// </summary>
    void StartFight()
    {
        Tap("UI_StageChangeEquip/BtnStartFight");
        WaitFor("UI_NewFight");
        Wait(1.5);
    }

    [Fact]
    public void Watched_skipped_foreseen_and_judged_points_are_the_same()
    {
        Dress();
        var foreseen = Text("UI_StageChangeEquip/ScoreText");
        StartFight();
        // Long enough for the whole contest to play out, since the total is read from the screen
        // and the server's score must be saved by then.
        Wait(30);
        var watched = Text("UI_NewFight/TotalScoreText");
        Assert.Equal(Saved.Scores[FirstStage].ToString("N0"), Text("UI_NewFight/LeftPlayerTotalScoreText"));

        Tap("UI_NewFight/BtnAgain");
        WaitFor("UI_EquipList");
        Assert.Equal(foreseen, Text("UI_StageChangeEquip/ScoreText"));
        StartFight();
        Tap("UI_NewFight/BtnSkip");
        Wait(5);
        Assert.Equal(watched, Text("UI_NewFight/TotalScoreText"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_rounds_add_up_to_what_the_server_judges_by(bool hasSkills)
    {
        foreach (var row in StageTemplate.All.Where(stage => stage.IsFight))
        {
            var stage = new Stage(row);
            // She wears what the stage itself recommends, so every fighting stage can be judged
            // without a window.
            var heroine = CharacterManager.CreateCharacter(1, row.SS_RecommendEquips);
            // The skill must add to a topic that this stage asks for.
            var skill = NewSkillTemplate.All.First(skill => row.Atrributes.Any(topic => topic.Key == skill.AttributeAdd));
            var skills = hasSkills ? new Dictionary<string, int> { [$"{skill.ID}"] = 12_000 } : null;

            // Two contests with the same input: one is skipped to its end for the totals, the
            // other only supplies the rounds that must add up to them.
            var watched = new NewStageFightManager(stage, heroine, skills);
            var skipped = new NewStageFightManager(stage, heroine, skills);
            skipped.SkipToEnd();
            Assert.Equal(skipped.LeftShowTotalScore, watched.Rounds.Sum(round => round.Left));
            Assert.Equal(skipped.RightShowTotalScore, watched.Rounds.Sum(round => round.Right));
            Assert.Equal(hasSkills, watched.Rounds[^1].Kind == FightRoundKind.Skill);
            // Skills add points that the plain judgement of the clothes doesn't know, so the two
            // are compared only without them. The judgement's fraction is cut off.
            if (!hasSkills) Assert.Equal(Math.Floor(row.Judge(heroine.CurrentEquipSolution!.EquipItems).GetTotalScore()), skipped.LeftShowTotalScore);
        }
    }

    [Fact]
    public void The_first_round_comes_within_two_seconds()
    {
        Dress();
        // If no round ever comes, the start stays at the greatest number and the check fails.
        var (pressed, begun) = (Clock.Time, double.MaxValue);
        // Min keeps the first round's time, whatever follows. Registering returns the function
        // that ends it, which is called below because the event is static and would outlive the
        // test.
        var forget = NewStageFightManager.RoundAttbuteUpdateEvent.Register(round => begun = Math.Min(begun, Clock.Time));
        Tap("UI_StageChangeEquip/BtnStartFight");
        Wait(5);
        forget();
        Assert.InRange(begun - pressed, 0, 2);
    }

    /// Sweet 1.2 and graceful 1 are asked for, everyday and garden party with half a weight each; the town's own answers count half as much again.
    [Fact]
    public void The_forecast_rises_with_a_suits_second_piece_and_falls_with_a_clash()
    {
        // Within this test Dress is a garment and hides the method of that name.
        const int Dress = 720012, Socks = 720001, Racket = 725011;
        UI_StageChangeEquip.Open(FirstStage);
        WaitFor("UI_EquipList");
        Assert.Equal("0 points", Forecast());

        // 1000 × 1.5 × 1.45 × (1 × 1.2 + 0.75) = 4241.25, × 1.045 for each of two tags.
        Assert.Equal("4,631 points", Forecast(Dress));
        // Two pieces for everyday: (4241.25 × 1.045 + 150 × 1.5 × 1.1 × 0.5 × 1.2) × 1.09. Two of a suit: × 1.02.
        Assert.Equal("5,092 points", Forecast(Socks));
        // Sport at a garden party: half of what a thing in the hand can hurt, / (1 + 0.5 × 0.045).
        Assert.Equal("4,980 points", Forecast(Racket));

        // Adds to what she already wears, so the calls build on one another; with no ids it only
        // reads the text. Fractions are cut, not rounded: 4631.55, 5092.72 and 5092.72 / 1.0225 =
        // 4980.65.
        string Forecast(params int[] more)
        {
            foreach (var id in more) DressingEvents.Equip_On_Event.Fire(new(this, 1, EquipItemManager.Instance.GetOrCreateEquipItem(id)));
            Wait(0.5);
            return Text("UI_StageChangeEquip/ScoreText");
        }
    }

    [Fact]
    public void Only_her_first_try_and_her_first_win_are_counted()
    {
        // Both rounds are played to the end, yet each of the two names may stand in the log on one
        // line only.
        for (var contest = 0; contest < 2; contest++)
        {
            Dress();
            StartFight();
            Tap("UI_NewFight/BtnSkip");
            Wait(5);
        }
        var lines = File.ReadAllLines(EventLog.File);
        Assert.All(["stage_1_1_begin", "stage_1_1_finish"], name => Assert.Single(lines, line => line.Contains($"\"named attribution\",\"name\":\"{name}\"")));
    }

    [Fact]
    public void A_verdict_that_got_lost_is_asked_for_again_and_costs_nothing()
    {
        Dress();
        var before = Pep;
        StartFight();
        // Arranged once the contest is running, so that only the verdict is lost. OK in the
        // message asks again.
        TestServer.Current.Faults.RefuseNext("stage/finishfight", ErrorCode.NoAnswer);
        Tap("UI_NewFight/BtnSkip");
        WaitFor("UI_MessageBox");
        Tap("UI_MessageBox/BtnOK");
        Wait(5);
        Assert.True(Sees("UI_NewFight/WinObject"));
        // The stage's price is gone once: neither the lost answer nor the second request adds to
        // it.
        Assert.Equal(before - StageTemplate.Row(FirstStage).Power, Pep);
    }

    [Fact]
    public void Without_a_verdict_the_player_can_still_leave()
    {
        // These two windows are opened first so that there is a place to go back to when she gives
        // up.
        UI_Stage.Open();
        WaitFor("UI_Stage");
        UI_StageInfo.Open(FirstStage);
        WaitFor("UI_StageInfo");
        Dress();
        StartFight();
        TestServer.Current.Faults.RefuseNext("stage/finishfight", ErrorCode.NoAnswer);
        Key("Escape");
        WaitFor("UI_MessageBox");
        Tap("UI_MessageBox/BtnCancel");
        WaitFor("UI_Stage");
    }

    [Fact]
    public void A_contest_that_cannot_begin_leaves_her_in_the_dressing_room()
    {
        Dress();
        var before = Pep;
        TestServer.Current.Faults.RefuseNext("stage/startfight", ErrorCode.LimitReached);
        // Tapped directly, because StartFight would wait for a window that doesn't come.
        Tap("UI_StageChangeEquip/BtnStartFight");
        Assert.True(UIManager.IsOpen("UI_StageChangeEquip"));
        Assert.Equal(before, Pep);
        if (UIManager.IsOpen("UI_MessageBox")) Tap("UI_MessageBox/BtnOK");
        // The refusal was for one request, so the same room must now let her begin.
        StartFight();
    }

    [Fact]
    public void What_she_wears_in_a_contest_is_not_what_she_wears_at_home()
    {
        // Copied into an array, so that later changes of the outfit can't change what is compared.
        var home = Player.Me.CurrentShowCharacter.EquipSolution1.EquipItems.ToArray();
        Dress();
        StartFight();
        UI_MainCity.Open();
        WaitFor("UI_MainCity");
        Assert.Equal(home, Player.Me.CurrentShowCharacter.CurrentEquipSolution!.EquipItems);
    }
}

/*
 * Plays contests through the game's windows against a test server and compares what the screen
 * shows with what the server keeps. The usual path is Dress, which opens the dressing room and
 * puts on what is advised, then StartFight, then a tap on BtnSkip and a wait for the verdict.
 * Tests that need a certain past write it into the account with TestServer.Do; where the game
 * itself must know it, Restart follows before a window is opened. Saved reads the server's side
 * and Pep the game's, so a test can hold one against the other.
 */
using System.Globalization;
using Hemline.GameServer;

namespace Hemline.Tests;

public class FightTests : PlayedGame
{
    /// <summary>
    /// Neighbouring contests differ by one in their number, and the loops and sums below, such as
    /// Coat - 1, count on that.
    /// </summary>
    const int FirstStage = 1010101, Second = 1010102;

    /// <summary>
    /// Asked of the server anew at each use, so read it only after the verdict has had time to
    /// arrive.
    /// </summary>
    static Stages Saved => TestServer.Saved<Stages>();
    /// <summary>
    /// The game's own count. A contest lowers it by the Power of its stage, so tests note it before
    /// StartFight.
    /// </summary>
    static int Pep => Player.Me.Power;

    /// <summary>
    /// Opens the dressing room for the stage itself, so no map or stage window has to be open
    /// before.
    /// </summary>
    void Dress(int stage = FirstStage)
    {
        UI_StageChangeEquip.Open(stage);
        WaitFor("UI_EquipList");
        Tap("UI_StageChangeEquip/BtnTips");
        Tap("UI_StageTips/ToggleEqupis");
        Tap("UI_StageTips/BtnEquipOn");
        Wait(0.5);
        // The advised pieces are expected at the head of the list, so the first rows are tapped,
        // as many as are advised. The count is read again before each tap, because a tap may
        // change it.
        for (var lit = 0; lit < UIManager.GetUI<UI_EquipList>()!.clothes.Advised.Count; lit++) Tap($"UI_EquipList/EquipList[{lit}]");
        Wait(0.5);
    }

    /// <summary>
    /// Needs an open dressing room. It returns during the rounds, so callers can still skip them,
    /// read them or break off.
    /// </summary>
    void StartFight()
    {
        Tap("UI_StageChangeEquip/BtnStartFight");
        WaitFor("UI_NewFight");
        Wait(1.5);
    }

    [Fact]
    public void No_tea_is_offered_where_the_day_allows_no_more()
    {
        const int Hard = 2010101;
        // Grade 3 makes the contest one that she has won, and three tries use up today's share.
        // Both must be there before Restart.
        TestServer.Do(player => (player.Get<Stages>().Grades[Hard], player.Get<StagesToday>(Every.Day).Tries[Hard]) = (3, 3));
        Restart();
        UI_StageInfo.Open(Hard);
        WaitFor("UI_StageInfo");
        // Now two things forbid the contest, no pep and no tries left. The message must name the
        // limit, since buying pep would not help.
        Player.Me.Power = 0;
        Tap("UI_StageInfo/BtnSaodang_One");
        WaitFor("UI_MessageBox");
        Expect("UI_MessageBox/Content", Texts.Callback.STAGE_OVER_LIMIT);
    }

    /// <summary>
    /// The same clothes are scored four times: by the forecast, by the rounds played out, by the
    /// server, and by a second contest that is skipped.
    /// </summary>
    [Fact]
    public void Watched_skipped_foreseen_and_judged_points_are_the_same()
    {
        Dress();
        var foreseen = Text("UI_StageChangeEquip/ScoreText");
        StartFight();
        // The forecast leaves out the skill, so its points are summed here and taken off below. If
        // the server judged 12,000 and the skill brought 2,000, the forecast must have read
        // 10,000.
        var skill = UIManager.GetUI<UI_NewFight>()!.fight.Rounds.Where(round => round.Kind == FightRoundKind.Skill).Sum(round => round.Left);
        // Long enough for the rounds to play to their end without a skip.
        Wait(30);
        var watched = Text("UI_NewFight/TotalScoreText");
        var judged = Saved.Scores[FirstStage];
        Assert.Equal($"{judged:N0}", Text("UI_NewFight/LeftPlayerTotalScoreText"));
        // The dressing room judges clothes; her skill shows itself only on the stage.
        Assert.Equal(foreseen, Texts.UI_StageChangeEquip.Points(judged - skill));

        // BtnAgain must bring back the same clothes. Otherwise the second total could differ for a
        // reason that has nothing to do with skipping.
        Tap("UI_NewFight/BtnAgain");
        WaitFor("UI_EquipList");
        Assert.Equal(foreseen, Text("UI_StageChangeEquip/ScoreText"));
        StartFight();
        Tap("UI_NewFight/BtnSkip");
        Wait(5);
        Assert.Equal(watched, Text("UI_NewFight/TotalScoreText"));
    }

    /// The first contest, and the one that pays more than two rows.
    [Theory]
    [InlineData(FirstStage, 7)]
    [InlineData(1010107, 13)]
    public void All_prizes_of_a_first_win_are_seen_at_once(int stage, int least)
    {
        // Only the contests before this one get a grade, so the one to be played still counts as a
        // first win. For 1010107 these are the six from 1010101 to 1010106, for FirstStage none.
        TestServer.Do(player =>
        {
            for (var before = FirstStage; before < stage; before++) player.Get<Stages>().Grades[before] = 1;
            // With this luck she finds something besides.
            for (var draw = 0; draw < 3; draw++) player.Random(2);
        });
        Restart();
        Dress(stage);
        StartFight();
        Tap("UI_NewFight/BtnSkip");
        Wait(5);
        // Items of type AlbumCGShow get no row among the prizes, so they are left out. An item
        // without a template is counted.
        var paid = Saved.LastVerdict!.Result.items.Count(item => ItemTemplate.GetData(item.templateid)?.Type != ItemType.AlbumCGShow);
        // Keeps the check of the rows from passing merely because few prizes or none were paid.
        Assert.True(paid >= least, $"{paid} prizes");
        // Single fails unless exactly one of the lists is seen.
        var list = Find("UI_NewFight/Drops").Children.OfType<ListView>().Single(list => list.IsSeen);
        // Each prize needs a row, and the row must lie wholly within the list, so that nobody has
        // to scroll for it.
        Assert.All(Enumerable.Range(0, paid), prize => Assert.True(list.RowOf(prize) is { } row && list.PlaceOnScreen.Contains(row.Root.PlaceOnScreen)));
    }

    [Fact]
    public void A_place_among_the_prizes_is_shown_under_its_name()
    {
        const int MagicWood = 202105;
        Gifts.LookInto(MagicWood);
        WaitFor("UI_ScreemImage");
        Assert.Equal(Items.NameOf(MagicWood), Text("UI_ScreemImage/TitleText"));
    }

    /// <summary>
    /// Loses the same contest twice in the same clothes, then starts the game again to see what it
    /// remembers.
    /// </summary>
    [Fact]
    public void What_is_named_after_a_defeat_hangs_lit_in_front_and_the_next_one_brings_other_words()
    {
        // Within this test Dress is the number of a piece and hides the method of that name, so
        // the dressing room is opened by hand.
        const int Dress = 721001, Shoes = 721003;
        TestServer.Do(player => player.Get<Stages>().Grades[FirstStage] = 1);
        Restart();
        // The window takes the numbers of owned pieces, not of templates, so the two are looked up
        // among what she owns.
        UI_StageChangeEquip.Open(Second, [.. EquipItemManager.Instance.GetItems().Where(equip => equip.TemplateID is Dress or Shoes).Select(equip => equip.Guid)]);
        var (hint, triumph) = Lose();
        Tap("UI_NewFight/BtnTryAgain");
        WaitFor("UI_EquipList");
        Wait(0.5);
        var clothes = UIManager.GetUI<UI_EquipList>()!.clothes;
        // One piece is advised, and it is the very first in the list.
        Assert.Equal([clothes.Equips[0]], clothes.Advised);
        // The dress is what is wrong.
        Assert.Equal(Texts.UI_NewFight.Better(clothes.Equips[0].Name, EquipItemManager.Instance.GetEquipItem(Dress)!.Name), hint);

        var (next, again) = Lose();
        // The second defeat repeats the hint, because the clothes are the same, and adds the
        // stage's ClearTips on a new line.
        Assert.Equal($"{hint}\n{new Stage(Second).ClearTips}", next);
        Assert.NotEqual(triumph, again);

        // On another day she still wears it, and what would help is lit.
        Restart();
        // No clothes are handed over this time, so what she wears must come from what was kept of
        // the last contest.
        UI_StageChangeEquip.Open(Second);
        WaitFor("UI_EquipList");
        // Default pieces are filtered out, and the rest is sorted by number because the order of
        // wearing doesn't matter.
        Assert.Equal([Dress, Shoes], UIManager.GetUI<UI_EquipList>()!.characterModel.GetAllEquips().Where(equip => !equip.IsDefaultEquip).Select(equip => equip.TemplateID).Order());
        Assert.NotEmpty(UIManager.GetUI<UI_EquipList>()!.clothes.Advised);
    }

    (string Hint, string Triumph) Lose()
    {
        // Expects a dressing room that is opening with clothes that can't win, and leaves the
        // fight window open, so that the caller can tap BtnTryAgain.
        WaitFor("UI_EquipList");
        Wait(0.5);
        Tap("UI_StageChangeEquip/BtnStartFight");
        // With such clothes the start asks first, and BtnAnyway goes on into the contest.
        Tap("UI_MessageBox/BtnAnyway");
        WaitFor("UI_NewFight");
        Wait(1.5);
        Tap("UI_NewFight/BtnSkip");
        Wait(5);
        return (Text("UI_NewFight/LoseHintText"), Text("UI_NewFight/LastLine"));
    }

    /// With the dress goes what she wore below.
    [Fact]
    public void Where_a_dress_is_wrong_what_belongs_together_is_named_together()
    {
        // Coat is the number of a stage and Dress that of a piece, which again hides the method.
        const int Coat = 1010107, Dress = 725007;
        TestServer.Do(player => (player.Get<Stages>().Grades[Coat - 1], player.Get<Stages>().Grades[Coat]) = (1, 1));
        Restart();
        UI_StageChangeEquip.Open(Coat, [EquipItemManager.Instance.GetEquipItem(Dress)!.Guid]);
        var (hint, _) = Lose();
        Tap("UI_NewFight/BtnTryAgain");
        WaitFor("UI_EquipList");
        Wait(0.5);
        var advised = UIManager.GetUI<UI_EquipList>()!.clothes.Advised;
        // Two pieces must be advised for the one that is wrong, and the hint must name both.
        Assert.Equal(2, advised.Count);
        Assert.All(advised, piece => Assert.Contains(piece.Name, hint));
    }

    /// It hangs in the wardrobe, too, but nobody would see that she puts it on.
    [Fact]
    public void Nobody_is_told_that_her_own_hair_stayed_at_home()
    {
        const int Odette = 1, Marisol = 2, PlumWaves = 726002;
        TestServer.Do(player => player.Grant(PlumWaves));
        Restart();
        var hair = EquipItemManager.Instance.GetEquipItem(PlumWaves)!;
        // The same piece is advised to one heroine and not to the other, so the first check proves
        // that the second doesn't pass for want of any advice.
        Assert.Contains(hair, Named(Odette));
        Assert.DoesNotContain(hair, Named(Marisol));

        // Goes through all stages with a fight. She wears the first piece for each place in the
        // order of stage.Sort, but nothing of type TouFa, so that Missing has reason to name one.
        // The query runs anew for each call, after the restart.
        static IEnumerable<EquipItem> Named(int heroine) =>
            from stage in StageTemplate.All.Where(stage => stage.IsFight)
            let worn = HerWardrobe.Dress(stage.Sort(EquipItemManager.Instance.GetItems().Select(equip => equip.Template).Where(piece => piece.RoleSpecific == 0 && piece.EquipType != EquipType.TouFa)))
            from missing in new Stage(stage).Missing(CharacterManager.CreateCharacter(heroine), [.. worn.Select(piece => EquipItemManager.Instance.GetEquipItem(piece.TemplateID)!)])
            select missing;
    }

    [Fact]
    public void What_comes_before_a_contest_is_told_once_also_to_whoever_leaves_without_winning()
    {
        TestServer.Do(player =>
        {
            // With every other grade gone, the second contest is open but not won, so its story is
            // still due.
            player.Get<Stages>().Grades.Clear();
            player.Get<Stages>().Grades[FirstStage] = 1;
        });
        Restart();
        UI_StageInfo.Open(Second);
        WaitFor("UI_StageInfo");
        Tap("UI_StageInfo/Start_Btn");
        WaitFor("UI_Story");
        StoryManager.Instance.SkipToEnd();
        WaitFor("UI_EquipList");
        // She leaves before the contest begins, so no win can be what marks the story as told.
        Tap("UI_StageChangeEquip/BtnReturn");
        WaitFor("UI_StageInfo");
        Tap("UI_StageInfo/Start_Btn");
        // Nothing here skips a story, so the second start must lead to the dressing room by
        // itself.
        WaitFor("UI_StageChangeEquip");

        // Another device knows what was told, but no wish of hers.
        foreach (var key in (string[])["ToldStories", "StorySkipFlag"]) PlayerPrefsEX.DeleteKey(key, isGlobal: false);
        // The keys are deleted before the restart, so the game starts without them, and the third
        // start must still tell no story.
        Restart();
        UI_StageInfo.Open(Second);
        WaitFor("UI_StageInfo");
        Tap("UI_StageInfo/Start_Btn");
        WaitFor("UI_StageChangeEquip");
    }

    /// Not every heroine has a skill to show, and whoever has seen how it ends needn't see it again.
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Who_has_seen_a_contest_to_its_end_may_skip(int seen)
    {
        TestServer.Do(player =>
        {
            // Clears one bit and leaves the other guide marks as they are.
            player.Get<Profile>().GuideMasks[1] &= ~(1UL << 25);
            // For 0 the account keeps its tries and grades untouched. For 1 it has one try and a
            // win.
            if (seen > 0) (player.Get<Stages>().Tries[FirstStage], player.Get<Stages>().Grades[FirstStage]) = (seen, 1);
        });
        Restart();
        Dress();
        StartFight();
        Tap("UI_NewFight/BtnSkip");
        // Without a contest seen to its end the tap on skip brings up a message, otherwise none.
        Assert.Equal(seen == 0, Sees("UI_RollMessage/First"));
    }

    /// <summary>
    /// Two managers get the same stage, heroine and skills. One is run to its end, the other only
    /// lends its list of rounds, and the sums must agree on both sides.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_rounds_add_up_to_what_the_server_judges_by(bool hasSkills)
    {
        foreach (var row in StageTemplate.All.Where(stage => stage.IsFight))
        {
            var stage = new Stage(row);
            var heroine = CharacterManager.CreateCharacter(1, row.SS_RecommendEquips);
            // A skill that fits one of the stage's topics. First throws if a stage has none, so
            // new stages need a matching skill.
            var skill = NewSkillTemplate.All.First(skill => row.Atrributes.Any(topic => topic.Key == skill.AttributeAdd));
            var skills = hasSkills ? new Dictionary<string, int> { [$"{skill.ID}"] = 12_000 } : null;

            var watched = new NewStageFightManager(stage, heroine, skills);
            var skipped = new NewStageFightManager(stage, heroine, skills);
            skipped.SkipToEnd();
            Assert.Equal(skipped.LeftShowTotalScore, watched.Rounds.Sum(round => round.Left));
            Assert.Equal(skipped.RightShowTotalScore, watched.Rounds.Sum(round => round.Right));
            // The skill comes as the last round, and only if there is one.
            Assert.Equal(hasSkills, watched.Rounds[^1].Kind == FightRoundKind.Skill);
            // The server's score may have a fraction, which the shown total drops: 1234.9 becomes
            // 1234. With a skill the totals differ, so this holds only without one.
            if (!hasSkills) Assert.Equal(Math.Floor(row.Judge(heroine.CurrentEquipSolution!.EquipItems).GetTotalScore()), skipped.LeftShowTotalScore);
        }
    }

    /// <summary>
    /// StartFight would wait for the window and then longer, so the button is tapped directly and
    /// the two seconds count from there.
    /// </summary>
    [Fact]
    public void The_first_round_comes_within_two_seconds()
    {
        Dress();
        Tap("UI_StageChangeEquip/BtnStartFight");
        Wait(2);
        Assert.True(Sees("UI_NewFight/MainAttribute"));
    }

    [Fact]
    public void The_forecast_rises_with_a_suits_second_piece_and_falls_with_a_clash()
    {
        const int Dress = 720012, Socks = 720001, Racket = 725011;
        UI_StageChangeEquip.Open(FirstStage);
        WaitFor("UI_EquipList");
        // The order matters. Each call adds to what is already worn: nothing, the dress, the dress
        // with socks, and then the racket on top.
        var (bare, dressed, suited, clashing) = (Forecast(), Forecast(Dress), Forecast(Socks), Forecast(Racket));
        Assert.Equal(0, bare);
        // Two of a suit are worth more than both alone.
        Assert.True(suited > dressed + Judge(Socks), $"{dressed}, then {suited}");
        Assert.True(clashing < suited, $"{suited}, then {clashing}");

        // What one piece is worth alone by the server's own rule, without anything that a suit
        // adds.
        static decimal Judge(int piece) => StageTemplate.Row(FirstStage).Judge([EquipItemTemplate.Row(piece)]).GetTotalScore();

        // Puts the pieces on by firing the event, as the wardrobe would, then reads the number
        // before the first space, so that 1,234 and a word after it give 1234. Without pieces it
        // only reads.
        int Forecast(params int[] more)
        {
            foreach (var id in more) DressingEvents.Equip_On_Event.Fire(new(this, 1, EquipItemManager.Instance.GetOrCreateEquipItem(id)));
            Wait(0.5);
            return int.Parse(Text("UI_StageChangeEquip/ScoreText").Split(' ')[0], NumberStyles.Number, CultureInfo.InvariantCulture);
        }
    }

    [Fact]
    public void A_verdict_that_got_lost_is_asked_for_again_and_costs_nothing()
    {
        Dress();
        var before = Pep;
        StartFight();
        // Set after the contest has begun, so that the start is paid and only the verdict is lost.
        TestServer.Current.Faults.RefuseNext("stage/finishfight", ErrorCode.NoAnswer);
        Tap("UI_NewFight/BtnSkip");
        WaitFor("UI_MessageBox");
        // The refusal holds for one request, so asking again gets the verdict.
        Tap("UI_MessageBox/BtnOK");
        Wait(5);
        Assert.True(Sees("UI_NewFight/WinObject"));
        Assert.Equal(before - StageTemplate.Row(FirstStage).Power, Pep);
    }

    [Fact]
    public void Without_a_verdict_the_player_can_still_leave()
    {
        // The map and the stage window are opened first, so that there is a way back to return to.
        UI_Stage.Open();
        WaitFor("UI_Stage");
        UI_StageInfo.Open(FirstStage);
        WaitFor("UI_StageInfo");
        Dress();
        StartFight();
        TestServer.Current.Faults.RefuseNext("stage/finishfight", ErrorCode.NoAnswer);
        // Escape ends the contest early and asks for the verdict, which is refused. Cancel must
        // then lead to the map instead of asking for ever.
        Key("Escape");
        WaitFor("UI_MessageBox");
        Tap("UI_MessageBox/BtnCancel");
        WaitFor("UI_Stage");
    }

    [Fact]
    public void Impatient_fingers_begin_one_contest_and_pay_for_one()
    {
        Dress();
        var before = Pep;
        // Noted once, because the button may be gone while the fingers still tap its place.
        var start = Find("UI_StageChangeEquip/BtnStartFight").PlaceOnScreen;
        // Each frame brings a tap and a step back, until the fight opens or 300 frames are over.
        // In the latter case the wait below fails.
        for (var frame = 0; !UIManager.IsOpen("UI_NewFight") && frame < 300; frame++)
        {
            Pointer.Press(start.MidX, start.MidY);
            Pointer.Release();
            Loop.Frame();
            UIManager.Back();
        }
        WaitFor("UI_NewFight");
        Assert.Equal(before - StageTemplate.Row(FirstStage).Power, Pep);
    }

    /// Whichever way she leaves by, and whatever she has switched off: the heroine has moved in, and the story is told once.
    [Theory]
    [InlineData("BtnClose", "UI_Stage")]
    [InlineData("BtnAgain", "UI_StageChangeEquip")]
    public void No_first_win_is_without_its_story(string way, string whereTo)
    {
        const int TenthContest = 1010110, Imani = 4;
        TestServer.Do(player =>
        {
            player.Get<Heroines>().All.Remove(Imani);
            // The contest has been tried but not won, while all with lower numbers are won. The
            // clothes advised for the best grade are granted so that she can win.
            foreach (var stage in StageTemplate.All.Where(stage => stage.StageID < TenthContest)) player.Get<Stages>().Grades[stage.StageID] = 1;
            player.Get<Stages>().Tries[TenthContest] = 1;
            foreach (var piece in StageTemplate.Row(TenthContest).A_RecommendEquips) player.Grant(piece);
        });
        Restart();
        // Set after the restart and before the contest: the wish to skip stories must not swallow
        // the one of a first win.
        StageStory.AreSkipped = true;
        UI_Stage.Open();
        WaitFor("UI_Stage");

        Win();
        // She must be there before the window is left, so her arrival doesn't hang on the story.
        Assert.NotNull(Player.Me.GetCharacter(Imani));
        Tap($"UI_NewFight/{way}");
        WaitFor("UI_Story");
        StoryManager.Instance.SkipToEnd();
        WaitFor("UI_CharacterShow");
        UIManager.Close("UI_CharacterShow");
        WaitFor(whereTo);

        // The second win goes straight to the next window, with no story and no heroine shown
        // again.
        Win();
        Tap($"UI_NewFight/{way}");
        WaitFor(whereTo);

        void Win()
        {
            Dress(TenthContest);
            StartFight();
            Tap("UI_NewFight/BtnSkip");
            Wait(5);
            // A new level may open its window over the buttons that are tapped next.
            if (UIManager.IsOpen("UI_LevelUp")) Tap("UI_LevelUp/BtnOK");
            Wait(2);
        }
    }

    /// The window can be closed at any moment of a contest: in the dressing room, before the curtain rises, during a round, with the verdict on its way, with the prizes before her.
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    [InlineData(2, true)]
    [InlineData(3, true)]
    [InlineData(4, false)]
    public void Whenever_the_game_is_closed_nothing_is_lost_and_nothing_comes_twice(int moment, bool isHeardLater)
    {
        const int Prize = 721008;
        TestServer.Do(player => player.Get<Stages>().Grades.Clear());
        var (pep, brass) = (Pep, Player.Me.Gold);
        // Counts on the server, not in the game, and waits for the answer.
        static int Owned() => TestServer.Current.For(Player.Me.AccountId, (player, _) => player.Count(Prize)).Result;
        var before = Owned();
        Dress();
        // The steps build on each other: moment 3 goes through those of 1 and 2 before it skips.
        // Then 0.3 seconds leave the verdict on its way, and 6 let the prizes appear.
        if (moment > 0) Tap("UI_StageChangeEquip/BtnStartFight");
        if (moment > 1) WaitFor("UI_NewFight");
        if (moment > 1) Wait(4);
        if (moment > 2)
        {
            Tap("UI_NewFight/BtnSkip");
            Wait(moment == 3 ? 0.3 : 6);
        }
        Restart();
        Wait(1);

        // A contest begun but not seen to its end opens again by itself. One whose prizes were
        // shown does not.
        Assert.Equal(isHeardLater, UIManager.IsOpen("UI_NewFight"));
        if (isHeardLater)
        {
            Wait(6);
            Assert.True(Sees("UI_NewFight/WinObject"));
            Tap("UI_NewFight/BtnClose");
            WaitFor("UI_MainCity");
        }
        // Once the start is tapped, the contest is paid once, brings one prize and counts as one
        // try, whether the game closed at 1 or at 4. Before that nothing changes.
        Assert.Equal(moment == 0 ? pep : pep - StageTemplate.Row(FirstStage).Power, Pep);
        Assert.Equal(before + (moment == 0 ? 0 : 1), Owned());
        Assert.Equal(moment == 0 ? 0 : 1, Saved.Tries.GetValueOrDefault(FirstStage));
        // The result has been heard by now, so a further start must not show it again.
        Restart();
        Wait(1);
        Assert.False(UIManager.IsOpen("UI_NewFight"));
    }

    /// To the map, but back to the dressing room if its advice has sent her here.
    [Theory]
    [InlineData("UI_Stage", 0)]
    [InlineData("UI_StageChangeEquip", 1010103)]
    public void Whoever_leaves_a_contest_is_where_she_came_from(string screen, int stageID)
    {
        UIManager.Open(screen, new() { [nameof(stageID)] = stageID });
        WaitFor(screen);
        Wait(1);
        UI_StageInfo.Open(FirstStage);
        WaitFor("UI_StageInfo");
        Dress();
        StartFight();
        Tap("UI_NewFight/BtnSkip");
        Wait(6);
        Tap("UI_NewFight/BtnClose");
        WaitFor(screen);
        // The window she returns to must still have its own stage number, not that of the contest
        // just fought.
        Assert.Equal(stageID, UIManager.WayBack[0].Param.Get(nameof(stageID), 0));
    }

    /// <summary>
    /// Of the friends with fewer points the one with the most is named: 900 against 950 and 700
    /// gives 700. Equal points don't count, and without friends there is nobody.
    /// </summary>
    [Theory]
    [InlineData(900, new[] { 800, 700 }, 800)]
    [InlineData(900, new[] { 950, 700 }, 700)]
    [InlineData(800, new[] { 900 }, null)]
    [InlineData(800, new[] { 800 }, null)]
    [InlineData(800, new int[0], null)]
    public void Only_a_friend_with_fewer_points_has_been_overtaken(int own, int[] others, int? overtaken)
    {
        // This local function hides the class Player, which is why the next line writes
        // Hemline.Player.
        StageRank_Data Player(string id, int score) => new(id, score, "", id, 0, 0);
        var passed = StageRankItemInfo.PassedFriend([.. others.Select(score => Player("friend", score)), Player(Hemline.Player.Me.OpenId, own)], FirstStage);
        Assert.Equal(overtaken, passed?.Friend.Data.score);
    }

    [Fact]
    public void A_contest_that_cannot_begin_leaves_her_in_the_dressing_room()
    {
        Dress();
        var before = Pep;
        // Refuses one start only, so the same button works again at the end of the test.
        TestServer.Current.Faults.RefuseNext("stage/startfight", ErrorCode.LimitReached);
        Tap("UI_StageChangeEquip/BtnStartFight");
        Assert.True(UIManager.IsOpen("UI_StageChangeEquip"));
        Assert.Equal(before, Pep);
        if (UIManager.IsOpen("UI_MessageBox")) Tap("UI_MessageBox/BtnAnyway");
        StartFight();
    }

    [Fact]
    public void What_she_wears_in_a_contest_is_not_what_she_wears_at_home()
    {
        // A copy, because the list itself could change along with the clothes for the contest.
        var home = Player.Me.CurrentShowCharacter.EquipSolution1.EquipItems.ToArray();
        Dress();
        StartFight();
        UI_MainCity.Open();
        WaitFor("UI_MainCity");
        Assert.Equal(home, Player.Me.CurrentShowCharacter.CurrentEquipSolution!.EquipItems);
    }
}

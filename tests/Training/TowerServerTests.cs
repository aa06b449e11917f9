/*
 * Checks the tower on the server: first that its tables can be climbed, then what the calls of a
 * client answer, pay and refuse. A test signs a player in, often brings her to a floor with Climb,
 * and writes into her account with Do where playing would take too long. Win is the ordinary way
 * through a board: enterstage, a wait, completefight. Refusal gives the error code of a call that
 * must fail. Time is the test server's clock, which Wait and WaitUntil move on.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class TowerServerTests : PlayedServer
{
    const int FirstBoard = 10011, SecondBoard = 10021, FirstRiddle = 10031, Gift = 10051, TwoDoors = 10081, OtherDoor = 10082;
    /// <summary>
    /// Seconds between enterstage and completefight. One second less is refused, so Win waits just
    /// this long.
    /// </summary>
    const uint SoonestWin = 3;

    /// <summary>
    /// Climbing may bring some of these, so tests take them away with Lose first and hand back only
    /// what their case needs.
    /// </summary>
    static readonly int[] asked = TrainingHouseStageTemplate.Row(FirstRiddle).StageEquipIDs;

    [Fact]
    public void Every_floor_has_its_doors_its_words_and_what_it_asks_for()
    {
        foreach (var season in TrainingHouseSeasonTemplate.All)
        {
            var floors = TrainingHouseStageTemplate.FloorsOf(season.SeasonID);
            // The doors of a floor share one level, so the first speaks for the rest. The levels
            // must come in rising order without a gap.
            Assert.Equal(Enumerable.Range(1, 60), floors.Select(floor => floor[0].Level));
            foreach (var door in floors.SelectMany(floor => floor))
            {
                Assert.Equal(door.StageType == TrainingHouseStageType.Clothes ? 3 : 0, door.StageEquipIDs.Length);
                Assert.NotEmpty(door.A_FixedReward);
                Assert.NotEqual("", door.StageNameIndex);
            }
        }
    }

    [Fact]
    public void The_next_season_has_other_doors_and_begins_soon_after_the_top_can_be_reached()
    {
        const int FewDays = 7;
        var doors = TrainingHouseStageTemplate.All.Where(door => door.StageType != TrainingHouseStageType.Reward).ToArray();
        Assert.Distinct(doors.Where(door => door.StageType == TrainingHouseStageType.Match).Select(door => door.Match3StageID));
        // The pieces are sorted before they are joined, so the same three in another order count
        // as the same riddle, whichever season they are in.
        Assert.Distinct(doors.Where(door => door.StageType == TrainingHouseStageType.Clothes).Select(door => string.Join(' ', door.StageEquipIDs.Order())));

        // Pairs each season with the one after it. Zip stops at the shorter list, so the last
        // season has no partner and is only checked as a follower.
        foreach (var (before, season) in TrainingHouseSeasonTemplate.All.Zip(TrainingHouseSeasonTemplate.All.Skip(1)))
        {
            Assert.NotEqual(before.Doors, season.Doors);
            // Doors names the set of doors that a season uses, and the sum is the keys it takes to
            // pass each of them once.
            var keys = doors.Where(door => door.SeasonID == season.Doors).Sum(door => door.CompleteCost);
            // Division rounded up: at 5 keys a day, 100 keys take 99 / 5 + 1 = 20 days, and 101
            // keys take 21.
            var climb = (keys - 1) / ParameterPoolTemplate.Get<int>("traininghouse_keysaday") + 1;
            Assert.InRange((int)((season.EndTime - season.StartTime) / Calendar.DaySeconds), climb, climb + FewDays);
        }
    }

    /// The story opens the tower and goes on while she climbs. What it hasn't brought by then, the draper or the lodge always has, for no more wheels than lie below.
    [Fact]
    public void No_dressing_door_asks_for_what_nobody_can_have_by_then()
    {
        // The first three are stage ids, up to which WonBy counts the story as played. Floors 1 to
        // 15 go with Opening, 16 to 30 with ChapterTwo, and those above with HardRoad.
        const int Opening = 1010206, ChapterTwo = 1020101, HardRoad = 2000000, EarlyFloors = 15, MiddleFloors = 30;
        var draper = AlwaysAt(ExChangeShopInfo.Draper);
        var lodge = AlwaysAt(ExChangeShopInfo.Tower);
        foreach (var season in TrainingHouseStageTemplate.All.GroupBy(door => door.SeasonID))
        {
            // Running totals for one season, from the lowest door up: the wheels earned so far,
            // and those that the lodge has asked for.
            var (wheels, spent) = (0, 0);
            foreach (var door in season.OrderBy(door => door.Level))
            {
                var won = WonBy(door.Level <= EarlyFloors ? Opening : door.Level <= MiddleFloors ? ChapterTwo : HardRoad);
                // A piece from the draper isn't lacking and costs no wheels here. Only what
                // remains must come from the lodge.
                int[] lacking = [.. door.StageEquipIDs.Where(piece => !won.Contains(piece) && !draper.ContainsKey(piece))];
                Assert.All(lacking, piece => Assert.True(lodge.ContainsKey(piece), $"{door.StageID} asks for {piece}"));
                // And binds before or: above floor 15 this holds at once. Up to there nothing may
                // come from the lodge, and at most one piece from the draper, so of three pieces
                // two must be won. A door that asks for nothing passes, as 0 is more than -1.
                Assert.True(door.Level > EarlyFloors || lacking.Length == 0 && door.StageEquipIDs.Count(won.Contains) >= door.StageEquipIDs.Length - 1, $"{door.StageID} asks for too much");

                // A piece that two doors ask for is paid for twice here, so the sum is never below
                // what she really needs.
                spent += lacking.Sum(piece => lodge[piece]);
                Assert.True(spent <= wheels, $"{door.StageID} asks for {spent} wheels, and {wheels} lie below");
                // Added after the check, because the prize of a door can't help to open that same
                // door.
                wheels += door.A_FixedReward.Concat(door.S_FixedReward).Concat(door.SS_FixedReward).Where(prize => prize.TemplateID == ExChangeBaseTemplate.Row(ExChangeShopInfo.Tower).CostID).Sum(prize => prize.Count);
            }
        }

        // Only wares with neither a start nor a repeat count. ToDictionary throws if a shop has
        // the same piece twice among them, which fails the test too.
        static Dictionary<int, int> AlwaysAt(int shop) =>
            ExChangeItemsTemplate.All.Where(ware => ware is { StartTime: 0, Every: 0 } && ware.ShopID == shop).ToDictionary(ware => ware.TemplateID, ware => ware.Price);

        // What she has brought along, and the first and SS rewards of the stages up to and
        // including this one. The rewards are counted as if she had every medal so far.
        static HashSet<int> WonBy(int contest) =>
        [
            .. NewcomerTemplate.All.Where(luggage => luggage.IsHers).Select(luggage => luggage.Item),
            .. StageTemplate.All.Where(stage => stage.StageID <= contest).SelectMany(stage => stage.First_Reward.Select(prize => prize.TemplateID).Concat(stage.SS_Reward.Select(find => find.TemplateID))),
        ];
    }

    [Fact]
    public void Each_medal_pays_once_and_only_the_first_one_costs_a_key()
    {
        var mabel = SignIn("mabel");
        // The riddle is on floor 3 and she stands at 0. Below it, four stars are refused because
        // there are only three medals.
        Assert.Equal(ErrorCode.FloorLocked, Refusal(() => Win(mabel, FirstRiddle, 3)));
        Assert.Equal(ErrorCode.NotThisDoor, Refusal(() => Win(mabel, FirstBoard, 4)));

        var (keys, brass, diamonds) = (mabel.TrainingHouse.get().remaincount, mabel.Count(ItemID.Gold), mabel.Count(ItemID.Ruby));
        var won = Win(mabel, FirstBoard, 1);
        Assert.Equal((keys - 1, 1), (won.remaincount, won.curlevel));
        // Only a lower bound: the gold may grow by more than the fixed reward.
        Assert.True(mabel.Count(ItemID.Gold) >= brass + TrainingHouseStageTemplate.Row(FirstBoard).A_FixedReward.Single(prize => prize.TemplateID == ItemID.Gold).Count);

        var door = TrainingHouseStageTemplate.Row(FirstBoard);
        // From one star to three, the S and the SS rewards come in one answer, and equal items are
        // merged: 2 of a kind for S and 3 for SS make one entry of 5.
        Assert.Equal(
            door.S_FixedReward.Concat(door.SS_FixedReward).GroupBy(item => item.TemplateID, item => item.Count).Select(same => new TemplateIDNumber(same.Key, same.Sum())),
            Win(mabel, FirstBoard, 3).items);
        Assert.Equal(diamonds + 5, mabel.Count(ItemID.Ruby));
        // Fewer stars than before pay nothing and take nothing back: the board stays among those
        // with SS, and the key of the first win is still the only one spent.
        Assert.Empty(Win(mabel, FirstBoard, 2).items);
        Assert.Equal((keys - 1, FirstBoard), (mabel.TrainingHouse.get().remaincount, mabel.TrainingHouse.get().ss_stageids.Single()));
    }

    [Fact]
    public void Whoever_has_every_medal_of_a_season_is_first()
    {
        var mabel = Climb("mabel", 1);
        TrainingHouseStageTemplateData[] doors = [.. TrainingHouseStageTemplate.FloorsOf(season: 1).SelectMany(floor => floor).Where(door => door.StageType != TrainingHouseStageType.Reward)];
        // Writes the medals and the highest of these levels straight into the account, which needs
        // neither keys nor time. The win below then goes through the server's own call, before the
        // rankings are read.
        mabel.Do(player =>
        {
            var tower = player.Get<Tower>();
            tower.Level = doors[^1].Level;
            foreach (var door in doors) tower.Scores[door.StageID] = TrainingHouseScoreType.SS;
        });
        Win(mabel, FirstBoard, 3);
        foreach (var category in Enum.GetValues<TrainingHouseRankCategory>())
        {
            // Total counts all doors; another category counts those whose type has the same
            // number, so the two enums must keep their numbers in step. No score in the list may
            // be higher than this.
            var (list, most) = (mabel.TrainingHouse.get_world_rank(category), doors.Count(door => category == TrainingHouseRankCategory.Total || (int)door.StageType == (int)category));
            Assert.Equal(1, list.world_rankindex);
            Assert.All(list.datas, other => Assert.InRange(other.score, 0, most));
        }
    }

    [Fact]
    public void A_board_is_won_once_for_each_time_that_it_was_begun()
    {
        var mabel = SignIn("mabel");
        // Never begun, so there is nothing to finish. After the win below the same call is refused
        // again, because winning uses up the beginning.
        Assert.Equal(ErrorCode.NotThisDoor, Refusal(() => mabel.TrainingHouse.completefight(FirstBoard, equips: null, star: 3)));
        Win(mabel, FirstBoard, 1);
        Assert.Equal(ErrorCode.NotThisDoor, Refusal(() => mabel.TrainingHouse.completefight(FirstBoard, equips: null, star: 3)));
        mabel.TrainingHouse.enterstage(FirstBoard);
        Wait(SoonestWin);
        // The wait is long enough, but it was the other board that was begun.
        Assert.Equal(ErrorCode.NotThisDoor, Refusal(() => mabel.TrainingHouse.completefight(SecondBoard, equips: null, star: 3)));
    }

    [Fact]
    public void A_board_takes_its_time_whatever_happens_to_the_clock()
    {
        var mabel = SignIn("mabel");
        mabel.TrainingHouse.enterstage(FirstBoard);
        // One second short. The refusal doesn't use up the beginning, which the last call of this
        // test still needs.
        Wait(SoonestWin - 1);
        Assert.Equal(ErrorCode.NotThisDoor, Refusal(() => mabel.TrainingHouse.completefight(FirstBoard, equips: null, star: 3)));
        // A second before it began, as on a server whose clock is behind.
        TestServer.Current.Clock.Skip(-SoonestWin);
        // Counted from the beginning, the clock went to 2 and now stands at 2 - 3 = -1, which is
        // refused just as 2 was.
        Assert.Equal(ErrorCode.NotThisDoor, Refusal(() => mabel.TrainingHouse.completefight(FirstBoard, equips: null, star: 3)));
        // Now it stands at -61. A clock that was set back this far no longer holds up the win, or
        // she could be kept waiting for as long as the step was.
        TestServer.Current.Clock.Skip(-60);
        Assert.Equal(TrainingHouseScoreType.SS, mabel.TrainingHouse.completefight(FirstBoard, equips: null, star: 3).pingjia);
    }

    [Fact]
    public void Nobody_climbs_before_the_story_has_opened_the_tower()
    {
        const int Opening = 1010206;
        var mabel = SignIn("mabel");
        // The sign-in of these tests leaves the tower open, so it has to be shut first.
        mabel.Do(player => player.Get<Systems>().All.Remove(SystemID.Training));
        Assert.Equal(ErrorCode.TowerClosed, Refusal(() => mabel.TrainingHouse.enterstage(FirstBoard)));
        // The grade of the stage is enough: enterstage goes through although nothing puts the
        // system back by hand.
        mabel.Do(player => player.Get<Stages>().Grades[Opening] = 3);
        mabel.TrainingHouse.enterstage(FirstBoard);
    }

    /// However often she plays, the server keeps a line for each board.
    [Fact]
    public void What_is_noted_of_the_boards_doesnt_grow()
    {
        var mabel = SignIn("mabel");
        // The second number says whether she won and is 0, 1, 0 here, which makes one win in three
        // plays. The last number is 0, 1, 2, and only that of the latest play is kept.
        for (var play = 0; play < 3; play++) mabel.TrainingHouse.stagelog([FirstBoard, play % 2, 1, 2, 3, 4, 5, 6, 7, play]);
        // Only boards are noted. Single below also proves that this refused call has left no line.
        Assert.Equal(ErrorCode.NotThisDoor, Refusal(() => mabel.TrainingHouse.stagelog([FirstRiddle, 0, 0, 0, 0, 0, 0, 0, 0, 0])));
        var kept = PlaysOf(mabel).Single();
        Assert.Equal((3, 1, 2), (kept.Plays, kept.Wins, kept.LastCounts[^1]));
    }

    static BoardPlays[] PlaysOf(TestPlayer player) => TestServer.Current.For(player.Id, (_, world) => world.Rows<BoardPlays>().All(player.Id)).Result;

    [Fact]
    public void A_riddle_is_solved_with_what_she_owns_and_remembered_until_it_is_done()
    {
        var mabel = Climb("mabel", 2);
        var house = mabel.TrainingHouse;
        Lose(mabel, asked);
        mabel.Own(asked[0]);
        house.enterstage(FirstRiddle);
        // She wears nothing yet, and a riddle can't be finished with nothing.
        Assert.Equal(ErrorCode.NotThisDoor, Refusal(() => house.completefight(FirstRiddle, equips: [], star: null)));
        Assert.Equal(ErrorCode.NotYours, Refusal(() => house.wear(FirstRiddle, asked[1], "")));
        // Refused for the door and not for the owner: a piece must be among those that are asked
        // for.
        Assert.Equal(ErrorCode.NotThisDoor, Refusal(() => house.wear(FirstRiddle, 720012, "")));

        house.wear(FirstRiddle, asked[0], "");
        // Entering again doesn't begin afresh: what she wore before is still there.
        house.enterstage(FirstRiddle);
        Assert.Equal([asked[0]], house.get().cachedata!.woreids);
        // What is sent at the end must agree with what the server saw her put on; asked[1] was
        // never worn.
        Assert.Equal(ErrorCode.NotThisDoor, Refusal(() => house.completefight(FirstRiddle, [asked[0], asked[1]], star: 3)));
        // The stars that are sent don't count at a riddle. One right piece of three earns an A,
        // and that is enough to pass the floor.
        Assert.Equal(TrainingHouseScoreType.A, house.completefight(FirstRiddle, [asked[0]], star: 3).pingjia);
        Assert.Equal((3, null), (house.get().curlevel, house.get().cachedata));
    }

    [Fact]
    public void Another_knock_costs_only_if_more_is_offered()
    {
        var (mabel, odile) = (Climb("mabel", 2), SignIn("odile"));
        Lose(mabel, asked);
        Lose(odile, asked);
        odile.Own(asked[0]);
        // Without neighbours Odile is the only one who can lend, so Single in Knock finds exactly
        // her.
        mabel.Do(player =>
        {
            player.Get<Friends>().Neighbours.Clear();
            player.Get<Friends>().All.Add(odile.Id);
            player.Grant(TrainingHouseItem.Help, 3);
        });
        var guid = mabel.Own(TrainingHouseItem.Help)[0];
        var before = mabel.Count(TrainingHouseItem.Help);
        mabel.TrainingHouse.enterstage(FirstRiddle);

        // Knock uses the item first and counts afterwards. The first knock costs a thimble, and
        // the second brings the same offer for nothing. Once Odile owns another piece, the third
        // offers two and costs again.
        Assert.Equal((1, before - 1), Knock());
        Assert.Equal((1, before - 1), Knock());
        odile.Own(asked[1]);
        Assert.Equal((2, before - 2), Knock());

        (int Offered, int Thimbles) Knock() => (mabel.TrainingHouse.useitem(FirstRiddle, guid).friendsdata.Single().templateids.Length, mabel.Count(TrainingHouseItem.Help));
    }

    /// <summary>
    /// Each row has the help, whether she owns all that is asked for, and the expected refusal,
    /// with 0 for none. WearNone needs a piece that she lacks, and WearHas one that she owns. Help
    /// finds nobody, as the neighbours are cleared and she has no friends, and AddMoves belongs to
    /// the boards.
    /// </summary>
    [Theory]
    [InlineData(TrainingHouseItem.WearNone, false, 0)]
    [InlineData(TrainingHouseItem.WearNone, true, ErrorCode.NothingToHelp)]
    [InlineData(TrainingHouseItem.WearHas, true, 0)]
    [InlineData(TrainingHouseItem.WearHas, false, ErrorCode.NothingToHelp)]
    [InlineData(TrainingHouseItem.FadeMask, false, 0)]
    [InlineData(TrainingHouseItem.Help, false, ErrorCode.NobodyLends)]
    [InlineData(TrainingHouseItem.AddMoves, false, ErrorCode.NotThisDoor)]
    public void A_help_is_spent_only_if_it_helps(int help, bool ownsAll, int refusal)
    {
        var mabel = Climb("mabel", 2);
        Lose(mabel, asked);
        mabel.Do(player => player.Get<Friends>().Neighbours.Clear());
        if (ownsAll) mabel.Own(asked);
        var guid = mabel.Own(help)[0];
        var before = mabel.Count(help);
        mabel.TrainingHouse.enterstage(FirstRiddle);

        if (refusal != 0) Assert.Equal(refusal, Refusal(() => mabel.TrainingHouse.useitem(FirstRiddle, guid)));
        else
        {
            var done = mabel.TrainingHouse.useitem(FirstRiddle, guid);
            // A help fills only one of the two fields and leaves the other at 0, so the sum is the
            // id of the piece: asked[0] + 0, for example.
            Assert.Contains(done.woreid + done.fademaskid, asked);
        }
        // A refused help must still be there.
        Assert.Equal(before - (refusal == 0 ? 1 : 0), mabel.Count(help));
    }

    [Fact]
    public void Friends_lend_what_they_have_and_nothing_else()
    {
        var (mabel, odile) = (Climb("mabel", 2), SignIn("odile"));
        Lose(mabel, asked);
        Lose(odile, asked);
        odile.Own(asked[1]);
        mabel.Do(player => player.Get<Friends>().All.Add(odile.Id));
        var house = mabel.TrainingHouse;
        house.enterstage(FirstRiddle);
        // That Odile owns the piece isn't enough: it can be borrowed only after a help has brought
        // her offer.
        Assert.Equal(ErrorCode.NotYours, Refusal(() => house.wear(FirstRiddle, asked[1], odile.Id)));

        // Neighbours may lend as well, so the answer is searched for Odile. She offers the one
        // piece of the three that she has.
        Assert.Equal([asked[1]], house.useitem(FirstRiddle, mabel.Own(TrainingHouseItem.Help)[0]).friendsdata.Single(friend => friend.openid == odile.Id).templateids);
        Assert.Equal(ErrorCode.NotYours, Refusal(() => house.wear(FirstRiddle, asked[0], odile.Id)));
        house.wear(FirstRiddle, asked[1], odile.Id);
        // One borrowed piece ends the offers of everybody.
        Assert.Empty(house.get().cachedata!.friendsdata);
    }

    [Fact]
    public void A_floor_is_done_when_all_of_its_doors_are_and_a_gift_is_opened_once()
    {
        var mabel = Climb("mabel", 4);
        // A gift needs neither enterstage nor a wait, and it is the only door of floor 5, so
        // opening it completes the floor.
        Assert.Equal(5, mabel.TrainingHouse.completefight(Gift, equips: null, star: null).curlevel);
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.TrainingHouse.completefight(Gift, equips: null, star: null)));

        // Climb goes on above floor 5, so it adds only 6 and 7.
        Climb(mabel, 7);
        // Floor 8 has two doors. With one of them won she stays at 7, in whichever order they are
        // taken, and the second brings her to 8.
        Assert.Equal(7, Win(mabel, OtherDoor, 3).curlevel);
        Assert.Equal(8, Win(mabel, TwoDoors, 1).curlevel);
    }

    [Fact]
    public void The_back_stairs_cost_both_tickets_and_earn_one_medal()
    {
        var mabel = SignIn("mabel");
        // She has keys but no quick ticket, and both are needed.
        Assert.Equal(ErrorCode.NotEnough, Refusal(() => mabel.TrainingHouse.quickcomplete(FirstBoard)));
        var keys = mabel.TrainingHouse.get().remaincount;
        mabel.Own(TrainingHouseItem.QuickTicket);
        var done = mabel.TrainingHouse.quickcomplete(FirstBoard);
        Assert.Equal((TrainingHouseScoreType.A, keys - 1, 1, 0), (done.pingjia, done.remaincount, done.curlevel, mabel.Count(TrainingHouseItem.QuickTicket)));
        // The back stairs are only for a door that she hasn't passed yet.
        Assert.Equal(ErrorCode.NotThisDoor, Refusal(() => mabel.TrainingHouse.quickcomplete(FirstBoard)));
    }

    [Fact]
    public void Keys_can_be_bought_up_to_the_limit_of_the_day()
    {
        var mabel = SignIn("mabel");
        var (before, diamonds) = (mabel.TrainingHouse.get(), mabel.Count(ItemID.Ruby));
        var bought = mabel.TrainingHouse.buy_traininghouse_ticket(FirstBoard, 2);
        Assert.Equal((before.remaincount + 2, before.remainbuycount - 2), (bought.remaincount, bought.remainbuycount));
        Assert.Equal(diamonds - 60, mabel.Count(ItemID.Ruby));
        // Two are bought already, so this asks for one more than is left: of 5 a day 3 remain, and
        // 4 are refused.
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => mabel.TrainingHouse.buy_traininghouse_ticket(FirstBoard, before.remainbuycount - 1)));

        // Those of the day are used first, and tomorrow the bought ones are still there.
        Win(mabel, FirstBoard, 1);
        Wait(86_400);
        // With 5 keys a day and 2 bought, the win leaves 4 + 2 and the new day makes it 5 + 2. Had
        // the win taken a bought key, it would be 5 + 1.
        Assert.Equal(before.remaincount + 2, mabel.TrainingHouse.get().remaincount);
    }

    [Fact]
    public void Yesterdays_floor_pays_once_a_day()
    {
        var mabel = Climb("mabel", 2);
        // On her first day there is no yesterday that could pay.
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.TrainingHouse.get_levelreward()));
        Wait(86_400);
        Assert.Equal(new(reward: 1, maxlevel: 2), mabel.SignIn().traininghouse);
        // However far she has climbed since this morning.
        mabel.Do(player => player.Get<Tower>().Level = 30);
        // The reward is that of floor 2, where she stood when the day changed, and not that of
        // floor 30.
        Assert.Equal(TrainingHouseLevelRewardTemplate.GetRewardByLevel(2).Select(item => new TemplateIDNumber(item.TemplateID, item.Count)), mabel.TrainingHouse.get_levelreward().items);
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.TrainingHouse.get_levelreward()));
    }

    [Fact]
    public void A_new_season_begins_at_the_foot_of_the_stairs()
    {
        var mabel = Climb("mabel", 2);
        WaitUntil(TrainingHouseSeasonTemplate.Row(1).EndTime);
        mabel.SignIn();
        // Between the end of one season and the start of the next the tower is shut, even for who
        // may sign in.
        Assert.Equal(ErrorCode.TowerClosed, Refusal(() => mabel.TrainingHouse.get()));
        WaitUntil(TrainingHouseSeasonTemplate.Row(2).StartTime);
        // The floor of the old season pays nothing any more: the reward is gone along with the
        // medals.
        Assert.Equal(new(reward: 0, maxlevel: 0), mabel.SignIn().traininghouse);
        Assert.Equal((0, 0), (mabel.TrainingHouse.get().curlevel, mabel.TrainingHouse.get().ss_stageids.Length));
        // This board belongs to the first season, so its door is locked in the second, though it
        // is on the lowest floor.
        Assert.Equal(ErrorCode.FloorLocked, Refusal(() => Win(mabel, FirstBoard, 3)));
    }

    [Fact]
    public void A_boost_is_hers_until_it_has_been_used()
    {
        var mabel = SignIn("mabel");
        var guid = mabel.Own(TrainingHouseItem.AddMoves)[0];
        mabel.TrainingHouse.useitem(FirstBoard, guid);
        // State 0 gives the boost back unused. That also ends its use, so confirming it with state
        // 1 is refused until useitem has been called again.
        mabel.TrainingHouse.match_item_confirm(guid, state: 0);
        Assert.Equal(1, mabel.Count(TrainingHouseItem.AddMoves));
        Assert.Equal(ErrorCode.NotYours, Refusal(() => mabel.TrainingHouse.match_item_confirm(guid, state: 1)));
        mabel.TrainingHouse.useitem(FirstBoard, guid);
        mabel.TrainingHouse.match_item_confirm(guid, state: 1);
        Assert.Equal(0, mabel.Count(TrainingHouseItem.AddMoves));
        // The same confirmation once more is accepted and takes nothing, so a client may repeat it
        // when an answer got lost.
        mabel.TrainingHouse.match_item_confirm(guid, state: 1);
    }

    [Fact]
    public void The_rankings_count_the_best_medals_and_then_the_floors()
    {
        var (mabel, odile, ada, wren) = (Climb("mabel", 1), Climb("odile", 2), Climb("ada", 1), SignIn("wren"));
        Win(mabel, FirstBoard, 3);
        var rank = wren.TrainingHouse.get_world_rank(TrainingHouseRankCategory.Match);
        // The score counts SS medals, so Mabel leads from floor 1. Odile and Ada have none, and
        // the higher floor puts Odile first.
        Assert.Equal([(mabel.Id, 1, 1), (odile.Id, 0, 2), (ada.Id, 0, 1)], rank.datas.Where(row => !IsNeighbour(row.openid)).Select(row => (row.openid, row.score, row.count)));
        // Wren has climbed nothing: she isn't in the list, and 0 stands for no place.
        Assert.Equal((rank.datas.Length, 0), (rank.world_ranktotal, rank.world_rankindex));
        // The sort is stable, so rows with equal score and level may stand in either order.
        Assert.Equal(rank.datas.OrderByDescending(row => (row.score, row.level)), rank.datas);
        // Neighbours climb as well, and the place that she is told is where she stands.
        Assert.Contains(rank.datas, row => IsNeighbour(row.openid));
        // Places count from 1 and the list from 0.
        foreach (var player in new[] { mabel, odile, ada }) Assert.Equal(player.Id, rank.datas[player.TrainingHouse.get_world_rank(TrainingHouseRankCategory.Match).world_rankindex!.Value - 1].openid);
        Assert.All(wren.TrainingHouse.get_friend_rank(TrainingHouseRankCategory.Total).datas, row => Assert.True(IsNeighbour(row.openid)));
        var friends = mabel.TrainingHouse.get_friend_rank(TrainingHouseRankCategory.Total);
        Assert.Equal(mabel.Id, friends.datas[friends.world_rankindex!.Value - 1].openid);
    }

    static bool IsNeighbour(string openid) => PVPStrangerTemplate.Find(openid) != null;

    /// <summary>
    /// Each call begins the board anew, so it also works for a board that has been won before. The
    /// clock moves on by SoonestWin each time.
    /// </summary>
    static TrainingHouseCompleteResponse Win(TestPlayer player, int board, int stars)
    {
        player.TrainingHouse.enterstage(board);
        Wait(SoonestWin);
        return player.TrainingHouse.completefight(board, equips: null, stars);
    }

    static TestPlayer Climb(string name, int level)
    {
        var player = SignIn(name);
        Climb(player, level);
        return player;
    }

    /// With the first medal at each door.
    static void Climb(TestPlayer player, int level)
    {
        // Starts above the floor she has reached, so climbing twice repeats nothing. Boards are
        // really played and cost their keys; riddles and gifts are passed in the account, without
        // rewards from a call.
        var tower = player.TrainingHouse.get();
        foreach (var door in TrainingHouseStageTemplate.FloorsOf(1).Where(floor => floor[0].Level > tower.curlevel && floor[0].Level <= level).SelectMany(floor => floor))
            if (door.StageType == TrainingHouseStageType.Match) Win(player, door.StageID, 1);
            else player.Do(account => account.Get<Tower>().Pass(door.StageID, TrainingHouseScoreType.A));
    }

    /// <summary>
    /// Pays the whole count of each item, so that none is left however many she had.
    /// </summary>
    static void Lose(TestPlayer player, int[] items) => player.Do(account =>
    {
        foreach (var item in items) account.Pay(item, account.Count(item));
    });
}

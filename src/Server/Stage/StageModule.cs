/*
 * Runs the stages: contests, stories, sweeps, resets and the rewards beside them. A contest takes
 * two calls: startfight takes the power and stores the fight under a random code, and finishfight
 * finds it by that code, judges the stored outfit, records and pays. Stories are done in one call
 * and share Remember with the contests; sweeps use Pay and CountTries directly. Stages holds what
 * lasts, StagesToday the tries and resets of the day, and the StageScore rows are what rankings
 * are made from.
 */
using System.Security.Cryptography;

namespace Hemline.GameServer;

public sealed partial class StageModule(Account player, World world) : IStage, IHeartbeat, ILogin
{
    /// Each contest has a ranking of its own, which is told whenever she looks at the contest. So it is half as long as those of the town.
    const int Ranked = 50;

    /// <summary>
    /// Rates are parts of ten thousand: a Rate of 2500 comes in one draw of four, and 10000 in
    /// each.
    /// </summary>
    const int Whole = 10_000;

    readonly Stages stages = player.Get<Stages>();
    readonly StagesToday today = player.Get<StagesToday>(Every.Day);
    readonly Rows<StageScore> scores = world.Rows<StageScore>();

    public void LogIn(LoginResponseData_Player login)
    {
        login.stagedata = [.. stages.Grades.Keys.Select(Describe)];
        login.unlocked_chapter = [.. stages.Chapters];
        // A fight still open goes before the last one judged, and isjudged tells the client which
        // of them it gets. With neither there is null.
        login.lastfight = (stages.Fight ?? stages.LastVerdict?.Fight) is { } last
            ? new(last.Code, last.Stage, last.Role, last.Equips, last.Skills, isjudged: stages.Fight == null) : null;
        GivePlaces();
    }

    /// Some had won before a place to stand in was among the prizes.
    void GivePlaces()
    {
        // This runs at each login. Only a place she has none of is granted, so running it again
        // adds nothing.
        foreach (var prize in stages.Grades.Keys.Where(stages.IsCleared).SelectMany(stage => StageTemplate.GetData(stage)?.First_Reward ?? []))
            if (ItemTemplate.GetData(prize.TemplateID)?.Type == ItemType.BackgroundImage && player.Count(prize.TemplateID) == 0) player.Grant(prize);
    }

    public int[] getunlockedchapter() => [.. stages.Chapters];

    /// A chapter is done when its last stage is won and the wardrobe has grown as it asks.
    public void Beat()
    {
        // The loop walks the chapter table and merely asks stages.Chapters, so adding to the
        // latter inside doesn't disturb it.
        foreach (var chapter in ChapterTemplate.All.Where(chapter => !stages.Chapters.Contains(chapter.ID)))
        {
            // The highest number among the normal stages counts as the last. A chapter without
            // such stages, or ending in an activity stage, is never marked as done here.
            var last = StageTemplate.GetChapterStages(chapter.ID, StageDifficulty.Normal).MaxBy(stage => stage.StageID);
            if (last is null or { StageType: StageType.Activity } || !stages.IsCleared(last.StageID) || Belongings.CountClothes(player.Items) < chapter.CollectClothesNum) continue;
            stages.Chapters.Add(chapter.ID);
            player.Notify(SyncFlag.NewChapter);
        }
    }

    // The contest

    public StartFight_Data startfight(int stageid, int roleid, long[] equipid)
    {
        var stage = Open(stageid);
        // Must come before the tries are checked, because judging an abandoned fight counts as a
        // try. With a limit of 3 and 2 used, one left open on this stage makes it 3, and the new
        // start is refused.
        JudgeWhatIsOpen();
        MustHaveTries(stage, 1);
        player.Wears(roleid, equipid);
        player.Pay(ItemID.Power, stage.Power);

        // Sixteen random bytes make 32 hex digits, by which finishfight knows the fight again.
        var code = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
        // Outfit and skills are fixed here; the judging later reads them from the stored fight and
        // not from what the client sends then.
        stages.Fight = new(code, stageid, roleid, equipid, player.SkillsFor(stage, roleid));
        return new(code, stages.Fight.Skills);
    }

    /// She has paid for it, and never asked how it ended.
    void JudgeWhatIsOpen()
    {
        // Going through finishfight means that the abandoned contest is counted, scored and paid
        // like any other and becomes the last verdict. One whose stage is no longer in the table
        // is dropped by the next line.
        if (stages.Fight is { } left && StageTemplate.GetData(left.Stage) != null) finishfight(left.Code, score: "", skill: []);
        stages.Fight = null;
    }

    /// The client says what it has shown. The server judges the outfit of the beginning by itself.
    public FinishFight_Data finishfight(string runcode, string score, int[] skill)
    {
        // The same code sent again gets the stored result, and nothing is counted or paid twice.
        if (stages.LastVerdict is { } last && last.Code == runcode) return last.Result with { };
        if (stages.Fight is not { } fight || fight.Code != runcode) throw new Refused(ErrorCode.FightOver);
        stages.Fight = null;

        var stage = StageTemplate.Row(fight.Stage);
        // What she has given away since she was on the stage is no longer seen.
        var outfit = player.Wears(fight.Role, [.. fight.Equips.Where(worn => player.Items.Any(item => item.Guid == worn))]);
        var skills = SkillValue.Read(fight.Skills);
        var contest = stage.Hold(outfit, skills);

        Goals.Count(player, Goal.EnterContest);
        if (contest.IsWon) Goals.Count(player, Goal.WinContest);
        if (contest.IsWon) Goals.Count(player, Goal.WinWearing, row => Array.Exists(outfit, piece => Goals.Fits(row, piece)));
        Wishes.Fought(player, outfit, contest.IsWon);
        var grade = GradeOf(stage, contest);
        if (grade == StagePingjia.SS) Goals.Count(player, Goal.BeBest);
        // Has to be read before Remember replaces the score, since HasPassedFriend compares the
        // old best with the new. With 900 before and 1000 now, a friend at 950 has been passed.
        var before = stages.Scores.GetValueOrDefault(stage.StageID);
        var items = Remember(stage, grade, (int)contest.Total, fight, outfit);
        // What she has reached this time; her best stays hers.
        var status = Describe(stage.StageID) with { pingjia = grade, score = (int)contest.Total };
        // The friends' ranking is sent only if she has just passed one of them; otherwise it stays
        // empty.
        var result = Result(stage, items, fight.Role, isRanked: true) with { stage_status = status, friend_rank = HasPassedFriend(stage, before) ? FriendsOn(stage) : [] };
        // The copy keeps the stored verdict a separate object from the one that goes out.
        stages.LastVerdict = new(runcode, result with { }, fight);
        return result;
    }

    public FinishFight_Data storystagecomplete(int stageid)
    {
        var stage = Open(stageid);
        if (stage.StageType != StageType.Story) throw new Refused(ErrorCode.StageLocked);
        // Remember leaves an entry in Grades even for an F, so from the second hearing on the key
        // is there and the story costs nothing.
        if (!stages.Grades.ContainsKey(stageid)) player.Pay(ItemID.Power, stage.Power);
        // Without a fight neither score nor outfit is kept. The F doesn't stand in the way of the
        // first reward, because Remember takes a story as won by its type.
        return Result(stage, Remember(stage, StagePingjia.F, 0, fight: null, outfit: []), player.Get<Heroines>().Shown, isRanked: false);
    }

    /// <summary>
    /// A lost contest is an F whatever its total, and a won one is at least an A. The higher
    /// threshold is tried first.
    /// </summary>
    static StagePingjia GradeOf(StageData stage, Contest contest) =>
        !contest.IsWon ? StagePingjia.F
        : contest.Total >= stage.ScoreFor(StagePingjia.SS) ? StagePingjia.SS
        : contest.Total >= stage.ScoreFor(StagePingjia.S) ? StagePingjia.S
        : StagePingjia.A;

    /// Counts the attempt, keeps what is better than before, and pays.
    List<TemplateIDNumber> Remember(StageData stage, StagePingjia grade, int score, Fight? fight, EquipItemTemplateData[] outfit)
    {
        var id = stage.StageID;
        // A story is won by hearing it to its end, and pays the first time only.
        var isFirstWin = !stages.IsCleared(id) && (grade > StagePingjia.F || stage.StageType == StageType.Story);
        // From here on the record of the stage changes, so whether this is the first win has to be
        // settled above.
        CountTries(id, 1);
        // The best grade stays. The entry is written after a lost attempt too, and the login lists
        // stages by these keys.
        stages.Grades[id] = Math.Max(stages.Grades.GetValueOrDefault(id), (int)grade);
        // Score, outfit and ranking row change together, and only for a win with a strictly higher
        // score; an equal one leaves the older outfit standing.
        if (fight != null && grade > StagePingjia.F && score > stages.Scores.GetValueOrDefault(id))
        {
            stages.Scores[id] = score;
            stages.BestOutfits[id] = fight.Equips;
            scores.Save(new(id, player.Id, score, fight.Role, [.. outfit.Select(piece => piece.TemplateID)]));
        }

        if (isFirstWin)
        {
            player.Tell<StoryAlbum>();
            // A door may have opened, and the shop sells what lies behind it.
            player.Tell<Shelves>();
        }

        List<TemplateIDNumber> items = [];
        if (isFirstWin) items.AddRange(stage.First_Reward.Select(player.Grant));
        // Here, and not with the story that tells of it: nobody has to hear that.
        if (isFirstWin && id == CharacterTemplate.Row(RoleUnlockTemplate.GivenHeroine).UnLockStage) player.Join(RoleUnlockTemplate.GivenHeroine, world.Now);
        // What the first win brings in any case isn't drawn as well.
        int[] given = [.. items.Select(item => item.templateid)];
        // A story pays once, however often it is heard.
        if (grade > StagePingjia.F || isFirstWin) items.AddRange(Pay(stage, grade, fight?.Role ?? player.Get<Heroines>().Shown, given));
        Collect(stage, items);
        return items;
    }

    /// Draws what a grade pays. Experience comes in any case.
    List<TemplateIDNumber> Pay(StageData stage, StagePingjia grade, int role, params int[] given)
    {
        TemplateIDCountRate[] rewards = grade switch
        {
            StagePingjia.SS => stage.SS_Reward,
            StagePingjia.S => stage.S_Reward,
            StagePingjia.A => stage.A_Reward,
            _ => stage.F_Reward,
        };
        // Experience for her and for the heroine is added directly and doesn't appear in the
        // returned items.
        if (stage.PlayerExp > 0) player.Grant(ItemID.Exp, stage.PlayerExp);
        player.Get<Heroines>().Find(role).Exp += stage.RoleExp;
        // Each reward is drawn for itself, so one call can bring several or none. Finds of a
        // running event join the draw, and whatever is in given is left out.
        return
        [
            .. from reward in rewards.Concat(StageEvent.Finds(stage.Difficulty, world.Now))
               where !given.Contains(reward.TemplateID) && player.Random(Whole) < reward.Rate
               select player.Grant(reward.TemplateID, reward.Count * StageEvent.Times(stage.Difficulty, reward.TemplateID, world.Now)),
        ];
    }

    FinishFight_Data Result(StageData stage, List<TemplateIDNumber> items, int role, bool isRanked)
    {
        // A best of 0 stands for no place at all: the counts are skipped, and both place and total
        // go out as null.
        var best = isRanked ? stages.Scores.GetValueOrDefault(stage.StageID) : 0;
        // Queries don't know yet what this call has changed.
        var others = best > 0 ? scores.Count($"Stage = {stage.StageID} AND Player <> {player.Id}") : 0;
        // Her own row is left out here and she is added as the 1 below. Three players and two
        // townspeople above her make place 6.
        var better = best > 0 ? scores.Count($"Stage = {stage.StageID} AND Player <> {player.Id} AND Score > {best}") : 0;
        var townspeople = Townspeople.On(stage, friends.Company());
        return new([.. items], Describe(stage.StageID), (ulong)player.Get<Heroines>().Find(role).Exp,
            best > 0 ? better + townspeople.Count(person => person.score > best) + 1 : null, best > 0 ? others + townspeople.Length + 1 : null, friend_rank: []);
    }

    // Again without a contest

    public StageSweepResponse_Data sweep(int stageid, int count, int? itemid, int? itemnum)
    {
        var stage = Open(stageid);
        var grade = (StagePingjia)stages.Grades.GetValueOrDefault(stageid);
        // One sweep asks for an A, several at once for an SS. Stories can't be swept.
        if (count < 1 || count > stage.MostSweeps || stage.StageType == StageType.Story || grade < (count > 1 ? StagePingjia.SS : StagePingjia.A)) throw new Refused(ErrorCode.NothingToSweep);
        // As in startfight, this comes before the check of the tries, since the open fight uses
        // one up.
        JudgeWhatIsOpen();
        MustHaveTries(stage, count);

        var role = player.Get<Heroines>().Shown;
        var items = new Dictionary<string, TemplateIDNumber[]>();
        var found = 0;
        // With an itemid it stops as soon as enough is found: if 10 are wanted and each sweep
        // brings 4, it ends after the third, even if count is 5. Power is paid sweep by sweep, so
        // those left out cost nothing.
        while (items.Count < count && (itemid == null || found < itemnum))
        {
            player.Pay(ItemID.Power, stage.Power);
            items[$"{items.Count + 1}"] = [.. Pay(stage, grade, role)];
            // Once the entry is in, items.Count is the key just written, so this reads the sweep
            // above. Without an itemid nothing matches and found stays 0.
            found += items[$"{items.Count}"].Where(item => item.templateid == itemid).Sum(item => item.num);
        }
        // Counts the sweeps that were run, which can be fewer than were asked for.
        CountTries(stageid, items.Count);
        Collect(stage, items.Values.SelectMany(sweep => sweep));
        Goals.Count(player, Goal.GiveEncore, items.Count);
        return new(items, Describe(stageid), (ulong)player.Get<Heroines>().Find(role).Exp, items.Count);
    }

    public StageStatusData reset(int stageid)
    {
        var stage = Open(stageid);
        var resets = today.Resets.GetValueOrDefault(stageid);
        // Only when the day's tries are used up is there something to reset. A negative Limit
        // means that the stage has none.
        if (stage.Limit < 0 || today.Tries.GetValueOrDefault(stageid) < stage.Limit) throw new Refused(ErrorCode.GoalNotReached);
        if (resets >= stage.MaxResetCount) throw new Refused(ErrorCode.LimitReached);
        // The price follows the number of this reset, counted from 1 for the first of the day.
        player.Pay(ItemID.Ruby, Curve.At(stage.ResetCost, resets + 1));
        today.Resets[stageid] = resets + 1;
        today.Tries[stageid] = 0;
        return Describe(stageid);
    }

    void CountTries(int stage, int count)
    {
        // The day's count serves the limit and goes back to 0 with a reset; the one below goes on
        // growing.
        today.Tries[stage] = today.Tries.GetValueOrDefault(stage) + count;
        stages.Tries[stage] = stages.Tries.GetValueOrDefault(stage) + count;
    }

    void MustHaveTries(StageData stage, int count)
    {
        // With a limit of 5 and 3 used, a count of 2 passes and 3 is refused. A negative Limit
        // lets everything through.
        if (stage.Limit >= 0 && today.Tries.GetValueOrDefault(stage.StageID) > stage.Limit - count) throw new Refused(ErrorCode.LimitReached);
    }

    StageData Open(int stageid)
    {
        var stage = StageTemplate.Row(stageid);
        MustRun(stage);
        // The size of the wardrobe matters only until the stage is cleared; after that, having
        // fewer clothes doesn't lock it again.
        if (!stages.IsOpen(stage) || !stages.IsCleared(stageid) && Belongings.CountClothes(player.Items) < ChapterTemplate.ClothesFor(stage)) throw new Refused(ErrorCode.StageLocked);
        return stage;
    }

    // What is known of a stage

    StageStatusData Describe(int stage) => new(
        stage, (StagePingjia)stages.Grades.GetValueOrDefault(stage), stages.Scores.GetValueOrDefault(stage), today.Tries.GetValueOrDefault(stage),
        today.Resets.GetValueOrDefault(stage), stages.Tries.GetValueOrDefault(stage));

    public GetStage_Data getstage(int stageid) =>
        new(stages.BestOutfits.GetValueOrDefault(stageid) ?? [], StageTemplate.Row(stageid).Limit, stages.Scores.GetValueOrDefault(stageid));

    /// <summary>
    /// Fifty stored rows are enough, since mixing in townspeople can only push rows down. The sort
    /// is stable, so at equal scores players stay in the order of the query and stand before
    /// townspeople.
    /// </summary>
    public GetStageInfoData getstageinfo(int stageid) => new(
        getstage(stageid),
        world_rank:
        [
            .. scores.Where($"Stage = {stageid} ORDER BY Score DESC, Player LIMIT {Ranked}").Select(Describe)
                .Concat(Townspeople.On(StageTemplate.Row(stageid), friends.Company())).OrderByDescending(place => place.score).Take(Ranked),
        ],
        FriendsOn(StageTemplate.Row(stageid)));

    /// Only of friends, and of those whom the ranking names.
    public PlayerViewData getplayerview(string openid, int stageid)
    {
        if (PVPStrangerTemplate.Find(openid) is { } neighbour) return neighbour.AtHome(world.Now);
        // A friend can be seen at any place, others only while fewer than 50 scores are higher.
        // Without a score on this stage even a friend is refused.
        if (scores.Find(stageid, openid) is not { } row || !friends.All.Contains(openid) && scores.Count($"Stage = {stageid} AND Score > {row.Score}") >= Ranked) throw new Refused(ErrorCode.NotRanked);
        // Shows the role and outfit stored with the score, not what the player wears now.
        return world.Player(openid).SeenAs(row.Role, row.Equips);
    }

    StageRank_Data Describe(StageScore row)
    {
        var card = world.CardOf(row.Player);
        return new(row.Player, row.Score, card.Head, card.Nickname, card.HeadFrame, card.Exp);
    }

    // Rewards beside the contests

    public GetChapterSS_GotRewardData getssreward() => new([.. stages.GradeRewards]);

    public GetSSRewardCompleteData ssreward_complete(int id)
    {
        var row = SSRewardTemplate.Row(id);
        // Counts the fights of this chapter and difficulty that stand at SS; stories are left out.
        var best = StageTemplate.GetChapterStages(row.ChapterID, row.Difficulty)
            .Count(stage => stage.IsFight && stages.Grades.GetValueOrDefault(stage.StageID) == (int)StagePingjia.SS);
        if (best < row.SSNum) throw new Refused(ErrorCode.GoalNotReached);
        if (stages.GradeRewards.Contains(id)) throw new Refused(ErrorCode.NothingToClaim);
        stages.GradeRewards.Add(id);
        return new([.. stages.GradeRewards], [.. row.Reward.Select(player.Grant)]);
    }

    public GetStageFirstRewardInfoData getstage_firstreward_info() => new([.. stages.FirstRewards]);

    public GetStageFirstRewardData getstage_firstreward(int[] stageid)
    {
        // An id sent twice is paid once, and those not due are dropped without a word; the call is
        // refused only if none is left. The list is complete before FirstRewards grows below,
        // which the filter reads.
        int[] due = [.. stageid.Distinct().Where(id => stages.IsCleared(id) && !stages.FirstRewards.Contains(id) && StageFirstRewardTemplate.GetData(id)?.Reward != null)];
        if (due.Length == 0) throw new Refused(ErrorCode.NothingToClaim);
        stages.FirstRewards.AddRange(due);
        // The filter above has let through only rows with a Reward, so it can't be null here.
        return new([.. due.Select(id => player.Grant(StageFirstRewardTemplate.Row(id).Reward!))], due);
    }

    /// Only for the books: the log names the call.
    public void story_first_point(string key, int isskip) { }
}

namespace Hemline.GameServer;

public sealed partial class TrainingHouseModule : ITrainingHouse, ILogin, IChanges
{
    const string Bought = "tower key";

    /// In seconds. For nearly as long a board shows what it asks for, and the luckiest of 300,000 games took as long again.
    const int SoonestWin = 3;

    readonly Account player;
    readonly World world;
    readonly TrainingHouseSeasonTemplateData? season;
    readonly Tower tower;
    readonly TowerToday today;

    /// A new season begins at the foot of the stairs, and the window seat pays for no floor of the last one.
    public TrainingHouseModule(Account player, World world)
    {
        (this.player, this.world) = (player, world);
        season = TrainingHouseSeasonTemplate.GetCurrentSeason(world.Now);
        tower = player.Get<Tower>();
        today = player.Get<TowerToday>(Every.Day);
        if (season != null && season.SeasonID != tower.Season)
        {
            tower.Enter(season.SeasonID);
            today.Level = tower.Level;
        }
        today.Level ??= tower.Level;
    }

    static int BoughtADay => ParameterPoolTemplate.Get<int>("traininghouse_remainbuycount");
    static int KeysADay => ParameterPoolTemplate.Get<int>("traininghouse_keysaday");

    int KeysLeftToday => Math.Max(0, KeysADay - today.KeysUsed);
    int Keys => KeysLeftToday + player.Count(TrainingHouseItem.StageTicket);
    int Buyable => Math.Max(0, BoughtADay - player.Used(Bought, Every.Day));
    bool IsRewardWaiting => season != null && !today.IsPaid && TrainingHouseLevelRewardTemplate.GetRewardByLevel(today.Level ?? 0).Length > 0 && today.Level > 0;

    TrainingHouseLoginData Reward => new(IsRewardWaiting ? 1 : 0, today.Level ?? 0);

    public void LogIn(LoginResponseData_Player login) => login.traininghouse = Reward;
    public void Tell(UpdatePlayer_Data changes) => changes.traininghouse = Reward;

    public TrainingHouseBaseData get()
    {
        MustBeOpen();
        return new(today.Level ?? 0, tower.Level, tower.With(TrainingHouseScoreType.A), tower.With(TrainingHouseScoreType.S), tower.With(TrainingHouseScoreType.SS),
            Keys, Buyable, tower.Riddle is { } riddle ? Describe(riddle) : null);
    }

    // A door is done

    /// The client says how a board went, if she has begun one. What was put on at a dressing door is known here.
    public TrainingHouseCompleteResponse completefight(int stageid, int[]? equips, int? star)
    {
        var stage = Open(stageid);
        var score = stage.StageType switch
        {
            TrainingHouseStageType.Clothes => ScoreOf(RiddleOf(stage), equips ?? []),
            TrainingHouseStageType.Match when HasPlayed(stageid) && star is >= 1 and <= 3 => (TrainingHouseScoreType)star,
            TrainingHouseStageType.Reward when !tower.Scores.ContainsKey(stageid) => TrainingHouseScoreType.A,
            TrainingHouseStageType.Reward => throw new Refused(ErrorCode.NothingToClaim),
            _ => throw new Refused(ErrorCode.NotThisDoor),
        };
        if (stage.StageType == TrainingHouseStageType.Clothes) tower.Riddle = null;
        else tower.Board = 0;
        return Pass(stage, score);
    }

    /// A clock that has been set back meanwhile costs her no win. One that is only a moment behind another server's gives her none.
    bool HasPlayed(int board) => tower.Board == board && Math.Abs((long)world.Now - (long)tower.Begun) >= SoonestWin;

    static TrainingHouseScoreType ScoreOf(Riddle riddle, int[] equips)
    {
        if (riddle.Worn.Count == 0 || equips.Except(riddle.Worn).Any()) throw new Refused(ErrorCode.NotThisDoor);
        return (TrainingHouseScoreType)Math.Min(riddle.Worn.Count, (int)TrainingHouseScoreType.SS);
    }

    /// The back stairs lead past a door, so they earn no more than its first medal.
    public TrainingHouseCompleteResponse quickcomplete(int stageid)
    {
        var stage = Open(stageid);
        if (stage.StageType == TrainingHouseStageType.Reward || tower.Scores.ContainsKey(stageid)) throw new Refused(ErrorCode.NotThisDoor);
        player.Pay(TrainingHouseItem.QuickTicket, stage.QuickCost);
        if (tower.Riddle?.Stage == stageid) tower.Riddle = null;
        return Pass(stage, TrainingHouseScoreType.A);
    }

    /// Each medal pays once, and whoever comes back for a better one needs no key.
    TrainingHouseCompleteResponse Pass(TrainingHouseStageTemplateData stage, TrainingHouseScoreType score)
    {
        var before = tower.Scores.GetValueOrDefault(stage.StageID);
        List<TemplateIDNumber> items = [];
        if (before == TrainingHouseScoreType.None)
        {
            PayKeys(stage.CompleteCost);
            if (stage.RandomReward.Length > 0) items.Add(player.Grant(player.Draw(stage.RandomReward, _ => 1)));
        }
        for (var medal = before + 1; medal <= score; medal++) items.AddRange(stage.RewardFor(medal).Select(player.Grant));
        tower.Pass(stage.StageID, (TrainingHouseScoreType)Math.Max((int)before, (int)score));
        SaveRanks();
        Goals.Count(player, Goal.PassDoor);
        Goals.Reach(player, Goal.ReachFloor, tower.Level);
        // Two medals may bring more of the same; she takes it home in one hand.
        return new([.. items.GroupBy(item => item.templateid).Select(same => new TemplateIDNumber(same.Key, same.Sum(item => item.num)))], Keys, Buyable, tower.Level, score);
    }

    /// Those of the day go first, since they are gone by tomorrow.
    void PayKeys(int cost)
    {
        var free = Math.Min(cost, KeysLeftToday);
        today.KeysUsed += free;
        player.Pay(TrainingHouseItem.StageTicket, cost - free);
    }

    public TrainingHouseBuyTicketResponse buy_traininghouse_ticket(int stageid, int num)
    {
        Open(stageid);
        player.Limit(Bought, BoughtADay, Every.Day, num);
        player.Pay(ItemID.Ruby, (long)ParameterPoolTemplate.Get<int>("traininghouse_buyticketcostrubynum") * num);
        var keys = player.Grant(TrainingHouseItem.StageTicket, num);
        return new([keys], Keys, Buyable);
    }

    public TrainingHouseLevelRewardResponse get_levelreward()
    {
        MustBeOpen();
        if (!IsRewardWaiting) throw new Refused(ErrorCode.NothingToClaim);
        today.IsPaid = true;
        return new([.. TrainingHouseLevelRewardTemplate.GetRewardByLevel(today.Level ?? 0).Select(player.Grant)]);
    }

    public void stagelog(int[] message)
    {
        if (message is not [var door, 0 or 1, _, _, _, _, _, _, _, _] || message.Any(count => count < 0) || TrainingHouseStageTemplate.Row(door).StageType != TrainingHouseStageType.Match)
            throw new Refused(ErrorCode.NotThisDoor);
        var log = world.Rows<BoardPlays>().Find(player.Id, door) ?? new(player.Id, door, Plays: 0, Wins: 0, LastCounts: []);
        world.Rows<BoardPlays>().Save(log with { Plays = log.Plays + 1, Wins = log.Wins + message[1], LastCounts = message[2..] });
    }

    void MustBeOpen()
    {
        if (season == null || !Systems.IsOpen(player, SystemID.Training)) throw new Refused(ErrorCode.TowerClosed);
    }

    /// Nobody gets further than one floor above what she has done.
    TrainingHouseStageTemplateData Open(int stageid)
    {
        MustBeOpen();
        var stage = TrainingHouseStageTemplate.Row(stageid);
        if (stage.SeasonID != season!.Doors || stage.Level > tower.Level + 1) throw new Refused(ErrorCode.FloorLocked);
        if (stage.StageType == TrainingHouseStageType.Clothes && !tower.Scores.ContainsKey(stageid) && Belongings.CountClothes(player.Items) < stage.UnlockCondition)
            throw new Refused(ErrorCode.TooFewClothes);
        return stage;
    }
}

namespace Hemline;

/// What the game knows of the clock tower: how far the player has climbed, and what she asks of the server there.
public sealed class TrainingHouseManager : Manager<TrainingHouseManager>, ILogin, IChanges
{
    /// A touch on a piece while a dressing door is open.
    public static readonly Event<int> EquipOnEvent = new("UI_TrainingHouse_ChangeEquip.EquipOnEvent");

    /// How many helps she has may have changed.
    public static readonly Event MatchItemCountChanged = new("BoostIcon.MatchItemCountChanged");

    readonly Dictionary<int, TrainingHouseScoreType> scores = [];
    TrainingHouseSeasonTemplateData? season;
    bool isRewardWaiting;

    public TrainingHouseManager() => Listen(SyncManager.On(SyncFlag.DailyReset), BeginDay);

    /// The highest floor of which every door is done.
    public int CurLevel { get; private set; }
    public int YesterdayMaxLevel { get; private set; }

    /// Keys that she has, and how many more she may buy today.
    public int RemainCount { get; private set; }
    public int RemainBuyCount { get; private set; }

    /// The dressing door that she has opened and not yet left.
    public StageCacheData? CacheData { get; private set; }

    /// While a dressing door is open, the tower decides what is worn.
    public bool IsTrainingHouseChangeEquip { get; set; }

    /// The help that lies ready on a board, or 0.
    public long UsingItemGUID { get; private set; }
    public int UsingItemID { get; private set; }

    /// One that was used, and of which the server hasn't heard yet. 0 is none.
    long unpaid;

    public static int BuyTicketCost => ParameterPoolTemplate.Get<int>("traininghouse_buyticketcostrubynum");
    public static int MaxBuyTicketCount => ParameterPoolTemplate.Get<int>("traininghouse_remainbuycount");
    public static int MaxEquipsNum => ParameterPoolTemplate.Get<int>("traininghouse_equiplistcount");
    public static int AddMoves => ParameterPoolTemplate.Get<int>("traininghouse_addmove");
    public static double PunishTime => ParameterPoolTemplate.Get<int>("traininghouse_punishtime") / 60.0;

    static TrainingHouseSeasonTemplateData? SeasonNow => TrainingHouseSeasonTemplate.GetCurrentSeason((ulong)Clock.Now);

    [Gives(FoundAt.Contest)]
    public IEnumerable<DropWay> WaysTo(int item) => Holds(item) ? [new(DropWayType.TrainingHouse, "clock", Texts.UI_MainCity.Tower, _ => Enter()) { System = SystemID.Training }] : [];

    /// Whether it lies behind a door of this season. Brass lies everywhere.
    static bool Holds(int item) =>
        item != ItemID.Gold && UpdateManager.Instance.ServerMapping!.TrainingHouseSwitch == 1 && SeasonNow is { } season
        && TrainingHouseStageTemplate.FloorsOf(season.SeasonID).SelectMany(floor => floor)
            .Any(door => door.A_FixedReward.Concat(door.S_FixedReward).Concat(door.SS_FixedReward).Concat(door.RandomReward).Any(prize => prize.TemplateID == item));

    public static bool IsShopOpen => TrainingHouseSeasonTemplate.GetCurrentSeasonShop((ulong)Clock.Now) != null;
    public static bool IsSeason => SeasonNow != null;
    public static TrainingHouseSeasonTemplateData? Next => TrainingHouseSeasonTemplate.All.Where(season => season.StartTime > (ulong)Clock.Now).MinBy(season => season.StartTime);
    static string WhyShut => SeasonNow != null ? Texts.UI_TrainingHouse.NewSeason : IsShopOpen ? Texts.UI_TrainingHouse.OnlyCanExchange : Texts.ActivityFinish;

    /// For whoever isn't in the tower yet.
    public static string? WhyNoWayIn => IsSeason ? null : WhyShut;

    /// For the tower's windows: what she hears once the season is over in which she has come. A board asks in every frame, so it allocates nothing until then.
    public string? WhyOver => season == null || (ulong)Clock.Now < season.EndTime ? null : WhyShut;

    /// From the lowest floor up. The season is the one that she has come in.
    public TrainingHouseStageTemplateData[][] Floors => season == null ? [] : TrainingHouseStageTemplate.FloorsOf(season.SeasonID);
    public int MaxLevel => Floors.LastOrDefault()?[0].Level ?? 0;

    [News(nameof(UI_TrainingHouse_Main)), News("UI_PVP_Main")]
    public bool CanGetTrainingHouseReward =>
        isRewardWaiting && YesterdayMaxLevel > 0 && UpdateManager.Instance.ServerMapping!.TrainingHouseSwitch == 1 && SeasonNow != null && SystemUnlockManager.Instance.IsSystemUnlock(SystemID.Training);

    public void LogIn(LoginResponseData_Player login) => Take(login.traininghouse);
    public void Take(UpdatePlayer_Data changes) => Take(changes.traininghouse);

    void Take(TrainingHouseLoginData? tower)
    {
        if (tower != null) (isRewardWaiting, YesterdayMaxLevel) = (tower.reward == 1, tower.maxlevel);
    }

    /// Whoever is in the tower at midnight finds the new day's keys without leaving.
    async void BeginDay()
    {
        if (season == null || season != SeasonNow) return;
        var tower = await Server.TrainingHouse.get(showLoading: false);
        (RemainCount, RemainBuyCount) = (tower.remaincount, tower.remainbuycount);
    }

    /// The way in, from wherever its door stands. Between two seasons it ends at the foot of the stairs.
    public void Enter()
    {
        if (SystemUnlockManager.Instance.Refuses(SystemID.Training)) return;
        if (IsSeason) UI_TrainingHouse_Main.Open();
        else if (IsShopOpen || Next != null) UI_TrainingHouse_Shut.Open();
        else MessageBox.ShowRoll(WhyShut, "lock");
    }

    // What she has reached

    public TrainingHouseScoreType GetScore(int stageID) => scores.GetValueOrDefault(stageID);
    public int GetTotalScore(TrainingHouseRankCategory category) => Doors(category).Count(stage => GetScore(stage) == TrainingHouseScoreType.SS);
    public int GetStageCount(TrainingHouseRankCategory category) => Doors(category).Count();

    IEnumerable<int> Doors(TrainingHouseRankCategory category) => scores.Keys.Where(stage =>
        category == TrainingHouseRankCategory.Total || (int?)TrainingHouseStageTemplate.GetData(stage)?.StageType == (int)category);

    public bool IsWore(int templateID) => CacheData?.WoreIDs.Contains(templateID) == true;

    // Calls

    /// Where she stands. Only the server itself can say that the tower is shut.
    public async Task GetTrainingHouseData()
    {
        TrainingHouseBaseData tower;
        try
        {
            tower = await Server.TrainingHouse.get();
        }
        catch (Refused refusal)
        {
            if (refusal.Code == ErrorCode.TowerClosed) MessageBox.ShowRoll(WhyShut, "lock");
            UIManager.GoHome();
            throw;
        }
        season = SeasonNow;
        (YesterdayMaxLevel, CurLevel, RemainCount, RemainBuyCount) = (tower.maxlevel, tower.curlevel, tower.remaincount, tower.remainbuycount);
        scores.Clear();
        foreach (var (stages, score) in new[] { (tower.a_stageids, TrainingHouseScoreType.A), (tower.s_stageids, TrainingHouseScoreType.S), (tower.ss_stageids, TrainingHouseScoreType.SS) })
            foreach (var stage in stages) scores[stage] = score;
        CacheData = tower.cachedata is { } cache ? new(cache) : null;
    }

    /// Another dressing door begins with nothing on; the same one goes on as it was left.
    public async Task EnterStage(int stageID)
    {
        await Server.TrainingHouse.enterstage(stageID);
        if (TrainingHouseStageTemplate.Row(stageID).StageType == TrainingHouseStageType.Clothes && CacheData?.CurStageID != stageID) CacheData = new(stageID);
    }

    public async Task ExitStage(int stageID)
    {
        await Server.TrainingHouse.exitstage(stageID);
        CacheData = null;
    }

    /// Her own piece, or one that a friend lends.
    public async Task SendWearRightEquip(int stageID, int templateID, string openID = "")
    {
        await Server.TrainingHouse.wear(stageID, templateID, openID);
        CacheData?.AddWore(templateID);
        CacheData?.Friends = [];
    }

    /// A help at a dressing door works at once. One for a board lies ready until SendMatchItemConfirm.
    public async Task<TrainingHouseUseItemResponseData> SendUseItem(int stageID, ItemBase item)
    {
        await Pay(showLoading: true);
        var (template, guid) = (item.TemplateID, item.Guid);
        var done = await Server.TrainingHouse.useitem(stageID, guid);
        if (item.Type == ItemType.TrainingHouse_Match) (UsingItemGUID, UsingItemID) = (guid, template);
        else CacheData?.Take(template, done);
        return done;
    }

    public async Task ClearHelp(int stageID)
    {
        await Server.TrainingHouse.clear_helpitem(stageID);
        CacheData?.Friends = [];
    }

    /// Whether the help on the board was used, or is taken back.
    public async Task SendMatchItemConfirm(bool isUsed)
    {
        var (guid, item) = (UsingItemGUID, UsingItemID);
        (UsingItemGUID, UsingItemID) = (0, 0);
        if (guid == 0) return;
        if (isUsed)
        {
            TrainingHouseStatisticManager.Instance.AddBoost(item);
            unpaid = guid;
            await PayInTheEnd();
        }
        else await Server.TrainingHouse.match_item_confirm(guid, state: 0, showLoading: false);
        MatchItemCountChanged.Fire();
    }

    /// However long the line is down.
    async Task PayInTheEnd()
    {
        while (unpaid != 0 && !Ended)
        {
            try
            {
                await Pay();
            }
            catch (Refused refusal) when (refusal.Code == ErrorCode.NoAnswer)
            {
                await TickManager.Instance.NextAnswer;
            }
        }
    }

    /// Twice is paid once.
    async Task Pay(bool showLoading = false)
    {
        if (unpaid == 0) return;
        var guid = unpaid;
        try
        {
            await Server.TrainingHouse.match_item_confirm(guid, state: 1, showLoading);
        }
        catch (Refused refusal) when (refusal.Code != ErrorCode.NoAnswer) { }
        if (unpaid == guid) unpaid = 0;
    }

    public async Task<TrainingHouseCompleteResponse> SendStageComplete(int stageID)
    {
        var done = Take(stageID, await Server.TrainingHouse.completefight(stageID, [.. CacheData?.WoreIDs ?? []], star: null));
        CacheData = null;
        return done;
    }

    /// Who has won has earned a medal, however few the points.
    public async Task<TrainingHouseCompleteResponse> SendMatch3FightComplete(int stageID, int star)
    {
        var done = Take(stageID, await Server.TrainingHouse.completefight(stageID, equips: null, Math.Max(1, star)));
        TrainingHouseStatisticManager.Instance.SendStatistic(stageID, isWon: true);
        return done;
    }

    public async Task<TrainingHouseCompleteResponse> SendRewardStageComplete(int stageID) =>
        Take(stageID, await Server.TrainingHouse.completefight(stageID, equips: null, star: null));

    public async Task<TrainingHouseCompleteResponse> SendQuickComplete(int stageID) => Take(stageID, await Server.TrainingHouse.quickcomplete(stageID));

    /// A worse medal takes nothing away.
    TrainingHouseCompleteResponse Take(int stageID, TrainingHouseCompleteResponse done)
    {
        (RemainCount, RemainBuyCount, CurLevel) = (done.remaincount, done.remainbuycount, done.curlevel);
        if (done.pingjia > GetScore(stageID)) scores[stageID] = done.pingjia;
        return done;
    }

    public async Task<TemplateIDNumber[]> SendBuyTicket(int stageID, int num)
    {
        var bought = await Server.TrainingHouse.buy_traininghouse_ticket(stageID, num);
        (RemainCount, RemainBuyCount) = (bought.remaincount, bought.remainbuycount);
        return bought.items;
    }

    public async Task<TemplateIDNumber[]> SendGetLevelReward()
    {
        var reward = await Server.TrainingHouse.get_levelreward();
        isRewardWaiting = false;
        return reward.items;
    }
}

namespace Hemline;

/// What the game knows of the arena, and all that the player asks there.
public sealed class PVPManager : Manager<PVPManager>
{
    public static readonly Event UpdatePVPInfoEvent = new("PVPManager.UpdatePVPInfoEvent");

    public PVPManager() => Listen(SyncManager.On(SyncFlag.DailyReset), BeginDay);

    /// Null until somebody has asked for it.
    public PVPInfoResponseData? Info { get; private set; }

    /// Whom she was given to compete with.
    public PVPEnemyInfo? EnemyInfo { get; private set; }

    public PVPSeasonData? Season => PVPSeasonTemplate.GetData(Info?.seasonid ?? 0);

    /// Until the server has answered, the clock knows what is asked.
    public PVPTopicData TopicData => PVPTopicTemplate.GetData(Info?.topicdata.id ?? 0) ?? PVPTopicTemplate.At((ulong)Clock.Now);

    public PVPRankLevelData? RankLevelData => PVPRankLevelTemplate.GetData(Info?.ranklevel ?? 0);

    /// Seasons follow one another, and whoever dresses at midnight competes in the next one. Only where there is none, nobody does.
    public string? WhyOver => Info == null || Season != null ? null : Texts.UI_PVP_TopicInfo.SeasonEnd;

    /// What fights pay, and what the arena's counter takes.
    public static int Points => ExChangeBaseTemplate.Row(ExChangeShopInfo.Arena).CostID;

    /// From when to when the season goes. Between seasons it is that of the last one, and until the server has answered, the clock knows.
    public string SeasonDates => (Season ?? PVPSeasonTemplate.LastBegun((ulong)Clock.Now)) is { } season
        ? Utility.SecondsToDays(season.StartTime, season.EndTime) : Texts.UI_PVP_TopicInfo.SeasonEnd;

    public int BattleLimit => Season?.FreeChance ?? 0;
    public int AvailableBattleNum => Info == null ? 0 : Math.Max(0, BattleLimit + Info.buynum - Info.battlenum);
    public int PurchasesLeft => Season == null ? 0 : Math.Max(0, Season.BuyChance - Info!.buynum);
    public int CurrentCost => Season?.CostAfter(Info!.buynum) ?? 0;

    /// Of the outfit that has scored best on a topic, what the player still has and this heroine can wear.
    public static EquipItem[] FittingFor(CharacterBase heroine, long[]? bestOutfit) =>
        [.. EquipItemManager.Instance.GetItemsFromEquipHistory(bestOutfit ?? []).Where(equip => equip.RoleSpecific == 0 || equip.RoleSpecific == heroine.Id)];

    async void BeginDay()
    {
        if (Info != null) await GetPVPInfo(showLoading: false);
    }

    public async Task GetPVPInfo(bool showLoading = true) => UpdatePVPInfo(await Server.Pvp.getpvpinfo(showLoading));

    void UpdatePVPInfo(PVPInfoResponseData info)
    {
        Info = info;
        UpdatePVPInfoEvent.Fire();
    }

    public async Task Match() => EnemyInfo = new(await Server.Pvp.match(showLoading: false), Info!.topicdata);

    /// The server judges; what it says holds, whoever watches.
    public async Task<PVPFightResponseData> Fight(Character heroine, EquipItem[] outfit)
    {
        // It may be midnight by now, and something else is asked.
        EquipItemManager.Instance.SaveLastEquips(HistoryOf(EnemyInfo!.Topic.ID), outfit);
        var result = await Server.Pvp.completefight(heroine.Id, [.. outfit.Select(equip => equip.Guid)]);
        UpdatePVPInfo(result.sync_pvp);
        return result;
    }

    public async Task BuyFightCount()
    {
        var bought = await Server.Pvp.buy();
        UpdatePVPInfo(Info! with { buynum = bought.buynum });
        MessageBox.ShowRoll(Texts.UI_PVP_BuyFightCount.Bought);
    }

    /// What she wore when she last competed for what is asked now, or null.
    public EquipItem[]? GetTopicLastEquips() => EquipItemManager.Instance.GetLastEquips(HistoryOf(EnemyInfo!.Topic.ID));

    static string HistoryOf(int topic) => $"PVPTopicEquipHistory{topic}";
}

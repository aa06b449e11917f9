namespace Hemline;

/// The player's own shop as the server last described it, and what she asks of it there.
public sealed class MyShopManager : Manager<MyShopManager>, ILogin
{
    /// On the device: she doesn't want to be asked again today.
    public const string MyshopGiveUpShowFlag = "UI_MyshopGiveUpHint.MyshopGiveUpShowFlag";
    public const string MyshopOfflineInfoShowFlag = "UI_Myshop_TopicInfo.MyshopOfflineInfoShowFlag";

    /// Something about the shop has changed.
    public static readonly Event UpdateShopInfoEvent = new("MyShopManager.UpdateShopInfoEvent");

    GetMyShopInfoResponseData info = new(
        0, "", 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, [], MyShopOfflineStatus.None, 0, 0, 0, 0, [], []);
    ulong offlineEndTime;

    public MyShopManager()
    {
        Listen(SyncManager.On(SyncFlag.MyShop), Refresh);
        Listen(SyncManager.On(SyncFlag.DailyReset), Refresh);
    }

    static ulong Now => (ulong)Clock.Now;

    // The season

    public bool IsOpen => Now < SeasonEndTime;

    /// Between two seasons nobody is shown around.
    public static bool IsInSeason => MyShopSeasonTemplate.All.Any(season => season.StartTime <= Now && Now < season.EndTime);

    /// After which the shop opens again. Null while it is open, or if there is none.
    public MyShopSeasonData? NextSeason => IsOpen ? null : MyShopSeasonTemplate.All.FirstOrDefault(season => season.StartTime > Now);

    /// For all its windows but the shop itself, which shuts its door and waits.
    public string? WhyOver => IsOpen ? null : Texts.Common.SeasonEnd;

    public ulong SeasonStartTime => info.season_starttime;
    public ulong SeasonEndTime => info.season_endtime;
    public MyShopSeasonData? SeasonData => MyShopSeasonTemplate.GetData(info.seasonid);

    /// The letter of this week, which another one may follow while she reads.
    public MyShopTopicData? TopicData => SeasonData is { } season ? MyShopTopicTemplate.GetData(season.TopicAt(Math.Clamp(Now, season.StartTime, season.EndTime))) : null;

    public ulong OnlineIncome => info.cur_online_income;
    public ulong OfflineIncome => info.cur_offline_income;
    public ulong Income => OnlineIncome + OfflineIncome;
    public ulong TotalIncome => info.total_online_income + info.total_offline_income;
    public int CustomerCount => info.cur_customer_count;
    public int TotalCustomerCount => info.total_customer_count;

    /// Her place among all shops, -1 before she has earned anything, and how many there are.
    public int World_rankindex { get; private set; } = -1;
    public int World_ranktotal { get; private set; }

    // The shop

    public string ShopName => NameOf(info.shopname, Player.Me.Nickname);

    /// As long as nobody has named it, it is called after its owner.
    public static string NameOf(string shop, string owner) => shop != "" ? shop : Texts.MyShop.Unnamed(Naming.Of(owner));
    public int ShopExp => info.shop_exp;
    public MyShopLevelData ShopLevelData => MyShopLevelTemplate.Of(ShopExp);
    public int ShopLevel => ShopLevelData.Level;
    public int LevelCurrentExp => ShopExp - MyShopLevelTemplate.StartOf(ShopLevel);
    public int LevelMaxExp => ShopLevelData.MaxExp - MyShopLevelTemplate.StartOf(ShopLevel);

    // Customers

    public int WaitingCustomerCount
    {
        get => info.waiting_customer_count;
        set => Take(info with { waiting_customer_count = value });
    }
    public int MaxWaitingCustomerCount => ShopLevelData.MaxCustomer;
    public int ServeCount => info.serve_count;
    public int MaxServiceCount => ShopLevelData.MaxService;
    public bool CanServe => ServeCount < MaxServiceCount;

    /// Seconds until somebody comes by; 0 if that is due.
    public ulong CustomerCountDownLeftTime => Left(info.lastserve_time + info.interval_customer);

    /// The customer who is being dressed, or was chosen last.
    public MyShopCustomer? CurrentCustomer { get; set; }

    /// 0 is nobody.
    public int VipCustomerid => info.vip_customerid;
    public RareCustomerData[] RareCustomerList { get; private set; } = [];

    // While she is away

    public MyShopOfflineStatus OfflineStatus => info.offline_status;
    public ulong OfflineLeftTime => Left(offlineEndTime);
    public ulong OfflineTimelimit => info.offline_timelimit;
    public ulong OfflineAwardInterval => info.offline_award_interval;

    /// What stands in the window, also when another letter has come meanwhile.
    public EquipItem[] OfflineEquips => EquipItemManager.Instance.GetItemsFromEquipHistory(info.offline_equips);

    /// What must have been left on the sill by now, in whole intervals.
    public ulong OfflineAward => OfflineStatus == MyShopOfflineStatus.None || MyShopTopicTemplate.GetData(info.offline_topicid) is not { } topic ? 0
        : (ulong)Curve.At(topic.Award, info.offline_equip_score) * (Math.Min(Math.Max(Now, info.offline_starttime) - info.offline_starttime, OfflineTimelimit) / OfflineAwardInterval);

    /// The window has minded the shop long enough, and its brass lies on the sill.
    public bool HasBrassOnSill => OfflineStatus != MyShopOfflineStatus.None && OfflineLeftTime == 0;

    /// Whoever can be served, or 1 for the brass if it is nobody.
    [News("UI_MyShop_Main")]
    public int CustomersToServe => !IsOpen || !IsMyShopCanOpen || OfflineStatus != MyShopOfflineStatus.None && !HasBrassOnSill ? 0
        : Math.Max(CanServe ? WaitingCustomerCount : 0, HasBrassOnSill ? 1 : 0);

    public static bool IsMyShopCanOpen => SystemUnlockManager.Instance.IsSystemUnlock(SystemID.MyShop);

    static ulong Left(ulong end) => end > Now ? end - Now : 0;

    public void LogIn(LoginResponseData_Player login)
    {
        if (login.myshop != null) Take(login.myshop);
    }

    void Take(GetMyShopInfoResponseData all)
    {
        info = all;
        offlineEndTime = Now + all.offline_lefttime;
        ShowRareCustomers();
        UpdateShopInfoEvent.Fire();
    }

    void ShowRareCustomers() => RareCustomerList =
    [
        .. MyShopCustomerTemplate.All.Where(row => row.IsRare).DistinctBy(row => row.RareCustomerId).Select(row =>
        {
            var known = info.rare_customer.GetValueOrDefault($"{row.RareCustomerId}");
            return new RareCustomerData(row, known?.exp ?? 0, known?.reward ?? [], row.RareCustomerId == VipCustomerid);
        }),
    ];

    public bool IsWaiting(RareCustomerData rare) => info.waiting_rare.Contains(rare.Data.RareCustomerId);
    public RareCustomerData? FindRare(int rareCustomerId) => Array.Find(RareCustomerList, rare => rare.Data.RareCustomerId == rareCustomerId);

    // Calls

    public async Task GetMyShopInfo(bool showLoading = true) => Take(await Server.MyShop.getshopinfo(showLoading: showLoading));

    async void Refresh()
    {
        if (IsMyShopCanOpen) await GetMyShopInfo(showLoading: false);
    }

    public async Task<MyShopCustomer> GetCustomer(int index) => new(index, await Server.MyShop.getcustomer(index));

    /// Whoever stands at the returned place comes next, if anybody does.
    public async Task<MyShopCustomer?> GoAway(int index)
    {
        var left = await Server.MyShop.goaway(index);
        Take(info with { waiting_customer_count = left.count });
        return left is { index: { } next, customer: { } customer } ? new(next, customer) : null;
    }

    /// The answer says what the shop was like before, and what it is like now. The rest follows.
    public async Task<ServeResponseData> Serve(MyShopCustomer customer, IEnumerable<EquipItem> lent)
    {
        var served = await Server.MyShop.serve(customer.Index, [.. lent.Select(equip => equip.Guid)]);
        Take(info with
        {
            waiting_customer_count = served.waiting_customer_count,
            cur_online_income = served.cur_online_income,
            shop_exp = served.new_shop_exp,
            serve_count = info.serve_count + 1,
        });
        Refresh();
        return served;
    }

    public async Task Invite(bool isRare, int price = 0)
    {
        var line = await Server.MyShop.invite(isRare ? 1 : 0, price > 0 ? price : null);
        Take(info with { waiting_customer_count = line.waiting_customer_count, waiting_rare = isRare ? [.. info.waiting_rare, VipCustomerid] : info.waiting_rare });
    }

    public async Task SetVipCustomer(int id)
    {
        await Server.MyShop.set_vip(id);
        Take(info with { vip_customerid = id });
    }

    public async Task<TemplateIDNumber[]> GetRareCustomerReward(int id)
    {
        var reward = await Server.MyShop.rarecustomer_reward(id);
        Take(info with { rare_customer = reward.rare_customer });
        return reward.items;
    }

    /// Dressed for that letter. What it earns, the one that lies there by then decides.
    public async Task StartOffline(MyShopTopicData dressedFor, EquipItem[] equips)
    {
        EquipItemManager.Instance.SaveLastEquips(HistoryOf(dressedFor.ID), equips);
        long[] worn = [.. equips.Select(equip => equip.Guid)];
        await Server.MyShop.offline_start(worn);
        Unfinished.Instance.End(UI_MyShop_Offline_ChangeEquip.PurposeOf(dressedFor.ID));
        Take(info with { offline_status = MyShopOfflineStatus.InProgress, offline_starttime = Now, offline_lefttime = info.offline_timelimit, offline_topicid = TopicData?.ID ?? dressedFor.ID, offline_equips = worn });
        Refresh();
    }

    /// What stood in the window when that letter was last answered, or null.
    public EquipItem[]? GetTopicLastEquips(int topic) => EquipItemManager.Instance.GetLastEquips(HistoryOf(topic));

    static string HistoryOf(int topic) => $"MyShopTopicEquipHistory{topic}";

    public async Task<GetOfflineAwardResponseData> RequestOfflineAward()
    {
        var award = await Server.MyShop.offline_get_reward();
        Take(info with { offline_status = MyShopOfflineStatus.None, cur_offline_income = award.cur_offline_income, shop_exp = award.new_shop_exp });
        Refresh();
        return award;
    }

    public async Task GetMyRanking()
    {
        var place = await Server.MyShop.get_world_ranklist(onlyme: 1);
        (World_rankindex, World_ranktotal) = (place.world_rankindex, place.world_ranktotal);
    }

    public async Task<MyShopRankListData[]> GetRankList(bool ofFriends)
    {
        var list = ofFriends ? await Server.MyShop.get_friend_ranklist() : await Server.MyShop.get_world_ranklist(onlyme: null);
        (World_rankindex, World_ranktotal) = (list.world_rankindex, list.world_ranktotal);
        return list.datas;
    }

    public async Task ChangeShopName(string name)
    {
        var changed = await Server.MyShop.changename(name);
        Take(info with { shopname = changed.shopname });
    }
}

namespace Hemline;

/// The pools that are open, and every draw from them. The server decides what comes.
public sealed class GachaManager : Manager<GachaManager>, ILogin
{
    public static readonly Event GachaDataReciveEnd = new("GachaDataReciveEnd");

    /// The player has seen what came.
    public static readonly Event GachaDrawEnd = new("GachaDrawEnd");

    const string GachaSkipStatusFlag = "GachaTenDrawSkipFlag";
    const int Skip = 1, Watch = 2;
    const int Once = 1, TenTimes = 2;

    GachaData[] pools = [];
    GachaData[] free = [];

    /// The dot hangs on every screen, so it doesn't ask the clock by itself: a heartbeat is soon enough.
    public GachaManager()
    {
        Listen(TickManager.ServerTickEvent, _ => Follow());
        Listen(GachaDrawEnd, LookForFreeDraws);
    }

    /// Whether many come without the way there. The device remembers it for each player.
    public static bool IsShort
    {
        get => PlayerPrefsEX.GetInt(GachaSkipStatusFlag, isGlobal: false) == Skip;
        set => PlayerPrefsEX.SetInt(GachaSkipStatusFlag, value ? Skip : Watch, isGlobal: false);
    }

    /// The page on which the player was last.
    public int LastSelectGachaID { get; set; }

    /// Paid for, and not yet made.
    public SelectGachaServerData? Choice { get; private set; }

    /// In the order of the lobby.
    public GachaData[] GetGachaData() => pools;
    public GachaData? GetGachaData(int id) => Array.Find(pools, pool => pool.GachaID == id);

    [Gives(FoundAt.Luck)]
    public IEnumerable<DropWay> WaysTo(int item)
    {
        DropWay[] ways = [.. PoolsWith(item).Select(pool => new DropWay(DropWayType.Gacha, "gacha", pool.Name, target => Visit(item, pool.GachaID, target)) { Number = pool.GachaID, System = SystemID.Gacha })];
        return ways.Length == 0 && EquipItemTemplate.GetData(item) != null && MayHold(item) ? [DropWay.Later(Texts.UI_DropWay.ComesFromTrunk)] : ways;
    }

    /// By now another opening may stand on that page, without the piece.
    void Visit(int item, int pool, ItemTarget? target)
    {
        if (PoolsWith(item).All(now => now.GachaID != pool)) MessageBox.ShowRoll(Texts.UI_Gacha.Closed, "clock");
        UI_Gacha.Open(pool, target);
    }

    /// Those that hold this piece now, and first those that are about it.
    IEnumerable<GachaData> PoolsWith(int item) =>
        from pool in pools
        let isAbout = pool.GachaRareRewardIds.Contains(item)
        where !pool.IsOver && (isAbout || GachaChanceTemplate.All.Any(chance => chance.GachaID == pool.GachaID && chance.Items.Contains(item)))
        orderby isAbout descending
        select pool;

    /// Some opening holds this piece, even if none does now.
    static bool MayHold(int item) =>
        GachaPoolTemplate.All.Any(pool => Array.Exists(pool.AwardInfo, award => award.TemplateID == item)) || GachaChanceTemplate.All.Any(chance => chance.Items.Contains(item));

    /// What lights the door lights the way to its page, too.
    [News(nameof(UI_Gacha))]
    public bool HasAnyNews => Array.Exists(pools, HasNews);

    /// Nothing calls the player away before she has dressed somebody.
    public static bool HasNews(GachaData pool) =>
        Array.IndexOf(Instance.free, pool) >= 0 && GuideManager.Instance.CheckGuideComplete(3, 0)
        || GachaStoryManager.Instance.HasNewsOf(pool.Opening.ActivityID) || BoxSignInManager.Instance.CanClaim(pool);

    public async void LogIn(LoginResponseData_Player login) => await InitGachaData(showLoading: false);

    public async Task InitGachaData(bool showLoading = true)
    {
        var reply = await Server.Gacha.get(showLoading);
        pools = [.. reply.normalgacha.Select(Open).OfType<GachaData>().OrderBy(pool => pool.Row.GachaOrder)];
        Choice = reply.selectgacha;
        LookForFreeDraws();
        GachaDataReciveEnd.Fire();
    }

    /// Where an opening has ended, the next one has begun.
    async void Follow()
    {
        if (Array.Exists(pools, pool => pool.IsOver)) await InitGachaData(showLoading: false);
        else LookForFreeDraws();
    }

    void LookForFreeDraws() => free = [.. pools.Where(pool => !pool.IsOver && pool.IsAnyFree)];

    /// What the tables here don't know yet is left out.
    static GachaData? Open(NormalGachaServerData server)
    {
        if (GachaBaseTemplate.GetData(server.id) is { } row && GachaActivityTemplate.GetActivityGachaData(server.id, (ulong)Clock.Now) is { } opening)
            return new(row, opening, server);
        Log.Warn($"Gacha{server.id}not found in Gacha dictionary");
        return null;
    }

    /// Draws, and shows what has come: at length, or at a glance. What the player was told is free stays so, or is refused.
    public async void Draw(GachaData pool, bool isTen, bool isFree)
    {
        try
        {
            var type = isTen ? TenTimes : Once;
            Show(await (pool.Row.GachaType == GachaType.NPCGacha ? DrawPortraits(pool, type) : DrawPieces(pool, type, isFree)), isTen);
        }
        catch (Refused)
        {
            // Something here was out of date.
            await InitGachaData();
            throw;
        }
    }

    static async Task<GachaDraw> DrawPieces(GachaData pool, int type, bool isFree)
    {
        var before = Owned();
        var reply = await Server.Gacha.action(pool.GachaID, type, isFree ? 1 : 0);
        pool.Take(reply);
        Count(pool.Row.GachaType);
        var points = pool.Row.PTTemplateInfo is { } each ? new TemplateIDNumber(each.TemplateID, each.Count * reply.new_equip.Length) : null;
        return new(pool.GachaID, reply.new_equip, before, points);
    }

    static async Task<GachaDraw> DrawPortraits(GachaData pool, int type)
    {
        var before = Owned();
        var reply = await Server.Gacha.npc_action(pool.GachaID, type);
        pool.Take(new([], reply.nextfree, reply.basenum, obtained: null, nexttenfree: null));
        return new(pool.GachaID, [.. reply.result.Select(one => one.before)], before, Turned: [.. reply.result.Select(one => one.after)]);
    }

    /// The player is offered three for each that she may keep.
    public async void Offer(GachaData pool, int kept)
    {
        var reply = await Server.Gacha.startselect(pool.GachaID, kept);
        Choice = new(pool.GachaID, reply.select);
        if (kept == 1) StatisticsManager.Instance.OptionalGachaOneEvent();
        else StatisticsManager.Instance.OptionalGachaThreeEvent();
        CloseResults();
        UI_GachaOptionalOneDraw.Open(Choice);
    }

    /// She has made up her mind.
    public async Task<GachaDraw> Choose(int[] items)
    {
        var (pool, before) = (Choice!.id, Owned());
        var reply = await Server.Gacha.finishselect(items);
        Choice = null;
        return new(pool, reply.new_equip, before);
    }

    static void Show(GachaDraw draw, bool isTen)
    {
        CloseResults();
        if (!isTen) UI_GachaOneDraw.Open(draw);
        else if (IsShort) UI_GachaTenSkipToResult.Open(draw);
        else UI_GachaTenDraw.Open(draw);
    }

    /// She has asked for more from there.
    static void CloseResults()
    {
        UIManager.Close(nameof(UI_GachaTenDraw));
        UIManager.Close(nameof(UI_GachaTenSkipToResult));
    }

    /// What the draws have brought beside the pieces.
    public static async Task ShowPoints(GachaDraw draw)
    {
        if (draw.Points == null) return;
        UI_ItemGet.Open([draw.Points]);
        await UIManager.Closed(nameof(UI_ItemGet));
    }

    public static HashSet<int> Owned() =>
        [.. EquipItemManager.Instance.GetItems().Concat(ItemManager.Instance.GetItems(ItemType.NPCCG)).Where(item => item.Num > 0).Select(item => item.TemplateID)];

    static void Count(GachaType type)
    {
        var statistics = StatisticsManager.Instance;
        switch (type)
        {
            case GachaType.DiamondGacha: statistics.DiamondGachaOneEvent(); break;
            case GachaType.BoxGacha or GachaType.GachaStage: statistics.BoxGachaOneEvent(); break;
            case GachaType.GetMoneyGacha: statistics.GetMoneyGachaOneEvent(); break;
            case GachaType.PrayGacha: statistics.PrayGachaGachaOneEvent(); break;
        }
    }
}

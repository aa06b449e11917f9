/*
 * Runs a player's shop: customers are shown, served, sent away or invited, and rare ones become
 * friends with rewards. State lies in the shared OwnShop, which CustomerLine also changes. Prepare
 * brings that state up to date with the clock, so calls that depend on the season, the window or
 * the line go through it first, directly or by way of MustBeOpen, which wants a running season, or
 * Enter, which also wants no window run. Beat does the same unasked and books the next moments at
 * which something falls due.
 */
namespace Hemline.GameServer;

public sealed partial class MyShopModule(Account player, World world) : IMyShop, ILogin, IHeartbeat
{
    readonly OwnShop shop = player.Get<OwnShop>();
    readonly CustomerLine line = new(player, world);

    static bool IsOpenTo(Account player) => Systems.IsOpen(player, SystemID.MyShop);

    public void LogIn(LoginResponseData_Player login)
    {
        // getshopinfo refuses while the shop isn't open to the player, which would stop the login
        // here.
        if (IsOpenTo(player)) login.myshop = getshopinfo();
    }

    /// Between two seasons it describes the one that is over.
    public GetMyShopInfoResponseData getshopinfo()
    {
        Systems.MustBeOpen(player, SystemID.MyShop);
        var season = Prepare();
        var run = shop.Run;
        return new(
            season.ID, shop.Name, shop.Line.Count, shop.Season.OnlineIncome, shop.Season.OfflineIncome, shop.Season.Customers, shop.OnlineIncome,
            shop.OfflineIncome, shop.Customers, shop.Exp, season.StartTime, season.EndTime, season.TopicAt(Math.Min(world.Now, season.EndTime)), TimeLimit, AwardInterval,
            run?.Start ?? 0, run == null || run.End <= world.Now ? 0 : run.End - world.Now, run?.Score ?? 0, run?.Topic ?? 0, run?.Equips ?? [],
            run == null ? MyShopOfflineStatus.None : run.End <= world.Now ? MyShopOfflineStatus.Done : MyShopOfflineStatus.InProgress,
            shop.LastArrival, CustomerLine.Interval, Vip, ServedToday, Friends, [.. shop.Line.Select(MyShopCustomerTemplate.Row).Where(row => row.IsRare).Select(row => row.RareCustomerId)]);
    }

    /// Does what has become due since the last call, and returns the season that runs now or ended last.
    MyShopSeasonData Prepare()
    {
        // Picks the last row that has started, so the table must list seasons by their start.
        var season = MyShopSeasonTemplate.All.LastOrDefault(season => season.StartTime <= world.Now) ?? throw new Refused(ErrorCode.ShopSeasonOver);
        // A clock that was ahead can leave a run starting in the future; it begins again now, with
        // its end worked out anew.
        if (shop.Run?.Start > world.Now) shop.Run = shop.Run with { Start = world.Now, End = EndIn(season) };
        // EndSeason pays out of shop.Season, so it must come before OpenBook swaps in the next
        // book.
        if (MyShopSeasonTemplate.GetData(shop.Season.ID) is { } last && last.EndTime <= world.Now) EndSeason(last);
        if (shop.Season.ID != season.ID) OpenBook(season.ID);
        // Customers gather only while a season runs; between two, the line stays as it was.
        if (world.IsOpen(season)) line.Fill();
        return season;
    }

    void OpenBook(int season)
    {
        if (shop.Season.ID > 0) shop.Closed.Add(shop.Season);
        // A season that already has a closed book gets that one back, with its income and IsPaid,
        // and it leaves the closed ones so that it isn't listed twice.
        shop.Season = shop.Closed.Find(book => book.ID == season) ?? new() { ID = season };
        shop.Closed.Remove(shop.Season);
    }

    /// For everything that is done in the shop while it is open and nobody else minds it.
    MyShopSeasonData Enter()
    {
        var season = MustBeOpen();
        if (shop.Run != null) throw new Refused(ErrorCode.WindowMindsShop);
        return season;
    }

    MyShopSeasonData MustBeOpen()
    {
        Systems.MustBeOpen(player, SystemID.MyShop);
        var season = Prepare();
        return world.IsOpen(season) ? season : throw new Refused(ErrorCode.ShopSeasonOver);
    }

    /// Her client hears of each one who comes in.
    public void Beat()
    {
        if (!IsOpenTo(player)) return;
        var before = (shop.Line.Count, shop.Season.ID, shop.Run);
        var season = Prepare();
        // Prepare only ever adds to the line, so its count is enough to tell that somebody came.
        if ((shop.Line.Count, shop.Season.ID, shop.Run) != before) player.Notify(SyncFlag.MyShop);

        if (!world.IsOpen(season)) return;
        player.BeatAt(season.EndTime);
        // Null while the line is full: then only a departure makes room, and Leave restarts the
        // wait.
        if (line.Next is { } next) player.BeatAt(next);
        if (shop.Run is { } run && run.End > world.Now) player.BeatAt(run.End);
    }

    // Those who wait

    public GetCustomerResponseData getcustomer(int index)
    {
        Enter();
        return Describe(line.At(index));
    }

    public GoAwayResponseData goaway(int index)
    {
        Enter();
        // Called for its refusal, since Leave uses the index unchecked.
        line.At(index);
        line.Leave(index);
        if (shop.Line.Count == 0) return new(0, null, null);
        // The next customer slides into the same index; if the last of three leaves from index 2,
        // index 1 is shown.
        var next = Math.Min(index, shop.Line.Count - 1);
        return new(shop.Line.Count, next, Describe(line.At(next)));
    }

    static GetCustomerResponseData Describe(MyShopCustomerData customer) => new(customer.ID, customer.Equips);

    public ServeResponseData serve(int index, long[] equips)
    {
        var season = Enter();
        if (ServedToday >= shop.Level.MaxService) throw new Refused(ErrorCode.ServedEnough);
        var customer = line.At(index);
        // Checked before anything changes, so an outfit that is refused costs neither one of
        // today's services nor the customer.
        var lent = Lend(customer, equips);
        var serving = new Serving(customer, shop.Level.Level, lent);

        player.Limit(Served, shop.Level.MaxService, Every.Day);
        line.Leave(index);
        var (thanks, extra) = Earn(serving.Thanks);
        shop.OnlineIncome += thanks;
        shop.Season.OnlineIncome += thanks;
        shop.Season.Customers++;
        shop.Customers++;
        var before = Learn(serving.Lesson);
        ranks.Enter(season.ID, player.Id, shop.Season.Income());
        Goals.Count(player, Goal.Serve);
        if (serving.Result == ServeResult.Understood) line.Answer(customer);

        var friend = customer.IsRare ? Befriend(customer, serving.Result) : null;
        TemplateIDNumber[] presents = serving.Result == ServeResult.Understood ? [.. customer.ExtraDrop.Select(player.Grant)] : [];
        return new(serving.Result, thanks, extra, shop.Season.OnlineIncome, shop.Line.Count, before, shop.Exp, presents, friend?.ToReply());
    }

    const string Served = "customer";
    int ServedToday => player.Used(Served, Every.Day);

    /// From the player's wardrobe, of the kinds that the customer wants to change, and so that she can go out in it.
    EquipItemTemplateData[] Lend(MyShopCustomerData customer, long[] equips)
    {
        var lent = player.Wears(customer.ID, equips);
        EquipType[] wanted = [.. customer.Categories.SelectMany(id => EquipItemTypeCategoryTemplate.Row(id).EquipTypes)];
        return IsDressed(customer.Equips, lent) && lent.All(piece => wanted.Contains(piece.EquipType)) ? lent : throw new Refused(ErrorCode.NotForHer);
    }

    /// What is lent goes over her own clothes, and something has to be above and below.
    static bool IsDressed(int[] equips, EquipItemTemplateData[] lent)
    {
        var covered = lent.Covered();
        // Her own pieces that meet the lent ones come off, and the rest joins them: a lent piece
        // that displaces her skirt must itself cover below, or the check fails.
        return lent.Length > 0 && (covered | equips.Select(EquipItemTemplate.Row).Where(own => !own.Position.Meets(covered)).Covered()).IsDressed();
    }

    /// Returns all of it, and what a card has added.
    (ulong Gold, ulong Extra) Earn(int gold)
    {
        var all = WithCard(gold);
        if (all > 0) player.Grant(ItemID.Gold, all);
        return ((ulong)all, (ulong)(all - gold));
    }

    /// <summary>
    /// Whole-number division drops the rest: 15 gold with a favour of 10 gives 15 + 150 / 100 = 16.
    /// </summary>
    int WithCard(int gold) => gold + gold * player.Favour(card => card.MyShopAdd) / 100;

    /// Returns what the shop knew before.
    int Learn(int exp)
    {
        shop.Exp += exp;
        return shop.Exp - exp;
    }

    // Rare ones

    int Vip => shop.Vip ?? RareCustomers.FirstOrDefault(row => row.UnlockLevel <= shop.Level.Level)?.RareCustomerId ?? 0;

    static IEnumerable<MyShopCustomerData> RareCustomers => MyShopCustomerTemplate.All.Where(row => row.IsRare).DistinctBy(row => row.RareCustomerId);

    Dictionary<string, RareCustomterExpOrGotReward> Friends => shop.Friends.ToDictionary(friend => $"{friend.Key}", friend => friend.Value.ToReply());

    RareFriend Befriend(MyShopCustomerData customer, ServeResult result)
    {
        if (!shop.Friends.TryGetValue(customer.RareCustomerId, out var friend)) shop.Friends[customer.RareCustomerId] = friend = new();
        // NextVisitOf uses Understood as the index of her next visit. The cap holds it at the
        // number of visits, where she starts repeating the one heard longest ago.
        if (result == ServeResult.Understood) friend.Understood = Math.Min(friend.Understood + 1, MyShopCustomerTemplate.VisitsOf(customer.RareCustomerId).Length);
        return friend;
    }

    /// A letter can also be written while the window minds the shop.
    public void set_vip(int id)
    {
        MustBeOpen();
        if (id != 0 && !RareCustomers.Any(row => row.RareCustomerId == id && row.UnlockLevel <= shop.Level.Level)) throw new Refused(ErrorCode.NobodyThere);
        // 0 is stored as a choice of nobody, while null lets Vip fall back to the first guest
        // whose level is reached.
        shop.Vip = id;
    }

    public GetSetInviteData invite(int israre, int? costnum)
    {
        var season = Enter();
        if (israre == 1)
        {
            var guest = line.NextVisitOf(Vip) ?? throw new Refused(ErrorCode.CantComeNow);
            var discount = Discount;
            // The client sends the discount price it has shown, 0 or nothing for none, so an
            // activity that began or ended meanwhile can't change the price unseen.
            if ((costnum ?? 0) != discount) throw new Refused(ErrorCode.PriceHasChanged);
            // Refuses a full line before anything is paid.
            line.Invite(guest);
            // Discount is the whole price and not an amount taken off: 5 means that 5 are paid in
            // place of Count.
            player.Pay(season.RareInviteItems.TemplateID, discount > 0 ? discount : season.RareInviteItems.Count);
        }
        else
        {
            line.Invite();
            player.Pay(season.NormalInviteItems.TemplateID, season.NormalInviteItems.Count);
        }
        return new(shop.Line.Count);
    }

    int Discount => ActivityMainTemplate.GetInShopTimeData(ActivityType.MyShopVIPCustomerDiscount, world.Now) is { } activity ? Cells.Parse<int>(activity.Param1) : 0;

    public RareCustomerRewardData rarecustomer_reward(int id)
    {
        Systems.MustBeOpen(player, SystemID.MyShop);
        var row = MyshopRareCustomerRewardTemplate.Row(id);
        if (!shop.Friends.TryGetValue(row.CustomerID, out var friend) || MyshopRareCustomerLevelUpTemplate.Of(friend.Exp).Level < row.Level) throw new Refused(ErrorCode.GoalNotReached);
        if (row.Reward == null || friend.Rewards.Contains(id)) throw new Refused(ErrorCode.NothingToClaim);
        // Noted so that the same reward is refused next time.
        friend.Rewards.Add(id);
        return new([.. player.Give(row.Reward)], Friends);
    }

    public ChangeShopNameResponseData changename(string name)
    {
        Systems.MustBeOpen(player, SystemID.MyShop);
        shop.Name = UserModule.CheckedName(name);
        return new(shop.Name);
    }
}

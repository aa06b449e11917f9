namespace Hemline.GameServer;

/// The packs that the shop has for one player now, and whether some of them are new to her.
public sealed class Shelves(Account player, World world) : ILogin, IChanges, IHeartbeat
{
    static readonly ShopType[] tabs = [ShopType.Recommend, ShopType.Hot, ShopType.Month, ShopType.Face, ShopType.Blueprint];

    readonly ShopVisits visits = player.Get<ShopVisits>();

    public void LogIn(LoginResponseData_Player login) => (visits.Next, login.shoppoint) = (GiftShopTemplate.NextChange(world.Now), Points);
    public void Tell(UpdatePlayer_Data changes) => changes.shoppoint = Points;

    public void Beat()
    {
        var next = GiftShopTemplate.NextChange(world.Now);
        player.BeatAt(next);
        if (visits.Next == next) return;
        visits.Next = next;
        player.Notify(SyncFlag.GiftShop);
        player.Tell<Shelves>();
    }

    public Shop_GiftInfo[] Of(ShopType shop) =>
        [.. GiftShopTemplate.GetDatasByShopId(shop).Where(IsThere).Select(Tell).OrderBy(pack => pack.order).ThenBy(pack => pack.giftid)];

    public Shop_GiftInfo? Find(int giftid) => GiftShopTemplate.GetData(giftid) is { } row && IsThere(row) ? Tell(row) : null;

    /// A present that waits shines until she has taken it; whatever else has come, until she has looked.
    public Dictionary<string, int> Points => tabs.ToDictionary(tab => $"{(int)tab}", tab => HasNews(tab) || Of(tab).Any(IsPresent) ? 1 : 0);

    public void Visit(ShopType shop)
    {
        if (HasNews(shop)) visits.Last[(int)shop] = world.Now;
        visits.Hidden[(int)shop] = [.. GiftShopTemplate.GetDatasByShopId(shop).Where(row => IsOut(row) && !IsOfUse(row)).Select(row => row.ID)];
    }

    public static string Bought(int giftid) => $"gift {giftid}";

    bool HasNews(ShopType shop) =>
        GiftShopTemplate.GetDatasByShopId(shop).Any(row => IsThere(row)
            && (Came(row) > visits.Last.GetValueOrDefault((int)shop) || visits.Hidden.GetValueOrDefault((int)shop)?.Contains(row.ID) == true));

    static bool IsPresent(Shop_GiftInfo pack) => pack.discountprice == 0 && pack.remaincount > 0;

    bool IsThere(GiftShopTemplateData row) => IsOut(row) && IsOfUse(row);
    bool IsOut(GiftShopTemplateData row) => world.IsOpen(row) && row.HasDay(world.Now);
    bool IsOfUse(GiftShopTemplateData row) => Array.TrueForAll(row.FixedAward, item => player.CanUse(item.TemplateID));

    /// Of several days that follow each other, the first morning.
    ulong Came(GiftShopTemplateData row)
    {
        if (row.Days is []) return row.StartTime;
        var morning = Calendar.Tomorrow(world.Now) - Calendar.DaySeconds;
        for (var days = 1; days < 7 && row.HasDay(morning - 1); days++) morning -= Calendar.DaySeconds;
        return Math.Max(row.StartTime, morning);
    }

    ulong Goes(GiftShopTemplateData row)
    {
        if (row.Days is []) return row.EndTime;
        var night = Calendar.Tomorrow(world.Now);
        for (var days = 1; days < 7 && row.HasDay(night); days++) night += Calendar.DaySeconds;
        return Math.Min(row.EndTime, night);
    }

    Shop_GiftInfo Tell(GiftShopTemplateData row) =>
        new(row.ID, row.ShopID, row.Price, row.PriceNow, row.Sale, row.Limit, Goes(row), row.Renewal.Next(world.Now) ?? 0, row.Order)
        {
            remaincount = Math.Max(0, row.Limit - player.Used(Bought(row.ID), row.Renewal)),
            isnew = Came(row) + Calendar.DaySeconds > world.Now ? 1 : 0,
        };
}

/// When she last found something new behind each tab.
public sealed class ShopVisits
{
    public Dictionary<int, ulong> Last { get; set; } = [];

    /// What each tab kept from her then, since she couldn't use it yet.
    public Dictionary<int, int[]> Hidden { get; set; } = [];

    /// When the shelves change after what she was last told.
    public ulong Next { get; set; }
}

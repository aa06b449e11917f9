namespace Hemline;

public enum GachaType { GlodGacha = 1, DiamondGacha, BoxGacha, GetMoneyGacha, OptionalGacha, PrayGacha, NPCGacha, GachaStage }

/// A way to draw: what it costs, and what it gives beside the pieces.
[Table("gacha_base.txt")]
public sealed record GachaBaseTemplateData(
    int GachaID, [Names("text")] string GachaNameIndex, GachaType GachaType, [Filled] TemplateIDCount? CostInfo, [Column("SupportFree")] bool IsFree,
    [Spare] int ShowOddsType, [Column("CheckGetItems"), Names("item")] int[] CheckGetItemsId, int GachaOrder,
    [Column("PtItemTemplateInfo")] TemplateIDCount? PTTemplateInfo, [Spare, Column("FramePath"), Names("picture")] string GachaFramePath, [Since(1), Names("exchangeshop_base")] int ExchangeShopID)
{
    /// What is out stays out, so ten draws take no more than what is left.
    public bool IsBox => GachaType is GachaType.BoxGacha or GachaType.PrayGacha or GachaType.GachaStage;
}

/// One opening of a pool, and what it has on show: the heroine wears its suit. Every says after how many seconds the same opening comes again.
[Table("activitygacha_base.txt")]
public sealed record GachaActivityTemplateData(
    [Names("gacha_base")] int GachaID, [Key, Column("ID")] int ActivityID, int IsEnable, [Column("GachaBanner"), Names("picture")] string BannerPath,
    ulong StartTime, ulong EndTime, [Names("gachapool")] string GachaConfig, [Names("suit")] int[] ShowSuitId, string LuckPool, int BaseSign,
    [Names("item")] int[] ShowEquips, [Spare] string HowToPlayInfo, [Spare] TemplateIDCount[] BoxGachaSignInReward, [Spare, Names] int BoxGachaPopID,
    [Column("GachaTicketInfo")] TemplateIDCount? TicketInfo, [Spare, Names("picture")] string TimeImgPath, [Spare] string TimeImgPos,
    [Since(1)] int ShowTryDress, [Since(1)] ulong TenFreeStartTime, [Since(1)] ulong TenFreeEndTime, [Since(2)] ulong Every,
    [Since(2), Names("role")] int Heroine) : IPeriod, IRecurring
{
    public bool ComesRound => Every > 0;

    /// By so many seconds from where the table has it.
    public long Moved { get; private init; }

    /// As it stands at that time: in its last round, or its first if that is still to come.
    public GachaActivityTemplateData At(ulong now)
    {
        if (Every == 0) return this;
        var shift = Calendar.Shift(StartTime, Every, now, Moved);
        return this with
        {
            StartTime = Shifted(StartTime),
            EndTime = Shifted(EndTime),
            TenFreeStartTime = Shifted(TenFreeStartTime),
            TenFreeEndTime = Shifted(TenFreeEndTime),
            Moved = Moved + shift,
        };

        ulong Shifted(ulong time) => time == 0 ? 0 : (ulong)((long)time + shift);
    }

    /// Whether it is the opening that began then. The server may have moved to another country since, and its clock strikes that hour up to 26 hours earlier or later.
    public bool BeganAt(ulong start) => Math.Abs((long)StartTime - (long)start) <= 26 * 3_600;

    /// When it opens next, after now.
    public ulong NextStart(ulong now) => At(now).StartTime is var start && now < start ? start : Every == 0 ? ulong.MaxValue : start + Every;
}

public sealed partial class GachaActivityTemplate
{
    static IEnumerable<GachaActivityTemplateData> Of(int pool) => All.Where(row => row.GachaID == pool && row.IsEnable == 1);

    /// The opening that is under way, or null. Of two, the earlier row holds.
    public static GachaActivityTemplateData? GetActivityGachaData(int pool, ulong now) =>
        Of(pool).Select(row => row.At(now)).FirstOrDefault(row => row.HoldsAt(now));

    /// The one that comes next, or null.
    public static GachaActivityTemplateData? GetNextGachaData(int pool, ulong now) =>
        Of(pool).Where(row => row.NextStart(now) < ulong.MaxValue).MinBy(row => row.NextStart(now));

    /// The lobby counts all that an opening is about. A box gives in the end whatever is left, any other pool only what it has a chance for.
    [Sense]
    static void GivesAllThatItShows(IWritten written)
    {
        foreach (var (opening, line) in written.Rows<GachaActivityTemplateData>())
        {
            GachaChanceTemplateData[] chances = [.. written.Get<GachaChanceTemplate>().Rows.Where(chance => chance.GachaID == opening.GachaID)];
            if (chances is [] || written.Get<GachaBaseTemplate>().Find(opening.GachaID) is not { IsBox: false }) continue;
            foreach (var item in written.Get<GachaPoolTemplate>().Find(opening.GachaConfig)?.AwardInfo.Select(award => award.TemplateID) ?? [])
                if ((written.Get<EquipItemTemplate>().Find(item)?.Quality ?? written.Get<ItemTemplate>().Find(item)?.Quality) is { } stars
                    && !chances.Any(chance => chance.Items is [] ? chance.Stars == stars : chance.Items.Contains(item)))
                    line.Blame("GachaConfig", $"nobody can draw {item}: gacha_chance.csv gives pool {opening.GachaID} no chance for a piece with {stars} stars");
        }
    }
}

/// What an opening is about: its best pieces. In a box they are all that there is.
[Table("gachapool.txt", "pickuppool.txt")]
public sealed record GachaPoolTemplateData([Column("PoolId")] string PoolID, [Column("Award")] TemplateIDCount[] AwardInfo);

/// How likely a pool gives something of a group, compared with its others; all in the group are equally likely.
/// Without Items the group is what the opening is about, as far as it has so many stars. At the latest, draw number Within brings one.
[Table("gacha_chance.txt")]
public sealed record GachaChanceTemplateData(int ID, [Names("gacha_base")] int GachaID, int Stars, [Filled] int Weight, int Within, [Names("item")] int[] Items);
